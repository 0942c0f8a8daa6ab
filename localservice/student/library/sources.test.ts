/*
 * Follows sources from the request that makes a set to the material, name and failure that come of
 * them, against a running test server, a small web site and an encyclopaedia started for the
 * tests. Where a test needs to see or change a set before it is read, it holds the jobs with
 * `setJobs` first. Otherwise it waits with `settled` until the set is done or has failed. The
 * server is shared, so each test signs in its own users.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { startEncyclopaedia } from '../../testing/encyclopaedia.ts';
import { uploadTestFile } from '../../testing/testClient.ts';
import { bookFile } from '../../testing/testFiles.ts';
import { NOT_FOUND, signInWithLibrary } from '../../testing/testLibrary.ts';
import { startTestServer } from '../../testing/testServer.ts';
import { NOWHERE, startTestSite } from '../../testing/testSite.ts';
import { HEART, STATISTICS } from '../samples/materials.ts';

const server = await startTestServer({ encyclopaedia: await startEncyclopaedia() });

/**
 * The tags are there to be dropped by the reading, and the space at the end keeps the repeated
 * sentences apart.
 */
const SENTENCE = 'A <b>tide</b> is the rise and fall of the sea that the moon and the sun cause twice a day. ';
/**
 * Two paths fail in different ways, and every other path gives the same page, so one address can
 * serve several sets.
 */
const site = await startTestSite(({ url }, response) => {
  if (url === '/busy') return response.writeHead(503).end();
  if (url === '/gone') return response.writeHead(404).end();
  const page = `<!doctype html><html><head><title>Marées</title></head><body><nav><a href="/">Home</a></nav>
    <article><p>${SENTENCE.repeat(8)}</p></article><footer>Accept cookies</footer></body></html>`;
  // The bytes are Latin-1, as the header says. Decoded as UTF-8, the "é" of the title would be
  // lost, and the name "Marées" would not come out.
  response.writeHead(200, { 'Content-Type': 'text/html; charset=iso-8859-1' }).end(Buffer.from(page, 'latin1'));
});

/**
 * The text of the page that shows a signed-in student the failures of their own sets. Cookie and
 * origin must belong to the same server.
 */
const failuresOf = async (cookie: string, origin = server.origin) =>
  (await fetch(`${origin}/local`, { headers: { cookie } })).text();

test('a source is known by its form at once, and gives the set its first name', async () => {
  const { api, createSet, setJobs } = await signInWithLibrary(server);
  // While the jobs are held, type and name can come only from the form of the source, not from its
  // content.
  await setJobs('working');
  const file = (name: string, type = 'application/octet-stream') => uploadTestFile(api, 'bytes', name, type);

  // Each case is the source, the type and the first name. Underscores and the extension go from a
  // file's name, and a type sent with the upload helps where there is no extension. For links the
  // host decides: "youtube.com" or ".pdf" further along the path changes nothing. Text that merely
  // begins with a link is still text.
  const cases = [
    [await file('Cell_biology 2.PDF'), 'pdf', 'Cell biology 2'],
    [await file('shared', 'application/epub+zip'), 'epub', 'shared'],
    [[await file('words.csv')], 'text', 'words'],
    [await file('lecture.mp4'), 'audio', 'lecture'],
    [[await file('a.png'), await file('IMG_2041.jpg')], 'image', 'a'],
    [[await file('a.pdf'), await file('b.pdf')], 'multifile', 'a'],
    ['https://youtu.be/abcdefghijk', 'youtube', 'YouTube Video'],
    ['www.example.org/youtube.com/notes.pdf', 'website', 'example.org'],
    ['https://example.org/storage/files/a/b.pdf', 'website', 'example.org'],
    ['https://example.org is a site. It has pages.', 'text', 'https://example.org is a site'],
    ['## The **heart**\nIt beats.', 'text', 'The heart'],
  ] as const;
  for (const [source, ...expected] of cases) {
    const set = await api.studySets.get({ id: await createSet(typeof source === 'string' ? source : [...source]) });
    assert.deepEqual([set.fileType, set.name, set.generationStatus], [...expected, 'extracting']);
  }
});

test('what has no name of its own is named by when it came, in the language of the app', async () => {
  const { api, createSet, setJobs } = await signInWithLibrary(server);
  await setJobs('working');
  // Each pattern is a date with a time as that language writes it, for example "Mon, Jan 5, 3:07
  // PM" in English.
  for (const [language, form] of [
    ['en', /^[A-Z]\w\w, [A-Z]\w\w \d+, \d+:\d\d [AP]M$/],
    ['fr', /^[A-Z]\w\w\. \d+ \S+ \d+:\d\d$/],
    ['ja', /^\d+月\d+日\(.\) \d+:\d\d$/],
  ] as const) {
    await api.users.update({ language });
    // None of these names says anything about the content, so none of them may become the name of
    // the set.
    for (const filename of ['recording_1798504903863.webm', 'IMG_2041.jpg', 'Neue Aufnahme 5.m4a']) {
      const set = await api.studySets.get({ id: await createSet(await uploadTestFile(api, 'bytes', filename)) });
      assert.match(set.name, form);
    }
  }
});

test('a page is read for its main text, and names the set unless the user has', async () => {
  const { api, createSet, setJobs, settled } = await signInWithLibrary(server);
  await setJobs('working');
  const [id, named, renamed] = [await createSet(site), await createSet(site, 'Mine'), await createSet(site)];
  // The rename falls between the making of the set and its reading, so the title of the page
  // arrives when the user has already chosen a name.
  await api.studySets.rename({ id: renamed, name: 'Changed' });
  await setJobs('released');

  const sets = await Promise.all([id, named, renamed].map(settled));
  assert.deepEqual(
    sets.map((set) => set.name),
    ['Marées', 'Mine', 'Changed'],
  );
  // The title comes first, then the article without its tags. The link in the navigation and the
  // footer are left out.
  assert.deepEqual(await api.studySets.content({ id }), {
    fileType: 'website',
    sourceUrl: `${site}/`,
    content: `Marées\n\n${SENTENCE.replace(/<\/?b>/g, '')
      .repeat(8)
      .trim()}`,
  });
  assert.equal((await api.studySets.search({ query: 'marées' })).length, 1);
});

test('a request that is repeated because its answer was lost makes one set', async () => {
  const { api } = await signInWithLibrary(server);
  const { api: others } = await signInWithLibrary(server);
  const ask = async (by: typeof api, wishKey?: string) =>
    (await by.content.createStudySet({ sourceContent: 'A tide is the rise of the sea.', wishKey })).data._id;

  // The three requests run at once, so a repeat can arrive before the first one has been answered.
  const [first, ...repeated] = await Promise.all([ask(api, 'a'), ask(api, 'a'), ask(api, 'a')]);
  assert.deepEqual(repeated, [first, first]);
  // A wish key joins requests only if it is the same and comes from the same user. Two requests
  // without a key are two wishes, so five different sets are expected here.
  const ids = [first, await ask(api, 'b'), await ask(api), await ask(api), await ask(others, 'a')];
  assert.equal(new Set(ids).size, 5);
});

test('pasted text is given back as it came', async () => {
  const { api, createSet, settled } = await signInWithLibrary(server);
  // The asterisks and the hash would be taken for formatting if the text were treated as Markdown,
  // and would then be missing from what is given back.
  const content = 'In code a square is x**2 + y**2.\n# A comment';
  const { _id: id } = await settled(await createSet(content));
  assert.deepEqual(await api.studySets.content({ id }), { fileType: 'text', content });
});

test('outside test mode a page on this machine is not read', async () => {
  // `testMode` is what lets the reading job fetch from any address, so this needs a server of its
  // own with it switched off.
  const strict = await startTestServer({ testMode: false });
  const { cookie, createSet, settled } = await signInWithLibrary(strict);
  assert.equal((await settled(await createSet(site))).generationStatus, 'failed');
  assert.match(await failuresOf(cookie, strict.origin), /private network/);
});

test('what a student can do about a source that was not read depends on why', async () => {
  const { api, createSet, settled } = await signInWithLibrary(server);
  // A busy or unreachable site may answer later, while a missing page or a damaged file will not
  // get better by waiting. In the last case both files fail, and the recording that nothing could
  // hear decides the reason, not the damaged PDF beside it.
  const cases = [
    [`${site}/busy`, 'unreachable'],
    [`${site}/gone`, 'unreadable'],
    [NOWHERE, 'unreachable'],
    [await uploadTestFile(api, '%PDF-1.4 and no more', 'cut.pdf'), 'unreadable'],
    [[await uploadTestFile(api, 'x', 'a.wav'), await uploadTestFile(api, '%PDF-1.4', 'b.pdf')], 'unheard'],
  ] as const;
  for (const [source, why] of cases) {
    const set = await settled(await createSet(typeof source === 'string' ? source : [...source]));
    // The source is given as the message, so that a failure tells which case it was.
    assert.deepEqual([set.generationStatus, set.readingFailure], ['failed', why], String(source));
  }
});

test('of several files the readable ones count, and the others are reported to their owner', async () => {
  const { api, cookie, createSet, settled } = await signInWithLibrary(server);
  const urls = [
    await uploadTestFile(api, '%PDF-1.4 and no more', '<cut>.pdf'),
    await uploadTestFile(api, bookFile(1), 'rocks.pdf'),
    await uploadTestFile(api, HEART, 'heart.md'),
  ];
  const id = await createSet(urls);
  await api.studySets.generate({ id, methods: ['flashcards'] });
  // The name doesn't come from the first file, as that one could not be read.
  assert.equal((await settled(id)).name, 'The valley of bo');

  const fronts = (await api.studyMethods.flashcards.list({ id })).flashcards.map((card) => card.front).join();
  // Cards from the book come before those from the heart text, in the order of the files. The `s`
  // flag lets the pattern run across line breaks inside a card.
  assert.match(fronts, /lith.*Systole/s);
  // The damaged file remains part of the source, although it gave no text.
  assert.deepEqual((await api.studySets.content({ id })).sourceUrl, urls);
  // All three uploads now belong to the set, so none is left waiting to be used.
  assert.deepEqual((await api.uploads.listPending()).data.uploads, []);
  // The file's name holds angle brackets on purpose: on the page they have to appear escaped.
  assert.match(await failuresOf(cookie), /&lt;cut&gt;\.pdf: It is damaged/);
  assert.doesNotMatch(await failuresOf((await signInWithLibrary(server)).cookie), /damaged/);
});

test('a topic needs somebody who knows it', async () => {
  const { api, cookie, createSet, settled, names } = await signInWithLibrary(server);
  const id = await createSet('AP Biology');
  await api.studySets.generate({ id, methods: ['notes'] });
  assert.deepEqual((await settled(id)).componentStatus, { notes: 'completed' });

  // The second looks like a link to a file on the server, but is handled as an unknown topic. Both
  // are refused while the set is being made, so no set is left behind, yet the failure is still
  // shown to the student.
  for (const unknown of ['The history of knitting', 'file:///etc/passwd']) {
    await assert.rejects(createSet(unknown), { code: 'EXTRACTION_FAILED', status: 422 });
  }
  assert.deepEqual(await names(), ['AP Biology']);
  assert.match(await failuresOf(cookie), /nothing about that topic/);
});

test('a topic that was looked up is taught in the language of the app, and names its source', async () => {
  const { api, createSet, settled } = await signInWithLibrary(server);
  await api.users.update({ language: 'de' });
  // The spelling differs from the German title, so the name below must come from the article that
  // was found and not from what was typed.
  const id = await createSet('fotosynthese');
  await api.studySets.generate({ id, methods: ['flashcards'] });
  assert.equal((await settled(id)).name, 'Photosynthese');
  const { fileType, sourceUrl } = await api.studySets.content({ id });
  // The set was made from a typed topic, but ends as a website whose link leads to the German
  // article.
  assert.deepEqual([fileType, new URL(String(sourceUrl)).pathname], ['website', '/de/wiki/Photosynthese']);
  const { flashcards } = await api.studyMethods.flashcards.list({ id });
  assert.ok(flashcards.some(({ front, back }) => front === 'Calvin-Zyklus' && back.startsWith('Eine Folge')));
});

test("nobody makes a set of somebody else's file", async () => {
  const [owner, other] = [await signInWithLibrary(server), await signInWithLibrary(server)];
  const [foreign, own] = [await uploadTestFile(owner.api, HEART), await uploadTestFile(other.api, HEART)];
  // One foreign file is enough to refuse the whole request, even beside a file of one's own. The
  // last pair shows that a link can't be mixed with a file either.
  for (const source of [foreign, [own, foreign], [own, site]]) await assert.rejects(other.createSet(source), NOT_FOUND);
  assert.deepEqual(await other.names(), []);
  // The refused requests must not use up the student's own upload: it still waits for a set.
  assert.equal((await other.api.uploads.listPending()).data.uploads.length, 1);
});

test('a file goes with its last set, but a copy that was taken during the reading has its own', async () => {
  const [owner, classmate] = [await signInWithLibrary(server), await signInWithLibrary(server)];
  await owner.setJobs('working');
  const url = await uploadTestFile(owner.api, STATISTICS);
  // Two sets share one uploaded file, so removing the first must not take the file away from the
  // second.
  const [id, twin] = [await owner.createSet(url), await owner.createSet(url)];
  await owner.api.studySets.generate({ id, methods: ['quiz'] });
  const { token } = await owner.api.studySets.createShareLink({ id });
  // The copy is made while the original is still unread, so it needs a file of its own to be read
  // from later.
  const copy = (await classmate.api.studySets.addSharedToLibrary({ id: token })).studySet?._id ?? '';

  await owner.api.studySets.remove({ id });
  assert.equal((await fetch(url)).status, 200);
  await owner.api.studySets.remove({ id: twin });
  // With the twin gone no set of the owner uses the file, and its address stops working at once.
  assert.equal((await fetch(url)).status, 404);
  // The sweep runs before the copy is looked at, to show that it leaves the copy's file in place.
  server.service.uploads.sweep();

  // The quiz was asked for on the original, which is gone by now; the copy has taken over the wish
  // and fulfils it by itself.
  assert.deepEqual((await classmate.settled(copy)).componentStatus, { quiz: 'completed' });
  const { sourceUrl } = await classmate.api.studySets.content({ id: copy });
  assert.equal(await (await fetch(String(sourceUrl))).text(), STATISTICS);
});
