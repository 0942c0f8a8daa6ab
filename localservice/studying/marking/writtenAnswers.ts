import type { Language } from '../../language/languages/language.ts';
import { withFigures } from '../../language/numberWords.ts';
import { surnameIn } from '../../language/tagger.ts';
import { fold } from '../../language/words.ts';
import { foldText } from '../../library/foldText.ts';
import type { FieldsOf } from '../itemKinds.ts';
import { agrees } from './agreement.ts';
import { asMeant } from './asMeant.ts';
import { replacesFigure, replacesMeasure } from './figures.ts';
import { judgeFormula } from './formulaAnswers.ts';
import { sameFormula } from './formulas.ts';
import { sameIntervals } from './intervals.ts';
import { createKinship } from './kinship.ts';
import { languageOfAnswer } from './languageOfAnswer.ts';
import { measureIn, sameQuantity, takeQuantities, type Quantity } from './quantities.ts';
import { sameReaction, sameSubstance } from './reactions.ts';
import { judgeReversal } from './reversals.ts';
import { termsOf, type Term } from './statements.ts';
import { isSameSize, unitOf } from './units.ts';
import type { Verdict } from './verdict.ts';

const REPLY =
  /^\W*(?:(yes|ja|oui|sí|да|はい|是的|نعم)|(no|nein|non|нет|いいえ|不是|لا))(?=\s*(?:$|[^\p{L}\p{M}\s])|\s+(?:it|its|it's|they|there|the|because)\b)/iu;

function replyOf(text: string) {
  const [, yes, no] = REPLY.exec(text) ?? [];
  return yes ? 'yes' : no ? 'no' : undefined;
}

const bareText = (text: string) => foldText(text).replace(/[^\p{L}\p{M}\p{N}]/gu, '');
/** What stands in brackets explains the answer. */
const withoutAsides = (text: string) => text.replace(/\s*\([^()]*\)/g, '');

/** Of "mitosis or meiosis", it names the wrong one, or both. */
function takesBothSides(question: string, modelAnswer: string, typed: string) {
  const [, ...sides] = /(\S{3,40}) (?:or|oder|ou|o) (\S{3,40})/i.exec(question) ?? [];
  const isIn = (text: string) => (side: string) => bareText(text).includes(bareText(side));
  const isDenied = (side: string) => new RegExp(`\\b(?:not|nicht|pas|no) ${RegExp.escape(side)}`, 'i').test(typed);
  const wrong = sides.filter((side) => !isIn(modelAnswer)(side) && !isDenied(side));
  return wrong.length === 1 && wrong.some(isIn(typed));
}

const CLOCK = /^\s*(\d{1,3})(?::|\s*h[a-z]*\s*)([0-5]\d)\s*$/i;
const CLOCK_READINGS = ['$1 h $2 min', '$1 min $2 s'];

/** The same quantity in any unit, but not just as the question has it: "2.5 kg" are no number of grams. */
function judgeMeasure({ question, modelAnswer }: FieldsOf['writtenTests'], typed: string, language: Language) {
  const wanted = measureIn(modelAnswer, language);
  const given = [...new Set(CLOCK_READINGS.map((reading) => typed.replace(CLOCK, reading)))].flatMap(
    (text) => takeQuantities(text, language).quantities,
  );
  if (!wanted || given.length === 0) return undefined;
  const asked = takeQuantities(question, language).quantities;
  const isAsked = ({ value, unit }: Quantity) =>
    asked.some((other) => other.value === value && other.unit?.size === unit?.size && unit?.size !== wanted.unit?.size);
  if (given.some((quantity) => sameQuantity(quantity, wanted) && !isAsked(quantity))) return 'right';
  // "A quarter" and "1/4" are 25 %.
  return wanted.unit?.kind === 'percent' ? undefined : 'wrong';
}

/** "Newton (N)" is said by "kg·m/s²". */
function judgeUnit(modelAnswer: string, typed: string): Verdict | undefined {
  const [wanted, given] = [modelAnswer, typed].map((text) =>
    unitOf(
      withoutAsides(text)
        .replace(/[.\s]+$/, '')
        .trim(),
    ),
  );
  return wanted && given && (isSameSize(wanted, given) ? 'right' : 'wrong');
}

/** "4/2" is worked out before it is compared. */
const IS_SUM = /^[\d\s.,()]+[-+/*·×÷^][-+/*·×÷^\d\s.,()]+$/;

const QUOTED_WORD = /["“„«]\s*(\p{L}+)\s*["”“»]/gu;

/** A figure tells more than a word. */
const FIGURE_WEIGHT = 2;

/** Rules can't weigh meaning. So whatever holds something of the model answer and denies none of it is probably right. */
export function judgeAnswer({ question, modelAnswer }: FieldsOf['writtenTests'], written: string): Verdict {
  const typed = asMeant(written, modelAnswer);
  const said = bareText(typed);
  const fields = { question, modelAnswer };
  const language = languageOfAnswer(`${question} ${modelAnswer}`, typed);
  const isSame =
    sameReaction(modelAnswer, typed) ?? sameSubstance(modelAnswer, typed) ?? sameIntervals(modelAnswer, typed);
  if (isSame !== undefined) return isSame ? 'right' : 'wrong';
  const byValue =
    typed.trim() &&
    (judgeMeasure(fields, typed, language) ?? judgeUnit(modelAnswer, typed) ?? judgeFormula(fields, typed, language));
  if (byValue) return byValue;
  if (!said || said === bareText(question)) return 'wrong';
  if ([modelAnswer, withoutAsides(modelAnswer)].some((text) => bareText(text) === said)) return 'right';

  const [reply, givenReply] = [modelAnswer, typed].map(replyOf);
  if (reply && givenReply) return reply === givenReply ? 'right' : 'wrong';

  const compare = createKinship(language, modelAnswer);
  const quoted = new Set(Array.from(modelAnswer.matchAll(QUOTED_WORD), ([, word = '']) => fold(word)));
  const read = (text: string) => {
    const { quantities, rest } = takeQuantities(text, language);
    // Where the answer is about words such as "like", these tell something.
    const terms = termsOf(rest, language).map((term) => (quoted.has(term.text) ? { ...term, isSmall: false } : term));
    return { quantities, terms, whole: termsOf(withFigures(text, language), language) };
  };
  const [asked, model, given] = [read(question), read(surnameIn(modelAnswer) ?? modelAnswer), read(typed)];

  if (replacesFigure(question, modelAnswer, typed, language)) return 'wrong';
  if (replacesMeasure(asked.quantities, model.quantities, given.quantities)) return 'wrong';
  const reversal = judgeReversal({ asked: asked.whole, model: model.whole, given: given.whole }, compare, language);
  if (reversal) return reversal;
  const [told, repeated] = [model, given].map(({ terms }) => terms.filter(({ text }) => quoted.has(text)));
  const isDenied = ({ stance }: Term) => stance === 'denied';
  if (repeated!.length > 0 && told!.some(isDenied) !== repeated!.some(isDenied)) return 'probably wrong';

  const isNew = (figure: Quantity) => !asked.quantities.some((other) => sameQuantity(figure, other));
  const words = model.terms.filter((term) => !term.isSmall && !asked.terms.some(({ root }) => root === term.root));
  // "The slope is 2" tells nothing but a figure, even if the question has a 2 as well.
  const isOnlyFigure = words.length === 0 && !model.quantities.some(isNew);
  const [figures, others] = [model, given].map(({ quantities }) =>
    isOnlyFigure ? quantities : quantities.filter(isNew),
  ) as [Quantity[], Quantity[]];
  if (isOnlyFigure && figures.length === 1 && IS_SUM.test(typed.trim()))
    return sameFormula(String(figures[0]!.value), typed) ? 'right' : 'wrong';
  const isHeld = figures.some((figure) => others.some((other) => sameQuantity(figure, other)));
  if (isHeld && !(isOnlyFigure && others.length > figures.length)) return 'probably right';
  if (others.length > 0 && figures.length * FIGURE_WEIGHT >= words.length) return 'probably wrong';
  if (takesBothSides(question, modelAnswer, typed)) return 'probably wrong';

  const texts = { asked: asked.terms, model: model.terms, given: given.terms };
  return agrees(texts, compare, language) ? 'probably right' : 'unknown';
}
