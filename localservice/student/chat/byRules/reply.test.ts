/*
 * Feeds `writeReply` small materials and messages, and checks the markdown that comes back, mostly
 * by its first line or by the lines that begin with `> `. The helper `reply` supplies a neutral
 * question, so that a test states just the fields it is about. Nothing is remembered between
 * calls: a test of a conversation passes the previous reply and the earlier questions in by hand.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Question } from './question.ts';
import { writeReply } from './reply.ts';

/**
 * The first sentence mentions the median without explaining it, so a match on the word alone isn't
 * enough to find the definition. The dollar signs stand for prices in one place and enclose a
 * formula in another. A quote must escape the former and leave the latter as they are.
 */
const text = `# Averages

Many reports quote a median without saying so.

The **median** is the middle value of an ordered list of numbers.

The **mean** is the sum of all values divided by their count.

# Spread

A ticket costs $20 in one town and $35 in the next.

The **variance** is the average of $(x - m)^2$ over all values.`;

const MEDIAN = '> The median is the middle value of an ordered list of numbers.';
const MEAN = '> The mean is the sum of all values divided by their count.';
/**
 * `source` differs from `answer` and occurs nowhere in `text`, which shows where a quote was taken
 * from.
 */
const card = { asks: 'Variance', answer: 'The average squared distance', source: 'The passage of the card.' };

/**
 * With `items` empty, a quiz has to draw its questions from the material.
 */
const reply = (question: Partial<Question>, material = text) =>
  writeReply(
    { name: 'Statistics', text: material },
    { message: '', language: 'en', hasPictures: false, isBeingRead: false, items: [], ...question },
  );

test('a reply quotes the passages that match the question or its item, and no others', () => {
  // "Mean" only asks in "What does median mean?", but is the subject when nothing else is left. A
  // message that names something wins over the card on screen. One that doesn't falls back on the
  // card: its passage, else what the material says about it, else its bare answer.
  const cases: [Partial<Question>, string[]][] = [
    [{ message: 'What is meant by “median”?' }, [MEDIAN]],
    [{ message: 'What does median mean?' }, [MEDIAN]],
    [{ message: 'What is the mean?' }, [MEAN]],
    [{ message: 'how much are TICKETS' }, ['> A ticket costs \\$20 in one town and \\$35 in the next.']],
    [{ message: 'Explain variances' }, ['> The variance is the average of $(x - m)^2$ over all values.']],
    [{ message: 'Explain the median', onScreen: card }, [MEDIAN]],
    [{ message: 'I don’t understand this', onScreen: card }, ['> The passage of the card.']],
    [{ message: 'Why?', onScreen: { asks: 'The middle value', answer: 'Median' } }, [MEDIAN]],
    [{ message: 'Why?', onScreen: { asks: 'Capital of Peru', answer: 'Lima' } }, ['> Lima']],
    [{ message: 'Which town hosted the Olympic Games?' }, []],
  ];
  for (const [question, quotes] of cases) {
    // The question stands on both sides so that a failure shows which case it was.
    assert.deepEqual({ question, quotes: reply(question).match(/^> .*/gm)?.slice() ?? [] }, { question, quotes });
  }
});

test('a reply tells an answer from what only comes close to one', () => {
  const opening = (message: string) => reply({ message }).split('\n')[0];
  for (const message of ['whats the median', 'How much does a ticket cost?', 'i dont get the mean']) {
    assert.equal(opening(message), 'Your material says:', message);
  }
  // "Invented" is missing from the material and counts as used three times. With five sentences,
  // two of them on the median, the share is ln(3.5) / (ln(3.5) + ln(2.67)), about 0.56: enough to
  // quote (0.45), too little for an answer (0.7). "Varience" is found by likeness, and a guessed
  // word never makes an answer.
  for (const message of ['Who invented the median?', 'what is a varience']) {
    assert.equal(opening(message), 'Your material doesn’t say it in those words. This comes closest:', message);
  }
  assert.match(reply({ message: 'what is a varience' }), /^> The variance is the average/m);
});

test('in a paragraph of definitions, a reply quotes those that were asked for', () => {
  const diffusion = 'Diffusion is the net movement of particles from high to low concentration.';
  const osmosis = 'Osmosis is the movement of water across a membrane.';
  const aside = 'It keeps plants upright.';
  const material = [diffusion, osmosis, aside].join(' ').replace(/(Diffusion|Osmosis)/g, '**$1**');
  const quoted = (message: string) => /^> (.*)/m.exec(reply({ message }, material))?.[1];

  // The aside defines no other term, so it may follow osmosis. The quote on diffusion has to stop
  // before the next definition.
  assert.equal(quoted('What is osmosis?'), `${osmosis} ${aside}`);
  assert.equal(quoted('What is diffusion?'), diffusion);
  assert.ok(quoted('Compare diffusion and osmosis')?.startsWith(`${diffusion} ${osmosis}`));
});

test("a reply takes neither the material's own questions nor another language's words of asking for an answer", () => {
  // The material's question shares more words with the message than the sentence that answers it.
  const wounds = 'Why does a wound become red and swollen?\n\nFluid leaves the vessels, and a wound becomes swollen.';
  assert.deepEqual(reply({ message: 'Why is a wound swollen?' }, wounds).match(/^> .*/gm)?.slice(), [
    '> Fluid leaves the vessels, and a wound becomes swollen.',
  ]);
  const plants = 'Les racines et les feuilles sont utiles. La chlorophylle est un pigment. Elle est dans les feuilles.';
  assert.match(reply({ message: 'À quoi sert la chlorophylle ?' }, plants), /^> .*La chlorophylle/m);
});

test('a reply gives what stands below the heading that a question names, and each of two that it compares', () => {
  const notes = `## Tides

- Spring tide: sun and moon in line
- Neap tide: sun and moon at a right angle

## Bonding

A weak bond is a pull between two charges. A strong bond shares electrons. It is hard to break.`;
  assert.match(reply({ message: 'list the tides' }, notes), /^\*\*Tides\*\*\n\n- .*Spring tide.*\n- .*Neap tide/m);
  // "Weak" stands alone before the "and". As "weak bond" is written in the notes, `toCompare`
  // completes it to that.
  assert.deepEqual(
    reply({ message: 'difference between weak and strong bonds' }, notes)
      .match(/^> (?:A|It).*/gm)
      ?.slice(),
    ['> A weak bond is a pull between two charges. A strong bond shares electrons.'],
  );
  const leading = 'The causes of the war are:\n\n- Hunger in the towns\n- Greed of the king';
  assert.match(reply({ message: 'causes of the war' }, leading), /^> The causes.*:\n> - Hunger.*\n> - Greed/m);
});

test('a question that names nothing of its own goes on with the one before it', () => {
  const tides =
    'The tide is a rise of the sea.\n\nFishers fear storms.\n\nFor example, the tide at Dover is six metres high.';
  const first = reply({ message: 'What is the tide?' }, tides);
  // The subject has to come from `earlier`. The definition is already in `lastReply`, so it isn't
  // quoted again.
  const more = {
    message: 'give me an example',
    earlier: ['What is the tide?'],
    lastReply: '> The tide is a rise of the sea.',
  };
  assert.match(first, /rise of the sea/);
  assert.match(reply(more, tides), /^> For example, the tide at Dover/m);
  assert.match(reply({ ...more, message: 'summarise it' }, tides), /^Key points/);
});

test('a quiz asks on the subject that is wanted, tells the answer, and lets another question be asked', () => {
  // The pick is random, but the subject narrows it to questions on the variance. The reply is
  // handed back whole because `itemAsked` recognises a question by the reply ending with it.
  const asked = reply({ message: 'quiz me on the variance' });
  assert.match(asked, /variance/);
  assert.match(reply({ message: 'no idea', lastReply: asked }), /^The answer is:/);
  assert.match(reply({ message: 'What is the median?', lastReply: asked }), /^Your material says:/);
});

test('the words of asking are known in the languages of the material', () => {
  const texts: [text: string, ...messages: string[]][] = [
    [
      'Die Ebbe ist das Fallen des Meeres. Die Flut ist sein Steigen.',
      'Fass den Text zusammen',
      'Was kommt in der Prüfung dran?',
    ],
    [
      'La marée est un mouvement de la mer. La lune en est la cause.',
      'Résume le cours',
      'Explique-moi l’idée principale',
    ],
    ['La marea es un movimiento del mar. La luna es su causa principal.', 'resúmeme el texto en 2 frases'],
  ];
  // The app's language stays English here, hence an English opening over material in other
  // languages.
  for (const [text, ...messages] of texts)
    for (const message of messages) assert.match(reply({ message }, text), /^Key points/, message);
  assert.match(reply({ message: 'C’est quoi la marée ?' }, texts[1]?.[0]), /^Your material says/);
});

test('a reply says what it cannot do', () => {
  assert.equal(
    reply({ message: 'Who painted the Mona Lisa?' }),
    'Your material has nothing on that, or says it in other words.',
  );
  // A question with a subject of its own isn't answered from the card.
  assert.match(reply({ message: 'Who painted it?', onScreen: card }), /^Your material has nothing on that/);
  assert.match(reply({ hasPictures: true }), /can’t look at pictures/);
  // The notice about pictures doesn't replace the answer to the words sent along.
  assert.match(reply({ message: 'The median', hasPictures: true }), /can’t look at pictures[^]*middle value/);
  assert.match(reply({ isBeingRead: true, message: 'What is it about?' }, ''), /still being read/);
});

test('a question about nothing in particular gets key points', () => {
  for (const message of ["Explain the main idea like I'm new to this", "What's most likely to be on the exam?"]) {
    assert.match(reply({ message }), /^Key points[^]*^- The median is/m);
  }
});
