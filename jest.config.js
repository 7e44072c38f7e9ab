const preset = require('jest-expo/android/jest-preset');

const [babelPattern, [babelJest, babelOptions]] = Object.entries(preset.transform).find(
  ([, entry]) => Array.isArray(entry),
);
const [packages, ...otherIgnores] = preset.transformIgnorePatterns;

module.exports = {
  ...preset,
  displayName: { name: 'unit', color: 'blue' },
  resolver: 'react-native-worklets/jest/resolver',
  transform: {
    ...preset.transform,
    // Tests run what the app runs: code that went through React Compiler.
    [babelPattern]: [
      babelJest,
      { ...babelOptions, caller: { ...babelOptions.caller, supportsReactCompiler: true } },
    ],
  },
  transformIgnorePatterns: [packages.replace('(.pnpm|', '(.pnpm|@dicebear|'), ...otherIgnores],
  testPathIgnorePatterns: [...preset.testPathIgnorePatterns, '<rootDir>/journeys/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/android/'],
  // Enough for a busy machine: the other stages of the tests run beside these.
  testTimeout: 30_000,
  setupFiles: [...preset.setupFiles, '<rootDir>/jest.setup.js'],
};
