import { foldText } from '../library/foldText.ts';
import { surnameIn } from '../writing/text/grammar.ts';
import type { FieldsOf } from './itemKinds.ts';
import { sameQuantity, takeQuantities } from './quantities.ts';
import { isSlipOf } from './spelling.ts';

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

/** An article, or the "x =" of a result. */
const LEAD_IN = /^(?:(?:the|an?|der|die|das|le|la|les|el|los|las|il) |l['’]|\p{L}\s*=\s*)/iu;

function isSameQuantity(answer: string, typed: string) {
  const [wanted, given] = [takeQuantities(answer), takeQuantities(typed)];
  const [quantity, other] = [wanted.quantities[0], given.quantities[0]];
  if (!quantity || !other || wanted.rest.trim() || given.rest.trim()) return false;
  return sameQuantity(quantity, other) && (!quantity.unit || !!other.unit);
}

/** A slip of the finger in a long word is forgiven, and so are a first name and a lead-in that are left out. */
export function fillsBlank({ answer }: Pick<FieldsOf['fillInTheBlank'], 'answer'>, typed: string): boolean {
  if (bareAnswer(typed) === bareAnswer(answer) || isSameQuantity(answer, typed)) return true;
  const wordsIn = (text: string) =>
    text
      .trim()
      .split(/\s+/)
      .map((word) => bareAnswer(word).toLowerCase());
  const wanted = wordsIn(answer);
  const given = wordsIn(LEAD_IN.test(answer) ? typed : typed.trim().replace(LEAD_IN, ''));
  if (given.length === wanted.length)
    return given.every((word, index) => word === wanted[index] || isSlipOf(word, wanted[index]!));
  const surname = surnameIn(answer);
  return surname !== undefined && fillsBlank({ answer: surname }, typed);
}
