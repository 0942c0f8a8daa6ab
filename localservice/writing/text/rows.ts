import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { hasVerb } from '../../language/tagger.ts';
import { baseForm, fold, wordSet, wordsOf } from '../../language/words.ts';
// What the rows of a table tell of the things in its first column.
import { areKinds, isKind, nounIn, nounOfMany, withNoun } from './adjectives.ts';
import { namesLanguage } from './columns.ts';
import { isDefinitionLabel } from './definitionTitles.ts';
import { isFieldName } from './fields.ts';
import { CELL_END, DESCRIBED, FIELD, MEANT } from './markup.ts';
import { patternsOf } from './patterns.ts';

/** Words, a year or the symbol of an element. Other figures are for looking up, not for learning. */
const TELLS_SOMETHING = /\p{L}{3}|^(?:1\d{3}|20\d\d)$|^(?!X$)\p{Lu}\p{Ll}?$/u;

/** Above the meanings of a glossary. Any other title belongs to what its column tells: "Iron" has the "Symbol" Fe. */
const OF_DEFINITIONS =
  wordSet(`definition translation übersetzung définition traduction definición traducción definizione traduzione
  definição tradução`);
const OF_MEANINGS = wordSet('meaning bedeutung signification significado significato');
/** Below these, a writer may also paint the thing, or say why it matters. */
const OF_DESCRIPTIONS = wordSet(
  'description explanation beschreibung erklärung explication descripción explicación descrizione descrição',
);
/** These stand above anything. */
const OF_CONTENTS = wordSet('contenido enunciado');
/** Above the words of a vocabulary */
const OF_WORDS =
  wordSet(`term word symbol begriff wort zeichen terme mot symbole préfixe prefix préposition término palabra símbolo
  prefijo termine parola simbolo termo palavra`);
/** Of a type, they say what it is, if the table has nothing else to say of it. */
const OF_TRAITS = wordSet(
  'characteristics features merkmale eigenschaften caractéristiques características caratteristiche',
);
/** Above what a writer has in mind, and no names. */
const OF_POINTS =
  wordSet(`advantage benefit challenge disadvantage drawback error goal issue mistake problem reason step task aufgabe
  fehler grund nachteil schritt vorteil ziel avantage but erreur étape inconvénient objectif problème raison desafío desventaja
  error etapa objetivo paso problema razón ventaja
  action application aspect competence condition consideration criterion obligation phase question scenario stage
  aspekt bedingung frage kriterium
  compétence critère enjeu finalité
  acción aspecto competencia condición criterio fase obligación pregunta`);
/** Above what a single experiment takes */
const OF_EQUIPMENT = wordSet('apparatus equipment matériel instrumental ausrüstung utensilios');
/** Of such a column, a title tells too little without its table. */
const OF_ANYTHING = wordSet(
  'action category group kind method test type art gruppe methode stufe typ action catégorie groupe méthode categoría grupo método tipo',
);
/** Beside the phases of a lesson */
const OF_TIMES = wordSet('duration dauer durée duración temps tiempo zeit');
const OF_REMARKS = wordSet(
  'note comment remark prompt tip hinweis bemerkung anmerkung remarque commentaire observation observación comentario nota',
);
const OF_VALUES = wordSet('value wert valeur valor valore');
const OF_SHORT_FORMS = wordSet(
  'abkürzung kürzel abbreviation acronym abréviation sigle acronyme abreviatura sigla acrónimo',
);
/** "Physics" is no use of a thing, but where it is used. */
const IS_SCIENCE =
  /^\p{L}*(?:biolog|geolog|meteorolog|physi[ckq]|chem|chim|quím|físic|medi[cz]in|médecin|techni|técnic|technolog|tecnolog|mathemati|matemátic|mathémati|engineering|geogra[fp])\p{L}*$/iu;
const OF_USES = wordSet(
  'application purpose usage use anwendung aufgabe verwendung zweck utilisation utilité usage uso utilidad finalidad',
);
const namesOne = (title: string, names: ReadonlySet<string>) =>
  wordsOf(title).some((word) => names.has(fold(word)) || names.has(baseForm(word)));
/** "En qué consiste", "what it is" */
const SAYS_WHAT_IT_IS = /^(?:en qué consiste|qué es|what it is|was es ist|ce que c['’]est|sens)$/i;
/** Below these, a writer sums up what a row is about. */
const SUMS_UP = /^(?:key (?:idea|message|point|takeaway)s?|kern(?:aussage|idee)|idée clé|idea clave)$/i;
const isOfDefinitions = (title: string) =>
  namesOne(title, OF_DEFINITIONS) || namesLanguage(title) || SAYS_WHAT_IT_IS.test(title);
const isOfMeanings = (title: string) =>
  isOfDefinitions(title) ||
  SUMS_UP.test(title) ||
  [OF_MEANINGS, OF_DESCRIPTIONS, OF_CONTENTS].some((names) => namesOne(title, names));

/** What opens a cell of meanings. */
function markOf(title: string, first: string) {
  if (isOfDefinitions(title) || (namesOne(title, OF_MEANINGS) && namesOne(first, OF_WORDS))) return MEANT;
  return namesOne(first, OF_POINTS) || namesOne(title, OF_CONTENTS) ? '' : DESCRIBED;
}

/** "Iron 7.9 g/cm³" is no name, and its neighbour tells nothing of it. */
const isName = (cell: string) => /\p{L}|^\d+$/u.test(cell) && !/\d[.,]\d/.test(cell);

/** A passage from a source stands for its tone, and tells nothing of what its row is about. */
const isQuotation = (cell: string) => /^["„“«].{30}/u.test(cell);

/** "Why it is popular" */
const ASKS = /^(?:why|how|what|where you|when you|pourquoi|comment|où tu|warum|wie|wo du|por ?qué|cómo) /i;

const AGREES = /^(?:yes|no|ja|nein|oui|non|sí)(?=$|\W*[,.;:(–-])/iu;

/** "O₂ + N₂" */
const IS_SUM = /^\S+(?: \+ \S+)+$/;

/** "4-5 years" */
const IS_AGE = /\d ?(?:years?|months?|jahre?|monate?|ans|mois|años?|meses)(?!\p{L})/iu;
const ARTICLE = /^(?:the|an?|der|die|das|les?|la|une?|el|l[ao]s|una) |^l['’]/i;

/** "I", "very high" and "4-5 years" stand for nothing that a text teaches. */
function standsAlone(name: string, { smallWords }: Language) {
  const [first = ''] = wordsOf(name.replace(ARTICLE, ''));
  // "Maïs" is no "mais".
  return !(smallWords.has(first.toLowerCase()) && !/^\p{Lu}{2}/u.test(first)) && !IS_AGE.test(name);
}

/** "What you see", "To avoid": no noun, of which each row has its own. */
const isNoun = (title: string, language: Language) =>
  !language.smallWords.has(fold(wordsOf(title)[0] ?? '')) &&
  !(language === ENGLISH ? hasVerb(title) : patternsOf(language).finite?.test(title)) &&
  !namesOne(title, OF_REMARKS) &&
  !OF_ANYTHING.has(fold(title));

/** "3.86", "81 %" */
const IS_FIGURE = /^[\d.,\s]*\d[.,]\d[\d\s]*$|^[\d.,\s]+%$/;

/** "Paris" for a "Hauptstadt". What takes more words is a remark, for which its title alone doesn’t ask. */
const MOST_WORDS_OF_TRAIT = 7;

/** The sum of the rows above it */
const IS_TOTAL = /^(?:(?:in )?total(?:es)?|summe|insgesamt|gesamt|sum|suma|somme)$/i;

/** "III", as the parts of a law or a book are numbered */
const IS_NUMBERED = /^(?:II|III|IV)$/;

/** What a row's cells tell of the first one. */
export function entriesOf(titles: string[], columns: number[], cells: string[], language?: Language) {
  const name = cells[0] ?? '';
  if (!isName(name) || IS_TOTAL.test(name)) return [];
  const first = titles[0] ?? '';
  const isSubject = !language || standsAlone(name, language);
  return columns.flatMap((column) => {
    const [title = '', detail = ''] = [titles[column], cells[column]];
    if (!/^[^≠]*[\p{L}\p{N}]/u.test(detail) || isQuotation(detail) || AGREES.test(detail) || ASKS.test(title))
      return [];
    const isWhole = columns.length === 1 && (!title || namesOne(title, OF_VALUES) || namesOne(first, OF_SHORT_FORMS));
    if (IS_SUM.test(detail)) return [];
    if (isOfMeanings(title)) return `- ${name}${CELL_END}${markOf(title, first)}${detail}`;
    if (isWhole) return `- ${name}${CELL_END}${detail}`;
    if (!isSubject || IS_FIGURE.test(detail)) return [];
    if (namesOne(title, OF_USES) && IS_SCIENCE.test(detail)) return [];
    if (columns.length === 1 && namesOne(title, OF_TRAITS))
      return `- ${name}${FIELD}${title}${CELL_END}${markOf(title, first)}${detail}`;
    const isField = isFieldName(title)
      ? columns.length === 1 || TELLS_SOMETHING.test(detail)
      : columns.length === 1 &&
        title &&
        (!language || isNoun(title, language)) &&
        wordsOf(detail).length <= MOST_WORDS_OF_TRAIT;
    return isField ? `- ${name}${FIELD}${title}${CELL_END}${detail}` : [];
  });
}

/** A single word, since "Key terms" stand beside their meanings. */
const IS_PLURAL = /^\p{L}{4,}[^sui]s$/u;
const OF_EXAMPLES = /(?:^| )(?:ex[ae]mple|beispiel|ejemplo|esempi|exemplo)/i;

/** "Alive | Not alive": the second list is what the first is not. */
const IS_CONTRARY = /^(?:non|not|nicht|no)[ -]\p{L}/iu;
/** "2. Athena | B. Love" asks the reader to pair them. */
const isToBePaired = ([name = '', told = '']: string[]) => /^\d+[.)] /.test(name) && /^[A-Z][.)] /.test(told);

/** "Positive adjectives | Negative adjectives", "Level 2 | Level 3" */
function areAlike([one = '', other = '']: string[]) {
  const last = wordsOf(one).at(-1) ?? '';
  const isCounted = /\d$/.test(one) && /\d$/.test(other) && one.replace(/\d+$/, '') === other.replace(/\d+$/, '');
  return (
    isCounted || (IS_PLURAL.test(last) && wordsOf(one).length > 1 && fold(last) === fold(wordsOf(other).at(-1) ?? ''))
  );
}

const IS_CATEGORY =
  /^(?:category|attribute|field|kategorie|attribut|feld|catégorie|champ|categoría|atributo|campo|aspects?|aspekte?|aspectos?)$/i;
/** "Category | Metadata" over "Title", "Author", …, or the plan of a lesson: a single thing, which stands elsewhere. */
const isRecord = (titles: string[]) =>
  (IS_CATEGORY.test(titles[0] ?? '') && !titles.some((title) => isOfMeanings(title) || isFieldName(title))) ||
  namesOne(titles[0] ?? '', OF_EQUIPMENT) ||
  (namesOne(titles[0] ?? '', OF_POINTS) && titles.some((title) => namesOne(title, OF_TIMES)));

const OF_IT = /^(?:del?|des|du|of|vo[nm]) |^d['’]/i;

/** Below "Surplus", "Of the buyer" and "Of the seller" are two of them. */
function withOwners(title: string, rows: string[][]) {
  const noun = nounIn(title);
  return rows.flatMap(([name = '', ...told]) => {
    if (!OF_IT.test(name)) return [[name, ...told]];
    return noun ? [[`${noun} ${name.charAt(0).toLowerCase()}${name.slice(1)}`, ...told]] : [];
  });
}

/** "Elastic | Plastic" below "Behaviour" are kinds of it, and named so. */
function withWholeNames(title: string, rows: string[][], heading: string, language: Language) {
  const bare = rows.map(([name = '', ...told]) => [name.replaceAll('**', ''), ...told]);
  const names = bare.map(([name = '']) => name);
  if (!areKinds(names, language) || namesOne(title, OF_WORDS)) return rows;
  const noun = nounIn(title) ?? nounOfMany(heading);
  return bare.flatMap(([name = '', ...told]) => {
    if (!isKind(name, language)) return [[name, ...told]];
    const whole = noun && withNoun(name, noun, language);
    return whole ? [[whole, ...told]] : [];
  });
}

/** Of "Number | Word | Number | Word", the second half goes on below the first. */
function entriesIn(titles: string[], rows: string[][], language: Language): string[] {
  // "Advantages | Disadvantages"
  if (
    (isFieldName(titles[0] ?? '') && !isOfDefinitions(titles[1] ?? '')) ||
    titles.some((title) => IS_CONTRARY.test(title)) ||
    rows.some(isToBePaired)
  )
    return [];
  // "Conductors | Insulators": two lists side by side, whose rows have nothing to do with each other.
  const [, told = ''] = titles;
  const areLists =
    (titles.length === 2 && titles.every((title) => IS_PLURAL.test(title))) ||
    (titles.length > 2 && new Set(titles.map((title) => wordsOf(title).slice(0, 2).join(' '))).size === 1);
  if (titles.length === 2 && areAlike(titles) && !isOfMeanings(told)) return [];
  if (areLists && !isFieldName(told) && !isOfMeanings(told) && !namesOne(told, OF_VALUES)) return [];
  const half = titles.length / 2;
  if (half >= 2 && titles.slice(0, half).join() === titles.slice(half).join()) {
    const halves = [rows.map((cells) => cells.slice(0, half)), rows.map((cells) => cells.slice(half))];
    return entriesIn(titles.slice(0, half), halves.flat(), language);
  }
  const columns = titles.flatMap((title, column) => (column > 0 && !OF_EXAMPLES.test(title) ? column : []));
  const telling = columns.filter((column) => rows.some((cells) => TELLS_SOMETHING.test(cells[column] ?? '')));
  return rows.flatMap((cells) =>
    entriesOf(titles, telling.length > 0 || columns.length > 1 ? telling : columns, cells, language),
  );
}

const ASPECT =
  'aspects?|features?|property|criteri(?:on|a)|merkmale?|kriterium|aspekte?|crit[eè]res?|caract[ée]ristiques?|criterios?|características?|aspectos?';
/** Stands above what two or more things are compared by. */
const COMPARED_BY = new RegExp(`^(?:|${ASPECT})$`, 'i');

/** The row that is headed "Definition" */
const definingRow = (rows: string[][]) =>
  rows.find(([label = '']) => isDefinitionLabel(label.replace(/\*\*|:/g, '').trim()));

/** "Aspect | Xylem | Phloem" over "Function | …": the subjects stand in the titles. */
function turned(titles: string[], rows: string[][]) {
  const tells = (label = '') => isFieldName(label) || isOfMeanings(label);
  const areCompared = COMPARED_BY.test(titles[0] ?? '') ? rows.some(([label]) => tells(label)) : definingRow(rows);
  if (titles.length < 3 || !areCompared) return undefined;
  const [heads = [], ...told] = titles.map((_, column) => [titles, ...rows].map((cells) => cells[column] ?? ''));
  return { titles: heads, rows: told };
}

/** A single title over several columns: the box of an encyclopedia, with figures to look up. */
export const isFactBox = (titles: string[], rows: string[][]) =>
  titles.filter(Boolean).length < 2 && rows.some((cells) => cells.length > titles.length);

/** "Program Counter (PC)" */
const SHORT_FORM = / \((\p{Lu}[\p{Lu}\d-]+)\)/u;

/** All that stands beside the tables of a text. */
type Prose = { text: string; wordCount: number; language: Language };

/** Beside this share of a text, its tables only go with what its prose is about. */
const MATERIAL_SHARE = 0.5;

/**
 * Whether the first column names what the text is about. In a comparison, or under a picture that the writer paints,
 * the rows hold but remarks that answer each other.
 */
function namesSubjects(titles: string[], rows: string[][], prose: Prose) {
  if (namesOne(titles[0] ?? '', OF_SHORT_FORMS)) return true;
  const told = rows.map((cells) => wordsOf(cells.slice(1).join(' ')).map(fold));
  const names = rows.map(([name = '']) =>
    wordsOf(name.replace(SHORT_FORM, ''))
      .map(fold)
      .filter((word) => word.length > 2),
  );
  if (rows[0] && rows[0].length > 2 && new Set(rows.map(([name]) => name)).size < rows.length) return false;
  if (rows.filter(([name = '']) => SHORT_FORM.test(name)).length * 2 > rows.length) return true;
  if (titles.length === 2 && isOfMeanings(titles[1] ?? '')) return true;
  if (titles.slice(1).some(isOfDefinitions)) return true;
  const echoes = names.filter((name, index) => name.some((word) => told[index]?.includes(word)));
  if (echoes.length * 4 > rows.length) return false;
  if (titles.slice(1).some((title) => isOfMeanings(title) || namesOne(title, OF_VALUES))) return true;
  const inTables = told.flat().length + names.flat().length;
  if (inTables > prose.wordCount * MATERIAL_SHARE) return true;
  const isMentioned = (name: string[], index: number) => {
    const short = SHORT_FORM.exec(rows[index]?.[0] ?? '')?.[1];
    return [name.join(' '), fold(short ?? '')].some((form) => form && prose.text.includes(form));
  };
  const mentioned = names.filter(isMentioned);
  return mentioned.length * 2 >= rows.length;
}

/** "Exercise 3", "Example:", "Lösung" */
const SHOWS_EXAMPLE =
  /^\P{L}*(?:(?:worked|solved) )?(?:example|ejemplo|exemple|beispiel|exercise|ejercicio|exercice|aufgabe|übung|solution|solución|lösung)s?(?: \d|\P{L}*$|:)/iu;

/** "Level | Name | Task" over "3 | Transport | …": a column that merely counts its rows names nothing. */
function countsRows(rows: string[][]) {
  const counts = rows.map(([count = '']) => (/^\d{1,2}\.?$/.test(count) ? parseInt(count) : NaN));
  return (
    rows.length > 1 && counts.every((count, index) => index === 0 || Math.abs(count - (counts[index - 1] ?? 0)) === 1)
  );
}

/** The glossary lines that a table makes. `above` are the heading and the line over it. */
export function entriesOfTable(titles: string[], rows: string[][], above: string[], prose: Prose): string[] {
  if (isFactBox(titles, rows) || above.some((line) => SHOWS_EXAMPLE.test(line))) return [];
  if (rows.some(([name = '']) => IS_NUMBERED.test(name))) return [];
  if (titles.length > 2 && countsRows(rows))
    return entriesOfTable(
      titles.slice(1),
      rows.map((cells) => cells.slice(1)),
      above,
      prose,
    );
  // "Definition | …", "Example | …": all of it tells of the heading.
  const isGlossary = titles.length !== 2 || isOfMeanings(titles[1] ?? '') || namesOne(titles[0] ?? '', OF_WORDS);
  const defined = isGlossary ? undefined : definingRow(rows)?.[1];
  if (defined && above[0]) return [`- Definition: ${defined}`];
  const compared = turned(titles, rows);
  if (!compared && isRecord(titles)) return [];
  const table = compared ?? { titles, rows };
  if (!namesSubjects(table.titles, table.rows, prose)) return [];
  const title = compared ? '' : (titles[0] ?? '');
  const named = withWholeNames(title, withOwners(title, table.rows), above[0] ?? '', prose.language);
  return entriesIn(table.titles, named, prose.language);
}
