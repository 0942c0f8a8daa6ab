// A price, or another number, that changes by some per cent.
import { whole } from '../algebra/rational.ts';
import type { Facts } from './facts.ts';
import { like, storiesWith, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * The four strings under a key are English, German, Spanish and French, in that order, and commas
 * part the phrases. The keys are the roles that the functions below compare with, so renaming one
 * here means renaming it there too. Roles such as `money`, `percent`, `count` and `ask` don't come
 * from this table.
 */
const WORDS: Words = {
  cost: [
    'cost, costs, normally costs, usually costs, is worth, is sold for, sells for, is priced at, are worth, sold for, worth',
    'kostet, kosten, gekostet, kostet normalerweise, kosten normalerweise, wert',
    'cuesta, cuestan, cuesta normalmente, vale',
    'coute, coutent, coute normalement, coutant, vaut',
  ],
  price: [
    'price, cost of, value, rent, salary, wage, fee, the price of, bill, per litre, per kilo, per month, a month',
    'preis, miete, gehalt, lohn, rechnung, betrag, pro liter, pro kilo, pro monat, im monat',
    'precio, valor, alquiler, sueldo, salario, factura, por litro, el litro, al mes',
    'prix, valeur, loyer, salaire, facture, tarif, le litre, par litre, par mois',
  ],
  less: [
    'reduced, reduced by, discounted, decreased by, decreases by, lowered by, falls by, drops by, discount, discount of, markdown, reduction, reduction of, off, taken off, cheaper, goes down by, depreciates by, go down by, go down, goes down, fall by, falls, fall, drop by, drop, drops, decrease by, decreases',
    'gesenkt, reduziert, ermassigt, herabgesetzt, verringert, billiger, gunstiger, rabatt, nachlass, preisnachlass, skonto, sinkt, sinken, fallt, fallen, rabatt von',
    'descuento, descuento del, rebaja, rebaja del, rebajado, rebajada, rebaja un, baja, bajan, baja un, bajan un, rebajan, rebajan un, rebajado un, rebajada un, rebajados un, rebaja un, se rebaja un, disminuye, se reduce, mas barato, mas barata',
    'remise, remise de, reduction, reduction de, rabais, rabais de, baisse, baissent, baisse de, diminue, diminue de, reduit de, reduite de, solde, solde de, soldee de, en solde de, solde, soldes, soldee, soldees',
  ],
  more: [
    'increased, increased by, increases by, increase of, increase, raised by, rises by, rise of, goes up by, grows by, more expensive, plus, go up by, go up, goes up, rise by, rise, rises, increase by, increases, dearer',
    'erhoht, angehoben, teurer, preiserhohung, erhohung, steigt, steigen, aufschlag, zuzuglich, plus',
    'aumento, aumento del, aumenta, aumentan, suben, suben un, aumenta un, sube, sube un, subida, subida del, incremento, mas caro, mas, mas un, mas el',
    'augmentation, augmentation de, augmente, augmentent, monte, monte de, montent, augmente de, hausse, hausse de, plus',
  ],
  fell: [
    'fell, fell by, dropped by, went down by',
    'sank, fiel, gesunken, gefallen',
    'bajó, bajó un',
    'a baisse, a baisse de, a diminue de',
  ],
  rose: [
    'rose, rose by, went up, went up by, grew by',
    'stieg, gestiegen',
    'subió, subió un, aumentó un, subido, ha subido',
    'a augmente, a augmente de',
  ],
  /** Then a price may be the old one or the new one. */
  was: [
    'was, were, did, has been, had been',
    'war, waren, wurde, wurden, kostete',
    'fue, era, ha sido, costaba, costó',
    'etait, a ete, coutait, valait',
  ],
  instead: ['instead of', 'statt', 'en lugar de, en vez de', 'au lieu de'],
  tax: ['vat, sales tax, tax, gst', 'mehrwertsteuer, mwst, umsatzsteuer', 'iva, de iva', 'tva, de tva'],
  total: [
    'total, total price, altogether',
    'gesamtpreis, insgesamt, endpreis',
    'total, precio total, en total',
    'total, prix total, en tout, au total',
  ],
  from: [
    'from',
    'steigt von, stieg von, sinkt von, sank von, fallt von, fiel von',
    'pasa de, paso de, sube de, subio de, baja de, bajo de',
    'passe de, est passe de',
  ],
  to: ['to', 'auf', 'a', 'à'],
  percentage: [
    'what percentage increase, what percentage decrease, percentage increase, percentage decrease, what percentage, percentage, what percent, by what percentage, by what percent, what is the percentage',
    'wie viel prozent, um wie viel prozent, prozentuale',
    'porcentaje de aumento, que porcentaje, en que porcentaje, porcentaje, tanto por ciento',
    "quel pourcentage, de quel pourcentage, pourcentage, pourcentage d'augmentation, pourcentage de baisse, pourcentage de reduction",
  ],
  included: [
    'including, includes, inclusive of, incl',
    'inklusive, inkl, einschliesslich, enthalt',
    'incluido, incluye',
    'comprise, inclus, ttc',
  ],
  with: [
    'with, has, have, gets, get, becomes, you get, you have, there is, in the sale, in a sale, in the sales',
    'mit, auf den preis, auf alles, gibt, hat, du bekommst, du erhaltst, man bekommt, darauf gibt, bekommt',
    'con, tiene, tienen, le hacen, te hacen, tienes, hacen, hay, hace, hacen, sufre',
    'avec, a, y a, beneficie, il y a, fait, tu as, on a, subit',
  ],
  again: [
    'another, a further, further, again, an additional, an extra, again by, by another, by a further',
    'weitere, weiteren, nochmals, nochmal, noch einmal, erneut, wieder',
    'otro, de nuevo, otra vez, nuevamente',
    'encore, a nouveau, de nouveau, une nouvelle fois',
  ],
  after: ['after', 'nach', 'tras, despues de, despues del, despues', 'apres'],
  now: [
    'now, new, final, sale price, new price, final price, current, in the end, after the discount, after the reduction, after the increase, sale',
    'jetzt, nun, noch, nur noch, neue, neuer, neuen, am ende, nach der erhohung, schliesslich, heute',
    'ahora, nuevo, final, finalmente, al final, actual, despues del descuento',
    "maintenant, nouveau, final, finalement, desormais, apres la remise, apres la reduction, apres remise, aujourd'hui",
  ],
  before: [
    'before, originally, original, old, initial, normal, full, regular, previous, previously, before the discount, before the reduction, before the sale, before the increase, before the rise, at first, one year ago, last year, original price',
    'vorher, ursprunglich, ursprunglichen, ursprungliche, ursprunglicher, alte, alter, zuvor, fruher, davor, vor der erhohung, vor der preiserhohung, vor dem rabatt, normalpreis',
    'antes, inicial, original, anterior, antes del descuento, antes de la rebaja, antes de la subida, al principio',
    "avant, initial, initialement, ancien, avant la remise, avant la reduction, avant l'augmentation, avant la hausse, d'origine, au depart",
  ],
  /** One thing, for its price. */
  the: ['a pair of', 'ein paar', 'un par de', 'une paire de'],
  saved: [
    'save, saved, saving',
    'spart, sparen, gespart, spare, spart man dabei, spart man, dabei',
    'ahorra, ahorro, ahorras, me ahorro, nos ahorramos, se ahorra, te ahorras',
    'economise, economise, economies, gagne, on economise',
  ],
  buy: ['buy, buys, bought', 'kauft, kaufe, gekauft, kaufte', 'compra, compro, compre', 'achete, ai achete, a achete'],
  for: ['for, at', 'fur, zu', 'por, para', 'pour, à'],
  pay: [
    'i pay, you pay, do i pay, will i pay, we pay, i have to pay, pay, pays, have to pay',
    'zahlt, bezahlt, zahlst du, bezahlst du, zahle, bezahlen, zahlen, muss ich bezahlen',
    'pago, paga, pagar, pagas, pagare, pagara, pagaras, hay que pagar, tengo que pagar, pagamos',
    'paie, paye, payer, va-t-on payer, paiera, paierai, payera, payerai, vais-je payer, paies tu, paies-tu, dois-tu payer, payes-tu',
  ],
};

const HUNDRED = whole(100);

/**
 * Present and past words fold into two directions. The type promises a value for any key, but a
 * role that isn't listed gives undefined, and `withChanges`, `isSameWay` and `wayOf` rely on that
 * to tell direction words from the rest.
 */
const DIRECTIONS: Record<string, 'less' | 'more'> = { less: 'less', fell: 'less', more: 'more', rose: 'more' };

/**
 * "20% cheaper" or "reduced by 20%" as one token, whose number is what per cent is left. A second change may go on in the
 * direction of the first.
 */
function withChanges(tokens: Token[]): Token[] {
  const joined: Token[] = [];
  // This outlives a turn of the loop, so in "reduced by 20%, then by another 10%" the bare 10% is
  // a reduction as well. A bare percentage before the first direction word stays as it was.
  let direction: 'less' | 'more' | undefined;
  for (let at = 0; at < tokens.length; at++) {
    // "plus VAT at 20%"
    const isTax = tokens[at + 1]?.role === 'tax' && tokens[at]?.role === 'more';
    // The number of tokens between "plus" and its percentage: 1 in "plus VAT 20%", 2 in "plus VAT
    // at 20%", since "at" has the role `for`. Otherwise the two have to be neighbours.
    const skipped = isTax ? 1 + Number(tokens[at + 2]?.role === 'for') : 0;
    // The partner may lie beyond the last token. `flatMap` drops it then, and the pair holds one
    // token.
    const pair = [tokens[at], tokens[at + 1 + skipped]].flatMap((each) => each ?? []);
    // Looking in both places lets the direction stand before the percentage, as in "reduced by
    // 20%", or behind it, as in "20% off".
    const way = pair.find(({ role }) => DIRECTIONS[role]);
    const percent = pair.find(({ role }) => role === 'percent');
    const [first] = pair;
    const isPair = way !== undefined && percent !== undefined;
    if (isPair) direction = DIRECTIONS[way.role];
    // Without a direction word beside it, a percentage counts when the loop has reached it, not
    // when it is merely next. Otherwise "and 10%" would make a change out of "and", and a second
    // one out of the 10%.
    if (first && percent && direction && (isPair || first === percent)) {
      // 20% less becomes 80 and 20% more becomes 120. The text keeps the 20 that was told, because
      // `ruleFor` shows both.
      const number = direction === 'less' ? HUNDRED.minus(percent.number) : HUNDRED.plus(percent.number);
      // `fell` and `rose` differ from the direction they map to, so "fell by 20%" leaves a `was`
      // token in front of the change. Without it, `wayOf` couldn't see that the story speaks of
      // the past.
      if (isPair && way.role !== direction) joined.push({ ...way, role: 'was' });
      joined.push({ role: 'change', text: written(percent.number), number });
      // Steps over the partner and the tax words between. For "plus VAT at 20%" that is 3, and the
      // loop's own step makes it 4 tokens used up.
      at += isPair ? 1 + skipped : 0;
    } else if (first) joined.push(first);
  }
  return joined;
}

/**
 * The number is what is left, so below 100 means a reduction: 80 reads "100% - 20% = 80%", and 120
 * reads "100% + 20% = 120%".
 */
const ruleFor = ({ text, number }: Token) =>
  number.toNumber() < 100
    ? `Taking $${text}\\%$ off leaves $100\\% - ${text}\\% = ${written(number)}\\%$.`
    : `Adding $${text}\\%$ gives $100\\% + ${text}\\% = ${written(number)}\\%$.`;

/**
 * Builds the text of a sum from a written price and the changes in the order of the story. Nothing
 * is calculated here.
 */
type Way = (start: string, changes: Token[]) => string;

/** "80% of 90% of 50" */
const after: Way = (start, changes) => changes.reduce((sum, { number }) => `${written(number)}% of ${sum}`, start);
/**
 * Undoes the changes by dividing. With 20% and then 10% off, 72 becomes "72 ÷ 80% ÷ 90%", which is
 * 100. The order of the divisors makes no difference to the result.
 */
const before: Way = (end, changes) => changes.reduce((sum, { number }) => `${sum} ÷ ${written(number)}%`, end);

/** What fell has no percentage increase. */
const isSameWay = (story: Token[], isLess: boolean) =>
  story.every(({ role }) => DIRECTIONS[role] === undefined || (DIRECTIONS[role] === 'less') === isLess);

/**
 * From 80 to 60 this gives "(20)/80", a quarter or 25%. The sign is dropped, so the caller has to
 * check first that the words of the story fit the direction, and that the first price isn't zero.
 */
const percentBetween = (from: Token, to: Token): StorySum => ({
  sum: `(${written(to.number.minus(from.number).abs())})/${written(from.number)}`,
  form: 'percentage',
  rule: 'Compare the difference with the first price, since that is where it started.',
});

/** In "It costs £80 with a 20% discount", the price may hold the discount already. */
const mayBeIncluded = (told: Token[]) =>
  told.some(
    ({ role, text }, at) =>
      role === 'with' &&
      /^(?:with|mit|con|avec)$/i.test(text) &&
      told.slice(at, at + 3).some((next) => next.role === 'change'),
  );

/** "Students get 10% off. Max is a teacher." */
const MOST_NAMES = 2;

/** From the old price to the new one or back, if the story leaves no doubt which of them it tells. */
function wayOf({ tokens, asked, says, asks }: Facts, money: Token, changes: Token[]): Way | undefined {
  // Compares the token objects themselves, which works because `factsOf` cuts `asked` out of the
  // same `tokens` array. Copies would all seem to be told outside the question.
  const told = tokens.filter((token) => !asked.includes(token));
  const tells = (...roles: string[]) => told.some(({ role }) => roles.includes(role));
  // Positions among the told tokens, or -1 for one that stands in the question. `changes[0]!`
  // holds because `changedPrice` has refused an empty list by then.
  const [priced, changed] = [money, changes[0]!].map((token) => told.indexOf(token)) as [number, number];
  // The roles from whichever comes first up to the other. A `was` that `withChanges` put in front
  // of the change lies outside if the change comes first.
  const between = told.slice(Math.min(priced, changed), Math.max(priced, changed)).map(({ role }) => role);
  // "Reduced to" tells a target, not a step. A direction word left in the question without a
  // percentage, as in "What is the discount?", asks for the difference and not for a price.
  if (says('to') || asked.some(({ role }) => DIRECTIONS[role])) return undefined;
  // "How much is the VAT?" wants the tax alone, which neither way gives. If the question also
  // names the price or the total, it can go on.
  if (asks('tax') && !asks('cost', 'price', 'total', 'pay', 'now')) return undefined;
  if (asks('before')) {
    // Going back needs a price that holds the change already. "Reduced by 20%, it costs 40 €"
    // does, unless a "was" stands between them. With the price first, it takes an "after", as in
    // "40 € after a 20% discount".
    const isNew = changed < priced ? !between.includes('was') : between.includes('after');
    // A change that stands in the question has the position -1, which would pass for being told
    // before the price, so it is ruled out here.
    return isNew && changed >= 0 && !says('from') ? before : undefined;
  }
  // "Before, it cost 80 €. What does it cost now?"
  if ((tells('before') && (!asks('now') || changes.length > 1)) || tells('after')) return undefined;
  // In "20% off, now 40 €" the price has the discount in it, and going forward would take it off
  // twice.
  if (tells('now') && changed < priced) return undefined;
  // If the question says "now", "pay" or "save", the told price is taken as the old one. Without
  // such a word, a past form or "with a discount" leaves that open, so there is no answer.
  if (!asks('now', 'pay', 'saved') && (says('was', 'fell', 'rose') || mayBeIncluded(told))) return undefined;
  // What is saved is the old price less the new one: 80 € with 20% off gives "80 - 80% of 80",
  // which is 16.
  return asks('saved') ? (start, all) => `${start} - ${after(start, all)}` : after;
}

function changedPrice(facts: Facts): StorySum | undefined {
  const { numbers, asked, asksForNews, names } = facts;
  const [money, another] = numbers.filter(({ role }) => role === 'money');
  const changes = numbers.filter(({ role }) => role === 'change');
  // Counts are taken from the question, as in "What do 3 shirts cost?". One told elsewhere isn't
  // in this list and makes the length check below fail.
  const counts = asked.filter(({ role }) => role === 'count');
  if (!money || another || changes.length === 0 || asksForNews || names > MOST_NAMES) return undefined;
  // One price, the changes and at most one count have to account for all the numbers. Any number
  // left over might matter, so the story is refused.
  if (counts.length > 1 || numbers.length !== changes.length + counts.length + 1) return undefined;
  // 100% off leaves zero, by which `before` would divide, and more than 100% off leaves a negative
  // price.
  if (changes.some(({ number }) => number.isNegative || number.isZero)) return undefined;
  const way = wayOf(facts, money, changes);
  if (!way) return undefined;
  const one = way(written(money.number), changes);
  const [count] = counts;
  // Two changes by the same per cent in the same direction give the same text, and the set keeps
  // it once.
  const rule = [...new Set(changes.map(ruleFor))].join('\n\n');
  // The brackets let the count multiply the changed price as a whole: 3 shirts at 50 € with 20%
  // off give "3 * (80% of 50)", which is 120.
  return like(money, count ? `${written(count.number)} * (${one})` : one, rule);
}

/** "It rose from 40 € to 46 €. By what percentage?" */
function changeInPercent({ tokens, numbers, asks }: Facts): StorySum | undefined {
  const [first, second, more] = numbers;
  // The role of the word right in front of a number, or undefined if the number opens the story.
  const before = (token?: Token) => (token ? tokens[tokens.indexOf(token) - 1]?.role : undefined);
  const isBehind = before(second) === 'instead';
  // In "46 € instead of 40 €" the old price comes second, so the two are swapped and 40 is what
  // the difference is compared with.
  const [from, to] = isBehind ? [second, first] : [first, second];
  if (!from || !to || more || !asks('percentage') || from.number.isZero) return undefined;
  // "It was 80 € and now costs 60 €"
  const isNow = tokens.slice(tokens.indexOf(from), tokens.indexOf(to)).some(({ role }) => role === 'now');
  // "Translate to an equation" leads to no new price.
  const isWay = before(to) === 'to' || before(from) === 'from';
  // Two numbers side by side don't tell that one became the other. It takes "from", "to", "instead
  // of" or a "now" between them.
  if (!isWay && !isBehind && !isNow) return undefined;
  // "What percentage of the old price is that?"
  if (!isWay && asks('before', 'price', 'pay', 'cost')) return undefined;
  // "What percentage of the new price is that?"
  if (asks('now')) return undefined;
  // A price and a weight, or two different currencies, have no difference that could be compared.
  const isAlike = from.role === to.role && from.unit === to.unit && from.currency === to.currency;
  // From 40 to 46 the difference isn't negative, so a word such as "fell" or "discount" anywhere
  // in the story contradicts it and there is no answer.
  if (!isAlike || !isSameWay(tokens, to.number.minus(from.number).isNegative)) return undefined;
  return percentBetween(from, to);
}

/**
 * There are no sentence patterns here, so both readers work from the facts. `changedPrice` depends
 * on `withChanges` as the joining step, since it looks for `change` tokens.
 */
export const CHANGES = storiesWith(WORDS, [], {
  join: withChanges,
  // The two don't compete: the first needs a single price and a change, the second two numbers of
  // the same role.
  freely: (facts) => changedPrice(facts) ?? changeInPercent(facts),
});
