// The usual openings of a homework question in other languages, in English. The rest of it is a formula.
import { TASK_WORDS } from '../../language/taskWords.ts';
import { fold } from '../../language/words.ts';
import { NAME } from '../notation/tokens.ts';

const OPENINGS: [pattern: string, english: string][] = [
  ['l(?:ö|oe)sen? (?:sie )?nach ([a-z]) auf', 'solve for $1'],
  ['leiten?(?: sie)? ab', 'differentiate'],
  ['l(?:ö|oe)sen?(?: (?:sie|die|das|folgende[sn]?|diese[sn]?|(?:un)?gleichung(?:en|ssystem)?))*', 'solve'],
  [
    '(?:berechnen?|bestimmen?|gib|geben)(?: sie)? den (?:wert|l(?:ö|oe)sungswert)(?: (?:des terms|f(?:ü|ue)r die unbekannte|von x))?(?: an)?[.:]?',
    'find',
  ],
  [
    '(?:berechnen?|rechnen?)(?: sie)?(?: aus)?|(?:wie ?viel|was) (?:ist|sind|ergibt|ergeben)|(?:wandle|wandeln)(?= .* um$)',
    'calculate',
  ],
  ['wie ?viele?(?= \\p{L}+ (?:ist|sind|hat|haben))', 'how many'],
  ['runden?(?: sie)?', 'round'],
  ['(?:vereinfachen?|k(?:ü|ue)rzen?)(?: sie)?', 'simplify'],
  ['(?:bestimmen?|finden?|halla|encuentra|trouvez?)(?= [a-z]\\b)', 'find'],
  ['faktorisieren?(?: sie)?', 'factor'],
  ['multipliziere(?:n sie)? aus:?', 'expand'],
  ['(?:(?:berechne|bestimme) )?(?:die )?ableitung von', 'derivative of'],
  ['(?:resuelve|resolver|resuelva)(?: (?:las?|los|el|siguientes?|ecuaci[oó]n|ecuaciones|sistema|de))*', 'solve'],
  ['(?:calcula|calcular|calcule|convierte|convertir)|cu[aá]nto (?:es|son|vale)|cu[aá]l es|qu[eé] es', 'calculate'],
  ['cu[aá]nt[oa]s(?= \\p{L}+ (?:es|son|hay|tiene))', 'how many'],
  ['redondea', 'round'],
  ['s[ei]mplifi(?:ca|car|care|que)', 'simplify'],
  ['factori(?:za|zar|ce)', 'factor'],
  ['deriva(?:r|da de)?|(?:calcula )?la derivada de', 'derivative of'],
  [
    "(?:r[eé]soudre|r[eé]sous|r[eé]solvez|r[eé]solve)(?: (?:les?|la|suivantes?|syst[eè]mes?|(?:l')?(?:in)?[eé]quations?))*",
    'solve',
  ],
  ["donne[rz]?(?= (?:l'[eé]criture d[eé]cimale|le (?:carr[eé]|double|triple|tiers|quart)|la moiti[eé]) )", 'calculate'],
  ['(?:calcule[rz]?|convertis|convertir)|combien (?:font|fait|vaut|valent)|quel(?:le)? est', 'calculate'],
  ["combien (?:de|d')(?= ?\\p{L}+ (?:font|fait|y a-t-il))", 'how many'],
  ['arrondis', 'round'],
  ["simplifie[rz]?(?: (?:la fraction|l'expression))?", 'simplify'],
  ['factorise[rz]', 'factor'],
  ['d[eé]veloppe[rz]?(?: et r[eé]dui(?:re|s|sez))?', 'expand'],
  ['d[eé]rive[rz]?|(?:calculer? )?(?:la )?d[eé]riv[eé]e de', 'derivative of'],
];

/** These open a question too, without a verb. */
const NOUN =
  /^(?:(?:der|die|el|la|le) )?(?:mittelwert|durchschnitt|promedio|moyenne|quadratwurzel|ra[ií]z|racine|ggt|kgv|pgcd|ppcm)\b|^\d+(?:,\d+)? ?(?:%|prozent|por ciento|pour ?cent) (?:von|de) \d/i;

const WORDS: [pattern: RegExp, english: string][] = [
  [/^calculate l'[eé]criture d[eé]cimale (?:de|du nombre) (.+?)\.?$/i, 'write $1 as a decimal'],
  [/(?<=\d ?(?:%|prozent|por ciento|pour ?cent)) (?:von|vom|de|del|di)(?= \d)/gi, ' of'],
  [/\b(?:prozent|por ciento|pour ?cent)\b/gi, 'percent'],
  [/(?<=^calculate )(?:(?:der|den|die|das|el|la|les?|l') ?)/i, ''],
  [/\b(?:mittelwert|durchschnitt|media|promedio|moyenne) (?:von|de)\b/gi, 'mean of'],
  [/\b(?:median|mediana|m[eé]diane) (?:von|de)\b/gi, 'median of'],
  [/\b(?:quadratwurzel|wurzel) (?:aus|von)\b|\bra[ií]z cuadrada de\b|\bracine carr[eé]e de\b/gi, 'square root of'],
  [/\b(?:ggt|pgcd|mcd) (?:von|de)\b/gi, 'gcd of'],
  [/\b(?:kgv|ppcm|mcm) (?:von|de)\b/gi, 'lcm of'],
  [/(?<=\d) (?:und|y|et) (?=\d|[^=]*\w ?=)/gi, ' and '],
  [/(?<=[=\d]\s*\S*) nach ([a-z])(?: auf(?:l(?:ö|oe)sen)?)?$/i, ' for $1'],
  [/\b(?:mal|por|fois)\b/gi, 'times'],
  [/(?<=\d ?\p{L}\S*) (?:in|en|a) (\p{L}\S*)(?: um)?(?=\s*\??$)/giu, ' to $1'],
  [/\b(?:ein |le |un )?(?:drittel|tiers|tercio) (?:von|de)\b/gi, 'one third of'],
  [/\b(?:ein |le |un )?(?:f(?:ü|ue)nftel|cinqui[eè]me|quinto) (?:von|de)\b/gi, 'one fifth of'],
  [/\b(?:ein |le |un )?(?:zehntel|dixi[eè]me|d[eé]cimo) (?:von|de)\b/gi, 'one tenth of'],
  [/\b(?:le )?carr[eé] de (?=[\d.,]+$)/gi, 'the square of '],
  [/(?<==.*|\d|[a-z²³]) (?:pour|f(?:ü|ue)r|para) (?=[a-z] ?=)/gi, ' for '],
  [/\b(?:ein |le |un )?(?:viertel|quart|cuarto) (?:von|de)\b/gi, 'one quarter of'],
  [/(?<=\d\/\d+) (?:von|de)(?= \d)/gi, ' of'],
  [/ hoch (?=\d)/gi, '^'],
  [/ (?:zum quadrat|au carr[eé]|al cuadrado)(?!\p{L})/giu, ' squared'],
  [/ (?:(?:als|in) (?:eine )?dezimalzahl|en (?:nombre )?d[eé]cimal|como decimal)(?: um)?$/gi, ' as a decimal'],
  [/ (?:(?:als|in) (?:einen )?bruch|en fraction|como fracci[oó]n)(?: um)?$/gi, ' as a fraction'],
  [/\b(?:h(?:ä|ae)lfte|moiti[eé]|mitad) (?:von|de)\b/gi, 'half of'],
  [/\b(?:doppelte|double|doble) (?:von|de)\b/gi, '2 times'],
  // In these countries a colon divides, but "8:15" is a time.
  [/(?<=^(?:calculate|solve)\b.*[\da-z)]) : (?=[\da-z(])/gi, ' ÷ '],
  [/(?<=^how many \p{L}+) (?:ist|sind|hat|haben|es|son|hay en|tiene|font|fait|y a-t-il dans)\b/giu, ' are in'],
  [/(?<= are in) (?:eine?|une?|una)(?= \p{L})/giu, ' 1'],
  [/(?<=^round \S+) (?:auf|[aà]) (?=\d|zwei|drei|eine? |deux|trois|une? |dos|tres)/giu, ' to '],
  [/(?<=^round \S+ to )(?:zwei|deux|dos)\b/giu, '2'],
  [/(?<=^round \S+ to )(?:eine?|une?|un)\b/giu, '1'],
  [/(?<=^round \S+ to )(?:drei|trois|tres)\b/giu, '3'],
  [/(?<=^round .*\d) (?:nachkommastellen?|dezimalstellen?|d[eé]cimales?)/giu, ' decimals'],
  [/(?<=^round \S+) auf (?:ganze )?zehner$/giu, ' to the nearest ten'],
  [/(?<=^round \S+) auf (?:ganze )?hunderter$/giu, ' to the nearest hundred'],
  [/(?<=^round \S+) auf (?:ganze )?tausender$/giu, ' to the nearest thousand'],
  [/\b(?:geteilt durch|dividido (?:por|entre)|(?<=\d )entre(?= \d)|divis[eé] par)\b/gi, 'divided by'],
];

const OPENING = OPENINGS.map(([pattern, english]) => ({
  pattern: new RegExp(String.raw`^[¿¡]?\s*(?:${pattern})(?![\p{L}])`, 'iu'),
  english,
}));

/** The longest one: "Calcule la dérivée de" says more than "Calcule". */
const openingOf = (line: string) =>
  OPENING.map((opening) => ({ ...opening, length: opening.pattern.exec(line)?.[0].length ?? 0 }))
    .filter(({ length }) => length > 0)
    .sort((a, b) => b.length - a.length)[0];

const IN_FORMULAS = new RegExp(`${NAME.source}| (?:von|vom|de|del|di) (?=\\d)`, 'g');
const WORD_IN_FRONT = /^[¿¡\s]*(\p{L}+)(?:['’\s]|[,:]\s)\s*(?![-+*/×÷^=])/u;
const WORD_BEHIND = /(?<=[\s\d)])[\s,]*?(\p{L}{2,})[\s?.!]*$/u;

/** The formula of "Come si risolve 3x - 7 = 11?", and the language of the words around it. */
function askedFormula(line: string) {
  for (const [language, words] of Object.entries(TASK_WORDS)) {
    let formula = line;
    for (const place of [WORD_IN_FRONT, WORD_BEHIND])
      for (let found = place.exec(formula); found && words.has(fold(found[1] ?? '')); found = place.exec(formula))
        formula = formula.replace(place, '');
    const isBare = /\d/.test(formula) && !/\p{L}{2}/u.test(formula.replace(IN_FORMULAS, ''));
    if (isBare && formula !== line) return { formula, language };
  }
  return undefined;
}

/** There, 2,500 is two and a half. */
export const hasDecimalCommas = (line: string) =>
  openingOf(line) !== undefined || NOUN.test(line) || (askedFormula(line)?.language ?? 'en') !== 'en';

/** The line as it is, unless it opens in one of these languages. */
export function inEnglish(line: string) {
  const asked = askedFormula(line);
  const opening = asked ? undefined : openingOf(line);
  if (!opening && !asked && !NOUN.test(line)) return line;
  const formula = asked?.formula ?? line;
  const opened = opening
    ? line.replace(opening.pattern, opening.english)
    : `${formula.includes('=') ? 'solve' : 'calculate'} ${formula}`;
  return WORDS.reduce((text, [pattern, english]) => text.replace(pattern, english), opened);
}
