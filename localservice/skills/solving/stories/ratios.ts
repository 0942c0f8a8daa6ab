// Two groups that stand in a ratio.
import { Rational } from '../algebra/rational.ts';
import type { Problem } from '../problem.ts';
import type { Facts } from './facts.ts';
import { isSameThing } from './names.ts';
import { like, written as size, storiesWith, type StorySum } from './story.ts';
import type { Token } from './tokens.ts';
import type { Words } from './words.ts';

/**
 * The four strings of a role hold its wordings in English, German, Spanish and French, in this
 * order, so a new wording must go into the string at its language's place.
 */
const WORDS: Words = {
  ratio: [
    'ratio, ratio of, in the ratio, in proportion to, proportionally to',
    'verhaltnis, verhaltnis von, im verhaltnis',
    'razon, proporcion, relacion, razon entre, en partes proporcionales, en partes directamente proporcionales, directamente proporcionales, proporcionales, en razon',
    'rapport, ratio, proportion, rapport entre, proportionnellement, en parts proportionnelles, parts proportionnelles, dans le rapport',
  ],
  to: ['to, and', 'zu, und', 'a, y', 'à, et, au, aux'],
  among: ['between, among, amongst', 'unter, zwischen, auf', 'entre', 'entre'],
  many: ['how many', 'wie viele', 'cuantos, cuantas', "combien, combien de, combien d', combien y a"],
  all: ['altogether, in total, in all, total', 'insgesamt, zusammen', 'en total', 'en tout, au total'],
  share: [
    'share, shares, divide, split, shared, divided',
    'teile, teilen, teilen sich, sich, aufgeteilt, geteilt, verteilt, verteile, sollen',
    'reparten, se reparten, reparte, repartir, divide',
    'partagent, se partagent, partage, partager, partagez, repartir, repartis, on partage',
  ],
  get: ['get, gets, receive, receives, have', 'bekommt, erhalt', 'recibe', 'recoit'],
  each: ['each, everyone, each person', 'jeder, jede, jeder von ihnen', 'cada uno, cada una', 'chacun, chacune'],
  in: ['in, at, in the', 'in, gibt, gibt es', 'en, hay', 'dans, y a, il y a, a'],
};

const ONE_SHARE = 'Add up the parts of the ratio, work out how much one part is, then take as many as are asked for.';

/** "2:3", also where it looks like a time of day. */
const partsIn = ({ text }: Token) => (text.match(/\d+/g) ?? []).map((part) => new Rational(BigInt(part)));

/** "Share 60 € among three friends in the ratio 1 : 2 : 3" and "proportionnellement à 3 et 5" */
function sharedInRatio({ tokens, numbers, asked, says }: Facts): StorySum | Problem | undefined {
  // "2:3" may come as a time of day, so a clock counts as a ratio too. `word` is the place of a
  // ratio phrase without digits, and `written` a token that starts with the figures themselves.
  const at = tokens.findIndex(({ role }) => role === 'ratio' || role === 'clock');
  const word = tokens.findIndex(({ role, text }) => role === 'ratio' && !/\d/.test(text));
  const written = tokens.find(({ role, text }) => (role === 'ratio' || role === 'clock') && /^\d/.test(text));
  // The first number that is neither the written ratio nor the count behind "among" is the total.
  // What is left after it can only be the parts, as 3 and 5 in "80 € proportionnellement à 3 et
  // 5".
  const [total, ...others] = numbers.filter(
    (each) => each !== written && tokens[tokens.indexOf(each) - 1]?.role !== 'among',
  );
  if (!total || at < 0 || !says('share')) return undefined;
  const parts = written ? partsIn(written) : others.map(({ number }) => number);
  // Beside a written ratio no further number may stand, and listed parts must all come behind the
  // ratio phrase. A number without a place in the sum would otherwise be passed over.
  const isList = written ? others.length === 0 : others.every((each) => tokens.indexOf(each) > word);
  const counted = numbers.find((each) => tokens[tokens.indexOf(each) - 1]?.role === 'among');
  if (!isList || parts.length < 2 || (counted && counted.number.toNumber() !== parts.length)) return undefined;
  // Behind the total stands what is shared: "84 sweets".
  const shared = tokens[tokens.indexOf(total) + 1];
  const names = tokens.filter((token) => token.role === 'thing' && !(shared && isSameThing(shared, token)));
  const people = names.filter((name) => !asked.includes(name));
  const wanted = names.find((name) => asked.includes(name) && people.some((person) => isSameThing(person, name)));
  // "How much does his sister get?", who has had no name of her own.
  if (!wanted && names.some((name) => asked.includes(name))) return undefined;
  if (!wanted) return { task: 'ratio', parts: parts.map(size), total: size(total.number) };
  // People and parts are paired by their order: with 45 in the ratio 4:5, the second person has
  // part 5 and gets 45 ÷ 9 * 5 = 25. With more or fewer names than parts, the pairing would mean
  // nothing.
  const share = parts[people.findIndex((person) => isSameThing(person, wanted))];
  if (!share || people.length !== parts.length) return undefined;
  const all = parts.reduce((sum, part) => sum.plus(part));
  return like(total, `${size(total.number)} ÷ ${size(all)} * ${size(share)}`, ONE_SHARE);
}

export const RATIOS = storiesWith(
  WORDS,
  [
    [
      [
        `(in one? thing stop?)? ratio {thing} to {thing} (in one? thing)? {ratio|clock} - if? in? {count} {thing} {all}? (in one? thing)? - many {thing} in? {all}?`,
      ],
      (parts) => {
        // The parts come in the order of the braces in the pattern. Behind the counted thing they
        // vary, because {all} is optional in two places, so these are looked up by their roles.
        const [first, second, ratio, count, counted, ...rest] = parts;
        const asked = rest.find(({ role }) => role === 'thing');
        const hasAll = rest.some(({ role }) => role === 'all');
        if (!first || !second || !ratio || !count || !counted || !asked) return undefined;
        const [a, b, more] = partsIn(ratio);
        // A third part has no group of its own here, and a zero could end up as the divisor of the
        // sum.
        if (!a || !b || more || a.isZero || b.isZero) return undefined;
        const groups = [
          { thing: first, parts: a },
          { thing: second, parts: b },
        ];
        // "How many balls?" asks for neither the red nor the blue ones.
        const groupOf = (thing: Token) => groups.find((group) => isSameThing(thing, group.thing));
        const [known, wanted] = [groupOf(counted), groupOf(asked)];
        // "36 children altogether" are both groups.
        const given = known?.parts ?? (hasAll && rest[0]?.role === 'all' ? a.plus(b) : undefined);
        const sought = wanted?.parts ?? (hasAll && rest.at(-1)?.role === 'all' ? a.plus(b) : undefined);
        // This compares objects and not values. Told and asked about one group, both are the same
        // part and nothing is left to work out, while the two parts of 1:1 are separate objects
        // and go on.
        if (!given || !sought || given === sought) return undefined;
        // For 4:5 and 20 girls, the boys are 20 ÷ 5 * 4 = 16. With 36 altogether, `given` is 9 and
        // the girls are 36 ÷ 9 * 5 = 20.
        return {
          sum: `${size(count.number)} ÷ ${size(given)} * ${size(sought)}`,
          rule: 'Work out how much one part of the ratio is, then take as many parts as are asked for.',
        };
      },
    ],
  ],
  { freely: sharedInRatio },
);
