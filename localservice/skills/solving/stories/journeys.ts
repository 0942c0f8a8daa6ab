// Journeys in two parts or from two sides, and distances on a map.
import { factorBetween, unitNamed, type Unit } from '../quantities/units.ts';
import type { Facts } from './facts.ts';
import { storiesWith, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * The keys are the words of the patterns at the end, so a key and its use there have to change
 * together. `scale`, `map` and `real` are read by `onMap` instead. `when` and `far` are also among
 * the roles by which `factsOf` finds the question.
 */
const WORDS: Words = {
  go: [
    'drive, drives, drove, drive away, start, starts, travel, travels, travelled, traveled, travelling, go, goes, went, walk, walks, walked, run, runs, ran, ride, rides, cycle, cycles, cycled, move, moves, fly, flies, are, leave, set off, covers',
    'fahre, fahrt, fahren, fuhr, lauft, laufen, geht, gehen, starten, startet, fliegt, wandert, lege, legt, zuruck, bewegen, sich, los',
    'recorre, recorren, recorro, viaja, viajan, va, van, salen, sale, camina, corre, conduce',
    'roule, roulent, parcourt, parcours, marche, marchent, court, part, partent, va, vont, fait, avance',
  ],
  at: [
    'at, with, at a speed of, at an average speed of, with a speed of, in, for',
    'mit, mit einer geschwindigkeit von, bei, in',
    'a, a una velocidad de, con, en, durante',
    'à, à une vitesse de, en, avec, pendant, par',
  ],
  apart: [
    'apart, away from each other, from each other, distance',
    'entfernt, voneinander entfernt, entfernung, auseinander, aus, von',
    'de distancia, separados, distancia',
    "de distance, l'un de l'autre, distance, distants, distants de, distantes de",
  ],
  towards: [
    'towards each other, toward each other, towards one another, in opposite directions towards each other',
    'aufeinander zu, entgegen, einander entgegen, sich entgegen',
    'uno hacia el otro, en sentido contrario, el uno hacia el otro, al encuentro',
    "l'un vers l'autre, a la rencontre, à la rencontre l'un de l'autre, se dirigent l'un vers l'autre",
  ],
  meet: [
    'meet, they meet',
    'treffen, begegnen',
    'encuentran, se encuentran, encontraran',
    'rencontrent, se rencontrent, croisent, se croisent, rencontreront',
  ],
  when: [
    'when, after how long, how long, after how many hours, after what time, how long does it take, until',
    'wann, nach welcher zeit, nach wie vielen stunden, wie lange, nach wie viel stunden, bis',
    'cuando, al cabo de cuanto tiempo, cuanto tiempo, cuanto tardan, en',
    "quand, au bout, au bout de combien de temps, apres combien de temps, combien de temps, au bout de combien d'heures",
  ],
  speed: [
    'average speed, mean speed',
    'durchschnittsgeschwindigkeit, mittlere geschwindigkeit',
    'velocidad media',
    'vitesse moyenne',
  ],
  whole: [
    'whole, whole journey, for the whole journey, over the whole journey, for the journey, journey, trip, overall, total, way, in total',
    'gesamte, gesamte strecke, auf der gesamten strecke, gesamten strecke, insgesamt, fahrt',
    'todo, todo el viaje, total, viaje, trayecto',
    'tout, trajet, tout le trajet, sur tout le trajet, total',
  ],
  scale: [
    'scale, scale of, with a scale of, on a scale of, to a scale of, at a scale of, drawn to a scale of, built to a scale of',
    'massstab, im massstab, mit dem massstab',
    'escala, a escala, una escala de',
    "echelle, a l'echelle, à l'echelle",
  ],
  map: [
    'map, plan, on the map, on a map, on the plan, a map, map distance, on a plan, model, drawing, scale drawing, on the drawing',
    'karte, auf der karte, auf einer karte, plan, auf dem plan, landkarte, stadtplan, modell, zeichnung, bauplan',
    'mapa, en el mapa, plano, en un mapa, en el plano, maqueta, modelo, dibujo, representa',
    'carte, sur la carte, plan, sur le plan, sur une carte, sur un plan, maquette, modele, dessin, represente, representee',
  ],
  real: [
    'really, in reality, in real life, real distance, actual distance, real, actual, actually, on the ground, real length, actual length, original, in real',
    'wirklich, in wirklichkeit, tatsachlich, in der natur, wirkliche, in der wirklichkeit, luftlinie, original, echt, echte, echten, in echt',
    'realmente, en la realidad, real, distancia real, en realidad, original, longitud real',
    'en realite, reellement, reelle, distance reelle, dans la realite, sur le terrain, longueur reelle, original',
  ],
  far: [
    'how far, what distance, how long, distance, how many km, how far apart',
    'wie weit, wie lang, wie viele km, entfernung, strecke, wie gross',
    'que distancia, a que distancia, distancia, cuanto, cuantos km',
    'quelle distance, quelle est la distance, distance, combien de km, quelle longueur',
  ],
};

const KM = unitNamed('km');
const HOUR = unitNamed('h');

/**
 * Takes the kind first and the token later, so the result can be handed to `find`, `filter` and
 * `every`. A missing token or one without a unit is simply not of that kind.
 */
const isOf = (kind: string) => (token?: Token) => token?.unit?.kind === kind;
/**
 * 30 minutes in hours become 1/2. If either unit is missing, the number comes back unchanged, so
 * callers check the kind of the measure beforehand.
 */
const inUnit = ({ number, unit }: Token, wanted?: Unit) =>
  unit && wanted ? number.times(factorBetween(unit, wanted)) : number;

/** The way and the time of one part of the journey, in km and h, from two of way, time and speed. */
function legOf(pair: Token[]) {
  // Each measure is found by its kind, so "at 50 km/h for 2 hours" and "2 hours at 50 km/h" give
  // the same. A kind that isn't there stays undefined.
  const [way, time, speed] = ['length', 'time', 'speed'].map((kind) => pair.find(isOf(kind)));
  // Speeds are in km/h because ways are in km and times in h. With another unit, the quotients
  // below would be wrong.
  const velocity = speed && written(inUnit(speed, unitNamed('km/h')));
  if (way && time) return { way: written(inUnit(way, KM)), time: written(inUnit(time, HOUR)) };
  // 100 km at 50 km/h take "100 ÷ 50" hours. The quotient stays as text, so the steps can be seen
  // in the final sum.
  if (way && velocity) return { way: written(inUnit(way, KM)), time: `${written(inUnit(way, KM))} ÷ ${velocity}` };
  // 2 hours at 50 km/h make a way of "50 * 2".
  if (time && velocity)
    return { way: `${velocity} * ${written(inUnit(time, HOUR))}`, time: written(inUnit(time, HOUR)) };
  // Two measures of the same kind, such as two speeds, don't settle a way and a time.
  return undefined;
}

function scaled(scale: Token, length: Token, isReal: boolean): StorySum | undefined {
  // Takes out a space or point between groups of digits, so "1 : 25 000" gives 1 and 25000. The
  // digit required on both sides keeps the space after the colon. A third number is caught by the
  // next check.
  const [one, times, more] = scale.text.replace(/(?<=\d)[ .](?=\d{3}(?!\d))/g, '').match(/\d+/g) ?? [];
  if (one !== '1' || !times || more || !length.unit || !isOf('length')(length)) return undefined;
  // What is longer than a metre isn't measured on a map.
  if (isReal !== inUnit(length, unitNamed('m')).toNumber() < 1) return undefined;
  // Back into a unit that one would measure in.
  const size = isReal ? length.number.toNumber() * Number(times) : length.number.toNumber() / Number(times);
  // This size serves to choose a readable unit. 4 cm at 1 : 25 000 are 100000 cm, or 1000000 mm,
  // so the answer is given in km.
  const millimetres = size * length.unit.size.toNumber();
  const unit = unitNamed(millimetres >= 1e6 ? 'km' : millimetres >= 1e3 ? 'm' : 'cm');
  // The factor is turned round with the direction. From 4 cm to km it is 100000, used as "4 *
  // 25000 ÷ 100000", which is 1. From 1 km to cm it is 100000 again, but used as "1 ÷ 25000 *
  // 100000", which is 4.
  const factor = unit && (isReal ? factorBetween(unit, length.unit) : factorBetween(length.unit, unit));
  if (!unit || !factor) return undefined;
  // If the unit stays the same, there is nothing to convert, and the empty text also leaves the
  // second sentence out of the rule.
  const inOther = factor.isOne ? '' : ` ${isReal ? '÷' : '*'} ${written(factor)}`;
  return {
    sum: `${written(length.number)} ${isReal ? '*' : '÷'} ${times}${inOther}`,
    measured: unit,
    rule: `In reality, all is $${times}$ times as long as on the map. ${inOther ? `Then change it into $${unit.tex}$.` : ''}`.trim(),
  };
}

/** "1 : 25 000" may look like a time of day, and "1/200" like a fraction. */
function onMap({ numbers, says, asks }: Facts) {
  // The scale is known by its text, not by its role: a 1 followed by a colon or a slash.
  const scale = numbers.find(({ role, text }) => /^(?:ratio|clock|value)$/.test(role) && /^1 ?[:/]/.test(text));
  const lengths = numbers.filter(isOf('length'));
  const [length, another] = lengths;
  // With two lengths it isn't clear which one to convert, and a price means that the story is
  // about something else.
  if (!scale || !length || another || !says('scale', 'map') || numbers.some(({ role }) => role === 'money'))
    return undefined;
  // If the question names neither side but the story speaks of a map, the told length is taken as
  // the one on the map. If it speaks of a scale alone, the length on the map is wanted. `scaled`
  // still refuses a length whose size doesn't fit.
  const isReal = asks('real') || (!asks('map') && says('map'));
  return asks('real') && asks('map') ? undefined : scaled(scale, length, isReal);
}

/**
 * The functions beside the patterns get the measures in the order in which they were told. A
 * pattern doesn't say what kind a measure is, so each function has to check that before it
 * calculates.
 */
export const JOURNEYS = storiesWith(
  WORDS,
  [
    [
      [`count thing go? at? {measure} apart (and|stop)* go? towards go? at {measure} and at? {measure} - when meet`],
      ([way, ...speeds]) => {
        const [first, second] = speeds;
        // The first measure has to be the distance between the two and the others their speeds. A
        // time or a second length in one of these places gives no answer.
        if (!way || !isOf('length')(way) || !first || !second || !speeds.every(isOf('speed'))) return undefined;
        // 300 km apart at 70 and 80 km/h gives "300 ÷ (70 + 80)", which is 2 hours.
        const [a, b] = [first, second].map((speed) => written(inUnit(speed, unitNamed('km/h'))));
        return {
          sum: `${written(inUnit(way, KM))} ÷ (${a} + ${b})`,
          measured: HOUR,
          rule: 'In each hour they come nearer by both of their ways together.',
        };
      },
    ],
    [
      [
        `(one? thing)? go at? {measure} at {measure} (and|then|stop)+ go? at? {measure} at {measure} - ask speed (at? whole)?`,
      ],
      (parts) => {
        // Four measures, two for each part of the journey, so the cut has to be in the middle.
        const legs = [parts.slice(0, 2), parts.slice(2)].map(legOf);
        const [first, second] = legs;
        if (!first || !second) return undefined;
        // 60 km at 30 km/h and 60 km at 60 km/h give "(60 + 60) ÷ (60 ÷ 30 + 60 ÷ 60)", which is
        // 40 km/h, while the mean of the speeds would be 45.
        return {
          sum: `(${first.way} + ${second.way}) ÷ (${first.time} + ${second.time})`,
          measured: unitNamed('km/h'),
          rule: 'The average speed is the whole way divided by the whole time, not the mean of the speeds.',
        };
      },
    ],
  ],
  { freely: onMap },
);
