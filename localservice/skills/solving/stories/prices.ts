// What several things cost, and what is left of the money.
import { ambiguous } from '../declined.ts';
import { factorBetween, unitNamed } from '../quantities/units.ts';
import { isSameThing } from './names.ts';
import { amountsIn, inUnitOf, isAmount, like, storiesWith, written } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * Turns stories about shopping into a sum: the price of another amount, how many the money is
 * enough for, the total of a list, or the money that is left. The first two work from the parts
 * kept by their patterns. The other two need lists of open length, so they read the whole story,
 * and `totalOf` writes one bill for each price. `leftOf` takes that total away from the money. A
 * price that may be for one or for all raises an error instead of a guess.
 */
const WORDS: Words = {
  cost: [
    'cost, costs, cost me, sell for, sells for, is sold for, are sold for, is priced at, costing',
    'kostet, kosten, kostete, kosteten',
    'cuesta, cuestan, cuestan en total, vale, valen, costaba',
    'coute, coutent, coutait, coutaient, vaut, valent, couteront, coutera',
  ],
  many: ['how many', 'wie viele', 'cuantos, cuantas', "combien de, combien d'"],
  dear: ['how expensive', 'wie teuer', 'que precio', 'quel prix'],
  /** For all of them, where "at" is for each. */
  for: ['for, for only, with', 'fur', 'por', 'pour'],
  at: ['at', 'zu, zu je, je, fur je, a', 'a', 'à, au prix de'],
  each: [
    'each, apiece, a piece, per piece, per kilo, per kg, a kilo, a kg, per metre, per l, per meter, per litre, per person, per kilogram',
    'pro stuck, das stuck, das kilo, pro kilo, pro kg, das kg, pro meter, pro liter, pro person, je stuck, per kg, per l',
    'cada uno, cada una, la unidad, el kilo, el kg, por kilo, por persona, el litro, el metro, cada, per kg, per l',
    "chacun, chacune, l'unite, piece, la piece, le kilo, le kg, par kilo, par personne, le litre, le metre, per kg, per l",
  ],
  buy: [
    'buy, buys, bought, order, orders, ordered, can i buy, can you buy, can we buy, can buy, can i get, can you get',
    'kaufe, kauft, kaufen, kaufte, bestellt, gekauft, bekommt, bekomme ich, kann ich kaufen, kann, kann ich',
    'compro, compra, compran, comprar, compre, puedo comprar, se pueden comprar, podemos comprar',
    'achete, achetent, acheter, ai achete, a achete, peut acheter, puis je acheter, peut-on acheter, peut',
  ],
  have: ['have, has, had', 'habe, hat, hatte, haben', 'tengo, tiene, tenia', "ai, j'ai, a, avait"],
  pay: [
    'i pay, you pay, we pay, i have to pay, pay, pays, paid, pay with, pays with, paid with, hands over, gives, gives the cashier',
    'bezahle ich, zahle ich, zahlen wir, bezahle, bezahlt, zahle, zahlt, bezahlen, zahlen, gibt, mit',
    'pago, paga, pagar, pagamos, con, entrega',
    'je paie, dois je payer, paie, paye, payer, avec, donne, payons',
  ],
  note: ['note, bill, coin', 'schein, geldschein', 'billete', 'billet'],
  left: [
    'left, left over, remaining, remains',
    'ubrig, bleibt, bleiben, restgeld, noch',
    'queda, quedan, sobra, le queda, le sobra, me queda, me sobra',
    'reste, me reste, lui reste',
  ],
  change: [
    'change, get back, gets back, get in change, back',
    'wechselgeld, ruckgeld, zuruck',
    'cambio, vuelta, devuelven, le devuelven, me devuelven',
    'monnaie, rend, me rend, lui rend, rendre',
  ],
  cash: ['money, get, i get', 'geld, bekommt, bekomme ich', 'dinero, recibe', 'argent, recoit'],
  altogether: [
    'altogether, in total, in all, total',
    'insgesamt, zusammen, alles',
    'en total, todo',
    'en tout, au total, tout',
  ],
};

const ONE_FIRST = 'Work out what one costs first, then take as many as are asked for.';
/**
 * Number and thing are kept as two parts, and `amountsIn` brings them together again. A thing that
 * isn't named simply drops out of the parts.
 */
const AMOUNT = '{one|count|measure} {thing}?';

/**
 * No curly brackets here, because a group that repeats keeps only its last match. A list of three
 * things would lose the first two, so `totalOf` looks for the prices itself.
 */
const ITEM = '(one|count|measure) thing? (for|at)? money each?';
const ITEMS = `${ITEM} ((and|stop)+ ${ITEM})*`;
const PRICED = '(one|count) thing cost money each?';
const SOMEONE = '(one? thing)?';

/** What is paid for all that stands in the list. Nothing, if it isn't clear for how much of something a price is. */
function totalOf(story: Token[]) {
  // Each price makes one bill, and tokens of other roles add nothing. An undefined bill marks a
  // price that can't be matched to its amount.
  const bills = story.flatMap((price, at) => {
    if (price.role !== 'money') return [];
    // The nearest amount before the price is the one it belongs to. Money is left out, or the
    // price of the item before could be taken for an amount.
    const amountAt = story.findLastIndex((each, index) => index < at && isAmount(each) && each.role !== 'money');
    const amount = story[amountAt];
    const [next] = story.slice(at + 1);
    const each = next?.role === 'each' ? next : undefined;
    // "3 pens at 2 €" and "3 pens 2 € each" are prices for one. Without either word, the price is
    // for all that was named before it.
    const isForAll = !each && story.slice(amountAt, at).every(({ role }) => role !== 'at');
    if (!amount) return undefined;
    // "3 ice creams for 1.50 €"
    if (isForAll && !amount.number.isOne)
      throw ambiguous('Say whether a price is for one or for all, as in `3 pens at 2 € each`.');
    if (isForAll) return written(price.number);
    const { unit } = amount;
    // The last word tells the unit, as "kg" in "per kg".
    const priced = unitNamed(each?.text.split(' ').at(-1) ?? '');
    // Two missing units agree, as in "3 pens at 2 € each". A weight with a price per litre, or
    // pens with a price per kilo, can't be multiplied.
    if (unit?.kind !== priced?.kind) return undefined;
    // Brings the amount to the unit of the price: 500 g at 4 € per kg count as half a kilo, which
    // costs 2 €.
    const count = unit && priced ? amount.number.times(factorBetween(unit, priced)) : amount.number;
    return count.isOne ? written(price.number) : `${written(count)} * ${written(price.number)}`;
  });
  // One unclear bill spoils the total, since a sum without it would look complete. Without any
  // price the text is empty, which the callers treat like undefined.
  return bills.includes(undefined) ? undefined : bills.join(' + ');
}

/**
 * The caller must hand over the list without the money itself, or `totalOf` would take it for a
 * price. So the story is cut before the money that is paid, or after the money that somebody had.
 */
function leftOf(money: Token | undefined, list: Token[]) {
  const total = totalOf(list);
  if (!money || !total) return undefined;
  // The brackets take away the whole total: 20 - (3 * 2 + 4) leaves 10, where 20 - 3 * 2 + 4 would
  // give 18.
  return like(money, `${written(money.number)} - (${total})`, 'Take what all of it costs away from the money.');
}

export const PRICES = storiesWith(WORDS, [
  [
    [`if? ${AMOUNT} cost {money} - (ask|dear) (cost|pay)? for? ${AMOUNT} cost?`],
    (parts) => {
      const [known, price, wanted] = amountsIn(parts);
      // The wanted amount in the unit of the known one, so that both can stand in one sum. If 3
      // pens cost 6 €, then 5 cost 6 ÷ 3 * 5 = 10 €.
      const count = known && wanted && inUnitOf(known, wanted);
      // A known amount of zero would be divided by.
      if (!price || !count || known.number.isZero) return undefined;
      const isOne = known.number.isOne;
      const one = isOne ? written(price.number) : `${written(price.number)} ÷ ${written(known.number)}`;
      return like(price, `${one} * ${written(count)}`, isOne ? 'Each one costs the same, so multiply.' : ONE_FIRST);
    },
  ],
  [
    [`if? ${AMOUNT} cost {money} - many {thing}? (buy|cash|pay|for)+ {money} buy?`],
    (parts) => {
      const [known, price, money] = amountsIn(parts);
      // If the question names no thing, this finds the one with the price, and the comparison
      // below holds by itself.
      const asked = parts.findLast(({ role }) => role === 'thing');
      if (!known?.thing || !price || !money || !asked || !isSameThing(known.thing, asked) || price.number.isZero)
        return undefined;
      if (known.unit) return undefined;
      // With 3 pens for 6 € and 20 € to spend, this is 20 ÷ (6 ÷ 3) = 10 pens.
      return {
        sum: `${written(money.number)} ÷ (${written(price.number)} ÷ ${written(known.number)})`,
        rule: 'Work out what one costs, then see how many of them the money is enough for.',
      };
    },
  ],
  [
    [
      `(${SOMEONE} buy)? ${ITEMS} - ask (pay|cost|altogether|for|thing)+`,
      `${PRICED} ((and|stop)+ ${PRICED})+ - ask cost? altogether cost?`,
    ],
    (_, story) => {
      // In "Tom buys" the verb is the second token and the name the first. In "A farmer buys" the
      // article comes first, so the name is the second.
      const [buyer] = story[1]?.role === 'buy' ? story : story.slice(1);
      const asked = story.slice(story.findIndex(({ role }) => role === 'ask')).filter(({ role }) => role === 'thing');
      // "How much is the ruler?" asks for a part of the list.
      if (asked.some((thing) => !buyer || buyer.role !== 'thing' || !isSameThing(buyer, thing))) return undefined;
      const total = totalOf(story);
      const price = story.find(({ role }) => role === 'money');
      if (!total || !price) return undefined;
      return like(price, total, 'Add up what each part of the list costs.');
    },
  ],
  [
    [
      `${SOMEONE} buy ${ITEMS} (stop|and)* pay+ (one|note)* {money} note? - ask (cash|have)* (change|left) (cash|have)*`,
    ],
    ([paid], story) =>
      leftOf(
        paid,
        story.slice(
          0,
          story.findIndex((each) => each === paid),
        ),
      ),
  ],
  [
    [`${SOMEONE} have {money} (stop|and|then)* buy ${ITEMS} - ask (cash|have)* (change|left) (cash|have)*`],
    ([had], story) => leftOf(had, story.slice(story.findIndex((each) => each === had) + 1)),
  ],
]);
