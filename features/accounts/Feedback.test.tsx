import { act, fireEvent } from '@testing-library/react-native';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { links } from '@/platform/links';
import { useToastStore } from '@/shell/toasts/toastStore';
import { Feedback } from './Feedback';

jest.mock('@/platform/links', () => ({ links: { canOpen: jest.fn(), open: jest.fn() } }));

test('keeps the text on a phone without a mail app, and leaves once the mail is open', async () => {
  renderRouter(
    { feedback: Feedback, settings: () => <Text>Settings</Text> },
    { initialUrl: '/feedback' },
  );
  await act(async () => {});
  act(() => jest.advanceTimersByTime(600));
  const openMail = async () =>
    act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Open Mail App' })));
  const description = () => screen.getByLabelText('What Happened, required');

  fireEvent.press(screen.getByRole('checkbox', { name: 'Sync problems', checked: false }));
  fireEvent.changeText(description(), ' short ');
  expect(screen.getByText('993 characters left')).toBeTruthy();
  expect(screen.getByText('Add a little more detail to continue.')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Open Mail App' })).toBeDisabled();

  fireEvent.changeText(description(), 'Marks & scores');
  jest.mocked(links.canOpen).mockRejectedValueOnce(new Error('No answer.'));
  await openMail();
  expect(useToastStore.getState().toasts).toMatchObject([
    { message: expect.stringMatching(/^No mail app on this phone\. Write to .+@.+\.$/) },
  ]);
  expect(links.open).not.toHaveBeenCalled();
  expect(description().props.value).toBe('Marks & scores');

  jest.mocked(links.canOpen).mockResolvedValue(true);
  await openMail();
  expect(links.open).toHaveBeenCalledWith(expect.stringContaining('%0A%0AMarks%20%26%20scores%0A'));
  expect(screen.getByText('Settings')).toBeVisible();
});
