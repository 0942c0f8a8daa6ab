// The arrows of the house: platform ← service ← ui ← features ← shell.
const platform = '^src/platform/';
const contract = '^src/service/contract/';
const service = '^src/service/';
const ui = '^src/ui/';
const commonRooms = '^src/shell/(localisation|navigation|analytics|errorLog)/';
const features = '^src/(account|library|creation|studyset|study|solve|audio|onboarding|editors|lab)/';
const test = '\\.test\\.tsx?$';

const deviceSdks = [
  'expo',
  'expo-(?!image/|blur/|linear-gradient/)[^/]+',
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
  from: { path: from, pathNot: test },
  to: { path: '^(src|localservice|tools|tests)/', pathNot: [from, ...allowed] },
});

module.exports = {
  forbidden: [
    { name: 'no-cycles', severity: 'error', from: {}, to: { circular: true } },
    { name: 'imports-resolve', severity: 'error', from: {}, to: { couldNotResolve: true } },
    mayOnlyImport('platform-stands-alone', platform, []),
    mayOnlyImport('contract-stands-alone', contract, []),
    mayOnlyImport('common-rooms-stay-low', commonRooms, [platform, contract]),
    mayOnlyImport('service-below-ui', service, [platform, commonRooms]),
    mayOnlyImport('ui-below-features', ui, [platform, service, commonRooms]),
    mayOnlyImport('features-below-shell', features, [platform, service, ui, commonRooms]),
    mayOnlyImport('local-service-shares-only-the-contract', '^localservice/', [contract]),
    {
      name: 'device-sdks-only-in-platform',
      severity: 'error',
      from: { path: '^src/', pathNot: [platform, test] },
      to: { path: deviceSdks.map((name) => `node_modules/${name}/`) },
    },
    {
      name: 'node-loads-no-react-native',
      severity: 'error',
      from: { path: [contract, '^localservice/'] },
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
