// What somebody has, what comes to it or goes, and how it is shared out.
import { isSameThing, subjectOf } from './names.ts';
import { storiesWith, written, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * Turns short word problems, in which an amount shrinks, grows, is repeated per group or is shared
 * out, into a sum to calculate. WORDS ties English, German, Spanish and French words to roles, and
 * the patterns in BELONGINGS are written in those roles. When a pattern fits, its handler gets the
 * numbers and things caught in braces, together with the whole story. It returns the sum as text
 * with a rule that explains it, or undefined if the question is about something else or could be
 * read in two ways.
 */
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
    'gets, get, buys, buy, receives, finds, find, wins, win, is given, join, arrive',
    'bekommt, bekomme, kauft, kaufe, findet, finde, gewinnt, erhalt, steigen ein, kommen dazu',
    'recibe, compra, encuentra, gana, consigue, suben, llegan',
    'recoit, achete, trouve, gagne, montent, arrivent',
  ],
  lose: [
    'gives, give, gives away, loses, lose, eats, eat, sells, sell, get off, are eaten, are sold, fly away, run away, throws away, die, drinks',
    'gibt, verschenkt, verliert, verliere, isst, esse, verkauft, verkaufe, steigen aus, fliegen weg, wirft weg, trinkt, sterben',
    'da, regala, pierde, come, vende, se van, bajan, se comen',
    'donne, perd, perds, mange, vend, partent, descendent, offre',
  ],
  /** The same, but who "has 12 apples and ate 5" may have eaten them before. */
  gained: [
    'got, bought, received, found, won, was given, joined, arrived',
    'bekam, kaufte, fand, gewann',
    'compró, encontró, ganó, recibió',
    'a recu, a achete, a trouve, a gagne',
  ],
  lost: [
    'gave, gave away, lost, ate, sold, got off, were eaten, were sold, flew away, ran away, threw away, died, drank',
    'gab, verschenkte, verlor, ass, verkaufte',
    'dio, regaló, perdió, comió, vendió',
    'a donne, a perdu, a mange, a vendu',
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

/**
 * Has no braces on purpose: the name matched here must not become a part. With braces, the
 * starting number would no longer come first in what the handlers take apart.
 */
const WHO = '(one? thing)?';
/**
 * Lets "in a basket" stand behind the counted things, again without becoming a part.
 */
const PLACE = '(to one? thing)?';
/** "How many apples does Tom have now?" */
const MANY = 'many {thing}? (have|now|left)* {thing}? (have|now|left)*';

/** Whether the question is about these things, and about nobody but their owner. */
function isAbout(asked: Token[], what: Token, story: Token[]) {
  // Without an owner, only the counted things may be asked for. A question that names nothing,
  // such as "How many are left?", passes, since there is nothing to contradict.
  const owner = subjectOf(story);
  return asked.every((thing) => isSameThing(thing, what) || (owner && isSameThing(thing, owner)));
}

/**
 * Makes the handler for both directions, so that losing and gaining follow the same checks and
 * differ only in sign and rule.
 */
function changed(sign: '+' | '-', rule: string) {
  return (parts: Token[], story: Token[]): StorySum | undefined => {
    // Relies on each pattern catching the starting number, its thing and then the change, in this
    // order. Whatever is caught after that must be a thing, as it is compared with `what` and the
    // owner.
    const [first, what, change, ...things] = parts;
    if (!first || !what || !change || !isAbout(things, what, story)) return undefined;
    const roles = new Set(story.map(({ role }) => role));
    const isPast = roles.has('gained') || roles.has('lost');
    // "Tom has 12 apples and ate 5. How many does he have now?" stops here, as the 12 may already
    // be without the 5. With "had" or "left" in the story, the order is clear and it becomes 12 -
    // 5.
    if (isPast && !roles.has('had') && !roles.has('left') && !roles.has('more')) return undefined;
    return { sum: `${written(first.number)} ${sign} ${written(change.number)}`, rule };
  };
}

/**
 * Each entry pairs patterns with one handler, and the dash parts the telling from the question. A
 * new pattern must catch its braces in the order in which the handler of its entry takes them.
 */
export const BELONGINGS = storiesWith(WORDS, [
  [
    [
      `${WHO} (have|had) {count} {thing} ${PLACE} (stop|and|then)+ (lose|lost) away? {count} {thing}? away? - ${MANY}`,
      // Whoever is given some has them now, so only what is left is clear.
      `${WHO} (have|had) {count} {thing} (stop|and|then)+ (lose|lost) {count} {thing}? to thing - many {thing}? have? {thing}? have? left`,
      `(have|had) {count} {thing} ${PLACE} (stop|and|then)+ {count} (lose|lost) away? - ${MANY}`,
    ],
    changed('-', 'Take away what is gone.'),
  ],
  [
    [
      `${WHO} (have|had) {count} {thing} ${PLACE} (stop|and|then)+ (gain|gained) {count} more? {thing}? - many {thing}? (have|now)* {thing}? (have|now|all)*`,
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
    [
      `{count} {thing} (share+ among {count} {thing} share*|among {count} {thing} share+) - many {thing}? (have|gain)* each {thing}? (have|gain)*`,
      `{count} {thing} share+ {count} {thing} share* - many {thing}? (have|gain)* each {thing}? (have|gain)*`,
    ],
    (parts, story) => {
      const [first, thing, second, other, ...asked] = parts;
      if (!first || !thing || !second || !other) return undefined;
      const isAmong = story.some(({ role }) => role === 'among');
      // "12 sweets are shared among 4 children" tells the amount first, "4 children share 12
      // sweets" tells it second. Both must end as 12 ÷ 4.
      const [all, groups] = isAmong ? [first, second] : [second, first];
      // The token right behind "how many" is what is being counted. It is compared by identity
      // below, so the parts have to be the very tokens of the story.
      const counted = story[story.findIndex(({ role }) => role === 'many') + 1];
      const [what, who] = isAmong ? [thing, other] : [other, thing];
      // In "How many sweets does each child get?", the sweets must be what is shared and the child
      // one of those who share. Asking how many children there are for each sweet is refused.
      const isClear = asked.every((each) => isSameThing(each, each === counted ? what : who));
      // Sharing among zero would divide by zero.
      if (!isClear || groups.number.isZero) return undefined;
      return { sum: `${written(all.number)} ÷ ${written(groups.number)}`, rule: 'Each gets the same, so divide.' };
    },
  ],
]);
