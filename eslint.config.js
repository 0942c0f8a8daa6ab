import hooks from 'eslint-plugin-react-hooks';
import { defineConfig, globalIgnores } from 'eslint/config';
import ts from 'typescript-eslint';

const labelledControls = {
  name: 'react-native',
  importNames: ['Pressable', 'TextInput', 'TouchableOpacity', 'TouchableHighlight', 'TouchableWithoutFeedback'],
  message: 'Use the controls in @/ui/controls: they carry their label to the page.',
};
const deviceFacilities = {
  name: 'react-native',
  importNames: ['Alert', 'Appearance', 'AppState', 'BackHandler', 'Linking', 'Platform', 'Share', 'Vibration'],
  message: 'Outside facilities are reached through @/platform.',
};
const panGesture = {
  name: 'react-native-gesture-handler',
  importNames: ['usePanGesture'],
  message: 'Use @/platform/input/panGesture: in a browser, the library is wrong about the speed of a drag let go.',
};
const pageGlobals = ['window', 'document', 'navigator', 'location'].map((name) => ({
  name,
  message: 'A phone has no page: put this in a .web module of @/platform.',
}));

// What Node and browsers have and a phone's script engine lacks. tests/android/support/runtime.cjs takes the same away.
const lacking = (advice) => `A phone's script engine lacks it. ${advice}`;
const hermesGlobals = ['crypto', 'BroadcastChannel', 'localStorage', 'sessionStorage'].map((name) => ({
  name,
  message: lacking('Reach it through a .web module of @/platform, with a .native twin.'),
}));
const nodeGlobals = ['Buffer', 'process'].map((name) => ({
  name,
  message: 'Only Node has it: neither a phone nor a browser does.',
}));
const hermesProperties = [
  { property: 'toSorted', message: lacking('Sort a copy: [...items].sort().') },
  { object: 'Array', property: 'fromAsync', message: lacking('Collect with for await.') },
  {
    object: 'Intl',
    // The entry adds PluralRules.
    allowProperties: ['Collator', 'DateTimeFormat', 'NumberFormat', 'PluralRules', 'getCanonicalLocales'],
    message: lacking('Use an ICU message, or a rule of our own.'),
  },
  ...[...hermesGlobals, ...nodeGlobals].flatMap(({ name, message }) =>
    ['globalThis', 'global'].map((object) => ({ object, property: name, message })),
  ),
];
const neverOnAPhone = ['**/*.web.*', '**/*.test.*', '**/testing/**', '**/__mocks__/**'];

export default defineConfig(
  globalIgnores(['.local/', '.expo/', 'android/', 'ios/']),
  ts.configs.recommendedTypeChecked,
  {
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    rules: {
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'it', 'describe'] }] },
      ],
    },
  },
  {
    files: ['src/**/*.native.*'],
    languageOptions: { parserOptions: { projectService: false, project: 'tsconfig.native.json' } },
  },
  { files: ['src/**'], extends: [hooks.configs.flat.recommended] },
  {
    files: ['src/**'],
    ignores: ['src/platform/**', 'src/ui/controls/{Pressable,TextInput}.tsx', '**/*.test.*'],
    rules: { 'no-restricted-imports': ['error', { paths: [labelledControls, deviceFacilities, panGesture] }] },
  },
  {
    files: ['index.ts', 'src/**'],
    ignores: neverOnAPhone,
    rules: {
      'no-restricted-globals': ['error', ...pageGlobals, ...hermesGlobals, ...nodeGlobals],
      'no-restricted-properties': ['error', ...hermesProperties],
    },
  },
  { files: ['src/**/*.web.*'], rules: { 'no-restricted-globals': ['error', ...nodeGlobals] } },
  { files: ['**/*.{js,mjs,cjs}'], extends: [ts.configs.disableTypeChecked] },
  { files: ['**/*.cjs'], rules: { '@typescript-eslint/no-require-imports': 'off' } },
);
