/*
 * Feeds short texts in several languages through the readers of this folder and compares the
 * results with literal values. The larger tests call outlineOf, whose sentences carry text,
 * heading, topic, bold words and, for a labelled line, an entry with its term and meaning.
 * entriesIn turns those entries into strings, " = " for an explanation and ":" for a bare note, so
 * one sign shows how a label was understood. Smaller tests call the splitter, the markup functions
 * and the checks of a meaning directly. The tests share constant strings and helpers but nothing
 * that changes, so their order is free.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { languageOf, languageOfCode } from '../../language/languageOf.ts';
import { SPANISH } from '../../language/languages/spanish.ts';
import { differsInNumber } from './grammaticalNumber.ts';
import { clarityOf } from './labelledMeanings.ts';
import { boldWordsIn, sealFormulas, stripMarkup, toMarkdown, unseal } from './markup.ts';
import { saysWhatKind } from './openings.ts';
import { outlineOf } from './outline.ts';
import { patternsOf } from './patterns.ts';
import { splitSentences } from './sentences.ts';

/**
 * A dot inside a formula must not end a sentence, so formulas are sealed before the split, and
 * each sentence is unsealed afterwards to be compared in its first form.
 */
const sentencesOf = (paragraph: string) => splitSentences(sealFormulas(paragraph)).map(unseal);

test('sentences end where a reader ends them', () => {
  // A row lists the sentences to be found, and the same row joined is the input. Dots that end a
  // sentence stand beside dots that do not: "vitamin C." and "Charles I." end one, while "J. R.",
  // "Rs. 50" and "z. B." run on. A full sentence within brackets does not cut the one around it,
  // and the last rows end in signs other than the Latin ones.
  const paragraphs = [
    ['Dr. Hale met J. R. Ward in the U.S. Senate.', 'He had 3.5 hours, e.g. Monday.'],
    ['Limes hold vitamin C.', 'The navy carried them.'],
    ['They beheaded Charles I.', 'Cromwell ruled.'],
    ['They grow at the bottom of tube B.', 'Aerobes are found above.'],
    ['Am 14. Juli fiel die Bastille, z. B. durch Verrat.', 'Paris jubelte.'],
    ['A pen costs Rs. 50 (in towns more. Ink is dear.) and lasts.', 'Paper (engl. ‘paper’) is cheap.'],
    ['Take $a. B$ as **given.**', 'Is it “true?”', 'Yes.'],
    ['水は液体です。', '氷は固体です。'],
    ['ما هي الخلية؟', 'هي وحدة صغيرة جدًا.', 'منها يتكون الجسم.'],
  ];
  // Since the joint is a single space, splitting has to give back the row exactly, with bold signs
  // and quotation marks in place; a lost character fails as much as a wrong cut.
  for (const sentences of paragraphs) assert.deepEqual(sentencesOf(sentences.join(' ')), sentences);
});

test('a paragraph that the edge of a column has cut goes on below it', () => {
  // This half has no stop at its end and the other begins with a small letter, though a blank line
  // parts them like two paragraphs. They must come back as one sentence, joined by one space.
  const cut = 'People have paid with many things, such as grain, salt, gold, silver and copper';
  const rest = 'coins — a habit that lasted.';
  assert.deepEqual(
    outlineOf(`${cut}\n\n${rest}`).sentences.map(({ text }) => text),
    [`${cut} ${rest}`],
  );
});

test('a term is marked with its ending', () => {
  // Letters directly behind the closing signs belong to the word, so **Enzyme**s gives "Enzymes".
  // A space ends it, which keeps "pool" out of "gene".
  assert.deepEqual(boldWordsIn(stripMarkup('**Enzyme**s and **Isotop**en, but a **gene** pool')), [
    'Enzymes',
    'Isotopen',
    'gene',
  ]);
});

test('prices and markdown signs are escaped, and formulas are left alone', () => {
  // A row with one string must come through unchanged. Dollar signs are the hard part: in "$5 to
  // $10" they are two prices and get backslashes, in "$x_1 + 2$" they enclose a formula and stay,
  // and "pay $5 for $x_1 + 2$ units" has both. In the same way \(n\) turns into $n$, but \(rare\)
  // is a plain remark in brackets. A stop inside a formula moves out, from "$0.$" to "$0$.".
  const cases: [source: string, markdown?: string][] = [
    ['from $5 to $10', 'from \\$5 to \\$10'],
    ['$5-$10, or US$ 3', '\\$5-\\$10, or US\\$ 3'],
    ['costs 5$ here and 7$ there', 'costs 5\\$ here and 7\\$ there'],
    ['pay $5 for $x_1 + 2$ units', 'pay \\$5 for $x_1 + 2$ units'],
    ['it knows "$self", "$proto"', 'it knows "\\$self", "\\$proto"'],
    ['an escaped \\$5 and \\$6'],
    ['the inverse of [condensation](#notion de base)', 'the inverse of condensation'],
    ['$2x$ and $$a*b*c$$ and `snake_case`'],
    ['\\(a^2\\) and \\[b = 1\\]', '$a^2$ and $$b = 1$$'],
    [
      'courts \\(high courts, courts of appeal...\\) and fines \\(rare\\)',
      'courts (high courts, courts of appeal...) and fines (rare)',
    ],
    ['\\(n\\), \\(F = ma\\) and \\(\\text{mass per volume}\\)', '$n$, $F = ma$ and $\\text{mass per volume}$'],
    ['it tends to $0.$', 'it tends to $0$.'],
    ['2 * 3 * 4 in max_size, <b> [x] ~5', '2 \\* 3 \\* 4 in max\\_size, \\<b> \\[x\\] \\~5'],
    ['an *odd* [link](https://example.org) ![map](a.png)', 'an odd link'],
    [
      'a {term key="reef"}reef{term end} [@lee2004] &ndash; [old](https://example.org/reef_(sea)){width=50%}',
      'a reef – old',
    ],
    ['a <small>little</small> [reference][1] to `m[i][j]`', 'a little reference to `m[i][j]`'],
    ['1914. A bad year', '1914\\. A bad year'],
    ['# of cells', '\\# of cells'],
  ];
  // The default makes the source its own expected result, so a price that is already escaped may
  // not gain a second backslash.
  for (const [source, markdown = source] of cases) {
    // The three steps run in this order: formulas are sealed, then markup is stripped, then what
    // is left is escaped. The stars of $$a*b*c$$ therefore come out bare, while those of "2 * 3 *
    // 4" get backslashes.
    assert.equal(toMarkdown(stripMarkup(sealFormulas(source))), markdown);
  }
});

test("a language's neighbours are not asked questions in its words", () => {
  // The wording of the question shows which language was recognised, down to its quotation marks,
  // so no language code has to be compared.
  const questionFor = (text: string) => patternsOf(languageOf(text)).askTerm('X');
  assert.equal(questionFor('The cell is the unit of life and of growth.'), 'What is meant by “X”?');
  assert.equal(questionFor('La célula y los tejidos forman las plantas.'), '¿Qué significa «X»?');
  // Portuguese shares "de", "que" and "como" with Spanish, so such words must not be enough to
  // bring up the Spanish question.
  assert.equal(
    questionFor('A célula é a unidade de que se formam os seres vivos, como as plantas.'),
    'O que significa “X”?',
  );
  // Names and a year fill much of this sentence, which leaves small words such as "im", "die" and
  // "bei" to tell the language by.
  assert.equal(
    questionFor('Napoleon besiegte im Jahr 1805 die Armeen Österreichs bei Austerlitz.'),
    'Was versteht man unter „X“?',
  );
  assert.equal(questionFor('En 1789, le peuple de Paris prit la Bastille.'), 'Que signifie « X » ?');
  // "En" stands here and in the French sentence above, so that word alone cannot decide between
  // the two.
  assert.equal(questionFor('Colón llegó a América en 1492 con tres barcos.'), '¿Qué significa «X»?');
  // Dutch is close to German and English but has no wording of its own here. The bare term with a
  // question mark is the fallback, rather than a question in a neighbour's words.
  assert.equal(questionFor('De cel is de kleinste eenheid van een plant of een dier.'), 'X?');
});

test('a heading loses the link to its editor and the pages of a book, and no letter of its own', () => {
  // The headings come in pairs that look alike. "Loans[edit]" has to lose its ending, but "CREDIT"
  // ends in the same four letters and must not shrink to "CR". "(S. 12f)" gives pages and goes,
  // while "(Au)" belongs to the name and stays.
  const page =
    '# Money\n\n## Loans[edit]\n\nA loan is paid back.\n\n## CREDIT\n\nA credit is a loan.\n\n## Zins (S. 12f)\n\nA price.\n\n## Gold (Au)\n\nA metal.';
  // "Money" has no text of its own before the next heading and gives no section.
  assert.deepEqual(
    outlineOf(page).sections.map(({ heading }) => heading),
    ['Loans', 'CREDIT', 'Zins', 'Gold (Au)'],
  );
});

test('bold print may run over the end of its line', () => {
  // A bold line that stands alone serves as a heading. The line break within it turns into a
  // space, so the question is not torn into a heading and a stray rest.
  const { sections } = outlineOf('**Was ist ein Priel, und\nwo liegt er?**\n\nEr liegt im Watt.');
  assert.deepEqual(
    sections.map(({ heading }) => heading),
    ['Was ist ein Priel, und wo liegt er?'],
  );
});

test("a topic is a section of the chapter, and a glossary's term belongs where it is explained", () => {
  // The glossary names delta before oxbow, the reverse of the order in the chapter, so a topic
  // cannot come out right by counting along. The block between the dashes at the top and the book
  // listed under "References" are there to be left out.
  const chapter = `---
title: Rivers
tags: [water]
---
# Rivers

## 1.1 Bends

A river cuts bends.

### Old bends

An oxbow is an old bend.

## 1.2 Mouths

A delta is a plain.

## References

### Books

A long book.

## Glossary

- delta: a plain of mud
- oxbow: a cut bend`;
  // "Old bends" lies one level below "Bends", so its sentence keeps the topic of the section
  // around it. The two glossary lines take the topic of the section that speaks of their term:
  // delta goes to "Mouths" and oxbow to "Bends", not to "Glossary". The numbers 1.1 and 1.2 are
  // gone from the topics.
  assert.deepEqual(
    outlineOf(chapter).sentences.map(({ text, topic }) => [text, topic]),
    [
      ['A river cuts bends.', 'Bends'],
      ['An oxbow is an old bend.', 'Bends'],
      ['A delta is a plain.', 'Mouths'],
      ['delta: a plain of mud', 'Mouths'],
      ['oxbow: a cut bend', 'Bends'],
    ],
  );
});

test('the day of a lecture names none of its parts', () => {
  // Both headings of the first level are made of dates. The first is a single day with parts below
  // it, the second a span of years with text directly under it.
  const notes =
    '# November 30, 2023\n\n## Bends\n\nA river bends.\n\n## Mouths\n\nA river ends.\n\n# 1914–1918\n\nIt burned.';
  // Below the day, the headings of the second level become the topics. "1914–1918" is a subject in
  // itself and stays one.
  assert.deepEqual(
    outlineOf(notes).sentences.map(({ topic }) => topic),
    ['Bends', 'Mouths', '1914–1918'],
  );
});

test('a note ends with its line, unless the page broke it', () => {
  // The same note gets two endings: with "back" its thought is complete, with "back, so that the
  // heavy barges" it still waits for a verb.
  const line = (text: string) => `> **Weir:** a wall that keeps the water of a river ${text}`;
  // This line has 94 characters and shows how wide the page runs. The note that stops at "back"
  // has 55, the one that stops at "barges" has 81 and so comes much closer to the edge.
  const told = 'The river is long, and the people of the valley have told of it for a thousand years and more.';
  // The line after the note begins with a small letter, which alone must not be enough to join it.
  // entriesIn is a constant declared further down, so this callback works because it is called
  // after the module has run past that declaration.
  assert.deepEqual(entriesIn(`${told}\n\n${line('back')}\n\nit was built by monks`), [
    'Weir = a wall that keeps the water of a river back',
  ]);
  // Here the blank line is the work of the page, and "can pass" closes the clause that was left
  // open.
  assert.deepEqual(entriesIn(`${told}\n\n${line('back, so that the heavy barges')}\n\ncan pass`), [
    'Weir = a wall that keeps the water of a river back, so that the heavy barges can pass',
  ]);
});

test('a labelled line of a narrow column goes on below it', () => {
  // The lines break in the middle of names, after "Second" and after "San", so the next line
  // starts with a capital and still belongs to the item above. An item that needs no more, like
  // the one of 1949, has no stop to show its end.
  const lines = [
    '- 8 May 1945: end of the Second',
    'World War in Europe.',
    '- 26 June 1945: charter of San',
    'Francisco, which founds the UN',
    '- 1949: founding of NATO',
    '- 1956: landing of fishers and',
    'other people of the islands',
    'of the north.',
  ];
  const read = outlineOf(lines.join('\n')).sentences.map(({ text }) => text);
  // Eight lines make four sentences, out of two, two, one and three lines. The item of 1949 must
  // not swallow the next one, and the last has to take up both lines that follow it.
  assert.deepEqual(read, [
    '8 May 1945: end of the Second World War in Europe.',
    '26 June 1945: charter of San Francisco, which founds the UN',
    '1949: founding of NATO',
    '1956: landing of fishers and other people of the islands of the north.',
  ]);
});

test('what a text tells of its lesson, its pictures and its sources is not read', () => {
  // One sentence in this page tells of dunes. Around it stand an aim, a picture with its caption,
  // a credit, a web source, an entry of a bibliography and a closing section of references. The
  // sentence itself carries bold signs, an attribute in braces and a bracket that holds nothing
  // but a link.
  const page = `== Dunes ==

By the end of this page, you will be able to:
- Draw a dune

!!! tip "Good to know"
    A **dune**{: .term} is a hill of sand ([link](#fig-1)).

![A dune (left)](dune.png "Wind (a) and sand")

^ Lee, Dunes of the north.

From: www.example.org

Lee, A. B. & Ortiz, C. (2004). Dunes of the north.

== References ==

Lee wrote of dunes.`;
  const { sentences } = outlineOf(page);
  // The sentence stays under "Dunes": the title of its box, "Good to know", neither replaces the
  // heading nor becomes a label before the text.
  assert.deepEqual(
    sentences.map(({ heading, text }) => [heading, text]),
    [['Dunes', 'A dune is a hill of sand.']],
  );
  // The letters "A." and "B." number the headings and are no part of them. The second section
  // lists material for the class, and its labelled item goes with it.
  const lesson = outlineOf(
    '# A. Les dunes du nord\n\nLe vent les pousse.\n\n## B. Matériel et ressources\n\n- Sablier : jeu pour la classe',
  );
  assert.deepEqual(
    lesson.sentences.map(({ heading, text }) => [heading, text]),
    [['Les dunes du nord', 'Le vent les pousse.']],
  );
  // No new heading closes the list of aims, so dropping all that stands under "Learning
  // Objectives" would lose the real text behind it.
  const withoutHeadings =
    '# Dunes\n\n## Learning Objectives\n\n- Draw a dune.\n\nA dune is a hill of sand, built by the wind.';
  // Looking at the last sentence is enough, as the paragraph in question ends the page; whether
  // the aim before it is read is left open.
  assert.equal(outlineOf(withoutHeadings).sentences.at(-1)?.text, 'A dune is a hill of sand, built by the wind.');
});

test('the boxes and panels of a lesson are read with their titles', () => {
  const told = 'A ring of reefs around a lagoon.';
  // The same title and sentence in six notations. The title stands in an attribute, behind the
  // name of the box, in square brackets, behind a name in braces, on a line above an indented
  // meaning, or in a summary tag. The fourth also has an option line, ":class: wide", that must
  // not get into the text.
  const boxes = [
    `::: {.callout-note title="Atoll"}\n${told}\n:::`,
    `:::info Atoll\n\n${told}\n\n:::`,
    `:::note[Atoll]\n${told}\n:::`,
    `\`\`\`{admonition} Atoll\n:class: wide\n${told}\n\`\`\``,
    `\`\`\`{glossary}\nAtoll\n  ${told}\n\`\`\``,
    `<details>\n<summary><b>Atoll</b></summary>\n<p>${told}</p>\n</details>`,
  ];
  // The title is joined to the text as a label, "Atoll: …", so that it is not lost with the box.
  // The box is passed as the message, which shows the notation that failed.
  for (const box of boxes)
    assert.deepEqual(
      outlineOf(`# Reefs\n\nCorals build in warm seas.\n\n${box}`).sentences.map(({ text }) => text),
      ['Corals build in warm seas.', `Atoll: ${told}`],
      box,
    );
  // "Show answer" says nothing of the content, so unlike "Atoll" it must not turn into a label.
  // The row with a single cell has no line of dashes below it, and is a frame around a sentence
  // rather than a table.
  const panel =
    '<details><summary>Show answer</summary>They need light.</details>\n\n| Corals grow by a hand a year in the warmest of seas. |';
  assert.deepEqual(
    outlineOf(panel).sentences.map(({ text }) => text),
    ['They need light.', 'Corals grow by a hand a year in the warmest of seas.'],
  );
});

test('a lesson is read without its plan, and a book with all its introductions', () => {
  // Titles of this kind occur in the plan of a lesson and in a real book alike, so the titles by
  // themselves cannot decide.
  const plan = ['Introduction', 'Materials', 'Group work', 'Homework'];
  // Each title gets the same sentence below it, so a difference in the result can come from the
  // titles alone. The set counts the different headings that still have a sentence.
  const headingsOf = (titles: string[]) =>
    new Set(
      outlineOf(titles.map((title) => `## ${title}\n\nSand moves with the wind.`).join('\n\n')).sentences.map(
        ({ heading }) => heading,
      ),
    ).size;
  // The number in each title keeps the twenty headings distinct; equal ones would fall together in
  // the set and spoil the count.
  const chapters = Array.from({ length: 20 }, (_, index) => `Dunes of the ${index + 1} seas`);
  // The four titles of the plan are 4 of 5 sections here. They go, and "Dunes" is left.
  assert.equal(headingsOf([...plan, 'Dunes']), 1);
  // The same four titles are 4 of 24 sections now, and none may be dropped: 4 + 20 = 24.
  assert.equal(headingsOf([...plan, ...chapters]), 24);
});

test('of a copied page neither its contents nor the cells of its tables are taken for headings', () => {
  const parts = ['Bends', 'Mouths', 'Banks', 'Floods'];
  // Copying has left no blank lines and no signs of markup, so a heading is a short line like any
  // other. The contents name each part once more with a number, and "Length" stands above "1,200"
  // just as a heading stands above its text.
  const page = `Contents
${parts.map((part, index) => `${index + 1} ${part}`).join('\n')}
${parts.map((part) => `${part}\nMain article: ${part}\nOf ${part.toLowerCase()} there is much to tell.`).join('\n')}
Length\n1,200\nDepth\n34`;
  const { sections } = outlineOf(page);
  // The comparison covers the whole list of sections, so "1 Bends" from the contents or "Length"
  // from the table would show up as an extra row. "Main article: …" must not come before the first
  // sentence either.
  assert.deepEqual(
    sections.map(({ heading, sentences }) => [heading, sentences[0]?.text]),
    parts.map((part) => [part, `Of ${part.toLowerCase()} there is much to tell.`]),
  );
});

test('text that was copied from printed pages is read without their margins, and with its accents', () => {
  // A page is nine lines of text, then its number alone, then a running title that begins with the
  // number too. The accent of "r´ıo" stands as a sign of its own before an i without a dot, as
  // copied print may have it.
  const page = (number: number) =>
    `${Array.from({ length: 9 }, (_, line) => `Line ${line} of page ${number} tells of the r´ıo and its old bridges.`).join('\n')}
${number}
${number}.1 Bends Rivers of the north, second edition`;
  const { sentences } = outlineOf([1, 2, 3, 4].map(page).join('\n'));
  // Four pages with nine lines make 36 sentences, so the two margin lines of each page, eight in
  // all, may leave nothing behind.
  assert.equal(sentences.length, 36);
  // The loose accent and the dotless letter have to grow together into "í", or a search for "río"
  // would miss the word.
  assert.ok(sentences.every(({ text }) => text.startsWith('Line') && text.includes('río')));
  // These short lines with rising numbers resemble the running titles above, but a sentence
  // follows each of them. They are headings, and "2.1 Bend 0" loses its number alone.
  const numbered = `${Array.from({ length: 3 }, (_, part) => `2.${part + 1} Bend ${part}\nA bend is a turn of the river.`).join('\n')}`;
  assert.deepEqual(
    outlineOf(`# x\n\n# y\n\n${numbered}`).sentences.map(({ heading }) => heading),
    ['Bend 0', 'Bend 1', 'Bend 2'],
  );
  // Four lines that differ in nothing but a number look like the margins of four pages, yet here
  // they are the content, and all four stay.
  const list = 'Work\n\nTask for week 1\nTask for week 2\nTask for week 3\nTask for week 4';
  assert.equal(outlineOf(list).sentences.length, 4);
});

/** "term = meaning" for what a text explains, "term: note" for what it merely notes. */
const entriesIn = (text: string) =>
  outlineOf(text).sentences.flatMap(({ entry }) =>
    entry ? `${entry.term}${entry.isBare ? ':' : ' ='} ${unseal(entry.meaning)}` : [],
  );

test('a meaning that stood in the margin is read apart from the sentence into which it was copied', () => {
  // No space parts a term from the meaning copied behind it, as in "deltaA plain", so a small
  // letter before a capital is the visible seam. "PetroChina" has such a seam within a name and
  // must stay whole. The stop of the meaning also runs into the comma or bracket of the sentence
  // around it.
  const text = `The river ends in a deltaA plain of mud that a river builds., which is flat. The “tragedy of the pondA state in which nobody cares for the water.” was told by Lee.

A return on waterThe catch of a year for each boat. is high where PetroChina is the owner of a port. In 1900 the leveeA wall of earth that holds back the water. (or dike) broke.`;
  // Four meanings are in the text but three entries come out. "The catch of a year for each boat"
  // gives none, though the sentence below is freed of it all the same. The closing stops are cut
  // from the meanings.
  assert.deepEqual(entriesIn(text), [
    'delta = A plain of mud that a river builds',
    'tragedy of the pond = A state in which nobody cares for the water',
    'levee = A wall of earth that holds back the water',
  ]);
  // Sentences with an entry are left out, which leaves the running text. Each sentence closes up
  // where the meaning was taken out: the comma follows "delta" directly, and the quotation mark
  // closes behind "pond" again.
  assert.deepEqual(
    outlineOf(text).sentences.flatMap(({ text: told, entry }) => (entry ? [] : told)),
    [
      'The river ends in a delta, which is flat.',
      'The “tragedy of the pond” was told by Lee.',
      'A return on water is high where PetroChina is the owner of a port.',
      'In 1900 the levee (or dike) broke.',
    ],
  );
});

/**
 * These four openings put running text in English, German, French or Spanish before a sample,
 * which gives the reader words to know the language by. They hold no label, so they add nothing to
 * what entriesIn returns, and the blank line at their end keeps them apart from the sample.
 */
const PROSE = 'The river is long, and the people of the valley have told of it for a thousand years.\n\n';
const PROSA = 'Der Fluss ist lang, und die Menschen im Tal erzählen seit tausend Jahren von ihm.\n\n';
const TEXTE = 'Le fleuve est long, et les gens de la vallée en parlent depuis mille ans dans une chanson.\n\n';
const TEXTO = 'El río es largo, y los pueblos del valle hablan de él desde hace mil años en las canciones.\n\n';

// A row is a text followed by the strings that entriesIn has to give for it, in their order. A
// heading can be the term for the line below it, and is tidied first: "2 : Crues calmes" loses its
// number and "Le contrat de travail" its article. The start of a meaning is tidied too, from "Ce
// sont des crues" to "Des crues".
test('a label has a meaning where a thing and what sets it apart stand behind it', () => {
  // Many rows set an explanation beside a remark of nearly the same form. "Misst die Höhe des
  // Wassers" tells what the thing does and gets " = ", while "Prüfen, ob ein Schiff einlaufen
  // darf" keeps its colon. "Wenn der Wind das Meer über die Deiche treibt" is a clause that fills
  // the line and explains; "Wenn ein Schiff kommt, öffnet sie sich" goes on to a main clause and
  // merely reports. A change to one rule therefore has to be checked against both halves of such a
  // pair.
  const cases: [text: string, ...entries: string[]][] = [
    [`${PROSE}- **Ruderal** = plant growing on waste ground`, 'Ruderal = plant growing on waste ground'],
    [
      `${PROSE}1. **Stress**\n   - conditions that restrict growth (as when water is scarce)\n2. **Shock**\n   - Is it bad?`,
      'Stress = conditions that restrict growth (as when water is scarce)',
    ],
    [`${PROSE}## Politics\n\n- Pursuit of power in a group\n- can be useful`, 'Politics = Pursuit of power in a group'],
    [
      `${PROSE}## Cold War\n\nDef.: tension without open fight\n\n## Osmosis\n\nMeaning: movement of water through a membrane`,
      'Cold War = tension without open fight',
      'Osmosis = movement of water through a membrane',
    ],
    [
      `${PROSA}### IT-Service\n\n**Definition**\n\nEine Verbindung von Menschen und Technik.`,
      'IT-Service = Eine Verbindung von Menschen und Technik.',
    ],
    [
      `${PROSA}## Osmose\n\n- Definition: Wanderung von Wasser\n- Bedeutung: sehr groß für alle Pflanzen`,
      'Osmose = Wanderung von Wasser',
      'Bedeutung: sehr groß für alle Pflanzen',
    ],
    [
      'Area of a circle: $\\pi r^2$\n\nSpeed: $v = s / t$\n\nFor the falling stone we find: $v = g t$\n\nWork: $W = F s$',
      'Area of a circle = $\\pi r^2$',
      'Speed = $v = s / t$',
      'Work = $W = F s$',
    ],
    [`${PROSE}> Mode ~ most common score`, 'Mode = most common score'],
    [
      `${PROSE}**Voltage $U$** = a difference in potential between two points`,
      'Voltage: a difference in potential between two points',
    ],
    [`${PROSE}**Climate:** variable, often wet`, 'Climate: variable, often wet'],
    [`${PROSE}**Moraine:** describes the work of the ice`, 'Moraine: describes the work of the ice'],
    [`${PROSE}Low taxes = more trade in the towns`, 'Low taxes: more trade in the towns'],
    [
      `${PROSA}- Mäander: Schlinge, die ein Fluss in die Ebene gräbt\n\n- Regierung: plant den Bau der Deiche`,
      'Mäander = Schlinge, die ein Fluss in die Ebene gräbt',
      'Regierung: plant den Bau der Deiche',
    ],
    [
      `${TEXTE}__Épitope__ partie de la cellule qui se lie au virus.`,
      'Épitope = partie de la cellule qui se lie au virus.',
    ],
    [
      `${PROSE}- **Metaphor**\n  - image that says without a "like" what a thing is Examples: "a sea of troubles"`,
      'Metaphor = image that says without a "like" what a thing is.',
    ],
    [
      `${PROSA}## Firma\n\nBezeichnet den Namen, unter dem ein Unternehmen auftritt.`,
      'Firma = Bezeichnet den Namen, unter dem ein Unternehmen auftritt.',
    ],
    [
      `${PROSA}## Verzinken\n\nSchutz eines Blechs vor Rost\n\n## Entkalken\n\nEntfernung alter Ablagerungen aus einem Rohr`,
      'Entkalken = Entfernung alter Ablagerungen aus einem Rohr',
    ],
    [
      `${TEXTE}- Xérophyte : plante adaptée aux climats secs\n- Crue : la quantité de pluie tombée en hiver est grande`,
      'Xérophyte = plante adaptée aux climats secs',
      'Crue: la quantité de pluie tombée en hiver est grande',
    ],
    [
      `${TEXTE}## Méandre\n\nUne boucle que le fleuve creuse dans la plaine.`,
      'Méandre = Une boucle que le fleuve creuse dans la plaine.',
    ],
    [
      `${TEXTO}## Mercado\n\nLugar donde se venden bienes. Abre los lunes.\n\n## Subasta\n\nEl lugar ofrece muchas subastas que abren tarde.`,
      'Mercado = Lugar donde se venden bienes.',
    ],
    [
      `${TEXTO}## Barrera\n\nMalla de cuerdas que frena las olas. Cuesta poco.\n\n## Obras\n\nGracias a que hay dinero, el muelle crece. Es largo.\n\n## Costes\n\nCualquier barco que llega tarde paga más. Es caro.`,
      'Barrera = Malla de cuerdas que frena las olas.',
    ],
    [
      `${PROSA}- Pegel: Misst die Höhe des Wassers\n- Hafenrat: Unsicher, hierarchisch, alt\n- Lotsen: Prüfen, ob ein Schiff einlaufen darf`,
      'Pegel = Misst die Höhe des Wassers',
      'Hafenrat: Unsicher, hierarchisch, alt',
      'Lotsen: Prüfen, ob ein Schiff einlaufen darf',
    ],
    [
      `${PROSA}- Springtide: Eine hohe, seltene und gefährliche Flut im Frühjahr\n- Priel: Ein vom Meer geformter Wasserlauf`,
      'Springtide = Eine hohe, seltene und gefährliche Flut im Frühjahr',
      'Priel = Ein vom Meer geformter Wasserlauf',
    ],
    [
      `${PROSA}- Sturmflut: Wenn der Wind das Meer über die Deiche treibt\n- Schleuse: Wenn ein Schiff kommt, öffnet sie sich`,
      'Sturmflut = Wenn der Wind das Meer über die Deiche treibt',
      'Schleuse: Wenn ein Schiff kommt, öffnet sie sich',
    ],
    [
      `${TEXTO}- Lonja: lugar en el que se vende el pescado\n- Pesca: cualquier captura de animales que viven en el agua\n- Norte: subir la red antes del alba`,
      'Lonja = lugar en el que se vende el pescado',
      'Pesca = cualquier captura de animales que viven en el agua',
      'Norte: subir la red antes del alba',
    ],
    [
      `${TEXTO}- Balizas: las luces que marcan la entrada del puerto\n- Balizas nuevas: los barcos entran antes`,
      'Balizas = las luces que marcan la entrada del puerto',
      'Balizas nuevas: los barcos entran antes',
    ],
    [
      `${TEXTE}## 2 : Crues calmes\n\nCe sont des crues qui ne touchent aucune maison.`,
      'Crues calmes = Des crues qui ne touchent aucune maison.',
    ],
    [
      `${PROSE}## Inertia\n\nA property by which a body keeps its speed.\n\n## Inertia – Of trains\n\nA property by which a train rolls on.`,
      'Inertia = A property by which a body keeps its speed.',
      'Inertia – Of trains = A property by which a train rolls on.',
    ],
    [
      `${PROSE}- Levy: a tax that the town collects\n\nExample of a small town\n\n- Levy: a coin that the baker pays`,
      'Levy = a tax that the town collects',
    ],
    [
      `${PROSE}- A bend that the river left behind.\n- Oxbow\n- A plain that the river built.\n- Delta\n- A bar that the sea built.\n- Spit`,
    ],
    [
      `${PROSE}- Levee\n  - Wall that keeps a river in its bed\n  - Example\n    - at the Po\n\n- Weir\n  - Barrier that slows a river\n  - Old`,
      'Levee = Wall that keeps a river in its bed',
      'Weir = Barrier that slows a river',
    ],
    [
      `${PROSE}- Tidal estuary\n  - Flow slow from wide, shallow rivers, leading to islands`,
      'Tidal estuary: Flow slow from wide, shallow rivers, leading to islands',
    ],
    [
      `${PROSE}## Floods\n\n1. Levee\n   - Definition: wall that keeps a river in its bed\n   - Causes:\n     - Rain in spring`,
      'Levee = wall that keeps a river in its bed',
      'Causes: Rain in spring',
    ],
    [`${PROSE}- Results\n  - Water that came too late\n  - Example\n    - in May`],
    [`${PROSA}# Einführung\n\nDefinition: Datenbanken, die einen anderen Ansatz verfolgen.`],
    [`${PROSE}Match each term:\n\n___delta: A. a bend in a river\n\n___meander: B. a plain of mud`],
    [`${TEXTE}**Les lymphocytes** jouent un rôle dans la défense.`],
    [
      `${TEXTE}## Le contrat de travail\n\n- Convention par laquelle une personne se met au service d'une autre`,
      "Contrat de travail = Convention par laquelle une personne se met au service d'une autre",
    ],
    [`${TEXTE}## La croissance\n\n- Une fois que la plante a de l'eau, elle pousse`],
    [
      `${PROSA}## Licht in Stoffen\n\nDefinition: Sammellinse\n\nEine Linse, die das Licht in einem Punkt sammelt.`,
      'Sammellinse = Eine Linse, die das Licht in einem Punkt sammelt.',
    ],
    [`${TEXTE}## Les rois\n\n**Définition** : Le pharaon est le roi de l'Égypte.`],
    [
      `${TEXTE}## Séance 2\n\nDéf : symbiose = association de deux êtres vivants`,
      'symbiose = association de deux êtres vivants',
    ],
    [`${TEXTO}**Grupo**: Una colección de usuarios`, 'Grupo = Una colección de usuarios'],
    [`${TEXTO}**Drivers**: Programas manejan los detalles`, 'Drivers: Programas manejan los detalles'],
  ];
  // What follows the text in a row is gathered into entries, so a text alone, like the one with
  // "Results", expects an empty list. Order and number count as well: "Levy" is explained twice,
  // the second time in an example, and just the first may come out.
  for (const [text, ...entries] of cases) assert.deepEqual(entriesIn(text), entries, text);
});

test('what names a kind of thing is told from what is merely said of it', () => {
  // The form does not decide: "Un aspecto que …" is built like "Las palabras que …", but "aspecto"
  // and "razón" leave open what kind of thing is meant.
  const cases: [meaning: string, saysKind: boolean][] = [
    ['La cantidad de pescado que vende un puerto', true],
    ['Las palabras que llevan acento', true],
    ['Una malla utilizada para pescar', true],
    ['Un aspecto que conviene cuidar', false],
    ['La razón por la que suben los precios', false],
  ];
  // The strict comparison wants true or false itself, so a result that is merely truthy would
  // fail.
  for (const [meaning, saysKind] of cases) assert.equal(saysWhatKind(meaning, SPANISH), saysKind, meaning);
});

test('what names a kind of thing is told from a remark, in the plural and where its noun ends like a verb too', () => {
  // "Réservoir" and "mémoire" end like the infinitives in -ir and -re but are nouns, and must
  // count. "Garder" is a real infinitive and names no thing, and "entre" has the ending too but
  // only says where something is.
  const cases: [meaning: string, says: boolean][] = [
    ['des abeilles qui gardent la ruche', true],
    ['les terres que le moine cultive', true],
    ['la plus petite pièce d’une horloge', true],
    ['réservoir qui garde la pluie', true],
    ['mémoire d’une machine à calculer', true],
    ['tige souterraine, portant des écailles', true],
    ['garder la pluie pour le jardin', false],
    ['entre la ruche et le jardin', false],
  ];
  // clarityOf gives a number, and the test asks no more than whether it is above zero, so the
  // scale may change without breaking it.
  for (const [meaning, says] of cases) assert.equal(clarityOf(meaning, languageOfCode('fr')) > 0, says, meaning);
});

test('a meaning in another number than its term tells of something else', () => {
  // The rows that expect false are exceptions to the plain comparison. "Un ensemble de sommes" is
  // singular in form but stands for many, and "corps" looks the same in both numbers. In German,
  // "Zölle" beside "Eine Abgabe" is not held to differ.
  const cases: [code: string, term: string, meaning: string, differs: boolean][] = [
    ['fr', 'impôts', 'Une somme due au roi', true],
    ['fr', 'ruche', 'Abeilles qui vivent ensemble', true],
    ['fr', 'impôts', 'Un ensemble de sommes dues au roi', false],
    ['fr', 'corps', 'Des objets qui ont une masse', false],
    ['es', 'colmena', 'Las abejas de un jardín', true],
    ['en', 'customs duties', 'A sum that is paid at the border', true],
    ['en', 'beehive', 'A box in which bees live', false],
    ['de', 'Zölle', 'Eine Abgabe an der Grenze', false],
  ];
  // The language is given by its code, since a term and a few words would be little to recognise
  // it by.
  for (const [code, term, meaning, differs] of cases)
    assert.equal(differsInNumber(term, meaning, languageOfCode(code)), differs, `${term}: ${meaning}`);
});

test('a writer who explains terms in bold before a dash does so in every section', () => {
  // Five lines in which a noun behind the dash says plainly what the thing is. They set the habit
  // by which a less clear line is judged.
  const lines = [
    '**Windlass** - winch that lifts the anchor.',
    '**Bilge** - lowest part of the hull.',
    '**Sextant** - instrument that measures angles.',
    '**Ballast** - weight that keeps a ship upright.',
    '**Halyard** - rope used to raise a sail.',
  ];
  // Each line gets a section of its own, so the habit has to be seen across the whole text and not
  // within one list. Bare entries are left out, as they are notes without a meaning.
  const explained = (...told: string[]) =>
    outlineOf(
      told.map((line, index) => `## Day ${index}\n\nWe went out to sea.\n\n${line}`).join('\n\n'),
    ).sentences.flatMap(({ entry }) => (entry && !entry.isBare ? entry.term : []));
  // Behind the dash stands a verb and no noun, so the line by itself could be a remark as well as
  // an explanation.
  const doubtful = '**Capstan** - pulls in the heavy ropes.';
  // With five clear lines in other sections, the doubtful one counts as an explanation too.
  assert.ok(explained(...lines, doubtful).includes('Capstan'));
  // The same line beside a remark on the weather finds no such habit, and stays without a meaning.
  assert.ok(!explained('**Weather** - bad until noon.', doubtful).includes('Capstan'));
});

test('cards that a student has written into the notes are read with both sides', () => {
  // Two notations are mixed: "::" between the sides on one line, and a question mark alone on a
  // line between them. The literal itself runs over two lines, and its own break after "\n" makes
  // the blank line that ends the card of the delta.
  const notes = `${PROSE}Where does the Nile end?:: in the sea\nDefinition of a delta\n?\nA delta is a plain of mud\n
When a river slows down, it drops:: its load\n\nWhat does a river carry?\n?\n- sand\n- mud`;
  // The card of the delta is cut on both sides: "Definition of a" goes from the front and "A delta
  // is" from the back. A list on the back becomes one meaning, joined by a semicolon.
  assert.deepEqual(entriesIn(notes), [
    'Where does the Nile end? = in the sea',
    'delta = A plain of mud',
    'What does a river carry? = sand; mud',
  ]);
  // "When a river slows down, it drops" is half a sentence and no term. Its two sides are joined
  // again, and the answer is kept as the bold part, where a gap can be made.
  assert.ok(outlineOf(notes).sentences.some(({ text, bold }) => /drops its load/.test(text) && bold[0] === 'its load'));
});

test('cards that a program has exported are read line by line', () => {
  // One of the fronts is a question, one a request and one a bare term, and all three have to be
  // read as fronts.
  const cards = [
    ['What is a delta?', 'A plain of mud'],
    ['Give two rivers of Africa', 'Nile and Niger'],
    ['Meander', 'A bend of a river'],
  ];
  // None of the sides contains a bar, a semicolon or a tab, so each sign cuts a line in exactly
  // one place. The expected strings are built from the same cards, which shows that no trace of
  // the sign is left.
  for (const sign of [' | ', ';', '\t'])
    assert.deepEqual(
      entriesIn(cards.map((card) => card.join(sign)).join('\n')),
      cards.map((card) => card.join(' = ')),
    );
});

test('a list of questions is read with the answers behind them, and a sheet of dates with what happened', () => {
  const questions =
    '- Where does the Nile end? In the sea.\n- What does it carry? Sand and mud.\n- Who lives there? Only fishers.';
  // The question mark is the seam here: the question keeps it and becomes the term, and what
  // follows in the item becomes the meaning.
  assert.deepEqual(entriesIn(PROSE + questions), [
    'Where does the Nile end? = In the sea.',
    'What does it carry? = Sand and mud.',
    'Who lives there? = Only fishers.',
  ]);
  // Without the dashes, and with "Answer: " on a line of its own, the same cards have to come out.
  // The word "Answer" must not be left in the meaning or taken for a term.
  assert.deepEqual(
    entriesIn(questions.replaceAll('- ', '').replaceAll('? ', '?\nAnswer: ')),
    entriesIn(PROSE + questions),
  );
  // A colon behind the question mark changes nothing, and the three questions added without an
  // answer give no entry, even though they make up half of the list.
  assert.deepEqual(
    entriesIn(
      `${PROSE}## Review questions\n\n${questions.replaceAll('? ', '?: ')}\n- What follows?\n- Who knows?\n- Why?`,
    ),
    entriesIn(PROSE + questions),
  );
  // The first choice has lost its "a)", so "Sand b) Mud c) Rock" stands just where an answer
  // would.
  const exam =
    'What is a delta?\nSand b) Mud c) Rock\n\nWho lives there?\nNobody b) All\n\nWhere is it?\nHere b) There';
  // Choices are no answer, so a wrong one is never learnt as the meaning of its question.
  assert.deepEqual(entriesIn(PROSE + exam), []);
  // The year 1703 occurs once, but 1721 stands before three events, once with a dash in place of
  // the colon.
  const dates =
    '- 1703: Foundation of Petersburg\n- 1721 – Peace with Sweden\n- 1721: End of the Tsardom.\n- 1721: Peter drinks to it';
  // A year that occurs once can ask for its event. Asked for 1721, a reader could name any of
  // three, so there the event becomes the term and the year its meaning.
  assert.deepEqual(entriesIn(PROSE + dates), [
    '1703 = Foundation of Petersburg',
    'Peace with Sweden = 1721',
    'End of the Tsardom = 1721',
    'Peter drinks to it = 1721',
  ]);
  // A semicolon parts several members of one year, so these lines are lists and not events. They
  // come back as they were written, as bare entries.
  const members = ['1958: France; Italy', '1973: Denmark; Ireland', '1995: Austria; Finland'];
  assert.deepEqual(entriesIn(`${PROSE}- ${members.join('\n- ')}`), members);
});

test('a title with a second half opens a text, and is no term with its meaning', () => {
  // The space at the end keeps the two copies apart when the line is repeated, so they read as two
  // full sentences.
  const opening = 'The river bends through the whole plain and leaves its sand on the inner bank of each bend. ';
  // The first line has the shape of a term with its meaning, but it opens the text and long prose
  // follows. It has to become the title, with both halves.
  const { title, sentences } = outlineOf(`Rivers: how they shape the land\n\n${opening.repeat(2)}`);
  assert.equal(title, 'Rivers: how they shape the land');
  assert.ok(sentences.every(({ entry }) => !entry));
});

test('a collective name that a label gives in full and in short is told by its members', () => {
  // Both labels give a full name and a short one in brackets, and both lists begin with an
  // article. The first names places, each by its own name, while the second speaks of companies,
  // banks and towns in general.
  const sheet =
    "* Les **Départements d'Outre-Mer (DOM)** : la Guadeloupe, la Guyane, la Martinique et Mayotte.\n* **Retour sur Investissement (ROI)** : les grandes sociétés, les banques et les villes.";
  const [members, ...others] = entriesIn(`${PROSE}${sheet}`);
  // The names of the members are enough to tell what the collective name covers, so they count as
  // its meaning.
  assert.equal(members, "Départements d'Outre-Mer (DOM) = la Guadeloupe, la Guyane, la Martinique et Mayotte.");
  assert.ok(others.every((line) => !line.includes(' = la')));
});

test('a table tells of its subjects also beside a longer text', () => {
  // The cell under "Purpose" holds a list in HTML, the one under "Content" a single word.
  const table =
    '| Register | Content | Purpose |\n|---|---|---|\n| Program Counter (PC) | Address | <ul><li>Holds the next address</li><li>Counts on</li></ul> |';
  // Nine copies of the prose make the table a small part of the text. The row gives the subject
  // and the column the aspect, so the term is "Program Counter (PC): Purpose". The items of the
  // list are joined by a semicolon, and "Address" is too little for an entry.
  assert.deepEqual(entriesIn(`${PROSE.repeat(9)}${table}`), [
    'Program Counter (PC): Purpose = Holds the next address; Counts on',
  ]);
  // This table is turned round: its subjects are in the first row and the aspects in the first
  // column, under "Aspect". The cells "dead" and "alive" are there to give no entry.
  const comparison =
    '| Aspect | Xylem | Phloem |\n|---|---|---|\n| Function | Carries water | Carries sugar |\n| Cells | dead | alive |';
  const meanings =
    "| Vices | Explications |\n|---|---|\n| L'erreur | L'erreur est une idée fausse de l'un des deux |\n| 🔥 Le dol | Un mensonge |";
  // The second column explains the first outright, so its title is not added to the term.
  // "L'erreur est" repeats the term and is cut from the meaning, and the picture sign before "Le
  // dol" goes.
  assert.deepEqual(entriesIn(meanings), ["L'erreur = Une idée fausse de l'un des deux", 'Le dol = Un mensonge']);
  assert.deepEqual(entriesIn(comparison), ['Xylem: Function = Carries water', 'Phloem: Function = Carries sugar']);
});

test('the numbers of lines are taken out of the sentences of an article', () => {
  // The number stands where a printed line broke, in the middle of "langsam" and behind its
  // hyphen.
  const line = (number: number) =>
    `Der Fluss trägt den Sand bis in die Ebene, wo er lang-${number} sam wird und ihn liegen lässt, sodass dort mit den Jahren neues Land entsteht.`;
  // The numbers rise by five from one copy to the next, as they do in the margin of an article
  // with counted lines.
  const article = outlineOf([5, 10, 15, 20, 25, 30].map(line).join(' '));
  // Number, hyphen and space all have to go for the two halves to close up into "langsam".
  assert.ok(article.sentences.every(({ text }) => text.includes('wo er langsam wird')));
  // 5, 10 and 15 rise by five as well, but here they count boats. Steps of five alone are no proof
  // of numbered lines.
  const measured = outlineOf('Es waren 5 Boote. Später kamen 10 Boote. Am Ende lagen 15 Boote dort.');
  assert.equal(measured.sentences[0]?.text, 'Es waren 5 Boote.');
});
