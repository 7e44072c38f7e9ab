import { render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { PressTarget } from './pressTarget';

test('a target with a gesture of its own answers screen readers and keys, but no touch', () => {
  const activate = jest.fn();
  const { getByRole } = render(
    <PressTarget role="button" onActivate={activate}>
      <Text>Classes</Text>
    </PressTarget>,
  );
  const { onClick, onResponderGrant, onResponderRelease } = getByRole('button').props;

  const finger = {
    nativeEvent: { touches: [], changedTouches: [{}] },
    currentTarget: { measure() {} },
    persist() {},
  };
  onResponderGrant(finger);
  onResponderRelease(finger);
  expect(activate).not.toHaveBeenCalled();

  onClick({ nativeEvent: {} });
  expect(activate).toHaveBeenCalledTimes(1);
});
