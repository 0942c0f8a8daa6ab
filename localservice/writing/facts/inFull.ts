import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { peopleIn } from '../../language/tagger.ts';
import { capitalised, wordsOf } from '../../language/words.ts';
import { isDefinitionLabel } from '../text/definitionTitles.ts';
import { isFieldName } from '../text/fields.ts';
import { isClause } from '../text/grammar.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { patternsOf } from '../text/patterns.ts';
import { namesSomething } from '../text/proseLabels.ts';
import { goesOverAgain, opensChapter, subjectOf } from '../text/topics.ts';
import { isSelfContained, withoutConnective } from './standalone.ts';

type Told = Pick<Outline, 'language' | 'sentenceAt'>;

const WORDS = "[\\p{L}\\d'’-]+(?: [\\p{L}\\d'’-]+){0,4}?";
const SUBJECT = new RegExp(`^((?:(?:The|An?) )?(${WORDS})) (is|was|are|were) `, 'u');
const NAMED_LAST = new RegExp(
  `^(?:\\S+ ){2,5}(?:is|are)(?: called)? (${WORDS})\\.$| (?:called|known as) (${WORDS})\\.$`,
  'u',
);
const PERSON = /^\p{Lu}[^ ]*(?: (?:\p{Lu}|(?:of|the|de|von|van) )[^ ]*)*$/u;
/** "It is important to …": this "It" stands for nothing. */
const EMPTY_IT = /^It (?:is|was|takes|seems|appears|turns)(?: \S+){0,3} (?:that|to|who|when)\b/;
const MOST_STEPS = 3;
/** "Delta. Es el terreno que …" */
const LABEL = /^((?:[^ .]+ ){0,3}[^ .]{3,})\.$/;
const ARTICLE = /^(?:el|l[ao]s?|una?) /i;
/** "In 1890 Emma Hart opened …" */
const ACTING_PERSON = new RegExp(
  '^(?:(?:In|On|After|Before|By|Since|At|From) [^,]{2,25}?,? )?((?!The )\\p{Lu}[^\\s,]*(?: (?:of |the |de |von |van )?\\p{Lu}[^\\s,]*){1,3}) \\p{Ll}',
  'u',
);

/** "This term is used to …", "This type of union is …", "This election is held when …" */
const TAKES_UP_TERM =
  /^(?:This|These) (?:(?:kind|type|form|sort)s? of [\p{L}-]+|[\p{L}-]+) (?=(?:is|are|involves?|means?|occurs?|refers?) )/u;
/** The name with which a sentence ends: "… must identify a **bargaining unit**." */
const nameAtEnd = ({ text, bold }: Sentence) =>
  bold.findLast((words) => text.replace(/\W+$/, '').endsWith(words.replace(/\W+$/, ''))) ??
  NAMED_LAST.exec(text)?.slice(1).find(Boolean);

/** "Some plants live for years. These plants are called perennials." */
const NAMES_SOME =
  /^(?:We call (?:these|them)(?: [\p{L}-]+)??|(?:They|These|Such)(?: [\p{L}-]+)? are (?:called|known as|referred to as|termed)) ([^,;:()]+)\.$/u;
const SOME =
  /^(?:Certain|Many|Most|Other|Some) ((?:[\p{L}-]+ ){0,2}?[\p{L}-]*[^s\W]s) (?!(?:and|of|or|in) )([^;:()]+)\.$/u;

/** The sentence with what it names in place of the words that point at it. */
function withWhatItTakesUp(text: string, before: Sentence) {
  const [pointing = ''] = TAKES_UP_TERM.exec(text) ?? [];
  const name = pointing && nameAtEnd(before)?.replace(/^(?:an?|the) |\W+$/gi, '');
  const lastWord = wordsOf(name || '').at(-1) ?? '';
  if (name && new RegExp(`(?:term|word|phrase| of [\\p{L}-]+|${lastWord}) $`, 'iu').test(pointing))
    return `${capitalised(name)} ${text.slice(pointing.length)}`;
  const [, term] = NAMES_SOME.exec(text) ?? [];
  const [, things, deed] = (term && SOME.exec(before.text)) || [];
  return things && isClause(before.text) ? `${capitalised(things)} that ${deed} are called ${term}.` : undefined;
}

/** The subject that a pronoun takes up, where the sentence before says plainly what something or somebody is. */
function antecedentOf(pronoun: string, before: string) {
  if (pronoun === 'This') return NAMED_LAST.exec(before)?.slice(1).find(Boolean);
  const person = pronoun === 'He' || pronoun === 'She' ? ACTING_PERSON.exec(before)?.[1] : undefined;
  // Of two people, it could be either.
  if (person) return isSelfContained(before, ENGLISH) && peopleIn(before).length === 1 ? person : undefined;
  const [, subject, words = '', verb = ''] = SUBJECT.exec(before) ?? [];
  const isPlural = verb === 'are' || verb === 'were';
  const isPerson = subject === words && PERSON.test(words);
  const fits = pronoun === 'They' ? isPlural : !isPlural && (pronoun === 'It' || isPerson);
  return fits && isSelfContained(before, ENGLISH) ? subject : undefined;
}

/** "Erosion" above "Es el desgaste de las rocas": the heading says what the first sentence below it is about. */
function subjectInHeading({ heading, topic }: Sentence, language: Language) {
  const subject = subjectOf((isDefinitionLabel(heading ?? '') ? topic : heading) ?? '');
  const isThing = [isDefinitionLabel, opensChapter, goesOverAgain, isFieldName].every((isOther) => !isOther(subject));
  const name = subject.replace(ARTICLE, '');
  return isThing &&
    !patternsOf(language).vague?.test(language.capitals === 'nouns' ? name : name.toLowerCase()) &&
    namesSomething(name, language)
    ? subject
    : undefined;
}

/**
 * "Then there are emission rights. These are certificates that …" has a term in one sentence, its meaning in the next.
 * In Spanish, that one may do without any word for it.
 */
function nameTakenUp(sentence: Sentence, outline: Told, steps: number) {
  const { language, sentenceAt } = outline;
  const before = sentenceAt.get(sentence.position - 1);
  if (before?.block === sentence.block) {
    const label = LABEL.exec(before.text)?.[1];
    if (patternsOf(language).subject && label && namesSomething(label, language)) return label;
    const { term, adjective } = patternsOf(language).endsInTerm?.exec(before.text)?.groups ?? {};
    return term
      ? [adjective, term].filter(Boolean).join(' ')
      : patternsOf(language).subject?.exec(withTermTakenUp(before, outline, steps - 1))?.groups?.['subject'];
  }
  const opensSection = before?.heading !== sentence.heading;
  return patternsOf(language).subject && opensSection ? subjectInHeading(sentence, language) : undefined;
}

function withTermTakenUp(sentence: Sentence, outline: Told, steps: number): string {
  const { language } = outline;
  const [opening, named = ''] = patternsOf(language).takesUp?.find(([each]) => each.test(sentence.text)) ?? [];
  const name = opening && steps > 0 ? nameTakenUp(sentence, outline, steps) : undefined;
  const text = name ? sentence.text.replace(opening ?? '', () => named.replace('#', () => name)) : sentence.text;
  return capitalised(
    text.replace(patternsOf(language).byTheWay ?? '', '').replace(patternsOf(language).connective ?? '', ''),
  );
}

/**
 * The sentence as it reads on its own: without the "However," that ties it to the one before, and with a name for the
 * "It" or "He" that it opens with.
 */
export function inFull(sentence: Sentence, outline: Told, steps = MOST_STEPS): string {
  if (outline.language !== ENGLISH) return withTermTakenUp(sentence, outline, steps);
  const text = withoutConnective(sentence.text);
  const pronoun = /^(?:It|He|She|They|This(?= is (?:when|where|an?|the) ))(?= \p{Ll})/u.exec(text)?.[0];
  const before = outline.sentenceAt.get(sentence.position - 1);
  const named = before?.block === sentence.block && !before.entry && withWhatItTakesUp(text, before);
  if (named) return named;
  if (!pronoun || steps === 0 || before?.block !== sentence.block || before.entry || EMPTY_IT.test(text)) return text;
  const antecedent = antecedentOf(pronoun, inFull(before, outline, steps - 1));
  const full = antecedent && capitalised(antecedent) + text.slice(pronoun.length);
  return full && isSelfContained(full, ENGLISH) ? full : text;
}
