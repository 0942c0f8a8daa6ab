import assert from 'node:assert/strict';
import { test } from 'node:test';
import { fillsBlank } from './blanks.ts';
import { judgeAnswer, type Judgement } from './writtenAnswers.ts';

test('a blank is filled by its answer, whatever its spelling, unit or article', () => {
  const cases: [answer: string, right: string[], wrong: string[]][] = [
    ['Ökologie', ['okologie', 'die Ökologie'], ['Biologie']],
    ['Straße', ['STRASSE'], []],
    ['die Katze', ['Die Katze'], ['der Katze']],
    ['$x + 1$', ['x+1', '$$ x + 1 $$'], ['x-1']],
    ['Ohm’s law', ["ohm's  law."], []],
    ['H₂O', ['h2o'], []],
    ['photosynthesis', ['photosythesis', 'the photosynthesis'], ['not photosynthesis', 'synthesis']],
    ['mitosis', [], ['meiosis']],
    ['nitrate', [], ['nitrite']],
    ['Charles Darwin', ['Darwin', 'charles darwin'], ['Charles', 'Emma Darwin']],
    ['Henry VIII', [], ['Henry']],
    ['−1', ['-1'], ['1']],
    ['3', ['three', 'x = 3', '3 cm'], ['4', '-3']],
    ['3.14', ['3,14'], ['314']],
    ['2.5', ['2,50'], ['25']],
    ['5 km', ['5km', '5 kilometres'], ['5', '5 m']],
    ['a ≠ b', [], ['a = b']],
    ['الخَليّة الأولى', ['الخليه الاولي'], ['الخلية الثانية']],
    ['がく', [], ['かく']],
    ['$', [], ['$$$']],
  ];
  for (const [answer, right, wrong] of cases) {
    for (const typed of right) assert.ok(fillsBlank({ answer }, typed), `${answer} : ${typed}`);
    for (const typed of wrong) assert.ok(!fillsBlank({ answer }, typed), `${answer} : ${typed}`);
  }
});

type Answers = { [Verdict in Judgement]?: string[] };

const WRITTEN: [question: string, modelAnswer: string, answers: Answers][] = [
  [
    'How did the war begin?',
    'Germany attacked Poland in September 1939.',
    {
      right: ['Poland was attacked by Germany in 1939', 'the Germans attacked Poland in 1939'],
      wrong: ['Poland attacked Germany in September 1939', 'Germany was attacked by Poland in 1939'],
    },
  ],
  [
    'What do arteries do?',
    'They carry blood from the heart to the body.',
    {
      right: ['carry blood to the body from the heart'],
      wrong: ['They carry blood from the body to the heart'],
    },
  ],
  [
    'Which planet is larger?',
    'Jupiter is larger than the Earth.',
    {
      right: ['Earth is smaller than Jupiter'],
      wrong: ['The Earth is larger than Jupiter', 'Jupiter is smaller than the Earth'],
    },
  ],
  [
    'What is diffusion?',
    'The movement of particles from a high to a low concentration.',
    {
      right: ['particles move from high concentration to low'],
      wrong: ['particles move from a low to a high concentration'],
    },
  ],
  [
    'What is osmosis?',
    'Osmosis is the movement of water through a membrane.',
    {
      right: ['Water passing through membranes', 'movment of water through a membrane'],
      partly: ['Osmosis has to do with water'],
      wrong: ['What is osmosis?', ' ', 'No idea'],
    },
  ],
  [
    'What does an enzyme do?',
    'It lowers the activation energy of a reaction.',
    {
      right: ['lowers activation energy', 'It reduces the activaton energy'],
      partly: ['speeds up reactions'],
      wrong: ['It does not lower the activation energy', 'It raises the activation energy of a reaction'],
    },
  ],
  [
    'What causes malaria?',
    'Malaria is caused by a parasite, not by bacteria.',
    { right: ['a parasite', 'parasites, not bacteria'], wrong: ['bacteria', 'It is not caused by a parasite'] },
  ],
  [
    'Is scurvy caused by an infection?',
    'Scurvy is not caused by an infection but by a lack of vitamin C.',
    { right: ['No, by a lack of vitamin C'], wrong: ['It is caused by an infection, not by a lack of vitamin C'] },
  ],
  [
    'Do prokaryotes have a nucleus?',
    'Prokaryotes have no nucleus; their DNA floats freely in the cytoplasm.',
    {
      right: ["They don't have a nucleus, the DNA is free in the cytoplasm"],
      partly: ['no nucleus'],
      wrong: ['They have a nucleus and their DNA floats freely in the cytoplasm'],
    },
  ],
  [
    'Name the bases of DNA.',
    'Adenine, thymine, guanine and cytosine.',
    { right: ['- cytosine\n- guanine\n- adenine\n- thymine'], partly: ['adenine, thymine, uracil, cytosine'] },
  ],
  [
    'Does mitosis or meiosis make gametes?',
    'Meiosis.',
    {
      right: ['It is meiosis', 'Meiosis, not mitosis'],
      wrong: ['mitosis', 'meiosis or mitosis', 'Does mitosis or meiosis make gametes?'],
    },
  ],
  [
    'Is a virus a cell?',
    'No.',
    { right: ['no, it is not', 'No it has no nucleus'], wrong: ['Yes', 'Yes, a small one'] },
  ],
  [
    'Who wrote “On the Origin of Species”?',
    'Charles Darwin',
    { right: ['Darwin', 'It was Darwin'], wrong: ['Wallace', 'Charles Dickens'] },
  ],
  [
    'What is an antigen?',
    'Any molecule that the immune system recognises as foreign.',
    { right: ['a foreign molecule recognised by the immune system'], partly: ['any foreign molecule'] },
  ],
  ['When did the war end?', 'The war ended in 1945.', { right: ['8 May 1945'], wrong: ['It ended in 1918.'] }],
  [
    'How fast is light?',
    'Light travels at about 300,000 km/s.',
    { right: ['300000 km/s', '300 000 kilometers per second'], wrong: ['300 km/s', '300,000 m/s'] },
  ],
  ['What is the derivative of cos x?', 'It is $-\\sin(x)$.', { right: ['-sin x'], wrong: ['cos x', 'tan x'] }],
  ['What is half of x?', '$\\frac{x}{2}$', { right: ['x/2'], wrong: ['y'] }],
  [
    'Was ist Osmose?',
    'Das ist eine Bewegung von Wasser, die durch eine Membran geht.',
    { right: ['Wasser geht durch Membran'], wrong: ['Das ist keine Bewegung von Wasser', 'Keine Ahnung'] },
  ],
  [
    '光合成とは何ですか？',
    '植物が光から糖を作る反応です。',
    { right: ['植物が光で糖を作ること'], wrong: ['わからない'] },
  ],
];

for (const [question, modelAnswer, answers] of WRITTEN) {
  test(`answers to "${question}"`, () => {
    for (const [judgement, typed] of Object.entries(answers).flatMap(([name, texts]) =>
      texts.map((text) => [name, text]),
    )) {
      assert.equal(judgeAnswer({ question, modelAnswer }, typed!), judgement, typed);
    }
  });
}
