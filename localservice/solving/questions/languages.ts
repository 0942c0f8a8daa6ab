// The usual openings of a homework question in German, Spanish and French, in English. The rest of it is a formula.

const OPENINGS: [pattern: string, english: string][] = [
  ['l(?:ö|oe)sen? (?:sie )?nach ([a-z]) auf', 'solve for $1'],
  ['leiten?(?: sie)? ab', 'differentiate'],
  [
    'l(?:ö|oe)sen? (?:sie )?(?:(?:die|das|folgendes?|dieses?) )*(?:(?:gleichung|ungleichung|gleichungssystem)(?:en)?)?',
    'solve',
  ],
  ['(?:berechnen?|rechnen?)(?: sie)?(?: aus)?|wie ?viel (?:ist|sind|ergibt)|was (?:ist|sind|ergibt)', 'calculate'],
  ['vereinfachen?(?: sie)?', 'simplify'],
  ['faktorisieren?(?: sie)?', 'factor'],
  ['multipliziere(?:n sie)? aus:?', 'expand'],
  ['(?:(?:berechne|bestimme) )?(?:die )?ableitung von', 'derivative of'],
  [
    '(?:(?:resuelve|resolver|resuelva) )(?:(?:la|las|el|los|siguientes?) )*(?:(?:ecuaci[oó]n|ecuaciones|sistema)(?: de ecuaciones)?)?',
    'solve',
  ],
  ['(?:calcula|calcular|calcule)|cu[aá]nto (?:es|son|vale)|cu[aá]l es|qu[eé] es', 'calculate'],
  ['simplifi(?:ca|car|que)', 'simplify'],
  ['factori(?:za|zar|ce)', 'factor'],
  ['(?:calcula )?(?:la )?derivada de', 'derivative of'],
  [
    "(?:r[eé]soudre|r[eé]sous|r[eé]solvez|r[eé]solve) ?(?:(?:les?|la|l'|suivantes?) ?)*(?:(?:[eé]quation|in[eé]quation|syst[eè]me)s?)?",
    'solve',
  ],
  ['(?:calcule[rz]?)|combien (?:font|fait|vaut)|quel(?:le)? est', 'calculate'],
  ['simplifie[rz]?', 'simplify'],
  ['factorise[rz]', 'factor'],
  ['d[eé]veloppe[rz]?(?: et r[eé]duire)?', 'expand'],
  ['(?:calculer? )?(?:la )?d[eé]riv[eé]e de', 'derivative of'],
];

/** These open a question too, without a verb. */
const NOUN =
  /^(?:(?:der|die|el|la|le) )?(?:mittelwert|durchschnitt|promedio|moyenne|quadratwurzel|ra[ií]z|racine|ggt|kgv|pgcd|ppcm)\b/i;

const WORDS: [pattern: RegExp, english: string][] = [
  [/(?<=\d ?(?:%|prozent|por ciento|pour ?cent)) (?:von|vom|de|del)(?= \d)/gi, ' of'],
  [/\b(?:prozent|por ciento|pour ?cent)\b/gi, 'percent'],
  [/(?<=^calculate )(?:(?:der|den|die|das|el|la|le|l') ?)/i, ''],
  [/\b(?:mittelwert|durchschnitt|media|promedio|moyenne) (?:von|de)\b/gi, 'mean of'],
  [/\b(?:median|mediana|m[eé]diane) (?:von|de)\b/gi, 'median of'],
  [/\b(?:quadratwurzel|wurzel) (?:aus|von)\b|\bra[ií]z cuadrada de\b|\bracine carr[eé]e de\b/gi, 'square root of'],
  [/\b(?:ggt|pgcd|mcd) (?:von|de)\b/gi, 'gcd of'],
  [/\b(?:kgv|ppcm|mcm) (?:von|de)\b/gi, 'lcm of'],
  [/(?<=\d) (?:und|y|et) (?=\d)/gi, ' and '],
  [/(?<=[=\d]\s*\S*) nach ([a-z])(?: auf(?:l(?:ö|oe)sen)?)?$/i, ' for $1'],
  [/\b(?:mal|por|fois)\b/gi, 'times'],
  [/\b(?:geteilt durch|dividido (?:por|entre)|divis[eé] par)\b/gi, 'divided by'],
];

const OPENING = OPENINGS.map(([pattern, english]) => ({
  pattern: new RegExp(String.raw`^[¿¡]?\s*(?:${pattern})(?![\p{L}])`, 'iu'),
  english,
}));

const openingOf = (line: string) => OPENING.find(({ pattern }) => pattern.test(line));

/** There, 2,500 is two and a half. */
export const hasDecimalCommas = (line: string) => openingOf(line) !== undefined || NOUN.test(line);

/** The line as it is, unless it opens in one of these languages. */
export function inEnglish(line: string) {
  const opening = openingOf(line);
  if (!opening && !NOUN.test(line)) return line;
  const opened = opening ? line.replace(opening.pattern, opening.english) : `calculate ${line}`;
  return WORDS.reduce((text, [pattern, english]) => text.replace(pattern, english), opened);
}
