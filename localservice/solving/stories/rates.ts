// Things that go together in proportion: petrol and the way, flour and the guests, or workers and their time.
import { unitNamed } from '../quantities/units.ts';
import { amountsIn, inUnitOf, isSameThing, like, storiesWith, written, type Amount } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

const WORDS: Words = {
  /** Not what people do, since nobody runs or drinks for hours as in the first minute. */
  need: [
    'you need, we need, i need, need, needs, needed, use, uses, used, consume, consumes, burns, requires, require, earns, earn, earned, drives, drive, travels, travel, covers, cover, go',
    'braucht, brauchen, benotigt, benotigen, verbraucht, verbrauchen, brauche, verdient, fährt, kommt',
    'necesita, necesitan, gasta, consume, recorre, gana, necesito',
    'faut, consomme, utilise, parcourt, gagne, besoin, a besoin, necessite',
  ],
  make: [
    'make, makes, produce, produces, fill, fills, print, prints, pack, packs',
    'stellt, schafft, schaffen, produziert, produzieren, fullt, fullen, druckt, drucken, herstellen, her',
    'hace, hacen, produce, producen, llena, llenan, imprime, fabrica, fabrican',
    'fabrique, fabriquent, produit, produisent, remplit, remplissent, imprime, emballe',
  ],
  for: [
    'for, in, with, on, per, to travel, to drive, to make',
    'fur, in, mit, auf, pro, je',
    'para, en, con, por, a',
    'pour, en, avec, sur, aux, par',
  ],
  recipe: [
    'recipe, a recipe, cake, dough',
    'rezept, ein rezept, teig, kuchen',
    'receta, una receta',
    'recette, une recette',
  ],
  worker: [
    'workers, worker, men, builders, builder, painters, painter, pumps, pump, taps, tap, machines, machine, gardeners, gardener, printers, hoses, hose, bricklayers',
    'arbeiter, arbeitern, maler, malern, pumpen, pumpe, maschinen, maschine, gartner, gartnern, bagger, baggern, lkw, lkws, rohre',
    'obreros, obrero, trabajadores, trabajador, pintores, albaniles, albañiles, bombas, maquinas, maquina, grifos, grifo, jardineros',
    'ouvriers, ouvrier, peintres, peintre, pompes, pompe, machines, machine, robinets, robinet, jardiniers, macons',
  ],
  do: [
    'to build, to paint, to empty, to fill, to dig, to do, to finish, the job, the same job',
    'bauen, streichen, leeren, fullen, graben, gleiche arbeit, dieselbe arbeit',
    'construir, pintar, llenar, vaciar, hacer, mismo trabajo',
    'construire, peindre, remplir, vider, faire, meme travail',
  ],
  long: [
    'how long, how much time, how many days, how many hours, how many minutes',
    'wie lange, wie viel zeit, wie viele tage, wie viele stunden, wie viele minuten',
    'cuanto tiempo, cuanto tardan, cuanto tardaran, cuanto tarda, cuanto tardara, cuantos dias, cuantas horas, cuantos minutos',
    "combien de temps, combien de jours, combien d'heures, combien de minutes",
  ],
  many: [
    'how many, how far',
    'wie viele, wie weit, wie viel liter, wie viele liter',
    'cuantos, cuantas',
    "combien de, combien d', quelle distance",
  ],
};

const A = '{count|measure|money} {thing}?';
const SOMETHING = 'if? one? (thing|recipe|worker)?';
const ASK = '(ask|many)';
const WORK = 'for? do? (one? thing)? do?';

const isTime = ({ unit }: Token) => unit?.kind === 'time';

/** Twice as much of one needs twice as much of the other. */
function inProportion(parts: Token[]) {
  const [a, b, wanted] = amountsIn(parts);
  if (!a || !b || !wanted) return undefined;
  const pairs = [
    { of: a, other: b, count: inUnitOf(a, wanted) },
    { of: b, other: a, count: inUnitOf(b, wanted) },
  ].filter(({ count }) => count);
  const [pair, another] = pairs;
  if (!pair?.count || another || pair.of.number.isZero) return undefined;
  const { of, other, count } = pair;
  // What is asked for has to be what the other number counts.
  const asked = parts.find((part) => part.role === 'thing' && ![a, b, wanted].some(({ thing }) => thing === part));
  // Ten shirts dry as fast as five.
  if (isTime(other) || (asked && !isNamed(asked, other))) return undefined;
  const rule = 'The two grow together. Work out what belongs to one, then take as many as are asked for.';
  return like(other, `${written(other.number)} ÷ ${written(of.number)} * ${written(count)}`, rule);
}

/** Who paints a wall in a day may need two to build it. */
const isOneWork = (story: Token[]) => new Set(story.flatMap(({ role, text }) => (role === 'do' ? text : []))).size < 2;

const isNamed = (asked: Token, { thing, unit }: Amount) =>
  thing
    ? isSameThing(asked, thing) || unitNamed(asked.text)?.kind === unit?.kind
    : unit !== undefined && unitNamed(asked.text)?.kind === unit.kind;

export const RATES = storiesWith(WORDS, [
  [
    [
      `${SOMETHING} (need|make) ${A} for ${A} - ${ASK} {thing}? (need|make|one|recipe|worker)* for ${A} (need|make)*`,
      `${SOMETHING} for ${A} - (need|make) ${A} - ${ASK} {thing}? (need|make|one|recipe|worker)* for ${A} (need|make)*`,
    ],
    inProportion,
  ],
  [
    [`if? {count} worker (need|make) ${WORK} {measure} ${WORK} - long need? {count} worker need? ${WORK}`],
    ([count, time, wanted], story) =>
      count && time && wanted && isTime(time) && !wanted.number.isZero && isOneWork(story)
        ? like(
            time,
            `${written(time.number)} * ${written(count.number)} ÷ ${written(wanted.number)}`,
            'The work stays the same: the more there are, the less time it takes. Work out how long one alone needs, then share that.',
          )
        : undefined,
  ],
  [
    [
      `if? {count} worker make {count} {thing} for {measure} - long (need|one)* {count} worker (need|make)? (for|make)* {count} {thing} (need|make)?`,
    ],
    ([workers, made, thing, time, others, wanted, same]) =>
      workers && made && thing && time && others && wanted && same && isTime(time) && isSameThing(thing, same)
        ? like(
            time,
            `${written(time.number)} * ${written(workers.number)} ÷ ${written(made.number)} * ${written(wanted.number)} ÷ ${written(others.number)}`,
            'Work out how long one of them needs for one piece. More pieces take longer, and more of them work faster.',
          )
        : undefined,
  ],
]);
