import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Icon } from '../Icon';
import { SettingsRow } from './SettingsRow';
import { SettingsRows } from './SettingsRows';

const nothing = () => undefined;

test('lines stand only between the rows that are there', () => {
  render(
    <SettingsRows>
      <SettingsRow label="Theme" />
      {false}
      {null}
      {[<SettingsRow key="a" label="Language" />, <SettingsRow key="b" label="Storage" />]}
    </SettingsRows>,
  );
  const threeRowsAndTwoLines = { length: 5 };
  expect(screen.toJSON()).toMatchObject({ children: [{ children: threeRowsAndTwoLines }] });
});

test.each([
  ['a row that leads on', { onPress: nothing }, ['forward']],
  ['a row that opens a sheet', { onPress: nothing, opensSheet: true }, ['expand']],
  ['a row with its own end', { onPress: nothing, trailing: <Text>12</Text> }, []],
  ['a plain row', {}, []],
])('%s shows where it leads', (_case, props, icons) => {
  render(<SettingsRow label="Sign Out" subtitle="On this device" value="Now" {...props} />);
  expect(screen.UNSAFE_queryAllByType(Icon).map((icon) => icon.props.name)).toEqual(icons);
  expect(screen.queryAllByRole('button', { name: 'Sign Out. On this device. Now' })).toHaveLength(
    'onPress' in props ? 1 : 0,
  );
});
