// What money earns in some years or months.
import { ONE } from '../algebra/rational.ts';
import type { Facts } from './facts.ts';
import { like, storiesWith, withPureNumbers, written, type StorySum } from './story.ts';
import type { Words } from './words.ts';

/**
 * `simple` and `compound` choose the formula, `year` and `month` give the time, and `total`,
 * `interest` and `earned` in the question decide between the whole amount and what was added.
 */
const WORDS: Words = {
  simple: [
    'simple, simple interest',
    'einfache zinsen, einfachen zinsen, einfacher verzinsung, ohne zinseszins, ohne zinseszinsen, einfach, einfach verzinst',
    'interes simple, intereses simples, a interes simple',
    "interets simples, d'interets simples, interet simple, a interets simples, à interets simples",
  ],
  compound: [
    'compound, compound interest, compounded, compounded annually, compounded yearly',
    'zinseszins, zinseszinsen, mit zinseszins, mit zinseszinsen',
    'interes compuesto, intereses compuestos, compuesto, a interes compuesto',
    'interets composes, interet compose, a interets composes, à interets composes, composes',
  ],
  total: [
    'total, total amount, final amount, amount, altogether, in total, in the account, worth, value, there, money, does he have, does she have, have, in it, is in it, in the account',
    'endkapital, insgesamt, guthaben, kapital, kontostand, geld, hat, haben, betrag, wert',
    'capital final, total, en total, monto, monto final, dinero, habra, tendra, tendre, tiene, tengo, cantidad',
    'capital final, en tout, au total, somme totale, somme, capital, dispose, a, aura, argent, montant',
  ],
  interest: [
    'interest',
    'zinsen, zins, verzinst, verzinsung',
    'interes, intereses',
    "interets, interet, d'interets, interets produits",
  ],
  earned: [
    'earned, earn, earns, does it earn, profit',
    'bringen, bringt, bringt das, verdient',
    'producen, produce, genera, generan, gana, gano, se obtienen',
    'rapporte, rapportent, produit, gagne, gagnes',
  ],
  rate: ['rate, interest rate', 'zinssatz', 'tasa, tipo, tasa de interes, tipo de interes', "taux, taux d'interet"],
  yearly: [
    'per year, a year, per annum, annual, annually, yearly, each year, every year',
    'pro jahr, im jahr, jahrlich, jahrlichen',
    'anual, al año, por año',
    'par an, annuel, par annee',
  ],
  year: ['year, years', 'jahr, jahre, jahren', 'año, años', 'an, ans, annee, annees'],
  month: ['month, months', 'monat, monate, monaten', 'mes, meses', 'mois'],
  account: [
    'principal, sum, loan, savings, account',
    'darlehen, kredit, sparbuch, konto, bank',
    'prestamo, cuenta, banco',
    'pret, compte, livret, banque',
  ],
  does: [
    'invest, invests, is invested, are invested, put, puts, invested, deposit, deposits, borrow, borrows, get, receive, pay, pays, bring, brings',
    'legt, lege, angelegt, an, leiht, bekommt, bekomme, erhalt, gibt, zahlt, gibt es, angelegt',
    'invierte, invierto, ingreso, ingresa, se depositan, deposita, presta, da, dan, recibe, obtiene',
    'place, places, placee, emprunte, investit, obtient, recoit, y',
  ],
  for: [
    'on, for, at, over, after, in, with, from',
    'fur, bei, mit, nach, in, auf, zu, aus',
    'a, al, en, durante, con, por, despues de, tras, al cabo de, al final de',
    'à, a, au, pendant, en, pour, sur, avec, apres, durant, au bout de, bout',
  ],
};

/** In how many years or months. Nothing, if that isn't clear. */
function timeIn({ tokens, says }: Facts) {
  // The first year or month in the story counts, and its number has to stand right before it. "Per
  // year" has a role of its own, so it isn't mistaken for the time.
  const at = tokens.findIndex(({ role }) => role === 'year' || role === 'month');
  const [count, unit] = [tokens[at - 1], tokens[at]];
  // With "per year" and no other time, one year is meant. There is no token to return, as no
  // number of the story was used for it.
  if (at < 0) return says('yearly') ? { count: ONE, isYears: true } : undefined;
  if (!unit || !count || !['count', 'value', 'one'].includes(count.role)) return undefined;
  // The token goes along so that `earned` can leave it out when it looks for the amount.
  return { count: count.number, isYears: unit.role === 'year', token: count };
}

/** After more than a year, there is interest on the interest or not, so the question has to say which. */
function earned(facts: Facts): StorySum | undefined {
  const { numbers, says, asks, asked, tokens } = facts;
  const time = timeIn(facts);
  const rate = numbers.find(({ role }) => role === 'percent');
  // Once the rate and the time are taken away, a single number may remain. A second percentage
  // would turn up here too and lead to no answer.
  const [amount, another] = numbers.filter((each) => each !== rate && each !== time?.token);
  if (!time || !rate || !amount || another || !['money', 'count'].includes(amount.role)) return undefined;
  if (!says('interest', 'simple', 'compound') || (says('simple') && says('compound'))) return undefined;
  const { count, isYears } = time;
  const [start, percent] = [written(amount.number), written(rate.number)];
  // In "What is the simple interest?" the word right after the question word names the interest
  // itself, so it is what is wanted. Without a question word, the index becomes 0 and the first
  // word of the clause is looked at.
  const isCalledSo = /^(?:simple|compound)$/.test(asked[asked.findIndex(({ role }) => role === 'ask') + 1]?.role ?? '');
  // "The total interest" is still the interest, so a word for that outweighs "total".
  const wantsAll = asks('total') && !asks('interest', 'earned') && !isCalledSo;
  // If the question names neither, it may ask for something else. That is let through if the
  // question is the whole story, and the interest is given then.
  if (!wantsAll && !asks('interest', 'earned') && !isCalledSo && asked.length < tokens.length) return undefined;
  if (says('compound')) {
    // 1000 at 5% for 2 years gives "1000 * (1 + 5/100)^2", which is 1102.5. Taking 1000 away again
    // leaves the interest, 102.5.
    const all = `${start} * (1 + ${percent}/100)^${written(count)}`;
    const rule = 'Each year, the interest is added to the amount, so multiply by the same factor again.';
    // Interest is added once a year here, so months or part of a year have no answer.
    return isYears && count.isWhole ? like(amount, wantsAll ? all : `${all} - ${start}`, rule) : undefined;
  }
  // Up to one year, or 12 months, no interest has been added yet that could earn more, so the kind
  // needn't be told.
  if (!says('simple') && count.toNumber() > (isYears ? 1 : 12)) return undefined;
  // The rate is for a year, so months are divided by 12: 1200 at 5% for 3 months gives "1200 * 5%
  // * 3 ÷ 12", which is 15.
  const interest = `${start} * ${percent}% * ${written(count)}${isYears ? '' : ' ÷ 12'}`;
  return like(
    amount,
    wantsAll ? `${start} + ${interest}` : interest,
    `Simple interest is the same every year: the amount times the rate.${isYears ? '' : ' Each month brings a twelfth of that.'}`,
  );
}

export const INTEREST = withPureNumbers(storiesWith(WORDS, [], { freely: earned }));
