// Things that go together in proportion: petrol and the way, flour and the guests, or workers and their time.
import { unitNamed } from '../quantities/units.ts';
import type { Facts } from './facts.ts';
import { isSameThing } from './names.ts';
import { amountsIn, inUnitOf, like, storiesWith, written, type Amount, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * Solves stories in which two amounts depend on each other, either growing together or, as with
 * workers and their time, one falling as the other rises. One pattern covers workers, pieces and
 * time at once. The rest is read from the facts: `sharedWork` asks for the time, `workersFor` for
 * the workers, and `proportion` for what grows in step. They are tried in this order, and
 * undefined passes the story on to the next. Each wants a fixed set of numbers, so an extra one
 * stops it.
 */
const WORDS: Words = {
  /** Not what people do, since nobody runs or drinks for hours as in the first minute. */
  need: [
    'you need, we need, i need, need, needs, needed, use, uses, used, consume, consumes, burns, requires, require, earns, earn, earned, drives, drive, travels, travel, covers, cover, go, take, takes, to take, save, saves, saved, buy, can i buy, can you buy, can i get, do you get',
    'braucht, brauchen, sind, sind es, benotigt, benotigen, verbraucht, verbrauchen, brauche, verdient, bekommt, fährt, kommt, brauchten, brauchen sie, dauert, spart, spare, bekommt man, kann man kaufen, kaufen',
    'necesita, necesitan, hace falta, hacen falta, lleva, gastara, consumira, gasta, consume, recorre, gana, necesito, tardan, tarda, tardaran, tardara, tardarian, tardaria, tardarán, tardará, tardan en, ahorra, ahorro, puedo comprar, se pueden comprar, comprar, recorre',
    'faut, faudra, demande, consomme, consommera, depense, utilise, parcourt, gagne, gagnera, besoin, a besoin, necessite, mettent, met, mettront, mettra, mettraient, faudrait, faudra, faut-il, faudrait-il, faudra-t-il, economise, peut acheter, peut-on acheter, puis-je acheter, acheter',
  ],
  make: [
    'make, makes, produce, produces, fill, fills, print, prints, pack, packs',
    'stellt, schafft, schaffen, produziert, produzieren, fullt, fullen, druckt, drucken, herstellen, her',
    'hace, hacen, produce, producen, llena, llenan, imprime, fabrica, fabrican',
    'fabrique, fabriquent, produit, produisent, remplit, remplissent, imprime, emballe',
  ],
  for: [
    'for, after, in, with, on, per, to travel, to drive, to make',
    'fur, nach, in, mit, auf, pro, je, aus',
    'para, despues de, en, con, por, a, cada, durante, al',
    'pour, apres, en, avec, sur, aux, par, à',
  ],
  cost: [
    'cost, costs, pay, will it cost, price, price of',
    'kostet, kosten, zahlen, bezahlen, muss ich bezahlen, zahle ich, zahlt, preis',
    'cuesta, cuestan, vale, valen, cuestan, pagar, pagare, costaran, costara, precio',
    'coute, coutent, payer, couteront, coutera, vaut, valent, paie, prix',
  ],
  other: [
    'sale, on sale, discount, reduced, offer, free, half, twice, each, more, less',
    'rabatt, angebot, im angebot, reduziert, gratis, halb, doppelt, mehr, weniger',
    'descuento, rebaja, oferta, gratis, mitad, doble, mas, menos',
    'remise, solde, soldes, promotion, reduction, gratuit, moitie, double, plus, moins',
  ],
  recipe: [
    'recipe, a recipe, cake, dough',
    'rezept, ein rezept, teig, kuchen',
    'receta, una receta',
    'recette, une recette',
  ],
  worker: [
    'workers, worker, men, builders, builder, painters, painter, pumps, pump, taps, tap, machines, machine, gardeners, gardener, printers, hoses, hose, bricklayers, employees, cooks, students, gardeners, plumbers, farmers, robots, printer, diggers, excavators, combine harvesters',
    'arbeiter, arbeitern, maler, malern, pumpen, pumpe, maschinen, maschine, gartner, gartnern, bagger, baggern, lkw, lkws, rohre, maurer, maurern, handwerker, handwerkern, hahne, wasserhahn, wasserhahne, roboter, drucker, helfer, helfern, traktoren, mahdrescher',
    'obreros, obrero, trabajadores, trabajador, pintores, albaniles, albañiles, bombas, maquinas, maquina, grifos, grifo, jardineros, pintor, albanil, camiones, tractores, empleados, operarios, carpinteros, excavadoras, impresoras, robots, cocineros',
    'ouvriers, ouvrier, peintres, peintre, pompes, pompe, machines, machine, robinets, robinet, jardiniers, macons, macon, employes, tracteurs, imprimantes, camions, robots, cuisiniers, carreleurs, pelleteuses',
  ],
  do: [
    'to build, build, to paint, paint, to empty, empty, to fill, to dig, dig, to do, to finish, finish, the job, the same job',
    'bauen, heben, streichen, leeren, fullen, graben, gleiche arbeit, dieselbe arbeit',
    'construir, construyen, pintar, pintan, llenar, vaciar, vacian, hacer, levantan, levantar, cavan, cavar, mismo trabajo',
    'construire, construisent, peindre, peignent, remplir, vider, vident, faire, meme travail',
  ],
  together: [
    'together, both, working together',
    'zusammen, gemeinsam, gleichzeitig, beide, beiden',
    'juntos, juntas, a la vez, los dos, ambos, los dos juntos, las dos juntas',
    'ensemble, en meme temps, à eux deux, a eux deux, les deux',
  ],
  next: [
    'another, other, the other, a second, second',
    'andere, anderer, andere, zweite, zweiter, zweites',
    'otro, otra, segundo, segunda',
    'un autre, une autre, autre, second, deuxieme',
  ],
  long: [
    'how long, how much time, how many days, how many hours, how many minutes',
    'wie lange, wie viel zeit, wie viele tage, wie viele stunden, wie viele minuten',
    'cuanto tiempo, cuanto tardan, cuanto tardaran, cuanto tarda, cuanto tardara, cuantos dias, cuantas horas, cuantos minutos, cuanto tardan, cuanto tardarian, cuanto tardaria, en cuanto tiempo, en cuantos dias, en cuantas horas',
    "combien de temps, combien de jours, combien d'heures, combien de minutes",
  ],
  many: [
    'how many, how far',
    'wie viele, wie weit, wie viel liter, wie viele liter',
    'cuantos, cuantas',
    "combien de, combien d', quelle distance",
  ],
};

const isTime = ({ unit }: Token) => unit?.kind === 'time';

/** Twice as much of one needs twice as much of the other. */
function inProportion([a, b, wanted]: Amount[], asked?: Token) {
  if (!a || !b || !wanted) return undefined;
  // The wanted amount is compared with both known ones, since the text may tell them in either
  // order. `count` is the wanted amount in the unit of the one it fits.
  const pairs = [
    { of: a, other: b, count: inUnitOf(a, wanted) },
    { of: b, other: a, count: inUnitOf(b, wanted) },
  ].filter(({ count }) => count);
  const [pair, another] = pairs;
  // If the wanted amount fits both, as with grams of two things, nothing tells which of them is
  // meant. A zero would be divided by.
  if (!pair?.count || another || pair.of.number.isZero) return undefined;
  const { of, other, count } = pair;
  // What is asked for has to be what the other number counts. Ten shirts dry as fast as five.
  if (isTime(other) || (asked && !isNamed(asked, other))) return undefined;
  const rule = 'The two grow together. Work out what belongs to one, then take as many as are asked for.';
  // With 6 l for 100 km, 250 km need 6 ÷ 100 * 250 = 15 l.
  return like(other, `${written(other.number)} ÷ ${written(of.number)} * ${written(count)}`, rule);
}

/** Who paints a wall in a day may need two to build it. */
const isOneWork = (story: Token[]) => new Set(story.flatMap(({ role, text }) => (role === 'do' ? text : []))).size < 2;

/**
 * The question may name the thing itself, or only a unit of the same kind, as "litres" for an
 * amount told in ml. An amount with neither thing nor unit is never what is asked for.
 */
const isNamed = (asked: Token, { thing, unit }: Amount) =>
  thing
    ? isSameThing(asked, thing) || unitNamed(asked.text)?.kind === unit?.kind
    : unit !== undefined && unitNamed(asked.text)?.kind === unit.kind;

/** How many of them work, wherever the text says it. Nothing, if it tells of others than those that work. */
const workersIn = (tokens: Token[]) =>
  tokens.flatMap((token, at) => {
    // A number without the word for workers is kept too, but marked as not said. So "How long do 3
    // need?" still has its second number, and `sharedWork` insists on the word only for the first.
    const next = tokens[at + 1];
    if (token.role === 'count') return { token, isSaid: next?.role === 'worker' };
    // "A painter" counts as one worker, while an article before another word is dropped.
    return token.role === 'one' && next?.role === 'worker' ? { token, isSaid: true } : [];
  });

/** "One pump needs 6 hours and another 3" */
function workedTogether({ numbers, tokens }: Facts): StorySum | undefined {
  // Just two times are expected, one for each of the two that work. A third number would leave
  // open whom it belongs to.
  const [first, second, more] = numbers.filter(({ role }) => role === 'measure' || role === 'count');
  // The sum below holds for one and one. "Two pumps need 6 hours" gives the time of a group, so a
  // count before the workers is refused.
  const isOne = tokens.every(({ role }, at) => role !== 'count' || tokens[at + 1]?.role !== 'worker');
  if (!first || !second || more || !isTime(first) || !isOne || second.number.isZero) return undefined;
  // In "another 3" the unit is left out and taken from the first time. If it is there, the second
  // time is brought to the unit of the first.
  const other = second.unit ? inUnitOf(first, second) : second.number;
  // With 6 and 3 hours this is 1 ÷ (1/6 + 1/3) = 2 hours. A second unit that can't be converted
  // leaves `other` undefined, and that is returned.
  return (
    other &&
    like(
      first,
      `1 ÷ (1/${written(first.number)} + 1/${written(other)})`,
      'In one unit of time, each does its part of the work. Add these parts up, and see how often they fit into the whole.',
    )
  );
}

/** "How many of them are needed for 3 days?" */
function workersFor({ numbers, asked, says, asks, asksForNews }: Facts): StorySum | undefined {
  // The time that was told has to come first and the one in the question second, which the check
  // on `asked` confirms.
  const [time, wanted, more] = numbers.filter(isTime);
  const [workers, another] = numbers.filter(({ role }) => role === 'count');
  // The question itself has to ask how many workers. Words such as "together" or "another" mean a
  // different kind of story.
  if (!asks('many') || !asks('worker') || says('together', 'next') || asksForNews) return undefined;
  if (!time || !wanted || more || !workers || another || !asked.includes(wanted) || asked.includes(workers))
    return undefined;
  // Both times must be in one unit before they are divided, so days are not set against hours.
  const length = inUnitOf(time, wanted);
  // If 4 workers need 6 days, then 3 days take 4 * 6 ÷ 3 = 8 workers. A time of zero would be
  // divided by.
  return length && !length.isZero
    ? {
        sum: `${written(workers.number)} * ${written(time.number)} ÷ ${written(length)}`,
        rule: 'The work stays the same: the less time there is, the more of them it takes. Work out how long one alone needs, then share that.',
      }
    : undefined;
}

function sharedWork(facts: Facts): StorySum | undefined {
  const { tokens, numbers, asked, says, asks, asksForNews } = facts;
  // Only counts and measures may appear, because a price or a percentage would have no place in
  // the sum and be lost without notice.
  if (
    !asks('long') ||
    !says('worker') ||
    asksForNews ||
    numbers.some(({ role }) => role !== 'measure' && role !== 'count')
  )
    return undefined;
  // Two workers with times of their own need both words: "another" for the second one and
  // "together" for the question. With just one of them the story is left unread here.
  if (says('together', 'next')) return says('together') && says('next') ? workedTogether(facts) : undefined;
  // One time only, the one the first group needs. A second measure, such as the length of a wall,
  // could change the work.
  const [time, another] = numbers.filter(({ role }) => role === 'measure');
  // The group whose time is known comes first, then the group that is asked about. A third one
  // makes it unclear who works.
  const [first, second, more] = workersIn(tokens);
  // The second number is the divisor, so it can't be zero.
  if (!time || another || !isTime(time) || !first?.isSaid || !second || more || second.token.number.isZero)
    return undefined;
  // "Two of them fall ill"
  if (!asked.includes(second.token) || !isOneWork(tokens)) return undefined;
  // This runs against the proportion: 4 painters with 6 hours make 24 hours of work, so 3 painters
  // need 6 * 4 ÷ 3 = 8 hours.
  return like(
    time,
    `${written(time.number)} * ${written(first.token.number)} ÷ ${written(second.token.number)}`,
    'The work stays the same: the more there are, the less time it takes. Work out how long one alone needs, then share that.',
  );
}

function proportion({ tokens, numbers, says, asksForNews, isSure }: Facts) {
  // The last question word counts, so that what follows it is what the story really asks for.
  const asking = tokens.findLastIndex(({ role }) => role === 'ask' || role === 'many');
  // Three numbers make a proportion: two that belong together and one to be matched. A verb of
  // needing, making or costing has to tie them.
  if (numbers.length !== 3 || asksForNews || asking < 0 || !says('need', 'make', 'cost')) return undefined;
  // Articles are skipped, so the word found here is the thing, the verb or whatever else follows
  // the question word.
  const asked = tokens.slice(asking + 1).find(({ role }) => role !== 'one');
  // "He drives at 80 km/h and rests for 30 minutes. How far does he get in 3 hours?"
  if (!isSure && asked?.role !== 'thing') return undefined;
  // "How many packs?"
  if (asked?.role === 'make' || asked?.role === 'worker') return undefined;
  // Keeps the numbers and the token right after each, where the thing stands. Other words go, so
  // that `amountsIn` sees nothing but amounts.
  const amounts = tokens.filter((token, at) => numbers.includes(token) || numbers.includes(tokens[at - 1]!));
  // Only a real thing is passed on to be compared with the result. Without it, `inProportion`
  // relies on the units and things of the amounts alone.
  return inProportion(amountsIn(amounts), asked?.role === 'thing' ? asked : undefined);
}

/**
 * All seven parts of the pattern are required, so their places are fixed. If 5 machines make 10
 * parts in 4 hours, 2 machines need 4 * 5 ÷ 10 * 20 ÷ 2 = 20 hours for 20 parts. Both things have
 * to be the same, since the time for one kind of piece tells nothing about another.
 */
export const RATES = storiesWith(
  WORDS,
  [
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
  ],
  { freely: (facts) => sharedWork(facts) ?? workersFor(facts) ?? proportion(facts) },
);
