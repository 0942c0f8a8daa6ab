import { extensionForType, SHARED_FILE_TYPES, sourceFileKind } from '@/contract/rules/sourceFiles';

test.each([
  ['Week 3.MD', '', 'text'],
  ['Week 3.markdown', 'application/octet-stream', 'text'],
  ['notes', 'text/markdown; charset=utf-8', 'text'],
  ['slides.odp', undefined, 'pptx'],
  // A recorder's own type, and its name.
  ['Voice 001.amr', 'audio/amr', 'audio'],
  ['logo.svg', 'image/svg+xml', undefined],
  // Which browsers take for a film.
  ['code.ts', 'video/mp2t', undefined],
  ['md', '', undefined],
])('%s of the type %j is of the kind %j', (name, type, kind) => {
  expect(sourceFileKind(name, type)).toBe(kind);
});

test('a file without a name gets the usual extension of its type', () => {
  const types = ['text/markdown', 'image/jpeg', 'AUDIO/MPEG', 'audio/amr', 'application/zip'];
  expect(types.map(extensionForType)).toEqual(['md', 'jpg', 'mp3', undefined, undefined]);
});

test('the share target offers what arrives as a file', () => {
  expect(SHARED_FILE_TYPES).toEqual(
    expect.arrayContaining(['audio/*', 'application/pdf', 'text/markdown', 'image/png']),
  );
  expect(SHARED_FILE_TYPES.filter((type) => /^text\/plain|^video|gif$/.test(type))).toEqual([]);
});
