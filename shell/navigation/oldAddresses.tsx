import { type Href, Redirect, type UnknownOutputParams, useLocalSearchParams } from 'expo-router';
import { notificationFilter } from '@/features/messages/notificationFilter';

/*
 * Addresses of earlier versions, which links and notifications on a phone may still carry. Each
 * gives way to the screen that took its place.
 */

type Parameters = UnknownOutputParams;

/** A parameter that was given once and not left empty. */
const textOf = (value: unknown) => (typeof value === 'string' && value !== '' ? value : undefined);

export function NotificationsRedirect() {
  const { filter } = useLocalSearchParams<Parameters>();
  return (
    <Redirect
      href={{ pathname: '/notifications', params: { filter: notificationFilter(filter) } }}
    />
  );
}

export const MessagesRedirect = () => <Redirect href="/messages" />;

export function NoticeRedirect() {
  const noticeId = textOf(useLocalSearchParams<Parameters>().noticeId);
  return (
    <Redirect
      href={
        noticeId
          ? { pathname: '/notifications/[noticeId]', params: { noticeId } }
          : '/notifications'
      }
    />
  );
}

export function CommunicationsRedirect() {
  return <Redirect href={communicationsAddress(useLocalSearchParams<Parameters>())} />;
}

export function SendMessageRedirect() {
  const { mode, flagId } = useLocalSearchParams<Parameters>();
  return <Redirect href={composerAddress(mode === 'alert' ? 'alert' : 'report', flagId)} />;
}

function communicationsAddress({ tab, flagId, deliveryId }: Parameters): Href {
  if (tab === 'alerts') return composerAddress('alert', flagId);
  if (tab === 'reports') return composerAddress('report', flagId);
  const delivery = textOf(deliveryId);
  return delivery ? { pathname: '/messages', params: { deliveryId: delivery } } : '/messages';
}

function composerAddress(mode: 'alert' | 'report', flagId: unknown): Href {
  const flag = textOf(flagId);
  return { pathname: '/messages/send', params: { mode, ...(flag && { flagId: flag }) } };
}
