/*
 * Checks the formulas by themselves and then the whole way from a question's words to its answer.
 * The first test puts numbers into the relations of `TOPICS` and needs no question. The other two
 * go through `solveQuestion` by way of `answersTo`, one expecting a certain answer and the other
 * expecting none. As the entire solver is asked, a question that has to be declined may not be
 * answered by any other part of it either. The tests share no changing state, so their order
 * doesn't matter.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { isSolved, solveQuestion } from '../answerQuestion.ts';
import { isClose, valueAt } from '../checking/measure.ts';
import { lettersOf } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import { answerOf } from '../problem.ts';
import { TOPICS } from './relations.ts';

/**
 * Gives one string for each outcome, and an empty one for an outcome that isn't solved, so a
 * declined reading still shows in the length of the list. Dollar signs and plain spaces are taken
 * out, which is why the expected answers below have neither, while the TeX space `\,` stays.
 */
const answersTo = (question: string) =>
  solveQuestion(question).map((outcome) => (isSolved(outcome) ? answerOf(outcome.result).replace(/[$ ]/g, '') : ''));

// The forms are written out by hand beside their formula, so a wrong sign or a swapped letter in
// one of them would otherwise go unnoticed until a question happens to use it.
test('each form of a formula says the same as the formula itself', () => {
  for (const { name, relations } of TOPICS) {
    for (const { formula, forms } of relations) {
      // The equals sign must stand between single spaces, or the formula isn't split into its two
      // sides.
      const sides = formula.split(' = ').map((side) => parse(side));
      const letters = lettersOf(...sides);
      // The letters get 3, 3.142…, 3.285… and so on. As no two of these are the same, a form that
      // confuses two letters doesn't pass by chance.
      const sizes = Object.fromEntries(letters.map((letter, at) => [letter, 3 + at / 7]));
      for (const { letter, text, expression } of forms) {
        // Of the other letters, the one before it may have to be small enough: a leg is shorter than the hypotenuse.
        const point = { ...sizes, c: 9, d: 11, P: 40, [letter]: 0 };
        // The form gives its own letter from the others, and the result replaces the 0 that held
        // its place. That 0 comes last in `point`, so it also overrides the fixed 9, 11 or 40 when
        // `c`, `d` or `P` is the letter sought. With c = 9 and a leg of 3, for instance, the other
        // leg is √(81 − 9) ≈ 8.485, and 3² + 8.485² gives 81 again.
        point[letter] = valueAt(expression, point);
        // Now the original formula is worked out at the completed point. The NaN defaults only
        // stand in for a side that the split didn't yield.
        const [left = NaN, right = NaN] = sides.map((side) => valueAt(side, point));
        // Roots and divisions leave rounding errors, so the sides are compared for closeness, not
        // equality. The message names the topic and the form, since one test runs through all of
        // them.
        assert.ok(isClose(left, right), `${name}: ${text}`);
      }
    }
  }
});

/**
 * Answers are TeX as `answersTo` leaves it. They fix the unit as well as the number: 150 km in 90
 * minutes is 150 / 1.5 = 100 km/h, and 200 cm by 50 cm is 10000 cm², which the wish for m² turns
 * into 1. What isn't exact follows `\approx`, after the multiple of π if there is one.
 */
const QUESTIONS: [question: string, answer: string][] = [
  ['The perimeter of a rectangle is 30 cm and the width is 5 cm.\nWhat is the length?', '10\\,\\text{cm}'],
  ['The area of a square is 49 what is its perimeter', '28'],
  ['A rectangle is 12 m long and 8 m wide. Find its perimeter.', '40\\,\\text{m}'],
  ['area of a rectangle with sides 5 m and 30 cm', '15000\\,\\text{cm}^{2}'],
  ['area of a 200 cm by 50 cm rectangle in m²', '1\\,\\text{m}^{2}'],
  ['right triangle hypotenuse 13 one leg 5 other leg?', '12'],
  ['The area of a circle is 50 cm². What is its radius?', '\\approx3.9894\\,\\text{cm}'],
  ['A triangle has angles 50° and 60°. what is the third angle', '70\\,\\text{°}'],
  ['A train goes 150 km in 90 minutes. speed?', '100\\,\\text{km/h}'],
  ['how many minutes does a train need for 30 km at 120 km/h', '15\\,\\text{min}'],
  ['F = 20 N, m = 4 kg, a = ?', '5\\,\\text{m/s²}'],
  ['U=12 V, R=4 ohm, find I', '3\\,\\text{A}'],
  ["A circle's diameter is 14 cm. What's its circumference?", '14\\pi\\,\\text{cm}\\approx43.9823\\,\\text{cm}'],
  ['density of a block 200 g and 50 cm3', '4\\,\\text{g/cm³}'],
  ['Ein Quadrat hat den Flächeninhalt 6,25 cm². Wie lang ist eine Seite?', '2.5\\,\\text{cm}'],
  ['El área de un cuadrado es 25 cm². ¿Cuánto mide el lado?', '5\\,\\text{cm}'],
  ['Un train roule à 120 km/h. Quelle distance en 2 h 30 ?', '300\\,\\text{km}'],
  ['A circular pond has a diameter of 10 m. Find its circumference.', '10\\pi\\,\\text{m}\\approx31.4159\\,\\text{m}'],
  ['Quel est le poids sur la Lune d’un astronaute de 80 kg ?', '129.6\\,\\text{N}'],
  ['Quelle quantité de matière y a-t-il dans 88 g de CO2 ? (M = 44 g/mol)', '2\\,\\text{mol}'],
  ['A toaster is plugged into 230 V and draws 4 A. What is its power?', '920\\,\\text{W}'],
  ['Ein Stein wiegt 300 g und verdrängt 120 cm³ Wasser. Wie groß ist seine Dichte?', '2.5\\,\\text{g/cm³}'],
  ['¿Qué fuerza hace falta para que un cuerpo de 10 kg acelere a 2 m/s²?', '20\\,\\text{N}'],
  ['How much work in kJ does a 50 N force do over 100 m?', '5\\,\\text{kJ}'],
  ['What is the mass of 3 moles of water, H₂O? (H = 1, O = 16)', '54\\,\\text{g}'],
  ['Zwei Winkel eines Dreiecks sind 50° und 60° groß. Wie groß ist der dritte Winkel?', '70\\,\\text{°}'],
  [
    'Eine Pizza hat einen Durchmesser von 20 cm. Wie groß ist ihre Fläche?',
    '100\\pi\\,\\text{cm}^{2}\\approx314.1593\\,\\text{cm}^{2}',
  ],
  ['quelle est l’aire d’un demi-disque de rayon 4 cm', '8\\pi\\,\\text{cm}^{2}\\approx25.1327\\,\\text{cm}^{2}'],
  ['Ein rechtwinkliges Dreieck hat die Katheten 6 cm und 8 cm. Wie groß ist der Umfang?', '24\\,\\text{cm}'],
  ['ABC est un triangle rectangle en B. AB = 6 cm et BC = 8 cm. Calcule AC.', '10\\,\\text{cm}'],
];

test('quantities are found from what is given, in four languages', () => {
  // Comparing with a list of one also fails when a second reading gives another outcome, even an
  // unsolved one.
  for (const [question, answer] of QUESTIONS) assert.deepEqual(answersTo(question), [answer], question);
});

// Many of these hold numbers that would fit a formula, so a careless reading would give a wrong
// answer instead of none. "F = 20, m = 4, a = ?" lacks the units that a process needs, "the area
// and the perimeter" asks for two things at once, and "daily" is among the words of
// `hasOtherEffects`. A new kind of wording that misleads the reader belongs in this list.
test('a question with a word, a number or a quantity that has no place in it is declined', () => {
  const questions = [
    'The area of a square is 5 and the side is 3. What is the perimeter?',
    'A rectangle has sides 3 and 4 and a diagonal of 6. What is its area?',
    'A square has a side of 5 cm without its corners. What is its area?',
    'Two cars travel 60 km in 1 h. What is their speed?',
    'The length of a rectangle is 5 cm more than the width, area 50',
    'A circle has a radius of 5 kg. What is its area?',
    'F = 20, m = 4, a = ?',
    'right triangle hypotenuse 3 leg 5 other leg?',
    'What are the area and the perimeter of a square with side 5?',
    'A square has a side of 5 cm. What is the area of a circle?',
    'The length of a rectangle is 3 times the width. The area is 48. What is the width?',
    "La longueur d'un rectangle est 3 fois sa largeur de 4 cm. Quelle est son aire ?",
    'The radius of one circle is 3 cm. What is the area of the other circle?',
    'A car drives at 20 m/s and accelerates for 5 s. How far does it go?',
    'Ein Kreis hat einen Radius von 5 cm. Wie groß ist die Fläche eines Halbkreises?',
    'A pyramid has a square base with side 4 cm and a height of 6 cm. What is its volume?',
    'A 60 W lamp is on for 5 hours a day. How much energy does it use in a week?',
    'A car drives 60 km at 30 km/h and comes back at 60 km/h. What is its average speed?',
    'An aquarium 50 cm long, 40 cm wide and 30 cm high is two thirds full. How many litres of water are in it?',
    'A tap delivers 12 litres per minute. How long does it take to fill a 60 litre tub to a third?',
    'Ein Rechteck ist 8 cm lang und 5 cm breit und hat ein Loch. Wie groß ist seine Fläche?',
    'Ein Auto fährt mit 80 km/h und macht unterwegs 30 Minuten Pause. Wie weit kommt es in 3 Stunden?',
    'Un carré a un côté de 6 cm. Que devient son aire si on double le côté ?',
    'Un acuario de 50 cm de largo, 40 cm de ancho y 30 cm de alto está casi lleno: faltan 5 cm. ¿Cuántos litros contiene?',
    'A heater of 2 kW runs for 3 h daily. How much energy in a week?',
    'Tom runs 3 km in 15 min. How fast does Anna run?',
    'Ein Auto bremst aus 20 m/s in 4 s bis zum Stillstand. Welchen Weg legt es zurück?',
    'Un homme de 70 kg est dans un ascenseur qui accélère à 2 m/s². Quelle force exerce le plancher ?',
    'Una bañera de 100 l pierde agua. El grifo echa 10 l/min. ¿Cuánto tarda en llenarse?',
    'A scooter goes from 0 to 10 m/s in 4 s. How far does it go?',
    'How many moles of hydrogen are in 36 g of water?',
    'Un cuadrado tiene 6 cm de lado. Si lo cuadruplicamos, ¿cuántos cm² crece el área?',
  ];
  // Filtering first makes a failure show every question that was wrongly answered, not just the
  // first. An empty string counts as declined, and so does a question without any outcome.
  assert.deepEqual(
    questions.filter((question) => answersTo(question).some(Boolean)),
    [],
  );
});
