/** From the ground up: each floor imports only those before it. Platform and contract each stand alone. */
const GROUND = ['platform', 'contract'];
const FLOORS = ['core', 'service', 'ui', 'features', 'shell'];

/** A feature imports only those before it. Opening a route is no import. */
const FEATURES = [
  'account',
  'library',
  'audio',
  'creation',
  'study',
  'editors',
  'solve',
  'studyset',
  'lab',
  'onboarding',
];

const folder = (name) => `^src/${name}/`;
const feature = (name) => folder(`features/${name}`);
const test = '\\.test\\.tsx?$';

const deviceSdks = [
  'expo',
  'expo-(?!blur/|linear-gradient/)[^/]+',
  '@better-auth/expo',
  '@react-native-async-storage/[^/]+',
  '@react-native-google-signin/[^/]+',
  'posthog-react-native',
  'react-native-(audio-api|keyboard-controller|tiktok-business-sdk|webview|youtube-iframe)',
  'rn-mlkit-ocr',
];

const mayOnlyImport = (name, from, allowed) => ({
  name,
  severity: 'error',
  from: { path: from },
  to: { path: '^(src|localservice|tools|tests)/', pathNot: [from, ...allowed] },
});

module.exports = {
  forbidden: [
    { name: 'no-cycles', severity: 'error', from: {}, to: { circular: true } },
    { name: 'imports-resolve', severity: 'error', from: {}, to: { couldNotResolve: true } },
    ...GROUND.map((name) => mayOnlyImport(`${name}-stands-alone`, folder(name), [])),
    ...FLOORS.map((name, index) =>
      mayOnlyImport(
        `${name}-imports-only-from-below`,
        folder(name),
        [...GROUND, ...FLOORS.slice(0, index)].map(folder),
      ),
    ),
    ...FEATURES.map((name, index) => ({
      name: `${name}-imports-only-earlier-features`,
      severity: 'error',
      from: { path: feature(name) },
      to: { path: folder('features'), pathNot: FEATURES.slice(0, index + 1).map(feature) },
    })),
    {
      name: 'every-feature-has-its-place',
      severity: 'error',
      from: { path: folder('features'), pathNot: FEATURES.map(feature) },
      to: {},
    },
    mayOnlyImport('local-service-shares-only-the-contract', '^localservice/', [folder('contract')]),
    mayOnlyImport('language-stands-alone', '^localservice/language/', []),
    {
      name: 'device-sdks-only-in-platform',
      severity: 'error',
      from: { path: '^src/', pathNot: [folder('platform'), test] },
      to: { path: deviceSdks.map((name) => `node_modules/${name}/`) },
    },
    {
      name: 'node-loads-no-react-native',
      severity: 'error',
      from: { path: [folder('contract'), '^localservice/'] },
      to: { path: 'node_modules/(react|expo)' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsConfig: { fileName: 'tsconfig.json' },
    tsPreCompilationDeps: true,
    enhancedResolveOptions: {
      exportsFields: ['exports'],
      conditionNames: ['import', 'require', 'node', 'default', 'types'],
      mainFields: ['module', 'main', 'types'],
      extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.d.ts'],
    },
  },
};
