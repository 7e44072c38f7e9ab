import type { FlagCard } from '@/records/flags/atRiskFlags';
import type { DeliveryRecord } from '../ledger/deliveryRecords';
import type { AccountNoticeItem } from '../notices/accountNoticeItems';
import { notificationFilter } from '../notificationFilter';
import { activityItems } from './activityItems';
import { filterNotifications, mergeNotifications } from './notificationEntries';

const NOBODY = { readIds: new Set<string>(), hiddenIds: new Set<string>() };

const FLAG: FlagCard = {
  id: 'f',
  severity: 'critical',
  reason: 'Failing grade',
  studentId: 'ana',
  classId: 'a/b',
  studentName: 'Santos, Ana',
  classLabel: 'Math · Rose',
  why: 'Average 72 (passing: 75).',
  figures: null,
  flaggedAt: 5,
};
const SMS = {
  id: 'd',
  channel: 'sms',
  recipient: '09175550142',
  template: 'at_risk-_alert',
  status: 'sending',
  sentAt: null,
  createdAt: '1970-01-01T00:00:00.005Z',
} as DeliveryRecord;

test.each([
  [
    {},
    {
      title: 'Failing grade flag raised',
      body: 'Santos, Ana · Math · Rose — Average 72 (passing: 75).',
      href: '/students/ana?classId=a%2Fb',
      chip: 'danger',
    },
  ],
  [
    { reason: undefined, why: undefined },
    { title: 'At-Risk Flag', body: 'Santos, Ana · Math · Rose' },
  ],
  [
    { classLabel: '', classId: '', severity: 'warning' },
    { body: 'Santos, Ana — Average 72 (passing: 75).', href: '/students/ana', chip: 'warning' },
  ],
])('a flag with %j', (changes, shown) => {
  expect(activityItems([{ ...FLAG, ...changes }], [], NOBODY)).toMatchObject([shown]);
});

test.each([
  [{}, 'Delivery in progress', 'At Risk Alert for +63\u00a0•••\u00a0•••\u00a00142 is being sent.'],
  [
    { status: 'sent' },
    'Delivery confirmed',
    'At Risk Alert for +63\u00a0•••\u00a0•••\u00a00142 was delivered.',
  ],
  [
    { status: 'lost' },
    'Delivery queued',
    'At Risk Alert for +63\u00a0•••\u00a0•••\u00a00142 is queued.',
  ],
  [
    { status: 'failed', channel: 'email', recipient: 'lita@school.ph' },
    'Delivery failed',
    'At Risk Alert for l•••@school.ph could not be delivered.',
  ],
])('a message with %j', (changes, title, body) => {
  const message = { ...SMS, ...changes } as DeliveryRecord;
  expect(activityItems([], [message], NOBODY)).toMatchObject([{ title, body, at: 5 }]);
});

test('one list of all that is new, without what was deleted or has no time', () => {
  const deliveries = [
    SMS,
    { ...SMS, id: 'late', sentAt: '1970-01-01T00:00:00.009Z' },
    { ...SMS, id: 'broken', createdAt: 'soon' },
  ];
  const flags = [FLAG, { ...FLAG, id: 'gone' }];
  const inbox = { readIds: new Set(['flag:f']), hiddenIds: new Set(['flag:gone']) };
  const activities = activityItems(flags, deliveries, inbox);
  expect(activities.map(({ id }) => id)).toEqual(['message:late', 'flag:f', 'message:d']);

  const notice = { id: 'g', at: 5, unread: true } as AccountNoticeItem;
  const entries = mergeNotifications(activities, [notice, { ...notice, unread: false }]);
  const shown = (filter: unknown) =>
    filterNotifications(entries, notificationFilter(filter)).map(({ id }) => id);
  expect(shown('Flags')).toEqual(['message:late', 'flag:f', 'g', 'message:d']);
  expect(shown('unread')).toEqual(['message:late', 'message:d']);
  expect(shown('messages')).toEqual(['message:late', 'message:d']);
  expect(shown('flags')).toEqual(['flag:f']);
  expect(shown('account')).toEqual(['g']);
});
