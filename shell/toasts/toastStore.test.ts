import { type ToastOptions, useToastStore } from './toastStore';

const { show, dismiss, dismissKey, dismissMany } = useToastStore.getState();
const messages = () => useToastStore.getState().toasts.map((toast) => toast.message);

beforeEach(() => dismiss());

test('a confirmation that is showing already keeps its place, its id and its time', () => {
  show('Saved on this device.', { tone: 'ok', key: 'register', description: ' 45 marks ' });
  show('Class archived.');
  const before = useToastStore.getState().toasts;
  show(' Saved on this device. ', { tone: 'success', key: 'register', description: '45 marks' });
  expect(useToastStore.getState().toasts).toBe(before);
  expect(messages()).toEqual(['Class archived.', 'Saved on this device.']);
});

test('a newer toast replaces the one with its key, and the oldest of four leaves', () => {
  show('One', { key: 'a' });
  show('Two');
  show('Three');
  show('One again', { key: 'a' });
  expect(messages()).toEqual(['One again', 'Three', 'Two']);
  show('Four');
  expect(messages()).toEqual(['Four', 'One again', 'Three']);
});

test.each<[string, string, ToastOptions]>([
  ['an empty message', '   ', {}],
  [
    'one that no longer applies',
    'Gone',
    { validity: { isValid: () => false, subscribe: jest.fn() } },
  ],
  [
    'one whose check fails',
    'Gone',
    {
      validity: {
        isValid: () => {
          throw new Error('no record');
        },
        subscribe: jest.fn(),
      },
    },
  ],
])('%s is not shown and uses no id', (_case, message, options) => {
  show('First');
  show(message, options);
  show('Second');
  const [second, first] = useToastStore.getState().toasts;
  expect(messages()).toEqual(['Second', 'First']);
  expect((second?.id ?? 0) - (first?.id ?? 0)).toBe(1);
});

test('toasts leave by id, by key and together', () => {
  show('One', { key: 'a' });
  show('Two');
  show('Three');
  dismissKey('a');
  expect(messages()).toEqual(['Three', 'Two']);
  const ids = useToastStore.getState().toasts.map((toast) => toast.id);
  dismiss(ids[0]);
  expect(messages()).toEqual(['Two']);
  dismissMany([...ids, 999]);
  expect(messages()).toEqual([]);
});
