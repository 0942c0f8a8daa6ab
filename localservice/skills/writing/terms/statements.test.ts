import assert from 'node:assert/strict';
import { test } from 'node:test';
import { pageOf } from '../page/page.ts';
import { statementsOf } from './statements.ts';
import { termsOf } from './terms.ts';

/** "front = answer" for each way to ask. */
function askedIn(text: string) {
  const page = pageOf(text);
  return statementsOf(page, termsOf(page)).map(({ gap }) =>
    `${gap.lead} ${gap.before}_${gap.after} = ${gap.answer}`.trim(),
  );
}

/** Without `asked`, whether nothing is. */
const isAsked = (text: string, asked?: string) =>
  asked === undefined ? askedIn(text).length === 0 : askedIn(text).includes(asked);

test('a sentence is asked for what its main clause tells, in the forms of each language', () => {
  const cases: [text: string, asked?: string][] = [
    ['A glacier carries heavy stones into the valley.', 'A glacier carries heavy stones into _. = the valley'],
    [
      'As harbours silt up, the merchants move their trade to other towns.',
      'As harbours silt up, the merchants move _. = their trade to other towns',
    ],
    [
      'The miller ground the grain of the village, and the baker sold the bread.',
      'The miller ground _, and the baker sold the bread. = the grain of the village',
    ],
    [
      'A guild had three ranks: apprentices, journeymen and masters.',
      'A guild had three ranks: _. = apprentices, journeymen and masters',
    ],
    [
      'Die Zünfte verloren ihre Macht, weil die Fabriken billiger arbeiteten.',
      'Die Zünfte verloren ihre Macht, weil _. = die Fabriken billiger arbeiteten',
    ],
    [
      'Les saumons remontent la rivière pour pondre leurs œufs.',
      'Les saumons remontent la rivière _. = pour pondre leurs œufs',
    ],
    ['Las cigüeñas pasan el invierno en el sur de África.', 'Las cigüeñas pasan el invierno _. = en el sur de África'],
  ];
  for (const [text, asked] of cases) assert.ok(isAsked(text, asked), text);
});

test('in German, what belongs to the verb stays, and a sentence that opens with anything but its subject is left', () => {
  const cases: [text: string, asked?: string][] = [
    ['Die Burgmauer wurde von Maurern aus Böhmen gebaut.', 'Die Burgmauer wurde _ gebaut. = von Maurern aus Böhmen'],
    [
      'Die Fürsten hatten viele Privilegien, während die Bauern unter Armut und hohen Steuern litten.',
      'Die Fürsten hatten _, während die Bauern unter Armut und hohen Steuern litten. = viele Privilegien',
    ],
    [
      'Jede Zunft wurde von Meistern, Gesellen und Lehrlingen gebildet.',
      'Jede Zunft wurde _. = von Meistern, Gesellen und Lehrlingen gebildet',
    ],
    ['Am 14. März machte Kaiser Ferdinand durch die Aufhebung der Zensur erste Zugeständnisse.'],
  ];
  for (const [text, asked] of cases) assert.ok(isAsked(text, asked), text);
});

test('a question has words of its own, and an instruction is none', () => {
  for (const text of [
    'El sistema describe los riesgos.',
    'The program has brought light.',
    'Etwa drei Monate dauert die Reise.',
    'Heat the test tube with the powdered sulphur over a flame.',
  ])
    assert.deepEqual(askedIn(text), [], text);
});

test('what leans on another sentence or on its heading is asked together with that', () => {
  assert.ok(
    askedIn('The otter lives near rivers. It hunts its prey in the dark.').includes(
      'The otter lives near rivers. It hunts _. = its prey in the dark',
    ),
  );
  assert.deepEqual(
    askedIn(
      '# Farming\n\n## Crop rotation\n\n- Keeps the soil fertile for many years\n- Lowers the number of pests on the field',
    ),
    [
      'Crop rotation: Keeps _. = the soil fertile for many years',
      'Crop rotation: Keeps the soil fertile for _. = many years',
      'Crop rotation: Lowers _. = the number of pests on the field',
      'Crop rotation: Lowers the number of pests on _. = the field',
    ],
  );
});
