import webPreset from 'jest-expo/web/jest-preset.js';

// The app's unit tests run as its browser form. The local service and the tools use Node's own test runner.
export default {
  preset: 'jest-expo/web',
  roots: ['<rootDir>/src'],
  testMatch: ['**/*.test.ts?(x)'],
  setupFiles: ['<rootDir>/tests/support/jestSetup.cjs'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@assets/(.*)$': '<rootDir>/assets/$1',
    '^@react-native/assets-registry/registry$': 'react-native-web/dist/modules/AssetRegistry',
  },
  // The preset leaves out ".mjs", the only form in which some libraries come.
  transform: { '\\.mjs$': webPreset.transform['\\.[jt]sx?$'] },
  transformIgnorePatterns: ['node_modules/(mathjax-full|zod|@babel|react-dom|lodash)/'],
  restoreMocks: true,
};
