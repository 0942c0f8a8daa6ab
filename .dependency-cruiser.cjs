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

/** Those of the local service: each imports only those before it, and so does each room on its floor. */
const SERVICE_FLOORS = {
  ground: ['database', 'jobs', 'storage', 'sound', 'language'],
  models: ['ownModels', 'languageModel', 'hearing'],
  skills: ['transcription', 'writing', 'primers', 'reading', 'solving', 'marking', 'speaking'],
  student: [
    'accounts',
    'streams',
    'library',
    'studying',
    'chat',
    'solves',
    'podcasts',
    'sharing',
    'samples',
    'recordings',
    'drive',
    'users',
    'live',
  ],
  front: ['pages', 'viewer', 'lab', 'api', 'web'],
};

const folder = (name) => `^src/${name}/`;
const feature = (name) => folder(`features/${name}`);
const room = (floor, name = '') => `^localservice/${floor}/${name}`;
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
    ...Object.keys(SERVICE_FLOORS).map((floor, index, floors) => ({
      name: `${floor}-imports-only-from-below`,
      severity: 'error',
      from: { path: room(floor), pathNot: test },
      to: { path: '^localservice/', pathNot: floors.slice(0, index + 1).map((name) => room(name)) },
    })),
    ...Object.entries(SERVICE_FLOORS).flatMap(([floor, rooms]) =>
      rooms.map((name, index) => ({
        name: `${floor}-${name}-imports-only-earlier-rooms`,
        severity: 'error',
        from: { path: room(floor, `${name}/`), pathNot: test },
        to: { path: room(floor, '[^/]+/'), pathNot: rooms.slice(0, index + 1).map((each) => room(floor, `${each}/`)) },
      })),
    ),
    {
      name: 'every-room-has-its-place',
      severity: 'error',
      from: {
        path: '^localservice/.*/',
        pathNot: [
          '^localservice/testing/',
          ...Object.entries(SERVICE_FLOORS).flatMap(([floor, rooms]) => [
            room(floor, '[^/]+$'),
            ...rooms.map((name) => room(floor, `${name}/`)),
          ]),
        ],
      },
      to: {},
    },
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
