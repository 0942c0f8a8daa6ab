import type { AnyContractProcedure, Schema } from '@orpc/contract';
import { apiContract } from '../apiContract.ts';
import { lastEventIdSchema } from './streams.ts';
import { googleDriveCallbackQuerySchema } from './uploads.ts';

const {
  content,
  email,
  folders,
  gradedPapers,
  liveTutor,
  notifications,
  recordings,
  solve,
  studyMethods,
  studySetChat,
  studySets,
  support,
  uploads,
  users,
} = apiContract;
const { fillInTheBlank, flashcards, notes, quiz, writtenTests } = studyMethods;

const id = 'a'.repeat(24);
const chars = (count: number) => 'x'.repeat(count);
const times = <Value>(count: number, value: Value) => Array.from({ length: count }, () => value);
/** Checks an input as the service does. */
async function read(procedure: AnyContractProcedure, input: unknown) {
  const schema = procedure['~orpc'].inputSchema as Schema<unknown, unknown>;
  const result = await schema['~standard'].validate(input);
  const issues = (result.issues ?? []).map(({ path = [], message }) => ({
    field: path.map(String).join('.'),
    message,
  }));
  return { success: !result.issues, data: 'value' in result ? result.value : undefined, issues };
}

const file = { filename: 'a.pdf', contentType: 'application/pdf', size: 1 };
const option = { text: '', isCorrect: true };
const turn = (content: string) => ({ role: 'user', content });
const generation = (options: object) => ({ id, methods: ['quiz'], options });
const driveCode = (codeVerifier: string) => ({ state: 's', code: 'c', codeVerifier });
const revision = (paragraphs: string[]) => ({
  id,
  number: '2',
  paragraphs,
  document: { type: 'doc' },
  suggestionStatuses: {},
});

function documentOfDepth(depth: number) {
  let attrs = {};
  for (let level = 1; level < depth; level++) attrs = { attrs };
  return { type: 'doc', attrs };
}

test.each<[string, AnyContractProcedure, unknown, object]>([
  [
    'list defaults and a page as text',
    studySets.list,
    { page: '2' },
    { sortBy: 'lastViewed', sortDirection: 'desc', page: 2 },
  ],
  ['an id in capitals', studySets.list, { after: id.toUpperCase() }, { after: id.toUpperCase() }],
  ['a search for blanks', studySets.search, { query: '   ' }, { query: '   ' }],
  ['a name that fits once trimmed', studySets.rename, { id, name: `${chars(200)} ` }, { name: chars(200) }],
  ['an order without a folder', studySets.reorder, { id, position: 'after', targetId: id }, { folderId: null }],
  ['repeated methods', studySets.generate, { id, methods: ['quiz', 'quiz', 'notes'] }, { methods: ['quiz', 'notes'] }],
  [
    'long and blank instructions',
    studySets.generate,
    generation({ quiz: { customInstructions: ` ${chars(12_000)}` }, notes: { customInstructions: '  ' } }),
    { options: { quiz: { customInstructions: chars(10_000) }, notes: { customInstructions: '' } } },
  ],
  [
    'an unknown question count',
    studySets.generate,
    generation({ quiz: { questionCount: 40, difficulty: 'hard' } }),
    { options: { quiz: { questionCount: undefined, difficulty: 'hard' } } },
  ],
  ['a folder update without changes', folders.update, { id }, { id }],
  [
    'a very long pasted text',
    content.createStudySet,
    { sourceContent: chars(500_000), folderId: null },
    { folderId: null },
  ],
  ['"false" in a query', flashcards.list, { id, randomize: 'false' }, { randomize: false }],
  ['a new card', flashcards.add, { id, front: ' Q ', back: 'A' }, { front: 'Q', status: 'unfamiliar' }],
  ['options without text', quiz.add, { id, question: 'Q', options: times(2, option) }, { options: times(2, option) }],
  ['an empty written answer', writtenTests.validateAnswer, { id, testId: id, answer: '' }, { answer: '' }],
  [
    'unknown fields in notes',
    notes.update,
    { id, content: { type: 'doc', a: 1, content: [{ b: 2, marks: [{ c: 3 }] }] } },
    { content: { a: 1, content: [{ b: 2, marks: [{ c: 3 }] }] } },
  ],
  [
    'a chat image without text',
    studySetChat.send,
    { id, message: null, imageUrls: ['u'] },
    { message: '', contextSources: [] },
  ],
  ['a chat message of blanks', studySetChat.send, { id, message: '   ' }, { message: '   ', imageUrls: [] }],
  [
    'an untidy question',
    solve.structured,
    { text: ' ', imageUrls: [' b', '', 'a', 'b'], subject: ' Math ' },
    { text: undefined, imageUrls: ['b', 'a'], subject: 'math', thinkingEnabled: true },
  ],
  ['an empty subject', solve.structured, { text: 'Why?', subject: '' }, { subject: undefined, imageUrls: [] }],
  [
    'a long conversation',
    solve.followUp,
    { solveId: id, messages: [...times(50, turn('old')), ...times(200, turn('new'))] },
    { messages: times(200, turn('new')) },
  ],
  ['a history without a limit', solve.history, {}, { limit: 100 }],
  [
    'a size as text',
    uploads.presign,
    { files: [{ ...file, size: ' 007' }] },
    { files: [{ size: 7 }], uploadType: 'general' },
  ],
  ['a single file', uploads.presign, { ...file, uploadType: 'chat' }, { ...file, uploadType: 'chat' }],
  [
    "a preview build's scheme",
    uploads.authorizeGoogleDrive,
    { appScheme: 'kestova.preview' },
    { appScheme: 'kestova.preview' },
  ],
  [
    'a type with parameters',
    recordings.startSession,
    { mimeType: 'audio/ogg ; codecs=opus' },
    { mimeType: 'audio/ogg' },
  ],
  ['a recording request without a body', recordings.startSession, undefined, { mimeType: 'audio/webm' }],
  ['an emptied name', users.update, { name: '' }, { name: '' }],
  [
    'the first school year',
    users.saveOnboarding,
    { role: 'parent', schoolLevel: 'elementary', schoolYear: 0 },
    { schoolYear: 0 },
  ],
  [
    'progress without a role',
    users.saveOnboardingProgress,
    { step: 'daily-time', answers: {} },
    { step: 'daily-time' },
  ],
  ['the public list', apiContract.public.listStudySets, {}, { page: 1 }],
  ['a blank rubric', gradedPapers.create, { paper: 'P', rubric: '  ' }, { rubric: undefined }],
  ['a revision at its limits', gradedPapers.saveRevision, revision(times(2000, chars(50))), { number: 2 }],
  [
    'a document 64 deep',
    gradedPapers.regrade,
    { id, document: documentOfDepth(64) },
    { document: documentOfDepth(64) },
  ],
])('accepted: %s', async (_, procedure, input, normalised) => {
  expect(await read(procedure, input)).toMatchObject({ success: true, data: normalised });
});

test.each<[string, AnyContractProcedure, unknown, field: string]>([
  ['page 0', studySets.list, { page: '0' }, 'page'],
  ['page 1.5', studySets.list, { page: '1.5' }, 'page'],
  ['null where a default exists', studySets.list, { sortBy: null }, 'sortBy'],
  ['an empty search', studySets.search, { query: '' }, 'query'],
  ['a blank name', studySets.rename, { id, name: '  ' }, 'name'],
  ['a name of 201 characters', studySets.rename, { id, name: chars(201) }, 'name'],
  ['a name of 101 emoji, which is 202 code units', studySets.rename, { id, name: '📚'.repeat(101) }, 'name'],
  ['nine methods, though all the same', studySets.generate, { id, methods: times(9, 'quiz') }, 'methods'],
  ['no methods', studySets.generate, { id, methods: [] }, 'methods'],
  [
    'an unknown podcast length',
    studySets.generate,
    generation({ podcast: { length: 'epic' } }),
    'options.podcast.length',
  ],
  ['a share token of 65 characters', studySets.getShared, { id: chars(65) }, 'id'],
  ['a share token with a dot', folders.getShared, { id: 'a.b' }, 'id'],
  ['a colour in lower case', folders.create, { name: 'F', color: '#ff8e53' }, 'color'],
  ['half a sort', folders.update, { id, studySetSort: { sortBy: 'custom' } }, 'studySetSort.sortDirection'],
  ['blank material', content.createStudySet, { sourceContent: ' \n' }, 'sourceContent'],
  ['eleven files of material', content.createStudySet, { sourceContent: times(11, 'u') }, 'sourceContent'],
  ['a single option', quiz.add, { id, question: 'Q', options: [option] }, 'options'],
  [
    'a negative position',
    quiz.updateStatus,
    { id, questionId: id, status: 'learning', currentIndex: -1 },
    'currentIndex',
  ],
  ['a blank guess', fillInTheBlank.validateAnswer, { id, questionId: id, answer: ' ' }, 'answer'],
  ['notes that are no document', notes.update, { id, content: { type: 'paragraph' } }, 'content.type'],
  [
    'an item context without its id',
    studySetChat.send,
    { id, message: 'Hi', contextSources: [{ type: 'flashcard' }] },
    'contextSources.0.id',
  ],
  ['six images, though all the same', solve.structured, { imageUrls: times(6, 'u') }, 'imageUrls'],
  ['an unknown subject', solve.structured, { text: 'Why?', subject: 'art' }, 'subject'],
  ['a limit of 101', solve.history, { limit: '101' }, 'limit'],
  ["another app's scheme", uploads.authorizeGoogleDrive, { appScheme: 'kestova.evil' }, 'appScheme'],
  ['a short code verifier', uploads.exchangeGoogleDriveCode, driveCode(chars(42)), 'codeVerifier'],
  ['a code verifier with a plus', uploads.exchangeGoogleDriveCode, driveCode(`${chars(43)}+`), 'codeVerifier'],
  [
    'a Drive id with a path',
    uploads.importFromGoogleDrive,
    { accessToken: 't', files: [{ id: '../a' }] },
    'files.0.id',
  ],
  ['a video recording', recordings.startSession, { mimeType: 'video/webm' }, 'mimeType'],
  ['an empty chunk', recordings.presignChunk, { sessionId: id, seq: 0, size: 0 }, 'size'],
  ['an older language code', users.update, { language: 'pt' }, 'language'],
  ['finished onboarding without a role', users.saveOnboarding, {}, 'role'],
  [
    'a year without a level',
    users.saveOnboardingProgress,
    { step: 'a', answers: { schoolYear: 3 } },
    'answers.schoolYear',
  ],
  ['a push token of a browser', notifications.registerPushToken, { token: 't', platform: 'web' }, 'platform'],
  ['a rating as text', support.submitFeedback, { rating: '5', category: 'c', message: 'm' }, 'rating'],
  ['a short signature', email.getLinkPreference, { uid: id, sig: 'A'.repeat(63) }, 'sig'],
  ['2001 paragraphs', gradedPapers.saveRevision, revision(times(2001, '')), 'paragraphs'],
  ['a paper one character too long', gradedPapers.saveRevision, revision([chars(100_000), 'x']), 'paragraphs'],
  [
    'a node without a type',
    gradedPapers.regrade,
    { id, document: { type: 'doc', content: [{}] } },
    'document.content.0.type',
  ],
  ['a document that is null', gradedPapers.regrade, { id, document: null }, 'document'],
  ['a blank offer', liveTutor.startCall, { id, sdp: ' \r\n' }, 'sdp'],
])('refused: %s', async (_, procedure, input, field) => {
  expect((await read(procedure, input)).issues.map(({ field }) => field)).toEqual([field]);
});

test.each<[string, AnyContractProcedure, unknown]>([
  ['Message is required when no images are attached', studySetChat.send, { id }],
  ['Either imageUrls or text must be provided', solve.structured, { text: ' ', imageUrls: ['', ' '] }],
  ['Provide either appScheme or webOrigin', uploads.authorizeGoogleDrive, { appScheme: 'kestova', webOrigin: 'o' }],
  ['Provide either appScheme or webOrigin', uploads.authorizeGoogleDrive, undefined],
  ['Duplicate Drive files', uploads.importFromGoogleDrive, { accessToken: 't', files: times(2, { id }) }],
  ['Provide a profile field to update', users.update, { unknown: 1 }],
  ['Provide a profile field to update', users.update, undefined],
  [
    'School year does not belong to the school level',
    users.saveOnboarding,
    { role: 'student', schoolLevel: 'high_school', schoolYear: 8 },
  ],
  ['Document is nested too deeply', gradedPapers.regrade, { id, document: documentOfDepth(65) }],
  ['Document is nested too deeply', gradedPapers.regrade, { id, document: documentOfDepth(100_000) }],
  ['Document is nested too deeply', notes.update, { id, content: documentOfDepth(100_000) }],
  ['Document is too large', gradedPapers.regrade, { id, document: { type: 'doc', filler: chars(2_000_000) } }],
])('refused with "%s"', async (message, procedure, input) => {
  expect((await read(procedure, input)).issues.map((issue) => issue.message)).toEqual([message]);
});

test.each(['0', '-1', '1e3', 1.5, 0])('a file size of %p is refused', async (size) => {
  expect((await read(uploads.presign, { files: [{ ...file, size }] })).success).toBe(false);
});

test('fields that a schema does not name are dropped', async () => {
  const item = { id, text: 'A ___', answer: 'b' };
  expect((await read(fillInTheBlank.add, { ...item, status: 'mastered' })).data).toStrictEqual(item);
  expect(
    (await read(studySetChat.send, { id, message: 'Hi', contextSources: [{ type: 'note', id }] })).data,
  ).toHaveProperty('contextSources', [{ type: 'note' }]);
});

test('unreadable event ids and Drive callback fields fall back instead of failing', () => {
  expect(['12', '-1', '1.5', 'x', undefined].map((value) => lastEventIdSchema.parse(value))).toEqual([12, 0, 0, 0, 0]);
  expect(googleDriveCallbackQuerySchema.parse({ state: 's', code: ['a', 'b'] })).toEqual({ state: 's' });
});
