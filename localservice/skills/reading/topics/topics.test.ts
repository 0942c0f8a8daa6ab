import assert from 'node:assert/strict';
import { test } from 'node:test';
import { openModels, type Models } from '../../../models/models.ts';
import { startEncyclopaedia } from '../../../testing/encyclopaedia.ts';
import { startModelServer, type Script } from '../../../testing/modelServer.ts';
import { NOWHERE } from '../../../testing/testSite.ts';
import { isTaught, teach } from './topics.ts';

const asked: string[] = [];
const encyclopaedia = await startEncyclopaedia(asked);

const terms = ['yarn', 'needle', 'stitch', 'purl', 'gauge', 'wool', 'cable', 'row'];
const points = terms.map((term) => ({ sentence: `A ${term} is something that knitters use.`, term }));
const modelServer = await startModelServer(({ messages }): Script => {
  const says = JSON.stringify(messages).includes('Plan a chapter') ? { headings: ['A', 'B', 'C'] } : { points };
  return { says: JSON.stringify(says) };
});
const withModel = openModels({ url: modelServer.url, name: 'tutor' });
const models = openModels(undefined);
test.after(modelServer.stop);

const OPENINGS = {
  primer: /^# [A-Z]\w+( \w+)?\n\n##? /,
  article: /^# (Ph|Ev)\w+\n\n(Die )?\*\*Ph/,
  model: /^## A\n\nA \*\*yarn/,
};

/** Who taught the topic: "primer", "article", "model", or nobody. */
async function teacherOf(topic: string, language: string, setting: { models: Models; encyclopaedia: string }) {
  const lesson = await teach(topic, { language, ...setting, signal: AbortSignal.timeout(30_000) });
  if (!lesson) return undefined;
  const teacher = Object.entries(OPENINGS).find(([, opening]) => opening.test(lesson.text))?.[0];
  assert.equal(lesson.link !== undefined, teacher === 'article', topic);
  return teacher ?? lesson.text.slice(0, 80);
}

test('a topic is taught by the first that knows it, in the language of the student', async () => {
  const cases = [
    // topic, language, and who teaches it with a language model and without one
    ['AP Biology', 'en', 'primer', 'primer'],
    ['maths', 'en', 'primer', 'primer'],
    ['photosynthesis', 'en', 'article', 'article'],
    ['Fotosynthese', 'de', 'article', 'article'],
    ['Everything', 'en', 'article', 'article'],
    ['Biologie', 'de', 'model', 'primer'],
    ['Latin', 'en', 'model', 'primer'],
    ['Mercury', 'en', 'model', undefined],
    ['Stub', 'en', 'model', undefined],
    ['Knitting', 'en', 'model', undefined],
  ] as const;
  for (const [topic, language, teacher, without] of cases) {
    const found = await Promise.all([
      teacherOf(topic, language, { models: withModel, encyclopaedia }),
      teacherOf(topic, language, { models, encyclopaedia }),
      isTaught(topic, { models, language, encyclopaedia }),
    ]);
    assert.deepEqual(found, [teacher, without, without !== undefined], topic);
  }
});

test('an encyclopaedia that fails matters only to those who have no other teacher', async () => {
  const cases = [
    ['Silence', encyclopaedia, /not answer within 8 seconds/],
    ['Elsewhere', encyclopaedia, /could not be asked/],
    ['Knitting', `${NOWHERE}/*`, /can't be reached/],
  ] as const;
  const check = async ([topic, site, reason]: (typeof cases)[number]) => {
    const refused = assert.rejects(isTaught(topic, { models, language: 'en', encyclopaedia: site }), reason);
    assert.equal(await teacherOf(topic, 'en', { models: withModel, encyclopaedia: site }), 'model');
    await refused;
  };
  await Promise.all(cases.map(check));
});

test('a topic that asks for a side of something gets what the article says of that side', async () => {
  for (const topic of ['causes of tides', 'tide causes']) {
    const lesson = await teach(topic, { models, language: 'en', encyclopaedia, signal: AbortSignal.timeout(30_000) });
    assert.match(lesson?.text ?? '', /^# Tide\n\nA \*\*tide.*\n\n## Causes\n\nThe pull of the Moon/, topic);
  }
});

test('only what can be the name of a topic is looked up', async () => {
  const isAsked = async (topic: string) => {
    asked.length = 0;
    await isTaught(topic, { models, language: 'en', encyclopaedia });
    return asked.every((each) => each === topic.toLowerCase()) && asked.length > 0;
  };
  const notes = ['my friend has told me her secret', 'a@example.org', 'file:///etc/passwd', '?', '42'];
  const years = ['1848', 'AB1984', 'PIN 2984', 'Ann 5 1984', 'Ann 1848 2015', 'call 19845'];
  const numbers = [
    ...years,
    'call Ann 555 0199',
    'Ann 06 12 34 56',
    'PIN 4821',
    'Ann born 3.5.2009',
    'code 12-34',
    'x7k2',
  ];
  for (const topic of [...notes, ...numbers]) assert.equal(await isAsked(topic), false, topic);
  const names = ["Newton's apple & tree", 'Québec (city)', '光合作用'];
  const numbered = ['Apollo 11', 'Article 5', 'Henry 8', 'Covid-19', '1. Kreuzzug', 'الفصل ٢'];
  numbered.push('revolutions of 1848', '2008 financial crisis', 'fashion of the 1960s', 'ثورات ١٨٤٨');
  for (const topic of [...names, ...numbered]) assert.equal(await isAsked(topic), true, topic);
});
