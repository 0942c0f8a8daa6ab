import webPreset from 'jest-expo/web/jest-preset.js';

const [babel, babelOptions] = webPreset.transform['\\.[jt]sx?$'];
const appCode = {
  ...babelOptions,
  caller: { ...babelOptions.caller, supportsReactCompiler: true },
  plugins: ['./tests/support/importOnDemand.cjs'],
};

// The app's unit tests run as its browser form. The local service and the tools use Node's own test runner.
export default {
  preset: 'jest-expo/web',
  roots: ['<rootDir>/src', '<rootDir>/tests/client'],
  testMatch: ['**/*.test.ts?(x)'],
  setupFiles: ['<rootDir>/tests/support/jestSetup.cjs'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^@assets/(.*)$': '<rootDir>/assets/$1',
    '^@react-native/assets-registry/registry$': 'react-native-web/dist/modules/AssetRegistry',
  },
  transform: {
    // The app's own code is compiled as it is for users, so tests see the same redraws.
    '^(?!.*(node_modules|\\.test\\.)).*\\.tsx?$': [babel, appCode],
    // The preset leaves out ".mjs", the only form in which some libraries come.
    '\\.mjs$': [babel, babelOptions],
  },
  transformIgnorePatterns: ['node_modules/(mathjax-full|zod|@babel|react-dom|lodash)/'],
  testTimeout: 30_000,
  restoreMocks: true,
};
