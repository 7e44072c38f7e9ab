import { act, fireEvent } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { Text } from 'react-native';
import { Button } from '@/presentation/Button';
import { useUnsavedChanges } from './useUnsavedChanges';

function Form() {
  const [dirty, setDirty] = useState(false);
  const [busy, setBusy] = useState(false);
  const guard = useUnsavedChanges(dirty, busy);
  return (
    <>
      <Text>Form</Text>
      <Button label="Edit" onPress={() => setDirty(true)} />
      <Button label="Undo" onPress={() => setDirty(false)} />
      <Button label="Save" onPress={() => setBusy(true)} />
      <Button label="Saved" onPress={guard.allowExit} />
      {guard.confirmation}
    </>
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
function goBack() {
  act(() => router.back());
  // Long enough to have seen the question.
  act(() => jest.advanceTimersByTime(400));
}
const isAsking = () => screen.queryByText('Discard unsaved changes?') !== null;

let app: ReturnType<typeof renderRouter>;

beforeEach(() => {
  app = renderRouter({
    _layout: () => <Stack />,
    index: () => <Text>List</Text>,
    form: Form,
    above: () => null,
  });
  act(() => router.push('/form' as never));
});

test('an untouched form lets the teacher go', () => {
  goBack();
  expect(app.getPathname()).toBe('/');
});

test('edits are kept until the teacher agrees to discard them', () => {
  press('Edit');
  goBack();
  expect(isAsking()).toBe(true);
  press('Keep Editing');
  expect(app.getPathname()).toBe('/form');

  goBack();
  press('Discard Changes');
  expect(app.getPathname()).toBe('/');
});

test.each([
  ['closes two pages', () => router.dismiss(2)],
  ['goes to the list', () => router.dismissTo('/')],
])('a page above that %s leads to the edits', (_name, leave) => {
  press('Edit');
  act(() => router.push('/above' as never));
  act(leave);
  expect(app.getPathname()).toBe('/form');
  expect(isAsking()).toBe(false);
  act(() => router.back());
  expect(isAsking()).toBe(true);
});

test('nobody leaves a running save, and nothing is asked', () => {
  press('Edit');
  press('Save');
  goBack();
  expect(isAsking()).toBe(false);
  expect(app.getPathname()).toBe('/form');
});

test('a saved form lets go, but edits after a leave that did not happen are guarded again', () => {
  press('Edit');
  press('Saved');
  press('Undo');
  press('Edit');
  goBack();
  expect(isAsking()).toBe(true);
  press('Keep Editing');

  press('Saved');
  goBack();
  expect(app.getPathname()).toBe('/');
});
