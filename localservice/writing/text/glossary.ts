import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { capitalised, fold, tally, wordSet, wordsOf } from '../../language/words.ts';
import type { Block } from './blocks.ts';
import { explainsHeading } from './definitionLabels.ts';
import { isDefinitionLabel } from './definitionTitles.ts';
import { leadsToExamples, opensCase } from './examples.ts';
import { isFieldName } from './fields.ts';
import { clarityOf, meaningsAmong, spelledOut, tellsWhatItIs } from './labelledMeanings.ts';
import { standsInMargin } from './marginNotes.ts';
import { BOLD_END, BOLD_START, CARD, CELL_END, DESCRIBED, FIELD, FORMULA, MEANT, withoutBold } from './markup.ts';
import { namedForMembers } from './members.ts';
import { saysWhatKind } from './openings.ts';
import { patternsOf } from './patterns.ts';
import {
  isFormula,
  labelsNote,
  namesFormula,
  namesSomething,
  readsLikeTerm,
  saysWhatItIs,
  tellsEvent,
} from './proseLabels.ts';
import { recordLabels } from './records.ts';
import { asksQuestion, splitSentences } from './sentences.ts';
import { isLearned, listedTerms } from './termLists.ts';
import { isGlossary, subjectOf } from './topics.ts';
import { definedByForm } from './writersForm.ts';

/**
 * `rest` holds the sentences of its line that go beyond the meaning. With a `field`, the line tells one thing of a
 * subject, which is its heading or its row of a table: the term is then "Aspirin: Side effects".
 */
export type Entry = {
  term: string;
  meaning: string;
  rest: string[];
  field?: { subject: string; name: string };
  /** A label with what is noted under it, which needn't be its meaning. */
  isBare?: boolean;
  /** Its term is the heading right above it. */
  isHeaded?: boolean;
  /** It stands below a title such as "Definition". */
  isMeant?: boolean;
  /** A date and what happened. */
  isDated?: boolean;
};

const DASHED = `(?<=\\p{L}|\\))[-–—] (?!(?:and|or|to|und|oder|bis) )| [-–—](?=\\p{Lu}[\\p{Ll} ])|-(?=An? \\p{Ll})| :(?=\\p{Lu})`;
const SEPARATED = new RegExp(
  `^(.{1,70}?)(?: ?:${BOLD_END}? |：|:(?=[\\u3040-\\u9fff])| [-–—=~∼→] |${DASHED}|(?<=${BOLD_END})(?:[–—](?![^.]*—)| [=-]> )) *(\\S.*)$`,
  'u',
);
/** "Nucleus -> organelle that …", while in other languages such an arrow mostly leads to what follows from something. */
const ARROW = /^(\p{Lu}[^.→>]{1,60}?) [=-]> ([^→>]+)$/u;
const CELLS = new RegExp(`^(.{1,100}?)${CELL_END}[${MEANT}${DESCRIBED}]?(.+)$`);
/** "El agua—water" on a line of its own. */
const TIGHT = /^([^—.?!]{1,40})—([^—.?!\s][^—.]{0,60})$/;
/** "**Cuticle.** A layer of wax …" */
const BOLD_THEN_STOP = new RegExp(
  `^(${BOLD_START}[^.:${BOLD_END}]{2,60}(?:\\.${BOLD_END}|${BOLD_END}\\.)) (\\p{Lu}.+)$`,
  'u',
);
const BOLD_THEN_SMALL = new RegExp(
  `^(${BOLD_START}[^${BOLD_END}:]{2,60}${BOLD_END}(?: \\([^()]{1,60}\\))?) (\\p{Ll}.+)$`,
  'u',
);

/** Words that label a remark, a task or a detail of the document, and name nothing to learn. */
const LABELS =
  wordSet(`note notes nb tip hint warning caution important remember ex bsp ej attention atención vorsicht rappel recuerda example examples eg exercise question
  answer antwort solution step source sources credit author authors date due name title email phone tel page chapter section
  figure fig table tabla contenido subtemas alt caption subtitle scenario case study point slide reference references référence références referencia referencias lecture week unit lesson summary conclusion introduction overview definition description beschreibung définition def déf definición descripción meaning topic subtopic sub theorem proof
  remark rule règle regla regel merkregel given trivia reading todo user assistant information facts rules setup zusammenfassung fazit resumen résumé prüfungstipp lerntipp eselsbrücke code isbn doi url copyright instructor grade level duration teacher students keywords homework hw see
  übung übungen exercice exercices ejercicios exercises vocabulary highlight reminder historical vignette true false myth reality mythe réalité mythos realität mito realidad defn observation observations mission challenge mistake vrai faux défi astuce piège erreur richtig falsch fehler verdadero falso error reto enunciado razonamiento explicación definicion definizione hinweis merke merktipp merksatz anmerkung beispiel achtung tipp quelle aufgabe lösung abbildung schritt
  texte document documento texto dokument fuentes quelle quellen remarque exemple étape réponse retenir retiens retenez doc nota ejemplo fuente paso pregunta respuesta ejercicio consejo curiosidad advertencia importante pista recordar
  teorema corolario lema proposición demostración observación observaciones conclusión introducción capítulo sección autor autora 注 注意 例 注記 ملاحظة مثال`);
const NUMBERED_PART = /^(?:scene|act|part|module|topic|listing|box|day|item|appendix) (?:\d+(?:[.-]\d+)*|[IVX]+)$/i;
/** What stands above the columns of a glossary. */
const COLUMN_TITLES = wordSet(`term word concept name element unit quantity definition meaning translation description
  symbol abbreviation english french german spanish begriff wort bedeutung erklärung übersetzung deutsch englisch terme
  mot signification traduction définition symbole anglais français término palabra concepto elemento prefijo definición
  significado traducción símbolo nombre descripción inglés español termine parola definizione significato termo palavra
  definição significado`);
const isTitle = (cell: string) => COLUMN_TITLES.has(fold(wordsOf(cell)[0] ?? '')) && wordsOf(cell).length <= 4;
const MAX_MEANING_LENGTH = 400;
/** A meaning up to this length is kept whole, however many stops it has. */
const SHORT_MEANING = 60;
/** Of a thing's function, the first sentence may tell but a half. */
const SHORT_ANSWER = 160;

/** "1564–1616" or "430 - 347 BCE" */
const LIFESPAN = /^(?:c\. ?)?\d{2,4} ?[-–] ?\d{2,4}(?: (?:BCE?|CE|AD))?$/;

const isNumber = (word: string) => /^\d+[a-z]?$/.test(word);

/** "Note", "Example 3", "Q", "2" or "___ mortality rate", but not the year of a timeline. */
function isLabel(term: string) {
  if (NUMBERED_PART.test(term) || term.includes('___')) return true;
  const words = wordsOf(term).map(fold);
  const named = words.filter(
    (word) =>
      !isNumber(word) &&
      !/^(?:[a-zà]|for|fun|further|key|main|final|exam|common|frequent|fréquentes?|frecuentes?|häufiger?|typischer?)$/.test(
        word,
      ),
  );
  return named.length === 0 ? words.length > 0 && !/^\d{3,4}/.test(term) : named.every((word) => LABELS.has(word));
}

/** Of "Example: Lizards are …" and "Lizard: A lizard is …", the sentence alone. */
export const withoutLabel = (text: string) =>
  text
    .replace(/^([^:—–]{2,40}) [—–] (?=\p{Lu})/u, (opening, label: string) =>
      isLabel(withoutBold(label)) ? '' : opening,
    )
    .replace(/^([^:]{2,40}?) ?:([^: ]?) (?=\p{Lu})/u, (opening, label: string, _, start: number) => {
      const next = fold(text.slice(start + opening.length)).replace(
        /^(?:an?|the|eine?|der|die|das|une?|les?|la|una?|el) /,
        '',
      );
      return isLabel(label) || next.startsWith(`${fold(withoutBold(label))} `) ? '' : opening;
    });

/** Sealed, it begins with the sign that sets off code. */
const IS_CODE = /^\u{f0060}/u;
/** "line.rstrip()", "int[]", "{'a': None}" */
const CODE = /\w\.\w+\(|\(\)|\w\[\]|^[{[].*[\]}]$|^(?:None|True|False|null|undefined)$|;$|\w\(.*\):?$/;

/** "initial pressure, V₁ = initial volume", "extinction · c : concentration" */
const IS_LEGEND = /[,;·)] ?[^\s,;·=:()]{1,4} ?[=:] \p{L}{3}/u;

/** No link, no lead-in to something else, no row of a table of figures. */
function readsLikeMeaning(meaning: string) {
  const words = wordsOf(meaning);
  const isFigures = words.length > 2 && words.filter(isNumber).length * 2 >= words.length && !LIFESPAN.test(meaning);
  return (
    meaning.length <= MAX_MEANING_LENGTH &&
    !isFigures &&
    !CODE.test(meaning) &&
    !IS_LEGEND.test(meaning) &&
    !/\p{L}{3} = \p{L}{3}/u.test(meaning) &&
    !/^(?:https?:|www\.|Q\d+\.?$)|[:,]$|^(?:\S+ ){5}.*(?<= )(?:and|or|the|an?|of|to|with|as|und|oder|der|die|et|ou|de|des|le|la|y|o|del|el)$|^[\p{L} ]+→[\p{L} ]+(?:→|$)/u.test(
      meaning,
    )
  );
}

/** "Experimento: Es cualquier proceso …", "Osmose: Das ist die Wanderung …" */
const IT_IS =
  /^(?:(?:das |es |dies )?(?:ist|sind)|es|son|è|sono|é|são|(?:ce )?sont|(?:c['’])?est|is|are) (?=(?:an?|the|any|eine?|der|die|das|jede[rs]?|une?|les?|la|des|tout\p{L}*|una?|unos|unas|el|los|las|aquell?[ao]s?|aquel|cualquier|il|lo|gli|i|uma?|o|os|as) |l['’])|^sont? (?=\p{L}+s (?:\p{L}+s )?(?:que|qui|dont|con|de|en) )|^il s['’]agit d(?:e |['’])|^se refieren? al? (?!que )|^consisten? en (?!que )/iu;

/** "This holds", but not "this is" */
const HOLDS = /^(?:This|It) (?!is |was |has |does )(?=\p{Ll}+[^s]s )/u;

/** "**Read** the text again" */
const OPENS_OBJECT = /^(?:les?|la|une?|des|el|l[ao]s|una) |^l['’]/i;

/** "Dividends: Dividends are payments …" and "Asset: this is a …" begin with words that add nothing. */
export function withoutLeadIn(meaning: string, term: string, language?: Language) {
  // "This holds the next address" stands in a table beside what holds it.
  if (HOLDS.test(meaning)) return capitalised(meaning.replace(HOLDS, ''));
  if (IT_IS.test(meaning)) return capitalised(meaning.replace(IT_IS, ''));
  const opening = language && patternsOf(language).leadIn;
  if (opening?.test(meaning)) return capitalised(meaning.replace(opening, ''));
  const [leadIn = '', subject = ''] =
    /^(?:(?:an?|the|der|die|das|eine?|les?|la|une?|el|l[ao]s|una) |l['’])?(.{1,40}?) (?:is|are|refers? to|means?|ist|sind|est|sont|es|son) (?!(?:crucial|easy|essential|hard|important|necessary|possible|useful|vital) |\p{L}+ment \p{L}+ée?s? )(?=(?:\S+ ){3})/iu.exec(
      meaning,
    ) ?? [];
  const isTheTerm = /^(?:this|these|it|they)$/i.test(subject) || fold(subject) === fold(term.replace(OPENS_OBJECT, ''));
  return isTheTerm ? capitalised(meaning.slice(leadIn.length)) : meaning;
}

/** `isWord`: it would label a remark, unless it stands in a list of vocabulary, as "exercise: die Übung" does. */
type Line = {
  entry: Entry;
  /** What stands between label and meaning. */
  sign: string;
  isCell: boolean;
  isInGlossary: boolean;
  isWord: boolean;
  isCard?: boolean;
};

/** "IPP means: …" */
const MEANS = / (?:means|stands for|bedeutet|heißt|steht für|veut dire|signifie|quiere decir|significa)$/i;
const ASKS_FOR_MEANING =
  /^(?:definition|meaning|définition|signification|definición|significado|definizione|definição) (?:(?:of|de[ls]?|du|di|da|do) (?:(?:the|an?|las?|los|les?|une?|una) |l['’])?|d['’])/i;

function cardIn(text: string): Line {
  const [front = '', back = ''] = withoutBold(text).split(CARD);
  const term = front.replace(ASKS_FOR_MEANING, '').replace(MEANS, '');
  const meaning = term === front ? back : withoutLeadIn(back, term);
  const entry = { term, meaning, rest: [] };
  return { entry, sign: CARD, isCell: false, isInGlossary: false, isWord: false, isCard: true };
}

/** "Voltage (3.7)" tells where the book explains it. */
const SECTION_BEHIND = / \(\d{1,2}\.\d{1,2}\)$/;
/** "Voltage $U$" */
const SIGN_BEHIND = new RegExp(`(?<=\\p{L}) ${FORMULA}$`, 'u');

/** "**Exaptation** a use for which …", without a sign between them. */
function boldWithMeaning(text: string, language: Language) {
  const parts = BOLD_THEN_SMALL.exec(text);
  const meaning = withoutBold(parts?.[2] ?? '');
  // "Abwertung anderer Kulturen" goes on in small letters.
  const isMeaning =
    language === ENGLISH || language.capitals === 'nouns'
      ? /^(?:an?|the|eine?) /.test(meaning)
      : !OPENS_OBJECT.test(meaning) && clarityOf(meaning, language) > 0;
  return isMeaning ? parts : null;
}

/** "Mammals – the youngest class – are the only …" is one sentence. */
const SENTENCE_GOES_ON = / [-–—] (?:are|can|has|have|is|may|was|were|will) /;

/** What notes leave at the edges of a label: "#delta", "--- Delta", "Delta -" */
const MARKS = /^(?:#(?=\p{L}{3})|[-–—*]+ +(?=\p{L}))|(?<=[\p{L})]) +[-–—]+$/gu;
/** "Delta: - a plain of mud", "Area: = length × width" */
const SECOND_SIGN = /^(?:[-–—]+\*{0,2} (?=\p{L})|= )/u;

/** "Let B = the event of …" opens an exercise. */
const SETS_UP = /^(?:let|sean?|seien?|soi(?:en)?t) \S{1,3}$/i;

function splitLine({ kind, text }: Block, heading: string | undefined, language: Language): Line | undefined {
  if (kind === 'heading') return undefined;
  if (text.includes(CARD)) return cardIn(text);
  const [, label, explanation] =
    CELLS.exec(text) ??
    (kind === 'item' ? BOLD_THEN_STOP.exec(text) : null) ??
    boldWithMeaning(text, language) ??
    SEPARATED.exec(text) ??
    (language === ENGLISH ? ARROW.exec(text) : null) ??
    TIGHT.exec(text) ??
    [];
  if (!label || !explanation) return undefined;
  const [subject = '', name] = withoutBold(label)
    .replace(/[.:]$/, '')
    .replace(SECTION_BEHIND, '')
    .trim()
    .replace(MARKS, '')
    .replace(MEANS, '')
    .split(FIELD);
  const isWhole = explanation.length <= (name ? SHORT_ANSWER : SHORT_MEANING);
  const [first = '', ...rest] = isWhole ? [explanation] : splitSentences(explanation);
  const named = label.startsWith(BOLD_START) ? subject.replace(SIGN_BEHIND, '') : subject;
  const term = name ? `${subject}: ${name}` : named;
  const field = name ? { subject, name } : undefined;
  const meaning = spelledOut(term, withoutLeadIn(withoutBold(first).trim().replace(SECOND_SIGN, ''), term, language));
  const isMeant =
    text.includes(MEANT) || (text.includes(DESCRIBED) && tellsWhatItIs(subject, meaning, language)) || undefined;
  const entry = { term, meaning, rest, field, isMeant };
  const isRemark = !text.includes(CELL_END) && isLabel(term);
  const told = withoutBold(explanation);
  const explains = heading && explainsHeading(term, withoutLeadIn(told, heading, language), heading, language);
  if (explains) {
    const own = capitalised(subjectOf(heading));
    const line = splitLine({ kind, text: `${own}: ${told}` }, undefined, language);
    const isHeaded = explains === 'surely';
    return line && { ...line, entry: { ...line.entry, isHeaded }, isInGlossary: readsLikeTerm(own) };
  }
  // "Case study: Hale v. Ward – shows …" labels an entry.
  if (isRemark && !/^\p{Ll}/u.test(term)) return splitLine({ kind, text: explanation }, heading, language);
  if (
    !subject ||
    !entry.meaning ||
    SETS_UP.test(term) ||
    /^[?!]+$/.test(term) ||
    (term.match(/[(（]/g)?.length ?? 0) !== (term.match(/[)）]/g)?.length ?? 0) ||
    (/[-–—]/.test(text.slice(label.length, text.length - explanation.length)) && SENTENCE_GOES_ON.test(explanation)) ||
    // "1452 - 1519 Da Vinci"
    (/^\d+(?:th|st|nd|rd)?$/.test(term) && /^\d/.test(entry.meaning)) ||
    /\d\.\d+$|[∩∪∈⊆⊂≤≥≠⇒∑∏∀∃]| [×÷] /u.test(term) ||
    (subject.length === 1 && /[≤≥≠⇒]/u.test(entry.meaning)) ||
    !readsLikeMeaning(entry.meaning)
  )
    return undefined;
  return {
    entry,
    sign: text.slice(label.length, text.length - explanation.length),
    isCell: text.includes(CELL_END),
    isInGlossary: isGlossary(heading ?? null) && readsLikeTerm(term),
    isWord: isRemark,
  };
}

/** "Bones: The Skeletal System" is the title of a page. */
const TITLE_CASE = /^(?:(?:\p{Lu}[\p{L}’'-]*|of|the|and|in|an?|to|for)(?: |$))+$/u;

/** "**Xenobiotic** - a substance that …" */
const ONLY_BOLD = new RegExp(`^${BOLD_START}[^${BOLD_END}]+${BOLD_END} [-–—] `);
/** "A" or "S–T", above the terms of a glossary that begin so */
const INITIAL = /^\p{Lu}(?: ?[-–—/] ?\p{Lu})?$/u;

const LIST_SHARE = 0.7;
const FEW_LINES = 4;
const NUMBERED = / \d{1,2}$/;
const HAS_FIGURES = /^\D{0,12}\d/;
/** A label that keeps coming back is a speaker. */
const MOST_USES = 2;

/** For each block its entry, if it is a line such as "Term: meaning". */
export function glossaryOf(blocks: Block[], language: Language): (Entry | undefined)[] {
  let heading: string | undefined;
  let areExamples = false;
  /** Directly below "Definition", where each line has a term of its own. */
  let areDefinitions = false;
  /** How deep the heading stands that opens a worked case. */
  let caseLevel = Infinity;
  const lines = blocks.map((block, index) => {
    const isInitial = INITIAL.test(block.text) && isGlossary(heading ?? null);
    if (block.kind === 'heading' && !isInitial) {
      heading = block.text;
      const { level = Infinity } = block;
      if (opensCase(heading)) caseLevel = level;
      else if (level <= caseLevel) caseLevel = Infinity;
    }
    // "Definition: …", set in below a term, tells of that term.
    const subject = block.isBelowTerm ? withoutBold(blocks[index - 1]?.text ?? '') : heading;
    if (block.kind !== 'item') areExamples = leadsToExamples(withoutBold(block.text));
    const line = areExamples || caseLevel < Infinity ? undefined : splitLine(block, subject, language);
    areDefinitions = line ? areDefinitions : isDefinitionLabel(block.text) || isGlossary(block.text);
    const isMeant = areDefinitions && line && !line.isCell && readsLikeTerm(line.entry.term);
    return isMeant ? { ...line, isInGlossary: true } : line;
  });
  const short = lines.filter((line) => line && line.entry.rest.length === 0);
  // In a text that is nothing but such lines, a whole phrase may be the term: "How are you? - ¿Cómo estás?"
  const told = blocks.filter(({ kind }) => kind !== 'heading').length;
  const isList = short.length > 1 && short.length >= (told > FEW_LINES ? told * LIST_SHARE : told);

  const uses = tally(lines.map((line) => (line?.isCell ? undefined : line?.entry.term)));
  // "Trap 1", "Trap 2": what differs in its number alone is a part of the text.
  const parts = tally(
    lines.flatMap((line) =>
      line && NUMBERED.test(line.entry.term) ? fold(line.entry.term.replace(NUMBERED, '')) : [],
    ),
  );
  const explained = tally(
    lines.flatMap((line) => (line && !HAS_FIGURES.test(line.entry.meaning) ? line.entry.term : [])),
  );
  let section = 0;
  const recorded = recordLabels(
    lines.flatMap((line, index) => {
      if (blocks[index]?.kind === 'heading') section++;
      return line && !line.isCell && !line.isCard ? { ...line.entry, section } : [];
    }),
    language.smallWords,
  );
  /** A sheet of formulas has them in a row. A single one belongs to its sentence. */
  const isOfSheet = (index: number) =>
    [index - 1, index, index + 1].filter((place) => isFormula(lines[place]?.entry.meaning ?? '')).length > 1;
  const termsAt = listedTerms(blocks, lines, language);
  const meaningsAt = meaningsAmong(
    lines.map((line, index) => {
      if (blocks[index]?.kind === 'heading') return 'heading';
      return line && !line.isCell ? { ...line.entry, sign: line.sign } : undefined;
    }),
    language,
  );
  const definedAt = definedByForm(
    lines.map((line, index) =>
      line && !line.isCell
        ? { ...line.entry, sign: line.sign, isBold: ONLY_BOLD.test(blocks[index]?.text ?? '') }
        : undefined,
    ),
    language,
  );
  return lines.map((line, index) => {
    if (!line || line.entry.field) return line?.entry;
    const { term, meaning } = line.entry;
    const collective = namedForMembers(term, meaning);
    if (collective) return { ...line.entry, term: collective, isMeant: true };
    // "Term | Definition" tells how the cards below it are written.
    if (line.isCard && COLUMN_TITLES.has(fold(meaning))) return undefined;
    // "When prices rise:: people buy less" is a sentence in two halves.
    if (line.isCard) return asksQuestion(term) || namesSomething(term, language) ? line.entry : undefined;
    const explainsAgain = !term.includes(' ') && isLearned(term, language) && saysWhatItIs(meaning, language);
    const isSpeaker = (uses.get(term) ?? 0) > MOST_USES && !explainsAgain;
    // "Density: how many people live on a km²", above "Density: 30" for one land and "Density: 80" for another.
    const isDefinedOnce = () =>
      explained.get(term) === 1 && !HAS_FIGURES.test(meaning) && clarityOf(meaning, language) > 0;
    if ((isSpeaker || (!line.isCell && recorded.has(term))) && !isDefinedOnce()) return undefined;
    if (isTitle(term) && isTitle(meaning)) return undefined;
    if (NUMBERED.test(term) && (parts.get(fold(term.replace(NUMBERED, ''))) ?? 0) > 1) return undefined;
    // Above two columns: "Advantages: Disadvantages".
    if (isFieldName(term) && isFieldName(meaning)) return undefined;
    const isTitled = !line.isCell && language.capitals !== 'nouns' && TITLE_CASE.test(meaning);
    if (standsInMargin(blocks, index)) return { ...line.entry, isMeant: true };
    const isNote = !line.isWord && !isTitled && labelsNote(line.entry, language);
    const note = isNote ? { ...line.entry, isBare: true } : undefined;
    const isEquated = meaningsAt.has(index) && line.sign.includes('=');
    if (isFieldName(term) && !isList && !isEquated) return note;
    if (isFormula(meaning) && !IS_CODE.test(meaning) && !namesFormula(term, language)) return undefined;
    const isGiven =
      isList ||
      (!line.isWord &&
        (line.isInGlossary || (readsLikeTerm(term) && namesFormula(term, language) && isOfSheet(index))));
    const saysKind = line.isCell || saysWhatKind(meaning, language);
    const isMeaning =
      saysKind &&
      !line.isWord &&
      !isTitled &&
      (line.isCell
        ? readsLikeTerm(term)
        : meaningsAt.has(index) || definedAt.has(index) || tellsEvent(line.entry, language));
    const isListed =
      saysKind && note !== undefined && (termsAt.has(index) || (blocks[index]?.isDefinition && /\p{L}{2}/u.test(term)));
    if (line.isInGlossary && !line.isWord && !line.isCell && saysKind && namesSomething(term, language))
      return { ...line.entry, isMeant: true };
    return isGiven || isMeaning || isListed ? line.entry : note;
  });
}
