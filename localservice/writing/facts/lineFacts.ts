// What lines such as "Term: meaning" tell, in notes, glossaries and tables.
import { namesCountry } from '../../language/countries.ts';
import { ENGLISH } from '../../language/languages/english.ts';
import type { Language } from '../../language/languages/language.ts';
import { isThing } from '../../language/wordnet.ts';
import { capitalised, tally, wordsOf } from '../../language/words.ts';
import { isKind } from '../text/adjectives.ts';
import { isFieldName } from '../text/fields.ts';
import type { Entry } from '../text/glossary.ts';
import { isClause, opensWithThing } from '../text/grammar.ts';
import { hasFormula, unseal } from '../text/markup.ts';
import { merelyJudges, withoutNaming } from '../text/openings.ts';
import type { Outline, Sentence } from '../text/outline.ts';
import { isSentence, patternsOf, saysByVerb } from '../text/patterns.ts';
import { isOrdinal, namesPlaceInRow } from '../text/placesInRow.ts';
import { saysWhatItIs } from '../text/proseLabels.ts';
import { asksQuestion } from '../text/sentences.ts';
import { isTask } from '../text/tasks.ts';
import { tellsWorth } from '../text/worthOfThing.ts';
import { byWeight, distinctBy, type Definition } from './fact.ts';
import { IS_MERE_WORD, newsIn, onlyRestates, repeatsTerm } from './meanings.ts';
import { isRemark, isSelfContained, pointsElsewhere } from './standalone.ts';
import { termKey } from './terms.ts';
import type { Kind, Weigh } from './worth.ts';

/** Of "Net weight: The net weight of a load, i.e., its weight without the box", only the second half explains. */
function withoutRestating({ term, meaning }: Entry) {
  const [, restated = '', explained] = /^(.+?), (?:i\.e\.,?|that is,) (.+)/.exec(meaning) ?? [];
  return explained && repeatsTerm(restated, term) ? capitalised(explained) : meaning;
}

const ARTICLE = /^(?:[Tt]he|[Ee]l|[Ll][ao]s?|[Ll]es?|[Uu]ne?|[Uu]na) (?=\p{Ll})|^[Ll]['’](?=\p{Ll})/u;
/** "El trabajo: la actividad que …" explains "trabajo", while "el perro: dog" is vocabulary, and "El Niño" a name. */
const withoutArticle = ({ term, meaning }: Entry) =>
  wordsOf(meaning).length > VOCABULARY_WORDS && ARTICLE.test(term) ? capitalised(term.replace(ARTICLE, '')) : term;
const VOCABULARY_WORDS = 3;

/** "Explain why. (3 points)", "Begründen Sie …" */
const IS_TASK =
  /\(\d+ (?:BE|marks?|P|Pkt\.?|points?|pts?|Punkte?|puntos?)\)\.?$|^\p{Lu}\p{Ll}+en Sie |^(?:calculez|citez|comparez|décri(?:re|vez)|défini(?:r|ssez)|expliqu(?:er|ez)|identifiez|justifiez|nommez) /iu;
/** "Consent: was it asked for?", while "How are you? – ¿Cómo estás?" is vocabulary */
const asksBack = ({ term, meaning }: Entry) => / .*\?$/.test(meaning) && !asksQuestion(term);
/** "Is it rain? No → snow. Yes → go on." leads to the next question. */
const leadsOn = ({ term, meaning }: Entry) => asksQuestion(term) && /→|[=-]>/.test(meaning);
const UNITS = /\\(?:text|mathrm)\{[^{}]*\}|\\mathbf|\\[,;]|[{}]/g;
const FRACTION = /\\frac\{([^{}]{1,80})\}\{([^{}]{1,80})\}/g;
/** "1000 × 1.84 = 1840" is what one exercise comes to. */
const isWorkedOut = (meaning: string) =>
  /\d ?(?:\p{L}{1,4} ?)?\)? ?(?:[×·*/+–-]|\\times|\\cdot)[( ]*\d[^=]{0,200}= ?[–-]?[\d.,]+/u.test(
    unseal(meaning).replace(FRACTION, '$1 / $2').replace(UNITS, '').replace(/\s+/g, ' '),
  );
const saysNothing = (meaning: string) => !/[\p{L}\p{N}]/u.test(meaning) && !hasFormula(meaning);

/** "Is it free?", "Est-il gratuit ?" ask of something that stands elsewhere. */
const ASKS_OF_IT =
  /^(?:are|can|did|do|does|has|have|is|should|was|were|will) (?:he|it|she|they|these|this)(?!\p{L})|^\p{L}+(?:-t)?-(?:elles?|ils?)(?!\p{L})|^(?:hat|ist|kann|sind|wird) (?:er|es|sie)(?!\p{L})/iu;

function glossaryFact(sentence: Sentence, language: Language): Definition | undefined {
  const { entry } = sentence;
  if (
    !entry ||
    IS_TASK.test(entry.meaning) ||
    asksBack(entry) ||
    leadsOn(entry) ||
    saysNothing(entry.meaning) ||
    isWorkedOut(entry.meaning)
  )
    return undefined;
  // An answer may lean on its question.
  const isLoose = (question: string) =>
    ASKS_OF_IT.test(question) ||
    (language === ENGLISH ? pointsElsewhere(question) : !isSelfContained(question, language));
  if (asksQuestion(entry.term) ? isLoose(entry.term) : isRemark(entry, language)) return undefined;
  return lineOf(sentence, entry, language);
}

function lineOf(sentence: Sentence, entry: Entry, language: Language): Definition | undefined {
  const told = withoutRestating(entry);
  const bare = withoutNaming(told);
  const text = /^\p{Lu}/u.test(told) ? capitalised(bare) : bare;
  // "name: der Name" is vocabulary, and "Fee: The fee." is nothing.
  const [fewestNews, smallWords] = wordsOf(text).length <= 2 ? [1] : [2, language.smallWords];
  if (repeatsTerm(text, entry.term) && newsIn(text, entry.term, smallWords) < fewestNews) return undefined;
  if (IS_MERE_WORD.test(text) || text.toLowerCase() === entry.term.toLowerCase().replace(ARTICLE, '')) return undefined;
  if (wordsOf(text).length > VOCABULARY_WORDS && onlyRestates(text, entry.term, language)) return undefined;
  return { kind: 'definition', term: withoutArticle(entry), meaning: { text }, sentence, weight: 0 };
}

const FEWEST_WORDS_NOTED = 5;
const HOLDS_ADDRESS =
  /^\S+[/\\]\S+\.\w+$|^[A-Z]:\\|\S@\S+\.\p{L}|https?:\/\/|(?:^| )(?:www\.)?[a-z\d-]+\.(?:com|de|edu|es|fr|gov|net|org)(?!\p{L})/u;

/** "Hale SM, Byrne AT, Cole R, et al. Tides …" */
const NAMES_SOURCE = /^\p{Lu}[\p{L}-]+ \p{Lu}{1,3}, \p{Lu}[\p{L}-]+ \p{Lu}{1,3}[,.]|(?<!\p{L})et al\./u;

/** "3 km long", "more rain => higher rivers" */
const IS_REMARK = /^(?:i|ich|je|think of|remember|imagine) |^\W*\d|^(?:\S+ ){0,4}(?:[=-]>|[→⇒])/i;
/** "Because few can swim", "especially in the north" */
const IS_ASIDE =
  /^(?:because|especially|in order to|particularly|parce que|surtout|porque|sobre todo|besonders|vor allem|weil|although|even though|bien que|même si|aunque|obwohl) /i;

/** "Nomad: like a player without a home" is a remark too. */
const mayExplain = (fact: Definition, outline: Outline) =>
  (fact.term.includes(' ') || !isFieldName(fact.term)) &&
  !IS_REMARK.test(fact.meaning.text) &&
  !TELLS_APART.test(fact.term) &&
  !/\?/.test(fact.meaning.text) &&
  !IS_ASIDE.test(fact.meaning.text) &&
  !(fact.sentence.entry?.isBare && / \/ /.test(fact.meaning.text)) &&
  !merelyJudges(fact.meaning.text, outline.language) &&
  !quotes(fact, outline);

/** "Exclusive: two people can't own it" leaves out what is exclusive, while "endemic: found in one place" explains the word. */
function lacksSubject({ term, meaning, sentence }: Definition, language: Language) {
  const subject = sentence.entry?.field?.subject ?? term;
  if (wordsOf(meaning.text).length <= VOCABULARY_WORDS) return false;
  if (isOrdinal(subject)) return true;
  const isTold =
    sentence.entry?.field !== undefined ||
    (language === ENGLISH
      ? isClause(meaning.text)
      : isSentence(meaning.text.charAt(0).toLowerCase() + meaning.text.slice(1), language));
  return isTold && !repeatsTerm(meaning.text, subject) && isKind(subject, language);
}

/** "Which lives in one place only", "relatif au cœur": says what an adjective means. */
const EXPLAINS_ADJECTIVE =
  /^["„“«]|^(?:that|which|who|when|having|being|able|not|related|relating|pertaining|referring|like|of|in|with|without|from|describes?|qui|que|dont|se dit|relati[fv]e?s?|propre|capable|en|de|du|des|à|avec|sans|quand|lorsque|relativ[oa]s?|pertene\p{L}+|propi[oa]s?|capaz|con|sin|cuando|se dice|der|die|das|von|mit|ohne|wenn|nicht)(?!\p{L})/iu;

/** "Primary: use of energy", "Hormonal: transport by the blood" */
const isKindAlone = ({ term, meaning, sentence }: Definition, language: Language) =>
  !sentence.entry?.field &&
  wordsOf(meaning.text).length > VOCABULARY_WORDS &&
  isKind(term, language) &&
  !(language === ENGLISH && (opensWithThing(meaning.text) || repeatsTerm(meaning.text, term))) &&
  !EXPLAINS_ADJECTIVE.test(meaning.text) &&
  !saysWhatItIs(meaning.text, language);

/** Romance nouns may end like adjectives, but seldom two in a row. */
const isAmongKinds = (facts: Definition[], index: number, language: Language) => {
  const [fact, ...beside] = [facts[index], facts[index - 1], facts[index + 1]];
  if (!fact) return false;
  if (!fact.sentence.isCell && wordsOf(fact.meaning.text).length > VOCABULARY_WORDS && isTask(fact.term, language))
    return true;
  // A dictionary tells English adjectives, and capitals show German ones.
  if (language.capitals === 'nouns' || language === ENGLISH) return isKindAlone(fact, language);
  return (
    [fact, ...beside].filter((each) => each && isKindAlone(each, language)).length > 1 && isKindAlone(fact, language)
  );
};

const MOST_NOTED = 2;
/** Three may answer what the column of a table asks for, or be a phrase with another set into it: "the chance, if it rains, of …" */
const MOST_IN_CELL = 3;
/** "Support of the cell, transport, division": several things that are noted of one. */
const listsNotes = ({ meaning: { text }, sentence: { isCell } }: Definition, language: Language) =>
  text.replace(/\([^()]*\)|,? (?:such as|like|wie|comme|como) .*/g, '').split(', ').length >
    (isCell || ARTICLE.test(text) ? MOST_IN_CELL : MOST_NOTED) &&
  !/ (?:and|or|und|oder|et|ou|y|o) /.test(text) &&
  // Only "weighing, allowing for the sacks, counting" tells in its midst of the second thing.
  !patternsOf(language).difference?.test(language === ENGLISH ? text.replace(/,.*/, '') : text);

const HAS_OWN_SUBJECT =
  /^["“]|^(?:(?! (?:that|which|who|whose|when|where) ).){1,60} (?:is|are|was|were|has|had|should|must) |^\p{Lu}\p{Ll}+ \p{Ll}+ed /u;

/** "Plutarch: the law was unjust" tells what somebody says. */
const quotes = ({ term, meaning }: Definition, { language, writesLarge, writesSmall }: Outline) =>
  language === ENGLISH &&
  HAS_OWN_SUBJECT.test(meaning.text) &&
  wordsOf(term).every((word) => writesLarge(word) && !writesSmall(word) && !isThing(word));

const NAMES_ONE_THING = /^(?:an?|the|eine?|der|die|das|une?|l[ea]|una?|el) |^l['’]/i;

/** "Medicine: lenses help to find …", below "Applications", while "Lens: a glass that …" explains also there. */
const remarksOnUse = ({ meaning, sentence }: Definition, language: Language) =>
  !sentence.entry?.isMeant &&
  !sentence.entry?.isDated &&
  tellsWorth(sentence.heading ?? '') &&
  !(NAMES_ONE_THING.test(meaning.text) && saysWhatItIs(meaning.text, language));

/** "In the long run, there is a balance", "This kind makes one able to …", "The name itself tells …" */
const TELLS_OF_IT =
  /^(?:[^,]{1,60}, |(?:(?!(?:cual(?:es)?|donde|laquelle|lequel|où|que|qui|that|where|which) )\S+ ){0,8})(?:hay|il y a|there (?:are|is)|gibt es|es gibt) |^(?:this|these) (?!(?:are|is|refers?|means?) )|^(?:its|the) name (?:itself )?(?:implies|reflects|says|suggests|tells) |^(?:actually|aber|also|but|however|mais|pero|sin embargo|cependant),? |^(?:such as|tel(?:le)?s? que|tales? como|wie zum Beispiel) |^(?:maximi[sz]|minimi[sz])|^on (?!(?:appelle|dit|nomme|parle|the) )\p{L}+[et] /iu;
/** "More useful in the north than in the south", while "more than half of the votes" is an amount */
const LIKENS = /^(?:less|mehr|menos|more|más|weniger) (?!(?:als|de|del|or|que|than) )(?=(?:\S+ ){3})/i;
/** "Whose members live together" has left its noun to the label, of which it says but one thing. */
const LACKS_NOUN = /^(?:cuy[ao]s?|whose|dont|dessen|deren) /i;
const goesOnAboutLabel = ({ term, meaning: { text }, sentence }: Definition) =>
  !asksQuestion(term) &&
  !sentence.entry?.field &&
  ([TELLS_OF_IT, LIKENS, LACKS_NOUN].some((each) => each.test(text)) || / \| /.test(text));

const ARTICLE_AHEAD = /^(?:\p{L}{1,3}[ '’])?/u;

/** "Spores: some fungi make spores, which …" is a sentence about the term, which it gives away. */
const goesOnAboutTerm = ({ term, meaning: { text } }: Definition, language: Language) =>
  repeatsTerm(text, term) &&
  !text.replace(ARTICLE_AHEAD, '').toLowerCase().startsWith(term.replace(ARTICLE_AHEAD, '').toLowerCase()) &&
  (language === ENGLISH ? isClause(text) : isSentence(text, language));

/** "Spain: loss of the colonies" says what happened there, while "Spain: España" is vocabulary. */
const tellsOfCountry = ({ term, meaning: { text }, sentence }: Definition, language: Language) =>
  !sentence.entry?.field &&
  wordsOf(text).length > VOCABULARY_WORDS &&
  namesCountry(term.replace(ASIDE, '')) &&
  !saysWhatItIs(text, language);

/** "NUM_PART" names a column of somebody's data. */
const IS_COLUMN = /\p{L}_\p{L}/u;

/** "Oxygen, nitrogen and …" is no full answer, nor is one that breaks off in a bracket, a formula or a quotation. */
const isOpen = ({ term, meaning }: Definition, language: Language) =>
  patternsOf(language).breaksOff?.test(meaning.text) ||
  /^¿[^?]*$/.test(term) ||
  /(?:\.{3}|…|=|(?<!\p{L})TODO\W?)$|\([^()]*$/u.test(meaning.text) ||
  /^[^"„]*"(?:[^"„]*"[^"„]*")*[^"„]*[^"„.]$/.test(meaning.text);

/** "Chemical vs nuclear: electrons vs nucleus" */
const TELLS_APART = /\p{L} (?:vs\.?|versus) \p{L}/iu;
/** Below these, things are told from each other, and not explained. */
const COMPARES = /^(?:compar\p{L}+|vergleich)(?!\p{L})/iu;

const kindOf = ({ entry, isCell }: Sentence): Kind => (entry?.isBare ? 'note' : isCell ? 'cell' : 'line');

const weighedLines = ({ sentences, language }: Outline, weigh: Weigh): Definition[] =>
  sentences
    .flatMap((sentence) => glossaryFact(sentence, language) ?? [])
    .map((fact) => {
      const { term, meaning, sentence } = fact;
      const mention = { before: '', term, after: '' };
      return {
        ...fact,
        weight: weigh(kindOf(sentence), { mention, told: meaning.text, sentence, isBold: sentence.bold.length > 0 }),
      };
    });

/** What a text says behind its labels: worth reading, also where it is no meaning to be asked for. */
export const notedFacts = ({ sentences, language }: Outline) =>
  sentences.flatMap((sentence) => {
    const { entry } = sentence;
    if (!entry || HOLDS_ADDRESS.test(entry.meaning)) return [];
    // Among notes, a line may lean on the one above it.
    const mayLean = language !== ENGLISH && wordsOf(entry.meaning).length > FEWEST_WORDS_NOTED;
    return mayLean || !isRemark(entry, language) ? (lineOf(sentence, entry, language) ?? []) : [];
  });

/** "Tissue: made of" tells no more of a tissue than its meaning does, if a table has nothing else to say of it. */
function withoutLoneFields(entries: Definition[]) {
  const terms = new Set(entries.map(({ term }) => termKey(term)));
  const fields = tally(entries.flatMap(({ sentence }) => sentence.entry?.field?.subject ?? []));
  return entries.filter(({ sentence: { entry } }) => {
    const subject = entry?.field?.subject;
    return !subject || (fields.get(subject) ?? 0) > 1 || !terms.has(termKey(subject));
  });
}

const ASIDE = / \([^()]*\)$/;

/** "Spectrum (of many colours)" is told again as "Spectrum", and "Rest of the world (foreign sector)" as "Foreign sector". */
function withoutRepeated(entries: Definition[]) {
  const names = new Set(entries.map(({ term }) => term.toLowerCase()));
  return entries.filter(({ term }) => {
    const [aside] = ASIDE.exec(term.toLowerCase()) ?? [];
    return !aside || ![term.toLowerCase().replace(ASIDE, ''), aside.slice(2, -1)].some((name) => names.has(name));
  });
}

/** "Nominative: Plural" has as many answers as there are tables of that kind. */
function withoutDoubledFields(entries: Definition[]) {
  const answers = Map.groupBy(entries, ({ term }) => term);
  return entries.filter(({ term, meaning, sentence }) => {
    const others = answers.get(term) ?? [];
    return !sentence.entry?.field || others.every((other) => other.meaning.text === meaning.text);
  });
}

/** "Secreto: sobre la empresa" lacks what its sentence had, while "ígnea: de origen volcánico" explains the word. */
const isPiece = ({ term, meaning: { text } }: Definition, language: Language) =>
  wordsOf(text).length > VOCABULARY_WORDS &&
  !asksQuestion(term) &&
  !isKind(term, language) &&
  (patternsOf(language).incomplete?.test(text) ?? false);

/** "GDPt: GDP of this year" belongs to a formula. */
function explainsSign({ term, meaning }: Definition) {
  const [, name] = /^(\p{Lu}{2,})[^\p{Lu}\s]{1,3}$/u.exec(term) ?? [];
  return name !== undefined && meaning.text.startsWith(`${name} `);
}

/** "Carga: El barco es un medio …" says what another thing is. */
const explainsOther = ({ term, meaning }: Definition, language: Language) =>
  !asksQuestion(term) && (patternsOf(language).subject?.test(meaning.text) ?? false);

/** What is said of several terms in the same words explains none of them, unless it is vocabulary. */
function withoutSharedMeanings(entries: Definition[]) {
  const terms = tally(entries.map(({ meaning }) => meaning.text));
  return entries.filter(
    ({ meaning: { text }, sentence: { entry } }) =>
      terms.get(text) === 1 || entry?.field || wordsOf(text).length <= VOCABULARY_WORDS,
  );
}

const FEWEST_WORDS_OF_SENTENCE = 5;
/** "Das Watt lebt von drei Dingen, und sie sind rar: …" leads on to what follows it. */
const leadsWithSentence = ({ term, sentence: { entry } }: Definition, language: Language) =>
  !entry?.isMeant &&
  !asksQuestion(term) &&
  wordsOf(term).length >= FEWEST_WORDS_OF_SENTENCE &&
  saysByVerb(term, language);

/** The lines that may give a card, one for each term. */
export function lineFacts(outline: Outline, weigh: Weigh): Definition[] {
  const { language } = outline;
  const told = weighedLines(outline, weigh).filter(
    (fact, index, all) =>
      !listsNotes(fact, language) &&
      !isAmongKinds(all, index, language) &&
      !isOpen(fact, language) &&
      !leadsWithSentence(fact, language) &&
      !IS_COLUMN.test(fact.term) &&
      !remarksOnUse(fact, language) &&
      !goesOnAboutTerm(fact, language) &&
      !goesOnAboutLabel(fact) &&
      !tellsOfCountry(fact, language) &&
      !explainsOther(fact, language) &&
      !isPiece(fact, language) &&
      !explainsSign(fact) &&
      !HOLDS_ADDRESS.test(fact.meaning.text) &&
      !NAMES_SOURCE.test(fact.meaning.text) &&
      !lacksSubject(fact, language) &&
      !namesPlaceInRow(fact.term) &&
      (fact.sentence.isCell || !COMPARES.test(fact.sentence.heading ?? '')) &&
      (!fact.sentence.entry?.isBare || mayExplain(fact, outline)),
  );
  // A glossary's own line on a term says best what it means, if it doesn't only translate it.
  const rankOf = ({ sentence: { entry }, meaning: { text } }: Definition) =>
    2 * Number(entry?.isMeant ?? false) + Number(wordsOf(text).length > VOCABULARY_WORDS);
  const bestFirst = byWeight(withoutDoubledFields(withoutRepeated(told))).sort((a, b) => rankOf(b) - rankOf(a));
  // In a list of vocabulary, "hablo" and "habló" are two words.
  const each = distinctBy(bestFirst, ({ term }) => term.toLowerCase());
  return withoutSharedMeanings(withoutLoneFields(each));
}
