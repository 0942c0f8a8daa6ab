import { ENGLISH } from '../../ground/language/languages/english.ts';
import type { Language } from '../../ground/language/languages/language.ts';
import { withAllFigures } from '../../ground/language/numberWords.ts';
import { remembering } from '../../ground/language/remembering.ts';

const FUNCTIONS: [RegExp, string][] = [
  [/\b(?:cosin(?:e|us)|kosinus|coseno)(?: (?:of|von|de))?\b/gi, 'cos '],
  [/\b(?:sin(?:e|us)|seno)(?: (?:of|von|de))?\b/gi, 'sin '],
  [/\b(?:tang(?:ent|ens|ente))(?: (?:of|von|de))?\b/gi, 'tan '],
];
/** They tell nothing of the thing that follows. */
const ARTICLES =
  /\b(?:the|an?|its|der|die|das|des|dem|den|eine?|la|les?|el|los|las|su)\s+(?=\p{L}{3}|[(Δ])|\b[ld]['’]/giu;
/** "One in six", and the letter x for the sign. */
const BETWEEN: [RegExp, string][] = [
  [/(?<=\d) (?:in|out of|von|zu|sur|de cada|su|em) (?=\d)/gi, ' / '],
  [/(?<=\p{L}{3}|\d|\)) x (?=\p{L}{3}|\d|\()/giu, ' * '],
];
/** How fast something changes. */
const RATE = /(?:the )?rate of change (?:of|in) (.+)/i;
const WORKED_OUT: [RegExp, string][] = [
  [
    /(?:(?:le |el |das )?(?:product|produit|producto|produkt) (?:of|de|du|del|aus|von)|(?:(?:you|man|on|se) )?(?:multiply|multipliziert|multiplie|multiplica)) (.+?) (?:and|by|et|par|y|por|und|mit) (.+)/i,
    '$1 * $2',
  ],
  [/(?:(?:you|man|on|se) )?(?:divide|teilt|dividiert|divise) (.+?) (?:by|durch|par|entre|por) (.+)/i, '$1 / $2'],
];

/** Each phrase with its sign. What is longer is looked for first. */
const speechOf = remembering((phrasesBySign: Record<string, string>) => {
  const signs = Object.entries(phrasesBySign)
    .flatMap(([sign, phrases]) => phrases.split(', ').map((phrase) => [phrase, sign] as const))
    .sort(([a], [b]) => b.length - a.length);
  const phrases = signs.map(([phrase]) => phrase).join('|');
  return { signs: new Map(signs), pattern: new RegExp(`(?<![\\p{L}\\\\])(?:${phrases})(?!\\p{L})`, 'giu') };
}, 20);

const withoutAccents = (text: string) =>
  text
    .normalize('NFD')
    .replace(/(?<=\p{sc=Latin})\p{M}+/gu, '')
    .normalize();

/** Speech has no brackets: a root and a division may reach as far as the sentence does. */
function withBrackets(said: string): string[] {
  const division = said.lastIndexOf(' / ');
  const [side = '', ...sides] = said.slice(0, division).split('=').toReversed();
  const result = sides.length > 0 ? `${sides.toReversed().join('=')}=` : '';
  const asWhole = division < 0 ? [] : [`${result}(${side})/(${said.slice(division + 3)})`];
  return [said, ...asWhole].flatMap((reading) => {
    const short = reading.replace(/√\s*([\w.]+(?:\^\d+)?)/g, 'sqrt($1)');
    const long = reading.replace(/√\s*([^()]+)/g, 'sqrt($1)');
    return short === long ? [short] : [short, long];
  });
}

/** "Mass times velocity" as "mass * velocity", in each way in which it can be meant. Nothing, if no sign was said. */
export function inSigns(text: string, language: Language): string[] {
  const { signs, pattern } = speechOf(language.signs ?? ENGLISH.signs!);
  const plain = WORKED_OUT.reduce(
    (result, [words, signs]) => result.replace(words, signs),
    withoutAccents(text.trim().replace(/[.!]$/, '')),
  ).replace(RATE, 'change in $1 / time');
  const figures = withAllFigures(plain, language);
  const named = FUNCTIONS.reduce((result, [words, name]) => result.replace(words, name), figures);
  const signed = BETWEEN.reduce(
    (result, [words, sign]) => result.replace(words, sign),
    named.replace(pattern, (phrase) => ` ${signs.get(phrase.toLowerCase())} `),
  );
  if (signed === text.trim() || !/[*/+^√±%\d-]|\b(?:sin|cos|tan) /.test(signed)) return [];
  const said = signed
    .replace(/,\s*(?=\/)/g, ' ')
    .replace(ARTICLES, '')
    .replace(/\s+/g, ' ')
    .replace(/ ?\^ ?/g, '^')
    .trim();
  return withBrackets(said);
}
