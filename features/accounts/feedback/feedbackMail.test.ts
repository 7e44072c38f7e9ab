import { feedbackMail } from './feedbackMail';

const mail = (feedback: Parameters<typeof feedbackMail>[0]) =>
  feedbackMail(feedback, 'support@elom.example', '1.2.0');

test('names the problems in their own order, and keeps every character', () => {
  const description = ' Grades & marks – gone.\nTwice! ';
  expect(
    mail({ problems: new Set(['sync', 'experience']), place: 'My Classes', description }),
  ).toBe(
    'mailto:support@elom.example?subject=ELOM%20feedback%20(1.2.0)' +
      '&body=Problem%3A%20Poor%20experience%2C%20Sync%20problems%0AWhere%3A%20My%20Classes%0A%0A' +
      'Grades%20%26%20marks%20%E2%80%93%20gone.%0ATwice!%0A%0A%E2%80%94%0AELOM%201.2.0%20%C2%B7%20android',
  );
});

test('leaves out a place that was not chosen, and survives half an emoji', () => {
  const address = mail({ problems: new Set(['other']), description: 'Thanks 🎉'.slice(0, -1) });
  expect(decodeURIComponent(address)).toContain('Problem: Something else\n\nThanks \uFFFD\n\n—\n');
});
