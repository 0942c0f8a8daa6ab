/*
 * Checks the talk that `writeScript` makes out of a material's own sentences, and how `castOf`
 * fills a cast. `talkOf` lays a test's wishes over `BRIEF` and gives the turns. `textOf` flattens
 * them to lines such as "guest: …", so that a pattern with a line break in it checks both the
 * words and the change of speaker. Texts come from primers on the disk or are written out in the
 * test.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import { castOf } from './cast.ts';
import { writeScript, type Brief } from './script.ts';

const BRIEF: Brief = { cast: { host: 'zorra', guest: 'korvin' }, length: 'auto', take: 0 };
const PHYSICS = readFileSync(new URL('../../skills/primers/texts/physics.md', import.meta.url), 'utf8');

const talkOf = (text: string, brief: Partial<Brief> = {}) =>
  writeScript({ name: 'Physics', text }, { ...BRIEF, ...brief }).turns;
const textOf = (text: string, brief?: Partial<Brief>) =>
  talkOf(text, brief)
    .map(({ role, message }) => `${role}: ${message}`)
    .join('\n');

test('the two take turns, questions get the material’s answers, and formulas are in words', () => {
  // Even places are the host's and odd ones the guest's. This holds because `say` lengthens the
  // last turn when the same role goes on, so no role ever has two turns in a row.
  assert.ok(talkOf(PHYSICS).every(({ role }, index) => role === (index % 2 ? 'guest' : 'host')));
  const talk = textOf(PHYSICS);

  assert.match(
    talk,
    /“Motion”\. What is velocity\?\nguest: Velocity is the speed of an object together with its direction\./,
  );
  // The dot doesn't cross a line break, so the reason has to stand in the guest's very next turn.
  assert.match(talk, /Sound cannot travel through a vacuum\. Why is that\?\nguest: .*Because there are no particles/);
  assert.match(talk, /equal to one half m v squared\./);
  assert.doesNotMatch(talk, /[$\\_*#]/);
  // `take` reaches the talk through `createLines` alone, so a second take must differ in the
  // wording around the material.
  assert.notEqual(textOf(PHYSICS, { take: 1 }), talk);
});

test('a glossary’s meanings become answers, and a slide’s keywords and figures are left out', () => {
  const talk = textOf(`# Loans

- **Lender**: The company or person who lends money to a borrower.
- **Split payment**: A single payment can be divided between two accounts.
- **Principal**: The original amount of the loan.

## Results

- Course (-2 to 3) Risk 0 to 2
- Linear Repayment Scheme Example Table`);

  assert.match(talk, /“Lender”\?\nguest: The company or person who lends money/);
  assert.match(talk, /guest: (?:Good question\. )?A single payment can be divided/);
  // “Results” has to go too: neither of its bullets is spoken, so its heading has nothing to
  // announce.
  assert.doesNotMatch(talk, /Risk|Scheme|Results/);
});

test('all steps of a procedure are told in one go', () => {
  const steps = ['Stay with the patient.', 'Time the seizure.', 'Give oxygen if the lips turn blue.', 'Call for help.'];
  const talk = textOf(`# A seizure

A seizure is a sudden burst of activity in the brain.

${steps.map((step, index) => `${index + 1}. ${step}`).join('\n')}`);
  // The steps are joined by single spaces, so any remark or change of speaker between two of them
  // would break the match.
  assert.ok(talk.includes(steps.join(' ')), talk);
});

test('a topic is named once, an answer has its subject, and short notes are asked for as notes', () => {
  const talk = textOf(`# Demand

## Law of demand

The **law of demand** predicts that you buy less of a good when its price is higher.

## Light reactions

- Occur in the thylakoid membranes of the chloroplasts
- Turn the energy of light into that of two carriers

## Stroma

The fluid that surrounds the thylakoids.`);

  assert.match(talk, /“Law of demand”\. What's the big idea here\?\nguest: The law of demand predicts/);
  assert.match(talk, /“Light reactions”\. What's in your notes on this\?\nguest: Occur in the thylakoid/);
});

test('slides in clipped English make a talk, and a text in a language without a voice makes none', () => {
  const talk = textOf(`# Forgetting

- Interference: old info blocks new info
- Elaborative rehearsal: link new info to what you already know
- Spaced practice > cramming`);

  assert.match(talk, /guest: Old info blocks new info\./);
  // The pattern tells the two failures of `writeScript` apart: the one for a material without a
  // usable sentence doesn't mention a language.
  assert.throws(() => talkOf('细胞是生命的基本单位。它有一个细胞核，里面有遗传物质。'), /language/);
});

test('a long material is cut to the length that was asked for, and a short one is not padded', () => {
  const primers = [
    'biology',
    'chemistry',
    'history',
    'law',
    'music',
    'psychology',
    'geography',
    'english',
    'sociology',
  ];
  const book = primers.map((name) =>
    readFileSync(new URL(`../../skills/primers/texts/${name}.md`, import.meta.url), 'utf8'),
  );
  // Reckons with 150 spoken words a minute, so the 5 to 8 minutes of a short talk are 750 to 1,200
  // words.
  const minutes = (text: string, length: Brief['length']) =>
    talkOf(text, { length }).flatMap(({ message }) => message.split(' ')).length / 150;

  for (const [length, least, most] of [
    ['short', 5, 8],
    ['medium', 10, 15],
    ['long', 18, 25],
  ] as const) {
    const taken = minutes(book.join('\n\n'), length);
    assert.ok(taken >= least && taken <= most, `${length}: ${taken} minutes`);
  }
  // One primer has too little for the 18 minutes that "long" gets from nine, and the talk has to
  // stay short instead of repeating itself.
  assert.ok(minutes(PHYSICS, 'long') < 5);
});

test('open places in the cast go to a voice that sounds different', () => {
  assert.deepEqual(castOf(undefined), { host: 'zorra', guest: 'korvin' });
  // A chosen host can change the guest as well: next to jubo the open place goes to zorra, though
  // korvin is the usual guest and still free. The name is also brought to lower case.
  assert.deepEqual(castOf({ podcast: { speaker1: 'Jubo' } }), { host: 'jubo', guest: 'zorra' });
  assert.deepEqual(castOf({ podcast: { speaker2: 'zorra' } }), { host: 'korvin', guest: 'zorra' });
});
