// How probable it is to draw or to roll something.
import type { Facts } from './facts.ts';
import { isSameThing } from './names.ts';
import { storiesWith, withPureNumbers, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * Works out probabilities for coins, dice, cards and coloured or named things drawn from a group,
 * and gives them as unreduced fractions or products of fractions. WORDS maps the words of four
 * languages to roles, and no sentence patterns are used: the solvers look at which roles occur, in
 * the story or in its question. CHANCES tries them only if a chance is asked for, and takes the
 * first answer that isn't undefined. Each solver refuses whatever it can't account for, such as a
 * second number or an unexpected role, so a missing answer is the normal way out. Coins and dice
 * share numbersOfThrow, while both kinds of drawing share groupsOf.
 */
const WORDS: Words = {
  other: [
    'unfair, biased, loaded, or, without, replacement, another',
    'gezinkt, gezinkter, gezinkten, oder, ohne, weitere',
    'trucado, trucada, cargado, cargada, o, sin, otra',
    'pipe, truque, truquee, ou, sans, remise, autre',
  ],
  without: [
    'without replacement, without putting it back, without putting them back, without replacing it',
    'ohne zurucklegen, ohne sie zuruckzulegen, ohne zuruckzulegen',
    'sin reposicion, sin reemplazo, sin devolverla, sin devolucion, sin devolverlas',
    'sans remise, sans la remettre, sans les remettre, sans remettre',
  ],
  back: [
    'with replacement, puts it back, putting it back',
    'mit zurucklegen',
    'con reposicion, con reemplazo, con devolucion',
    'avec remise',
  ],
  skip: [
    'of them, equal, equally sized, equally likely',
    'davon, gleich grosse, gleich grossen',
    'de ellas, de ellos',
    "d'entre elles, d'entre eux, parmi elles, dont",
  ],
  chance: [
    'probability, probability of, probability that, how likely, how likely is it, chances, chances of, chance, chance of, chance that, the probability that',
    'chance, wahrscheinlichkeit, wie wahrscheinlich, chance, wie hoch ist die chance, wahrscheinlichkeit fur, wahrscheinlichkeit dass, welcher wahrscheinlichkeit, mit welcher wahrscheinlichkeit',
    'probabilidad, probabilidad de, probabilidad de que, probabilidad hay de que, probabilidad hay de',
    "probabilite, probabilite de, probabilite d', probabilite que, probabilite qu', chances de, combien de chances, chances",
  ],
  have: [
    'contains, has, have, holds, there are, with',
    'enthalt, sind, liegen, gibt es, befinden sich, mit, hat, befinden',
    'contiene, hay, tiene, con',
    'contient, il y a, a, avec, à',
  ],
  in: ['in, from, out of, at, on, for', 'in, aus, beim, fur', 'en, de una, al, para', 'dans, au, au hasard, pour'],
  random: [
    'at random, randomly, without looking, any, once',
    'zufallig, blind, ohne hinzusehen, einmal, irgendeine, irgendein',
    'al azar, sin mirar, cualquier, cualquiera',
    "au hasard, sans regarder, n'importe quel, soit",
  ],
  draw: [
    'are drawn, is drawn, are taken, take, taken, takes, drawn, draw, draws, drawing, pick, picks, picked, picking, chosen, choose, chooses, choosing, taking, selected, selecting, out, get, getting, eat, eats',
    'gezogen, zieht, ziehen, ziehe, genommen, nimmt, nimmst, heraus, zu ziehen, herausgenommen, zu erhalten, erhalten',
    'saca, sacar, sacan, se sacan, saco, sacamos, extrae, extraer, se saca, sacamos, coger, obtener',
    'tire, tirer, tirees, sont tirees, pioche, piocher, prend, obtenir, choisit',
  ],
  die: [
    'die, dice, a die, fair die, six-sided die, fair six-sided die, fair dice, number cube, six sided die, normal die, six-sided dice',
    'wurfel, sechsseitigen wurfel, sechsseitiger wurfel, fairen wurfel, fairer wurfel, normalen wurfel, normaler wurfel',
    'dado, dado de seis caras, dado equilibrado, dado normal',
    'dé, dés, dés à 6 faces, dés équilibrés, dé équilibré, dé non truqué, dé à six faces, dé à 6 faces, dé cubique',
  ],
  roll: [
    'show, shows, land, lands, come up, rolled, roll, rolls, thrown, throw, throws, rolling, throwing, toss, tossed, tossing, flip, flipped, flipping, you roll, you toss, you flip, you throw',
    'geworfen, wirft, wurfelt, werfen, gewurfelt, wurfeln, zu werfen, zu wurfeln, wurf, zu bekommen, fallt, zeigt, zeigen, beim werfen',
    'lanza, lanzar, al lanzar, tiro, tiramos, tira, tirar, al tirar, lanzamos, salga, salgan, sale, salen, lanzo, lanzan, caiga, caigan, muestre, muestren, sea, salir',
    'lance, lancer, en lançant, lançant, lance-t-on, jette, tombe, tomber, tombent, avoir, donne, donnent, montre, montrent, faire',
  ],
  coin: [
    'coin, coins, fair coin, fair coins',
    'munze, munzen, faire munze, faire munzen, munzwurf',
    'moneda, monedas',
    'piece, pieces, piece de monnaie, pieces de monnaie',
  ],
  side: ['heads, head, tails, tail', 'kopf, zahl, wappen', 'cara, caras, cruz, cruces', 'pile, piles, face, faces'],
  twice: ['twice', '', 'dos veces', 'deux fois'],
  every: [
    'both, both of them, all, all of them, each time, every time',
    'beide, alle, jedes mal',
    'ambas, ambos, las dos, todas, todos, en todas',
    'les deux, toutes, tous, toutes les',
  ],
  row: [
    'in a row, one after the other',
    'hintereinander, nacheinander, in folge',
    'seguidas, seguidos, consecutivas',
    "de suite, consecutivement, d'affilee",
  ],
  faced: ['sided, faced, faces, sides', 'seitigen, seitiger, seitige, seiten, flachen', 'lados', 'cotes'],
  times: ['times, time, throws, tosses', 'mal, wurfen, wurfe', 'veces, lanzamientos, tiradas', 'fois, lancers'],
  least: ['at least', 'mindestens', 'al menos, como minimo', 'au moins'],
  most: ['at most, no more than', 'hochstens, maximal', 'como maximo, como mucho', 'au plus, au maximum'],
  exactly: ['exactly, only, just', 'genau, nur', 'exactamente, solo', 'exactement, seulement'],
  none: [
    'no, not, not any, never, none, none of them',
    'kein, keine, keinen, keinmal, nicht',
    'ninguna, ningun, no',
    'aucun, aucune, ne pas',
  ],
  sum: [
    'total, sum, total is, sum is, total of, sum of, add up to, sum of the scores',
    'augensumme, summe, summe der augenzahlen',
    'suma, sumen, que sumen, suma de los puntos',
    'somme, total, somme des points',
  ],
  pack: [
    'pack, deck, pack of cards, deck of cards, standard pack, standard deck, cards, card, ordinary pack, playing cards',
    'kartenspiel, skatspiel, skatblatt, karten, karte, spielkarten',
    'baraja, cartas, carta, baraja francesa, baraja de cartas, mazo',
    'jeu de cartes, jeu, cartes, carte, paquet de cartes',
  ],
  figure: [
    'king, kings, queen, queens, jack, jacks, ace, aces, seven, eight, nine',
    'konig, dame, bube, ass, sieben, acht, neun',
    'rey, reina, sota, as, jota',
    'roi, dame, valet, as, reine',
  ],
  suit: [
    'heart, hearts, spade, spades, club, clubs, diamond, diamonds',
    'herz, pik, karo, kreuz, herzkarte, pikkarte, karokarte, kreuzkarte',
    'corazones, picas, treboles, diamantes, corazon, pica, trebol, diamante',
    'cœur, coeur, pique, trefle, carreau, cœurs, coeurs, piques, trefles, carreaux',
  ],
  shade: [
    'red, black, blue, green, yellow, white, orange, purple, pink, brown, grey, gray',
    'rote, rot, roten, schwarze, schwarz, schwarzen, blaue, blau, blauen, grune, grun, grunen, gelbe, gelb, gelben, weisse, weiss, weissen, orange, lila, rosa, braune',
    'roja, rojas, rojo, rojos, negra, negras, negro, negros, azul, azules, verde, verdes, amarilla, amarillas, amarillo, amarillos, blanca, blancas, blanco, blancos, naranja, naranjas, morada, moradas, rosa, rosas',
    'rouge, rouges, noire, noires, noir, noirs, bleue, bleues, bleu, bleus, verte, vertes, vert, verts, jaune, jaunes, blanche, blanches, blanc, blancs, orange, violette, violettes, rose, roses',
  ],
  even: ['even, even number', 'gerade, gerade zahl', 'par, numero par, numero par', 'pair, nombre pair'],
  odd: ['odd, odd number', 'ungerade, ungerade zahl', 'impar, numero impar', 'impair, nombre impair'],
  prime: ['prime, prime number', 'primzahl', 'primo, numero primo', 'premier, nombre premier'],
  multiple: [
    'multiple of, divisible by',
    'vielfaches von, vielfache von, durch',
    'multiplo de, divisible por, divisible entre',
    'multiple de, divisible par',
  ],
  outcome: [
    'number, score, result, value, point, points, you, someone, person',
    'augenzahl, ergebnis, wert, augen, teilbare zahl, teilbare, teilbar',
    'numero, resultado, valor, puntuacion, puntos, hay',
    'nombre, chiffre, resultat, valeur, points',
  ],
  above: [
    'greater than, more than, higher than, bigger than, number greater than, number higher than, number more than, number bigger than',
    'grosser als, zahl grosser als, mehr als, hoher als',
    'mayor que, numero mayor que, mas de',
    'superieur à, superieur a, nombre superieur a, plus grand que, plus de',
  ],
  below: [
    'less than, lower than, smaller than, number less than, number lower than, number smaller than',
    'kleiner als, zahl kleiner als, weniger als',
    'menor que, numero menor que, menos de',
    'inferieur à, inferieur a, nombre inferieur a, plus petit que, moins de',
  ],
};

/**
 * For the sum of two ordinary dice only. Dice with another number of faces are counted in
 * `thrown`.
 */
const FACES = [1, 2, 3, 4, 5, 6];

/**
 * The keys are roles from WORDS, except for `count`, which is the role of a plain number. Being
 * listed here also tells numbersOfThrow and `thrown` that a role describes a result, so a new
 * entry changes how numbers are read.
 */
const FITS: Record<string, (face: number, bound: number) => boolean> = {
  even: (face) => face % 2 === 0,
  odd: (face) => face % 2 === 1,
  // Complete only up to 22, which is enough while MOST_FACES is 20. Allowing more faces means
  // adding primes here.
  prime: (face) => [2, 3, 5, 7, 11, 13, 17, 19].includes(face),
  above: (face, bound) => face > bound,
  below: (face, bound) => face < bound,
  least: (face, bound) => face >= bound,
  most: (face, bound) => face <= bound,
  // For "a 6" with no other word: the face has to be the number itself.
  count: (face, bound) => face === bound,
  // With a bound of 0 the remainder is NaN, so no face fits and `thrown` gives no answer.
  multiple: (face, bound) => face % bound === 0,
};
/**
 * These need a number to compare with. Even, odd and prime must come without one, which `thrown`
 * checks in both directions.
 */
const WITH_BOUND = ['above', 'below', 'least', 'most', 'multiple', 'count'];
const MOST_FACES = 20;
/**
 * Also limits the draws in drawnInTurn. With 20 faces and 10 throws there are 20 ** 10, about 10
 * ** 13 ways, still well within the integers a number holds exactly.
 */
const MOST_THROWS = 10;

/** What each number of a throw stands for: "3 coins", "an 8-sided die", "at least 2 heads" or "a 6". Nothing, if two say the same. */
function numbersOfThrow(tokens: Token[], isCoin: boolean) {
  // Every number must find its own place among these four. A number that nothing explains ends up
  // as `bound`.
  const found: { throws?: number; faces?: number; wanted?: number; bound?: number } = {};
  for (const [at, { role, number }] of tokens.entries()) {
    if (role !== 'count' && role !== 'twice') continue;
    // Things and articles in between are skipped, so that the next two telling words decide what
    // the number means.
    const [next, another] = tokens.slice(at + 1).filter((each) => each.role !== 'thing' && each.role !== 'one');
    // A following plain number counts as a result too, because FITS has `count`: in "two 6s", the
    // 2 is how many are wanted and the 6 is the bound. "At least" is left out, since in "3 times
    // at least 2 heads" it belongs to the 2 and the 3 is still the number of throws.
    const isOfResult = (token?: Token) =>
      token !== undefined && (token.role === 'side' || (FITS[token.role] !== undefined && token.role !== 'least'));
    // "Twice" already contains its "times", so the result may follow at once. For "2 times heads"
    // it is one word further on.
    const after = role === 'twice' ? next : another;
    // "2 times heads" gives `wanted`, "3 times" without a result behind it gives `throws`. The
    // check for `side` without a coin is needed for French, where "faces" is listed as a side of a
    // coin but "à 8 faces" describes a die.
    const name =
      role === 'twice' || next?.role === 'times'
        ? isOfResult(after)
          ? 'wanted'
          : 'throws'
        : next?.role === 'coin' || next?.role === 'die'
          ? 'throws'
          : next?.role === 'faced' || (next?.role === 'side' && !isCoin)
            ? 'faces'
            : isOfResult(next)
              ? 'wanted'
              : 'bound';
    // Two numbers with the same meaning make the whole throw unclear, so nothing is returned
    // instead of letting the later one win.
    if (found[name] !== undefined) return undefined;
    found[name] = role === 'twice' ? 2 : number.toNumber();
  }
  return found;
}

/**
 * Needs k from 0 upwards, as a negative k would never reach the end. Multiplying before dividing
 * keeps each step a whole number: choose(3, 2) is choose(2, 1) * 3 / 2 = 2 * 3 / 2 = 3.
 */
const choose = (n: number, k: number): number => (k === 0 ? 1 : (choose(n - 1, k - 1) * n) / k);

/** One coin or die, or several, of which all are alike. */
function thrown({ tokens, asked, numbers, says }: Facts): StorySum | undefined {
  const isCoin = says('coin');
  // Equal answers mean that both a coin and a die are mentioned, or neither. Sums are left to
  // twoDice, and packs to `cards`.
  if (isCoin === says('die') || says('sum', 'shade', 'pack') || asksForNames(asked)) return undefined;
  const told = numbersOfThrow(tokens, isCoin);
  if (!told || numbers.some(({ role }) => role !== 'count')) return undefined;
  // "3 heads in a row" names no throws, so the 3 wanted are also the throws. Otherwise a missing
  // number means one throw, and missing faces mean 2 for a coin and 6 for a die.
  const { bound, wanted, faces = isCoin ? 2 : 6, throws = (says('row') && wanted) || 1 } = told;
  if (faces > MOST_FACES || throws > MOST_THROWS) return undefined;

  // With one die, "at least a 5" speaks of its faces.
  const isAtLeastFace = throws === 1 && bound !== undefined;
  // Three letters are enough to make "head" and "heads" or "cara" and "caras" one side while
  // keeping heads and tails apart. All tokens are searched, so a story that mentions both sides is
  // refused below.
  const sides = new Set(tokens.flatMap(({ role, text }) => (role === 'side' ? text.slice(0, 3).toLowerCase() : [])));
  // Takes the condition on the faces from the question. With several throws, "at least" speaks of
  // the number of hits and is skipped here. If no condition is left but there is a bound, the face
  // must equal it.
  const [kind = bound === undefined ? undefined : 'count', another] = asked.flatMap(({ role }) =>
    role !== 'count' && FITS[role] && (role !== 'least' || isAtLeastFace) ? role : [],
  );
  // A coin needs exactly one side and no condition, so an unexplained number also rules it out. A
  // die needs exactly one condition, with a bound if and only if that condition compares with one.
  const isClear = isCoin
    ? sides.size === 1 && !kind
    : kind !== undefined && !another && WITH_BOUND.includes(kind) === (bound !== undefined);
  if (!isClear) return undefined;
  // The number of faces that count as a hit in a single throw: "at least a 5" on six faces gives
  // 2, for the 5 and the 6.
  const fitting = isCoin
    ? 1
    : Array.from({ length: faces }, (_, at) => at + 1).filter((face) => FITS[kind!]!(face, bound ?? 0)).length;

  const asks = (role: string) => asked.some((token) => token.role === role);
  // Without a number, "both" or "every time" asks for a hit in each throw, anything else for one
  // hit.
  const count = wanted ?? (asks('every') ? throws : 1);
  const isNone = asks('none');
  const isAll = count === throws;
  // What can't happen gets no answer instead of 0. "None" next to a number, "at least", "exactly"
  // or "all" could mean several things, so it is refused too.
  if (
    fitting === 0 ||
    count > throws ||
    (isNone && (wanted !== undefined || asks('least') || asks('exactly') || asks('every')))
  )
    return undefined;
  // "2 heads" in 3 throws could mean exactly 2 or at least 2. Only when every throw must hit, or
  // none may, is it clear without one of these words.
  if (!isNone && !isAll && !asks('least') && !asks('exactly')) return undefined;
  // For each allowed number of hits, counts which throws hit, times the fitting faces for those,
  // times the other faces for the rest. At least 2 heads with 3 coins: 3 ways for two hits and 1
  // for three, so 4 of 8.
  const ways = Array.from({ length: throws + 1 }, (_, hits) => hits)
    .filter((hits) => (isNone ? hits === 0 : hits === count || (asks('least') && hits > count)))
    .reduce((sum, hits) => sum + choose(throws, hits) * fitting ** hits * (faces - fitting) ** (throws - hits), 0);
  const all = faces ** throws;
  return {
    sum: `${ways}/${all}`,
    rule: `There are $${all}$ ways in which it can fall, all equally likely. ${ways === 1 ? 'One fits' : `${ways} fit`}.`,
  };
}

function twoDice({ numbers, tokens, says }: Facts): StorySum | undefined {
  const { throws, bound: wanted } = numbersOfThrow(tokens, false) ?? {};
  // The only numbers allowed are the 2 dice and the sum asked for. A third one, such as the 8 of
  // eight-sided dice, would make the 36 ways below wrong.
  if (!says('die') || !says('sum') || throws !== 2 || wanted === undefined || numbers.length !== 2) return undefined;
  // Counts ordered pairs, as 1 and 6 is another fall than 6 and 1. A sum of 7 has 6 such pairs, a
  // sum of 13 none, which gives no answer.
  const ways = FACES.flatMap((one) => FACES.filter((other) => one + other === wanted)).length;
  if (ways === 0 || says('least', 'above', 'below', 'exactly', 'none')) return undefined;
  return {
    sum: `${ways}/36`,
    rule: `Two dice can fall in $6 \\cdot 6 = 36$ ways. In ${ways} of them, the sum is $${wanted}$.`,
  };
}

/** Each figure is there in four suits, two of which are red. */
function cards({ asked, tokens, numbers, says }: Facts): StorySum | undefined {
  // The only number that may be told is the size of the pack. Without one, 52 cards are assumed.
  const [size, another] = numbers.map(({ number }) => number.toNumber());
  const all = size ?? 52;
  if (!says('pack') || another || (all !== 52 && all !== 32) || says('least', 'none', 'twice', 'times', 'coin', 'die'))
    return undefined;
  const [figures, suits, shades] = ['figure', 'suit', 'shade'].map(
    (wanted) => asked.filter(({ role }) => role === wanted).length,
  );
  // One figure may go with one suit or one colour. A suit and a colour together, or two of a kind
  // as in "a king or a queen", don't fit the division below.
  if (figures! + suits! + shades! === 0 || figures! > 1 || suits! > 1 || shades! > 1 || (suits && shades))
    return undefined;
  // Cards are only red or black, so any other colour makes the question unanswerable. The
  // beginnings of the words cover their endings in all four languages, such as "rote" and "roten".
  const isSuit = ({ role, text }: Token) =>
    role !== 'shade' || /^(?:red|black|rot|schwarz|roj|negr|rouge|noir)/i.test(text);
  // "The kings were taken out"
  const isOther = tokens.some((token) => !asked.includes(token) && ['figure', 'suit', 'shade'].includes(token.role));
  // The very first token is exempt from the check for things, so a story may open with somebody
  // who draws.
  if (isOther || asksForNames(tokens.slice(1)) || !asked.every(isSuit)) return undefined;
  // Starts from the 4 cards of a figure or from the whole pack, then keeps a quarter for a suit or
  // half for a colour. A red king is 4 / 2 = 2 cards, the king of hearts 4 / 4 = 1, a heart out of
  // 32 is 8. This holds for both packs as long as no figure below seven is added to WORDS.
  const ways = (figures ? 4 : all) / (suits ? 4 : shades ? 2 : 1);
  return { sum: `${ways}/${all}`, rule: `Of the $${all}$ cards, ${ways === 1 ? 'one fits' : `${ways} fit`}.` };
}

/** "A triangular number" isn't known here. */
const asksForNames = (asked: Token[]) => asked.some(({ role }) => role === 'thing');

/**
 * The colour and the names are in lower case, ready to be compared. A name of several words is
 * split, so each word can match on its own.
 */
type Group = { count: number; colour?: string; names: string[] };

/** "3 red balls" and "5 blue" */
const groupsOf = (tokens: Token[]): Group[] =>
  tokens.flatMap((token, at) => {
    if (token.role !== 'count') return [];
    // A group reaches up to the first token that is neither a thing nor a colour. The result is
    // counted from behind the number, and is -1 if the group runs to the end of the tokens.
    const end = tokens.slice(at + 1).findIndex(({ role }) => role !== 'thing' && role !== 'shade');
    const words = tokens.slice(at + 1, end < 0 ? undefined : at + 1 + end);
    const colour = words.find(({ role }) => role === 'shade')?.text.toLowerCase();
    const names = words.flatMap(({ role, text }) => (role === 'thing' ? text.toLowerCase().split(' ') : []));
    return { count: token.number.toNumber(), colour, names };
  });

/** Two or more are drawn, and all of them are to be of one colour. */
function drawnInTurn({ tokens, asked, says }: Facts): StorySum | undefined {
  const told = tokens.filter((token) => !asked.includes(token));
  // Tells how many are drawn from how many there are: only a number right next to a word for
  // drawing or for "times" is the number of draws. Neighbours are looked up in the told part
  // alone, because `filter` passes that list as `all`.
  const isDraw = ({ role }: Token, at: number, all: Token[]) =>
    role === 'twice' ||
    (role === 'count' && [all[at - 1], all[at + 1]].some((next) => next?.role === 'draw' || next?.role === 'times'));
  const [draws, another] = told.filter(isDraw);
  // Whether things are put back must be said, and said in one way only, since the second fraction
  // depends on it.
  if (!draws || another || says('without') === says('back') || says('least', 'none', 'exactly', 'die', 'coin', 'pack'))
    return undefined;
  const times = draws.role === 'twice' ? 2 : draws.number.toNumber();
  // The number of draws is taken out first, or it would be read as one more group and change the
  // total.
  const groups = groupsOf(told.filter((token) => token !== draws));
  const shades = asked.filter(({ role }) => role === 'shade');
  // Asking for 2 red ones is the same as asking for all of them only if exactly 2 are drawn.
  // Another number would need several branches of the tree.
  const isAll = asked.every(({ role, number }) => role !== 'count' || number.toNumber() === times);
  if (
    !isAll ||
    asked.some(({ role }) => role === 'one') ||
    !asked.some(({ role }) => role === 'count' || role === 'every')
  )
    return undefined;
  const [shade, other] = shades;
  // The told colour is put into a copy of the asked token, so that the two differ in nothing but
  // their text when compared. Exactly one group may match, and every group needs a colour, as a
  // plain "8 balls" would be added on top of its own parts.
  const wanted = groups.filter(({ colour }) => colour && shade && isSameThing({ ...shade, text: colour }, shade));
  if (!shade || other || wanted.length !== 1 || groups.length < 2 || groups.some(({ colour }) => !colour))
    return undefined;
  const all = groups.reduce((sum, { count }) => sum + count, 0);
  const less = says('without') ? 1 : 0;
  // Each pair holds the fitting ones and all that are there before that draw. With 3 red and 5
  // blue, two draws give 3/8 and 2/7 if nothing is put back, and 3/8 twice if it is.
  const steps = Array.from({ length: times }, (_, at) => [wanted[0]!.count - at * less, all - at * less] as const);
  // Drawing more of a colour than there are would bring a numerator of 0 or less, so there is no
  // answer.
  if (times > MOST_THROWS || steps.some(([fitting]) => fitting <= 0)) return undefined;
  return {
    sum: steps.map(([fitting, left]) => `${fitting}/${left}`).join(' * '),
    rule: `Multiply along the branch of the tree. ${less ? 'Each time, one less is left.' : 'Each time, all of them are there again.'}`,
  };
}

/** The groups are told, and one of them is asked for. */
function drawn({ tokens, asked, numbers, says }: Facts): StorySum | undefined {
  // These words call for more than a single draw or belong to another solver. "Without" and "back"
  // in particular are left to drawnInTurn.
  if (says('least', 'none', 'twice', 'times', 'exactly', 'every', 'without', 'back', 'die', 'coin', 'pack'))
    return undefined;
  // "Two of them are drawn" and "they draw two"
  const isDrawnTogether = tokens.some(({ role }, at) => {
    // Skips the things and colours, so that "2 red balls are drawn" is noticed although the words
    // stand apart.
    const next = tokens.slice(at + 1).find((each) => each.role !== 'thing' && each.role !== 'shade');
    return role === 'count' && (next?.role === 'draw' || tokens[at - 1]?.role === 'draw');
  });
  if (isDrawnTogether) return undefined;
  const groups = groupsOf(tokens);
  // Each number of the text must have become a group with a colour or a name. One left over would
  // mean something that the fraction ignores.
  if (
    groups.length < 2 ||
    groups.length !== numbers.length ||
    groups.some(({ names, colour }) => !colour && names.length === 0)
  )
    return undefined;
  // Any token can lend its other fields here, as both copies share them and only the texts differ.
  // The first one exists, since at least two groups were found.
  const isSame = (one: string, other: string) =>
    isSameThing({ ...tokens[0]!, text: one }, { ...tokens[0]!, text: other });
  // The colour alone decides if there is one. In "3 red balls and 5 blue balls", the word "balls"
  // would match both groups.
  const wordsOf = ({ colour, names }: Group) => (colour ? [colour] : names);
  const words = asked.flatMap(({ role, text }) =>
    role === 'thing' || role === 'shade' ? text.toLowerCase().split(' ') : [],
  );
  const isAsked = (group: Group) => wordsOf(group).some((word) => words.some((other) => isSame(word, other)));
  // Of "8 balls, 3 are red", the 8 are all of them.
  const [coloured, plain] = [groups.filter(({ colour }) => colour), groups.filter(({ colour }) => !colour)];
  const parts = coloured.length > 0 ? coloured : groups;
  // Next to coloured groups, one plain group may give the total. A second one is refused below. If
  // no group has a colour, they are all parts and their sum is the total.
  const [whole, more] = coloured.length > 0 ? plain : [];
  const sum = parts.reduce((total, { count }) => total + count, 0);
  const [wanted, another] = parts.filter(isAsked);
  // "A red ball is taken out" changes what is left.
  const told = tokens.filter((token) => !asked.includes(token)).flatMap(({ text }) => text.toLowerCase().split(' '));
  // A group's word stands once in the told part where the group itself is named. If it comes up
  // again, something further happens to that group, and the counts may no longer hold.
  const isChanged = parts.some((group) =>
    wordsOf(group).some((word) => told.filter((other) => isSame(word, other)).length > 1),
  );
  // A total smaller than its parts contradicts itself. A larger one is fine: of 10 balls, 3 red
  // and 5 blue, the chance of red is 3/10, and the other 2 remain unnamed.
  if (!wanted || another || more || isChanged || (whole && whole.count < sum)) return undefined;
  return {
    sum: `${wanted.count}/${whole?.count ?? sum}`,
    rule: 'Divide the number of those that fit by the number of all.',
  };
}

/** "Two 6s" are no seconds, and whoever takes one out says nothing more. */
const withPlurals = (tokens: Token[]) =>
  tokens
    .map((token) => (token.unit?.name === 's' ? { ...token, role: 'count', unit: undefined } : token))
    .filter(
      ({ role, number }, at) =>
        role !== 'count' || !number.isOne || (tokens[at - 1]?.role !== 'draw' && tokens[at + 1]?.role !== 'draw'),
    );

/**
 * Has no patterns, so every answer comes from `freely`. The solvers count on withPlurals: it makes
 * the 6 in "two 6s" a plain number again, and drops a 1 beside a word for drawing, which would
 * otherwise look like one more group.
 */
export const CHANCES = withPureNumbers(
  storiesWith(WORDS, [], {
    join: withPlurals,
    // The order of the solvers doesn't decide between answers, because their conditions exclude
    // one another: `thrown` refuses sums, which twoDice needs, `cards` needs a pack, which the
    // drawing ones refuse, and those two differ in whether putting back is mentioned. A new solver
    // should keep to this, or its place in the chain starts to matter.
    freely: (facts) =>
      facts.asks('chance')
        ? (thrown(facts) ?? twoDice(facts) ?? cards(facts) ?? drawnInTurn(facts) ?? drawn(facts))
        : undefined,
  }),
);
