import { foldText } from '../../library/foldText.ts';
import { surnameIn } from '../../writing/text/grammar.ts';
import { ENGLISH, languageOfSentence, type Language } from '../../writing/text/languages.ts';
import { baseForm } from '../../writing/text/words.ts';
import type { FieldsOf } from '../itemKinds.ts';
import { sameFormula } from './formulas.ts';
import { formulasIn } from './formulasIn.ts';
import { knowsWord } from './kinship.ts';
import { sameQuantity, takeQuantities } from './quantities.ts';
import { isSlipOf } from './spelling.ts';
import { isSameName } from './wordnet.ts';
import { wordsIn } from './words.ts';

/** A phone's keyboard and a typeset text differ in their apostrophes and dashes, and in the marks of Arabic letters. */
function bareAnswer(answer: string) {
  return foldText(answer)
    .replace(/\s/g, '')
    .replace(/^\$+(?=.)|(?<=.)[$.。]+$/g, '')
    .replace(/[‘’]/g, "'")
    .replace(/[‐–−]/g, '-')
    .replace(/[\u064b-\u0655]/g, '')
    .replaceAll('ة', 'ه')
    .replaceAll('ى', 'ي');
}

function isSameQuantity(answer: string, typed: string, language: Language) {
  const [wanted, given] = [takeQuantities(answer, language), takeQuantities(typed, language)];
  const [quantity, other] = [wanted.quantities[0], given.quantities[0]];
  if (!quantity || !other || wanted.rest.trim() || given.rest.trim()) return false;
  return sameQuantity(quantity, other) && (!quantity.unit || !!other.unit);
}

function isSameFormula(answer: string, typed: string) {
  const [formula, another] = formulasIn(answer);
  const isWhole = formula !== undefined && !another && bareAnswer(formula) === bareAnswer(answer);
  return isWhole && sameFormula(formula, typed) === true;
}

/** What a blank asks for may stand there as "moles" or "mole", but not a verb as "walks" or "walk". */
function forgivesNumber({ text = '', answer }: Blank, language: Language) {
  if (language !== ENGLISH) return true;
  const sentence = wordsIn(text.replace(/_+/, ` ${answer} `), language);
  const last = wordsIn(answer, language).at(-1);
  return !sentence.some(({ text: word, part }) => word === last?.text && part === 'verb');
}

type Blank = Pick<FieldsOf['fillInTheBlank'], 'answer'> & { text?: string };

/** Slips of the finger are forgiven, and so are an article, a first name or a lead-in too many or too few. */
export function fillsBlank(blank: Blank, typed: string): boolean {
  const { text = '', answer } = blank;
  if (bareAnswer(typed) === bareAnswer(answer)) return true;
  const language = languageOfSentence(`${text} ${answer}`);
  if (isSameQuantity(answer, typed, language) || isSameFormula(answer, typed)) return true;

  const isWord = knowsWord(language);
  const isPlural = forgivesNumber(blank, language);
  const partsOf = (written: string) =>
    written
      .toLowerCase()
      .split(/\s+|(?<=\p{L})[-‐–](?=\p{L})/u)
      .filter(Boolean);
  const singular = (word: string) =>
    (language === ENGLISH ? (wordsIn(word, language)[0]?.root ?? '') : baseForm(word)).replace(LATIN_ENDING, '');
  const isArticle = (word: string) => ARTICLES.has(word);
  const wanted = partsOf(answer);
  // An article that is part of the answer is asked for.
  const given = partsOf(typed).filter((word) => wanted.some(isArticle) || !isArticle(word));
  const isSame = (word: string, other: string) =>
    bareAnswer(word) === bareAnswer(other) ||
    (isPlural && /\p{L}/u.test(word) && singular(word) === singular(other)) ||
    isSlipOf(word, other, isWord) ||
    isSlipOf(singular(word), singular(other), isWord);
  if (given.length === wanted.length && given.every((word, index) => isSame(word, wanted[index]!))) return true;
  if (isSameName(answer, typed)) return true;
  const surname = surnameIn(answer);
  return surname !== undefined && fillsBlank({ answer: surname }, typed);
}

/** "Mitochondrion" and "mitochondria" */
const LATIN_ENDING = /(?<=\p{L}{5})(?:um|on|a)$/u;
const ARTICLES = new Set(
  `the a an der die das ein eine le la les un une el los las il lo gli i o os as in on by at it it's its is im um en au`.split(
    ' ',
  ),
);
