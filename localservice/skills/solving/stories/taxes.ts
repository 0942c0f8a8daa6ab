// Prices with and without value added tax.
import { whole } from '../algebra/rational.ts';
import type { Facts } from './facts.ts';
import { like, storiesWith, written, type StorySum } from './story.ts';
import type { Words } from './words.ts';

/**
 * Each role has four lists of phrases, in the order English, German, Spanish and French. Umlauts
 * may be left out, as in "zuzuglich", because `phrase` in tokens.ts looks words up as written and
 * then folded.
 */
const WORDS: Words = {
  tax: [
    'vat, sales tax, tax, gst',
    'mehrwertsteuer, mwst, umsatzsteuer, ust, steuer',
    'iva, impuesto, impuestos',
    'tva, taxe, taxes',
  ],
  tip: ['tip, service charge', 'trinkgeld', 'propina', 'pourboire'],
  added: [
    'is added, are added, added to, added, is added to, plus, leave, leaves',
    'kommen, kommt, dazu, hinzu, kommt noch, zuzuglich, gibt',
    'hay que anadirle, hay que anadir, anadir, se anade, se le anade, se le suma, anadirle, deja, dejas',
    "on ajoute, s'ajoute, ajoute, on applique, applique, s'applique, laisse, laisses",
  ],
  net: [
    'net, net price, before tax, before vat, excluding vat, excluding tax, excl vat, without vat, without tax, plus',
    'netto, nettopreis, ohne mehrwertsteuer, ohne mwst, ohne die mehrwertsteuer, ohne steuer, ohne steuern, vor steuern, zuzuglich, plus',
    'neto, precio neto, sin iva, sin el iva, sin impuestos, antes de impuestos, antes del iva, mas, mas el, mas un',
    'ht, hors taxes, hors taxe, hors tva, prix ht, sans tva, sans la tva, avant taxes, avant taxe, avant les taxes, sans taxes, plus',
  ],
  gross: [
    'gross, gross price, including vat, including tax, incl vat, inclusive of vat, including, includes, total, total price, final price, with vat, altogether',
    'brutto, bruttopreis, mit mehrwertsteuer, inklusive mehrwertsteuer, inkl mwst, inklusive, einschliesslich, endpreis, gesamtpreis',
    'bruto, precio final, precio total, total, con iva, con el iva, iva incluido, iva incluida, incluido',
    'ttc, prix ttc, toutes taxes comprises, tva comprise, avec la tva, avec tva, total',
  ],
  cost: [
    'cost, costs, price, pay, do i pay, is worth, worth, in the shop',
    'kostet, kosten, preis, zahlt, zahle, bezahlt, bezahlen, verkaufspreis',
    'cuesta, cuestan, vale, precio, pago, pagar, pagare, costara',
    'coute, coutent, vaut, prix, payer, paie, coutera',
  ],
  with: ['with', 'mit', 'con', 'avec'],
  for: [
    'at, at a rate of, rate of, rate',
    'bei, von, satz, steuersatz',
    'a, al, tipo',
    'au taux de, taux, à, montant de',
  ],
};

/** "500 € hors taxes. Quel est son prix TTC avec une TVA de 20 % ?" */
function taxed({ numbers, says, asks, tokens }: Facts): StorySum | undefined {
  const money = numbers.find(({ role }) => role === 'money');
  const percent = numbers.find(({ role }) => role === 'percent');
  // One price and one rate must be the only numbers. With a third number, the story is left alone.
  if (!money || !percent || numbers.length !== 2 || !says('tax', 'tip', 'net', 'gross')) return undefined;
  // For 500 € and 20 %, these are the texts "500", "20" and "120", ready to be put into a sum.
  const [price, rate, all] = [written(money.number), written(percent.number), written(whole(100).plus(percent.number))];
  const at = tokens.indexOf(money);
  // From three tokens before the price to two after it. `Math.max` is needed because `slice` would
  // count a negative start from the end of the story.
  const near = tokens.slice(Math.max(0, at - 3), at + 3).map(({ role }) => role);
  const isGross = near.includes('gross');
  // A word for net beside the price decides first. Otherwise, adding a tax or a tip means that the
  // price is still without it, unless a word for gross stands beside it.
  const isNet = near.includes('net') || (says('added', 'tip') && !isGross);
  // Equal means that both hold or neither does, so it stays open which price is given.
  if (isNet === isGross) return undefined;
  // "How much is that with 20% VAT?" asks for the price.
  const asksForTax = asks('tax', 'tip') && !asks('cost', 'gross', 'net', 'with');
  if (isNet && asksForTax) return like(money, `${rate}% of ${price}`);
  if (isNet)
    return like(
      money,
      `${all}% of ${price}`,
      `With the tax, it is $100\\% + ${rate}\\% = ${all}\\%$ of the net price.`,
    );
  // The rate refers to the net price, so it can't be taken from the gross one: 600 - 600 ÷ 120% is
  // 100, while 20% of 600 would be 120.
  if (asksForTax)
    return like(money, `${price} - ${price} ÷ ${all}%`, `The price with tax is $${all}\\%$ of the net price.`);
  // 600 ÷ 120% gives 500. A gross price with any other question has no answer here.
  return asks('net')
    ? like(money, `${price} ÷ ${all}%`, `The price with tax is $${all}\\%$ of the net price.`)
    : undefined;
}

/**
 * There are no plots, since `taxed` goes by roles and by what stands near the price, not by a
 * fixed order of words.
 */
export const TAXES = storiesWith(WORDS, [], { freely: taxed });
