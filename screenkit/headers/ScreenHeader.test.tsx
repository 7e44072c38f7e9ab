import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text, View } from 'react-native';
import { ScreenHeader } from './ScreenHeader';

test('the narrower side makes up for the wider one, so that the title stands in the middle', () => {
  render(
    <ScreenHeader title="Grade 8" leftAction={<Text>left</Text>} trailing={<Text>right</Text>} />,
  );
  fireEvent(screen.getByText('left'), 'layout', { nativeEvent: { layout: { width: 44 } } });
  fireEvent(screen.getByText('right'), 'layout', { nativeEvent: { layout: { width: 96 } } });
  const growing = screen
    .UNSAFE_getAllByType(View)
    .map(({ props }) => StyleSheet.flatten(props.style))
    .filter((style) => style?.flexGrow);
  expect(growing.map(({ flexBasis }) => flexBasis)).toEqual([52, 0]);
});
