import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { QuizOption } from '../../../src/contract/models/studyItems.ts';
import { languageOfCode } from '../../language/languageOf.ts';
import { writeMethod } from '../writeMethod.ts';
import { fitsGap, fitsMeaning } from './gender.ts';

type Question = { question: string; options: QuizOption[] };
const quizOn = (text: string) =>
  writeMethod('quiz', { name: 'Set', text }).map(({ fields }) => JSON.parse(fields) as Question);

test('terms that share a noun are told apart, and the broader one is no wrong answer', () => {
  const questions = quizOn(`A **merger** is the combination of two firms to form a new company.
A **horizontal merger** is a merger of firms at the same stage of one industry.
A **vertical merger** is a merger of firms at different stages of one industry.
A **conglomerate merger** is a merger of firms in unrelated trades.`);
  assert.ok(questions.length >= 3);
  for (const { options } of questions) {
    const texts = options.map(({ text }) => text.toLowerCase());
    assert.ok(!texts.includes('merger') || !texts.some((text) => text.endsWith(' merger')), texts.join(' | '));
  }
});

test('four terms of different kinds still make a quiz', () => {
  const questions = quizOn(`The **proletariat** is the class that owns no land.
A **dictator** is an official who rules alone for a limited time.
A **province** is a territory outside Italy that a governor rules.
The **census** is a count of the citizens and of what they own.`);
  assert.ok(questions.length >= 3);
  assert.ok(questions.every(({ options }) => options.length >= 3));
});

test('a sheet of dates asks what happened, and answers with what happened at other times', () => {
  const events = [
    '1703: Foundation of Petersburg',
    '1721: Peace with Sweden',
    '1812: Fire of Moscow',
    '1825: Revolt in Petersburg',
  ];
  const questions = quizOn(events.map((event) => `- ${event}`).join('\n'));
  assert.ok(questions.length >= 3);
  for (const { question, options } of questions) {
    assert.match(question, /^What happened in 1[78]\d\d\?$/);
    assert.ok(options.every(({ text }) => events.some((event) => event.endsWith(text))));
  }
});

test('what stands in a row with a term, or is taught beside it, tempts more than what the text explains', () => {
  const cases: [text: string, right: string, wrong: string[]][] = [
    [
      `An **occluded front** is a boundary where a cold air mass has lifted a warm one off the ground.
Clouds build up quickly at a cold front. Rain may last for days at a warm front, and over a stationary front.
A **barometer** is an instrument that measures the pressure of the air.`,
      'Occluded front',
      ['Cold front', 'Warm front'],
    ],
    [
      `Die **Gründüngung** ist der Anbau von Pflanzen, die man danach als Dünger in den Boden einarbeitet.
Gut für den Boden sind Gründüngung, Fruchtwechsel und Kompostierung.
Der **Firn** ist alter Schnee, der mehrere Sommer überstanden hat.`,
      'Gründüngung',
      ['Fruchtwechsel', 'Kompostierung'],
    ],
    [
      `La **méiose** est une division cellulaire qui produit quatre cellules haploïdes.
Elle précède la fécondation. La mitose, elle, conserve le nombre de chromosomes.
Un **gamète** est une cellule reproductrice qui porte un seul exemplaire de chaque chromosome.`,
      'Méiose',
      ['Mitose', 'Fécondation'],
    ],
  ];
  for (const [text, right, wrong] of cases) {
    const asked = quizOn(text).find(({ options }) =>
      options.some((option) => option.isCorrect && option.text === right),
    );
    const options = asked?.options.map((option) => option.text) ?? [];
    assert.ok(
      wrong.every((each) => options.includes(each)),
      `${right}: ${options.join(', ')}`,
    );
  }
});

test('no wrong answer is ruled out by its gender', () => {
  const cases: [before: string, fits: string[], fitsNot: string[]][] = [
    ['On mesure la ', ['masse', 'température'], ['mouvement', 'énergie']],
    ['On mesure l’', ['énergie', 'accélération'], ['masse']],
    ['Chaque jour, un ', ['mouvement', 'vent'], ['accélération']],
    ['Un graphe est dit ', ['orientable', 'convexe'], ['sommet']],
  ];
  const fits = (before: string) => (term: string) =>
    fitsGap({ before, term: 'connexe', after: '' }, term, languageOfCode('fr'));
  for (const [before, good, bad] of cases) assert.deepEqual([...good, ...bad].filter(fits(before)), good, before);

  const averages = ['Media', 'Moda', 'Rango', 'Cuartil'];
  const agrees = (term: string) =>
    fitsMeaning('usa todos los datos; afectada por valores atípicos', term, languageOfCode('es'));
  assert.deepEqual(averages.filter(agrees), ['Media', 'Moda', 'Cuartil']);
});

test('a wrong answer looks like the right one, and is surely wrong', () => {
  const optionsFor = (text: string, right: string) => {
    const asked = quizOn(text).find(({ options }) =>
      options.some((option) => option.isCorrect && option.text === right),
    );
    return asked?.options.map((option) => option.text) ?? [];
  };
  const values = quizOn(`- Sollwert: Der Wert, den eine Größe haben soll
- Istwert: Der Wert, den eine Größe im Augenblick hat
- Störgröße: Ein Einfluss von außen, der die Größe verändert
- Stellglied: Ein Bauteil, das in die Anlage eingreift

Der Regler vergleicht den Zielwert mit dem Messwert. Der Zielwert steht auf der Anzeige.`);
  const offered = values.flatMap(({ options }) => options.map(({ text }) => text));
  assert.ok(values.length > 2 && !offered.some((text) => /^(?:Ziel|Mess)wert$/.test(text)), offered.join(', '));

  const volumes = optionsFor(
    `- End diastolic volume (EDV): (also, preload) the amount of blood in the ventricles just before they contract
- Preload: (also, end diastolic volume) amount of blood in the ventricles just before they contract
- Stroke volume: the amount of blood that one beat pumps out of a ventricle
- Afterload: the force that the ventricles must overcome to pump blood`,
    'Preload',
  );
  assert.ok(volumes.length > 2 && !volumes.some((volume) => volume.startsWith('End diastolic')), volumes.join(', '));

  const levels = quizOn(`| Mineral | Level |
|---|---|
| Potassium | raised |
| Phosphorus | raised |
| Sodium | lowered by a diet without salt |
| Calcium | lowered by a lack of vitamin D |`);
  assert.ok(levels.length > 0 && levels.every(({ question }) => !question.includes('raised')));

  const properties = optionsFor(
    `- Determiniertheit: Der Algorithmus liefert bei gleichen Eingaben immer das gleiche Ergebnis.
- Terminiertheit: Der Algorithmus bricht nach endlicher Zeit ab.
- Allgemeingültigkeit: Der Algorithmus löst eine ganze Klasse von Problemen.

**Compiler vs. Interpreter**: Der Compiler übersetzt das ganze Programm, der Interpreter jeden Befehl für sich.`,
    'Allgemeingültigkeit',
  );
  assert.ok(properties.length > 2 && !properties.includes('Compiler vs. Interpreter'), properties.join(', '));
});

test('no question tells its answer', () => {
  const askedOf = (text: string) =>
    quizOn(text).map(({ question, options }) => ({
      question,
      right: options.find(({ isCorrect }) => isCorrect)?.text,
      texts: options.map(({ text: each }) => each),
    }));

  const rates = askedOf(`- Densidad de población: $DP=\\frac{H}{S}$
- Tasa de paro: $TP^t=\\frac{D^t}{A^t}*100$
- Tasa de actividad: $TA^t=\\frac{A^t}{E^t}*100$
- Tasa de empleo: $TE^t=\\frac{O^t}{E^t}*100$`);
  assert.ok(rates.length > 2);
  for (const { question, texts } of rates) assert.doesNotMatch([question, ...texts].join(' '), /(?:DP|T[APE]\^t)=/);

  const drugs = askedOf(`- Antivirals: Stop viral genes from being copied
- NSAIDs: Non-steroidal anti-inflammatory drugs
- Sedatives: Calm the mind and bring sleep
- Laxatives: Loosen what is left in the gut
- Statins: Lower the fat in the blood
- Emetics: Make the stomach empty itself`);
  assert.deepEqual(
    drugs.map(({ right, question }) => [right, question].join(' ')).filter((each) => /viral|NSAID/i.test(each)),
    [],
  );

  // Only one is of several things, is an isotope, denies what the question denies, or speaks of colonies.
  const cases: [term: string, meaning: string][] = [
    ['Gill rakers', 'Bony combs that keep food from leaving with the water'],
    ['Radioisotope', 'An isotope whose nucleus breaks apart by itself'],
    ['Decolonisation', 'The way by which colonies became states of their own'],
    ['Nonelectrolyte', 'A substance that doesn’t conduct, or not when it is dissolved'],
  ];
  const others = `- Osmosis: The passage of water through a membrane
- Titration: The measurement of an unknown concentration
- Sublimation: The change of ice into vapour
- Diffusion: The spreading of particles into free space`;
  for (const [term, meaning] of cases) {
    const asked = askedOf(`${others}\n- ${term}: ${meaning}`);
    assert.ok(asked.length > 2);
    assert.ok(!asked.some(({ right }) => right === term || right === meaning), term);
  }
});

test('people are asked for with “who”, and stand among people', () => {
  const questions = quizOn(`- Solon: Athenian lawgiver who freed those enslaved for debt
- Ostracism: The yearly vote by which citizens banished a man whose power they feared
- Cleisthenes: Athenian reformer who divided the citizens into ten tribes
- Trireme: The warship whose crew rowed on three decks, so that she was fast
- Agora: The open market of a city, where citizens met
- Pericles: Athenian leader who had the Parthenon built
- Tyrant: A ruler who had seized his power against the law`);
  assert.ok(questions.length > 4);
  const people = /Solon|Cleisthenes|Pericles|Athenian (?:lawgiver|reformer|leader)/;
  for (const { question, options } of questions) {
    const texts = options.map(({ text }) => text);
    if (/meant/.test(question)) assert.equal(/^Who/.test(question), people.test(question), question);
    assert.ok(texts.every((text) => people.test(text)) || !texts.some((text) => people.test(text)), texts.join(' | '));
  }
});
