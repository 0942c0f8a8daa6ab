// What somebody has, what comes to it or goes, and how it is shared out.
import { isSameThing, storiesWith, subjectOf, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

const WORDS: Words = {
  have: [
    'have, has, there are, there is, are, own, owns, contains, holds',
    'hat, habe, haben, sind, besitzt, gibt es, liegen, stehen, es gibt, sitzen',
    'tiene, tienen, hay',
    'a, ai, ont, y a, il y a, possede',
  ],
  /** Nobody knows how many there "were": before, or in the end? */
  had: [
    'had, did, was, were, there were',
    'hatte, hatten, war, waren, lagen, sassen',
    'tenia, tenian, habia, era, eran',
    'avait, avaient, il y avait, etait, etaient',
  ],
  gain: [
    'gets, get, got, buys, buy, bought, receives, received, finds, find, found, wins, won, is given, was given, join, joined, arrive, arrived',
    'bekommt, kauft, kaufte, findet, fand, gewinnt, gewann, erhalt, bekomme, kaufe, finde, steigen ein, kommen dazu, bekam',
    'recibe, compra, compró, encuentra, encontró, gana, ganó, consigue, suben, llegan, recibió',
    'recoit, achete, a achete, trouve, a trouve, gagne, a gagne, a recu, montent, arrivent',
  ],
  lose: [
    'gives, give, gave, gives away, gave away, loses, lose, lost, eats, eat, ate, sells, sell, sold, get off, got off, are eaten, were eaten, are sold, were sold, fly away, flew away, run away, ran away, throws away, threw away, die, died, drinks, drank',
    'gibt, gab, verschenkt, verschenkte, verliert, verliere, verlor, isst, esse, ass, verkauft, verkaufe, verkaufte, steigen aus, fliegen weg, wirft weg, trinkt, sterben',
    'da, dio, regala, regaló, pierde, perdió, come, comió, vende, vendió, se van, bajan, se comen',
    'donne, a donne, perd, perds, a perdu, mange, a mange, vend, a vendu, partent, descendent, offre',
  ],
  away: ['away', 'weg, ab', '', ''],
  to: ['to, at, in, on, from', 'an, in, auf, im, am, bei, vom', 'a, en', 'à, dans, sur, au, aux'],
  more: ['more', 'weitere, mehr, neue, dazu, noch', 'mas', 'de plus, autres'],
  many: ['how many', 'wie viele', 'cuantos, cuantas', "combien, combien de, combien d'"],
  left: [
    'left, remain, remaining, still',
    'ubrig, noch, bleiben, noch ubrig',
    'quedan, le quedan, queda, todavia',
    'reste, restent, lui reste, encore, reste encore, lui restent',
  ],
  now: ['now, in the end, at the end', 'jetzt, nun, am ende', 'ahora, al final', 'maintenant, à la fin'],
  all: [
    'altogether, in total, in all, total, together',
    'insgesamt, zusammen',
    'en total, juntos, en conjunto',
    'en tout, au total, ensemble',
  ],
  each: [
    'each, in each, on each, every',
    'jeweils, je, in jeder, in jedem, jede, jeder, jedes',
    'cada uno, cada una, en cada, cada',
    'chacun, chacune, dans chaque, chaque',
  ],
  share: [
    'share, are shared, divide, are divided, split, are split, equally',
    'teilen, teilen sich, verteilt, aufgeteilt, gleichmassig, gerecht',
    'reparten, se reparten, equitativamente, por igual, en partes iguales',
    'partagent, sont partages, se partagent, equitablement, en parts egales',
  ],
  /** But not "with": whoever shares with three friends keeps a share. */
  among: ['among, between, amongst, into', 'unter, an, auf', 'entre, en', 'entre, dans'],
};

const WHO = '(one? thing)?';
const PLACE = '(to one? thing)?';
/** "How many apples does Tom have now?" */
const MANY = 'many {thing}? (have|now|left)* {thing}? (have|now|left)*';

/** Whether the question is about these things, and about nobody but their owner. */
function isAbout(asked: Token[], what: Token, story: Token[]) {
  const owner = subjectOf(story);
  return asked.every((thing) => isSameThing(thing, what) || (owner && isSameThing(thing, owner)));
}

function changed(sign: '+' | '-', rule: string) {
  return (parts: Token[], story: Token[]): StorySum | undefined => {
    const [first, what, change, ...things] = parts;
    if (!first || !what || !change || !isAbout(things, what, story)) return undefined;
    if (sign === '-' && change.number.minus(first.number).toNumber() > 0) return undefined;
    return { sum: `${written(first.number)} ${sign} ${written(change.number)}`, rule };
  };
}

export const BELONGINGS = storiesWith(WORDS, [
  [
    [
      `${WHO} (have|had) {count} {thing} ${PLACE} (stop|and|then)+ lose away? {count} {thing}? away? - ${MANY}`,
      // Whoever is given some has them now, so only what is left is clear.
      `${WHO} (have|had) {count} {thing} (stop|and|then)+ lose {count} {thing}? to thing - many {thing}? have? {thing}? have? left`,
      `(have|had) {count} {thing} ${PLACE} (stop|and|then)+ {count} lose away? - ${MANY}`,
    ],
    changed('-', 'Take away what is gone.'),
  ],
  [
    [
      `${WHO} (have|had) {count} {thing} ${PLACE} (stop|and|then)+ gain {count} more? {thing}? - many {thing}? (have|now)* {thing}? (have|now|all)*`,
    ],
    changed('+', 'Add what has come.'),
  ],
  [
    ['have {count} {thing} (stop|and)+ have? {count} {thing} each {thing} - many {thing} have? all?'],
    ([groups, group, each, what, same, asked]) =>
      groups && group && each && what && same && asked && isSameThing(group, same) && isSameThing(what, asked)
        ? { sum: `${written(groups.number)} * ${written(each.number)}`, rule: 'Each has the same number, so multiply.' }
        : undefined,
  ],
  [
    ['thing have {count} {thing} (and|stop)+ thing have {count} {thing}? - many {thing} have? all have?'],
    ([first, what, second, ...things]) =>
      first && what && second && things.every((thing) => isSameThing(thing, what))
        ? { sum: `${written(first.number)} + ${written(second.number)}`, rule: 'Add what both have.' }
        : undefined,
  ],
  [
    [
      `{count} {thing} (share+ among {count} {thing} share*|among {count} {thing} share+) - many {thing}? (have|gain)* each {thing}? (have|gain)*`,
      `{count} {thing} share+ {count} {thing} share* - many {thing}? (have|gain)* each {thing}? (have|gain)*`,
    ],
    (parts, story) => {
      const [first, thing, second, other, ...asked] = parts;
      if (!first || !thing || !second || !other) return undefined;
      const isAmong = story.some(({ role }) => role === 'among');
      const [all, groups] = isAmong ? [first, second] : [second, first];
      const counted = story[story.findIndex(({ role }) => role === 'many') + 1];
      const [what, who] = isAmong ? [thing, other] : [other, thing];
      const isClear = asked.every((each) => isSameThing(each, each === counted ? what : who));
      if (!isClear || groups.number.isZero || !all.number.over(groups.number).isWhole) return undefined;
      return { sum: `${written(all.number)} ÷ ${written(groups.number)}`, rule: 'Each gets the same, so divide.' };
    },
  ],
]);
