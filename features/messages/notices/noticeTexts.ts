import type { Presentation } from '@/presentation/usePresentation';
import type { AccountNoticeItem } from './accountNoticeItems';

/** Title and body as the teacher reads them. */
export function noticeTexts(
  { title, body, values, verbatim }: AccountNoticeItem,
  { format }: Pick<Presentation, 'format'>,
) {
  return verbatim ? { title, body } : { title: format(title, values), body: format(body, values) };
}
