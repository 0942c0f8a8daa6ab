// Amid prose, many a line has the form "Term: meaning" and gives none.
import { hasVerb, isClause, namesThing, opensWithVerb } from './grammar.ts';
import { ENGLISH, type Language } from './languages.ts';
import { hasFormula } from './markup.ts';
import { contentWords, fold, wordSet, wordsOf } from './words.ts';

/** `sign` stands between the two. A table's cells say plainly which is which. */
type Line = { term: string; meaning: string; sign: string; isBold: boolean; isCell: boolean };

const CLAUSE_WORDS = wordSet(`is are was were has have had do does can will this these that it we you they there here
  where if when following follows include includes means namely ist sind est sont`);

/** "Sensitive to outliers — one extreme value …" says something of what stands above it. */
const TELLS_OF_ANOTHER = /^\p{L}+(?:ive|ant|able|ible|ous|ful) to /u;

/** "Established in two ways" */
const LACKS_SUBJECT = /^\p{L}+ed (?:in|by|on|as|with|to|for|from|at) /u;

export const MAX_TERM_WORDS = 5;

/** "1564–1616" or "430 - 347 BCE" */
export const LIFESPAN = /^(?:c\. ?)?\d{2,4} ?[-–] ?\d{2,4}(?: (?:BCE?|CE|AD))?$/;

export function readsLikeTerm(term: string) {
  const words = wordsOf(term.replace(/[(（].*[)）]$/, '')).map(fold);
  if (LACKS_SUBJECT.test(term)) return false;
  if (words.length > MAX_TERM_WORDS || /[!?;。、،]|^\(|\([^)]*$|(?<! vs?)\. | an?$| the$/.test(term)) return false;
  return words.length === 1 || (!words.some((word) => CLAUSE_WORDS.has(word)) && !TELLS_OF_ANOTHER.test(term));
}

const LONG_MEANING = 12;
const FEWEST_OF_REMARK = 7;
/** What a law says is a sentence of its own. */
const RULE = /(?:laws?|principle|theorem|theory|rule|hypothesis|effect|gesetz|satz|regel|prinzip|theorie)(?!\p{L})/iu;

/** "Features of the war: Most of the men who fought …" has a heading of its own, and no meaning. */
function tellsOfAnother({ term, meaning }: Line, language: Language) {
  if (wordsOf(term).length < 3 || meaning.includes('; ')) return false;
  if (language === ENGLISH) return /^(?:the|an?|most|many|some|all) /i.test(meaning) && !namesThing(meaning);
  if (language.finite?.test(term)) return true;
  const [opening = ''] = meaning.split(/, | (?:qu[ei]|dont|où|cuy[oa]s?|che|onde) /u);
  return (
    wordsOf(meaning).length > LONG_MEANING || language.finite?.test(opening.split(' ').slice(1).join(' ')) === true
  );
}

/** "In geology: He drew the valleys …" */
const OPENS_WITH_SMALL_WORD =
  /^(?:and|or|since|until|between|depuis|entre|seit|zwischen|desde|in|on|at|by|for|with|from|to|im|bei|mit|für|auf|von|und|oder|et|ou|y|o|e|en|dans|aux?|à|pour|par|avec|con|para|por|nel|per) /i;

/** "Demand: higher incomes; a larger population" has points set in below it that may be anything to it. */
const isMereList = (meaning: string, language: Language) =>
  meaning.includes('; ') && (language !== ENGLISH || !hasVerb(`It ${meaning.split('; ')[0]}`));

/** "1452 - 1519 da Vinci" */
const isRange = ({ term, meaning }: Line) => /\d(?: (?:BCE?|CE|AD))?$/.test(term) && /^\d/.test(meaning);

/** "Fee: $20" and "1/24 day = 1 hour" belong to a worked example. */
const FIGURES = /^(?:[$€£]\d|\d[\d.,\s-]*(?:[%$€£]|$)|\d+ \D+ \d)/;

const namesOneThing = (term: string) =>
  readsLikeTerm(term) && !OPENS_WITH_SMALL_WORD.test(term) && !hasFormula(term) && !/ \/ |^\d+\/\d|\d[.,]\d/.test(term);

const saysWhatItIs = (meaning: string) =>
  !/[?!]$|→|[=-]>|^(?:ya que|weil|da|parce que|because|since) /i.test(meaning) &&
  (LIFESPAN.test(meaning) || !FIGURES.test(meaning));

/** "Der Minister kritisierte …", "Die Stadt will …" */
const GERMAN_CLAUSE =
  /^(?:(?:Der|Die|Das|Eine?|Viele|Alle) )?(?:\p{Ll}+e[nrs]? )?\p{Lu}\S*(?: \p{Lu}\S*)* (?!(?:mit|seit|laut|samt|statt|nicht|dort) )(?:\p{Ll}+te?n?|will|wollen|soll|sollen) /u;

/** "Opposition: The minister called the plan a mistake" heads a remark with its subject, and doesn't say what that is. */
function isRemarkUnder({ term, meaning }: Line, language: Language) {
  if (/^\d/.test(term) || RULE.test(term) || meaning.includes('; ') || wordsOf(meaning).length < FEWEST_OF_REMARK)
    return false;
  const own = new Set(contentWords(term, language.smallWords));
  if (contentWords(meaning, language.smallWords).some((word) => own.has(word))) return false;
  if (language.capitals === 'nouns') return GERMAN_CLAUSE.test(meaning);
  return language === ENGLISH && !/^(?:it|this|these|they|when|where|how|what|if) /i.test(meaning) && isClause(meaning);
}

/** "Handeln: schnell und robust", "Investieren: in neue Technik" */
const GERMAN_MANNER = /^(?:\P{Lu}*$|(?:auf|aus|durch|für|größtenteils|in|mit|teilweise|unter|von|zwischen) )/u;

export function givesMeaning(line: Line, language: Language) {
  const { term, meaning, sign, isBold, isCell } = line;
  if (!namesOneThing(term) || !saysWhatItIs(meaning) || isRange(line)) return false;
  if (language === ENGLISH && opensWithVerb(term)) return false;
  if (isCell) return true;
  return (
    (isBold || sign !== '→') &&
    !/^\d+[^\d]|["“”«»*+=,]/.test(term) &&
    !tellsOfAnother(line, language) &&
    !(language.capitals === 'nouns' && GERMAN_MANNER.test(meaning)) &&
    !isRemarkUnder(line, language) &&
    !isMereList(meaning, language)
  );
}
