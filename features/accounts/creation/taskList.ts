import type { ListedTask } from './TaskChecklist';
import type { useCreation } from './useCreation';

type Creation = Pick<ReturnType<typeof useCreation>, 'states' | 'asksSchool' | 'schoolName'>;

/** The tasks as the teacher reads them. Only those who join a school have a request among them. */
export function taskList(
  { states, asksSchool, schoolName }: Creation,
  { text }: { text: (english: string) => string },
): ListedTask[] {
  const task = (id: keyof typeof states, label: string): ListedTask => ({
    id,
    label,
    state: states[id] ?? 'pending',
  });
  const recipient = schoolName ? ` ${text('to')} ${schoolName}` : '';
  const request: ListedTask =
    states.request === 'done'
      ? {
          ...task('request', 'Waiting for admin approval'),
          detail: `${text('Your request was sent')}${recipient}${text('. You can start recording now.')}`,
        }
      : task('request', 'Requesting to join your school');
  return [
    task('account', 'Setting up your account'),
    task('workspace', 'Setting up your workspace'),
    task('profile', 'Setting up your profile'),
    ...(asksSchool ? [request] : []),
    task('done', 'Account successfully created'),
  ];
}
