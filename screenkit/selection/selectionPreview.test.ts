/*
 * Drives the preview logic without React or a pill: updates are collected in a list, and deferred
 * steps wait until a test ends the event. That makes the moment between releasing a press and
 * choosing an option visible.
 */
import { createSelectionPreview, type SelectionUpdate } from './selectionPreview';

/** A group whose deferred steps run when the test says so. */
function makeGroup(value: string | null) {
  const updates: SelectionUpdate[] = [];
  let deferred: (() => void)[] = [];
  const preview = createSelectionPreview(
    value,
    (update) => updates.push(update),
    (step) => deferred.push(step),
  );
  return {
    preview,
    updates,
    shown: () => updates.at(-1)?.key,
    endOfEvent() {
      for (const step of deferred) step();
      deferred = [];
    },
  };
}

// Hover and press are kept side by side, so ending the drag uncovers the press again. Clearing
// drops both, which leaves the choice.
test('a drag is shown before a press, a press before the mouse, and that before the choice', () => {
  const { preview, shown } = makeGroup('chosen');
  preview.handlers('hovered').onHoverIn();
  expect(shown()).toBe('hovered');
  preview.handlers('pressed').onPressIn();
  expect(shown()).toBe('pressed');
  preview.previewDrag('dragged');
  expect(shown()).toBe('dragged');
  preview.previewDrag(null);
  expect(shown()).toBe('pressed');
  preview.clearPreview();
  expect(shown()).toBe('chosen');
});

// Choosing raises the version, so the step deferred by the release finds itself outdated and
// publishes nothing. The two updates come from the press and the choice.
test('a press that chooses never turns the pill back', () => {
  const { preview, updates, endOfEvent } = makeGroup('a');
  preview.handlers('c').onPressIn();
  preview.handlers('c').onPressOut();
  preview.select('c');
  endOfEvent();
  expect(updates.map((update) => update.key)).toEqual(['c', 'c']);
});

// The release itself publishes nothing; only the deferred step does.
test('a press that chooses nothing sends the pill back once the event is over', () => {
  const { preview, shown, endOfEvent } = makeGroup('a');
  preview.handlers('c').onPressIn();
  preview.handlers('c').onPressOut();
  expect(shown()).toBe('c');
  endOfEvent();
  expect(shown()).toBe('a');
});

// Syncing during a press keeps the pressed key and changes only `center`.
test('a rail follows the choice, never a preview', () => {
  const { preview, updates } = makeGroup('a');
  preview.handlers('c').onPressIn();
  preview.sync('a');
  expect(updates).toEqual([
    { key: 'c', value: 'a', center: false },
    { key: 'c', value: 'a', center: true },
  ]);
});

// A choice outside the allowed keys is published as null, and pressing or selecting it is ignored.
test('only the options that may be shown are shown', () => {
  const { preview, shown } = makeGroup('c');
  preview.reconcile(['a', 'b']);
  expect(shown()).toBeNull();
  preview.handlers('c').onPressIn();
  preview.select('c');
  expect(shown()).toBeNull();
  preview.select('a');
  expect(shown()).toBe('a');
});

// The choice made while disposed is dropped, so resuming publishes the old one.
test('a group that left the screen shows nothing until it is back', () => {
  const { preview, updates, shown } = makeGroup('a');
  preview.dispose();
  preview.select('b');
  preview.handlers('b').onPressIn();
  expect(updates).toEqual([]);
  preview.resume();
  expect(shown()).toBe('a');
});
