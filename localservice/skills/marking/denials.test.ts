import assert from 'node:assert/strict';
import { test } from 'node:test';
import { fillsBlank } from './blanks.ts';
import { judgeAnswer } from './writtenAnswers.ts';

test('a denial more or less is wrong for certain, and another way to deny is right', () => {
  const cases: [question: string, modelAnswer: string, wrong: string, right: string][] = [
    [
      'What is special about bacteria?',
      'They do not have a nucleus.',
      'they have a nucleus',
      'there is no nucleus in them',
    ],
    [
      'How do fish breathe?',
      'They use gills, since they have no lungs.',
      'they use gills, since they have lungs',
      "with gills because they don't have lungs",
    ],
    ['Can light leave a black hole?', 'No, light cannot leave it.', 'light can leave it', 'light cannot leave it'],
    ['Is a fossil alive?', 'A fossil is dead.', 'a fossil is not dead', 'it is not alive'],
    ['What kind of reaction is burning?', 'It is irreversible.', 'it is reversible', "it isn't reversible"],
    [
      'Which animals can regrow a limb?',
      'Salamanders can regrow a limb, but mice cannot.',
      'salamanders cannot regrow a limb, but mice can',
      'salamanders, unlike mice',
    ],
    [
      'When does a virus reproduce?',
      'It cannot reproduce without a host.',
      'it can reproduce without a host',
      'it can only reproduce with a host',
    ],
    [
      'What does a catalyst do?',
      "It speeds up a reaction and isn't used up.",
      'it speeds up a reaction and is used up',
      'makes the reaction faster without being used up',
    ],
    ['Was ist bei Bakterien anders?', 'Sie haben keinen Zellkern.', 'sie haben einen Zellkern', 'ein Zellkern fehlt'],
    ['Wie sind Richter gestellt?', 'Richter sind unabhängig.', 'Richter sind abhängig', 'sie sind nicht abhängig'],
    [
      'Was leisten Wälder?',
      'Sie speichern nicht nur Wasser, sondern auch Kohlenstoff.',
      'sie speichern kein Wasser und keinen Kohlenstoff',
      'sie speichern Wasser und Kohlenstoff',
    ],
    ['Was ist ein Vakuum?', 'Ein Raum ohne Materie.', 'ein Raum mit Materie', 'ein Raum, in dem keine Materie ist'],
    ['Que mange le panda ?', 'Il ne mange que du bambou.', 'il ne mange pas de bambou', 'il mange seulement du bambou'],
    [
      'How do Venus and Earth differ?',
      'Earth has plate tectonics, but Venus does not.',
      'Venus has plate tectonics, but Earth does not',
      'there are moving plates on Earth and none on Venus',
    ],
    ['Que fait un gaz noble ?', 'Il ne réagit pas.', 'il réagit', 'il réagit pas'],
    [
      'Que dit la loi de 1905 ?',
      "L'État ne reconnaît aucun culte.",
      "l'État reconnaît un culte",
      "l'État ne reconnaît pas de culte",
    ],
    ['¿Qué es el vacío?', 'Un espacio sin materia.', 'un espacio con materia', 'un espacio donde no hay materia'],
    ['¿Quién votaba en 1900?', 'Las mujeres no podían votar.', 'las mujeres podían votar', 'ninguna mujer podía votar'],
    ['¿Cómo es la oxidación del hierro?', 'Es irreversible.', 'es reversible', 'no es reversible'],
    ['¿Cómo es el juez?', 'El juez es imparcial.', 'el juez no es imparcial', 'no es parcial'],
  ];
  for (const [question, modelAnswer, wrong, right] of cases) {
    assert.equal(judgeAnswer({ question, modelAnswer }, wrong), 'wrong', wrong);
    assert.match(judgeAnswer({ question, modelAnswer }, right), /right$/, right);
  }
});

test('a denial decides nothing where the question denies, too, or the answer speaks of something else', () => {
  const cases: [question: string, modelAnswer: string, typed: string][] = [
    ['What do bacteria lack?', 'A nucleus.', 'they have no nucleus'],
    ["What can't penguins do?", 'They cannot fly.', 'fly'],
    ['How do animal cells differ from plant cells?', 'They have no cell wall.', 'cell wall'],
    ['How do arteries differ from veins?', 'Arteries have no valves.', 'veins have valves'],
    ['Does mitosis or meiosis make gametes?', 'Meiosis.', 'meiosis, not mitosis'],
    ['What is a myth about lemmings?', 'They jump off cliffs.', "that they jump off cliffs, they don't"],
    ['When did women in Switzerland vote?', 'They did not vote until 1971.', 'they voted in 1971'],
    ['Do all metals rust?', 'Not all metals rust.', 'some metals rust'],
    [
      'Who signed it?',
      'Germany and Russia signed it, Britain and France did not.',
      "France and Britain didn't, Russia did",
    ],
    ['Que manque-t-il aux bactéries ?', 'Il leur manque un noyau.', "elles n'ont pas de noyau"],
    ['Is Pluto a planet?', 'When it was found it was a planet, now it is not.', 'it is not a planet'],
  ];
  for (const [question, modelAnswer, typed] of cases)
    assert.notEqual(judgeAnswer({ question, modelAnswer }, typed), 'wrong', typed);
});

test('a blank tells a word from its denial, however that is spelt', () => {
  const cases: [text: string, answer: string, right: string[], wrong: string[]][] = [
    ['Light _____ escape from a black hole.', 'cannot', ["can't", 'can not'], ['can']],
    ['Penguins _____ swim.', 'can', [], ['cannot', "can't"]],
    ['Metals _____ good conductors of heat.', 'are', [], ["aren't"]],
    ['Bacteria _____ have a nucleus.', 'do not', ["don't"], ['do']],
    ['The reaction is _____.', 'reversible', [], ['irreversible', 'not reversible']],
    ['Bakterien haben _____ Zellkern.', 'keinen', [], ['einen']],
    ['Le vide est un espace _____.', 'sans matière', [], ['avec matière', 'matière']],
    ['El vacío es un espacio _____.', 'sin materia', [], ['con materia']],
  ];
  for (const [text, answer, right, wrong] of cases) {
    for (const typed of right) assert.ok(fillsBlank({ text, answer }, typed), `${answer} : ${typed}`);
    for (const typed of wrong) assert.ok(!fillsBlank({ text, answer }, typed), `${answer} : ${typed}`);
  }
});
