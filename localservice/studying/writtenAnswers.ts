import { foldText } from '../library/foldText.ts';
import { surnameIn } from '../writing/text/grammar.ts';
import { ENGLISH, languageOf } from '../writing/text/languages.ts';
import type { FieldsOf } from './itemKinds.ts';
import { sameQuantity, takeQuantities, type Quantity } from './quantities.ts';
import { turnsRound } from './relations.ts';
import { isSlipOf } from './spelling.ts';
import { agree, contradict, termsOf, type Term } from './statements.ts';

/** "partly": it says some of the model answer. It may also say all of it in other words, which rules can't tell. */
export type Judgement = 'right' | 'partly' | 'wrong';

type Reading = { terms: Term[]; quantities: Quantity[]; reply: 'yes' | 'no' | undefined };

/** A figure tells more than a word. */
const FIGURE_WEIGHT = 2;

const REPLY =
  /^\W*(?:(yes|ja|oui|sí|да|はい|是的|نعم)|(no|nein|non|нет|いいえ|不是|لا))(?=\s*(?:$|[^\p{L}\p{M}\s])|\s+(?:it|its|it's|they|there|the|because)\b)/iu;

function read(text: string, smallWords: ReadonlySet<string>): Reading {
  const { quantities, rest } = takeQuantities(text);
  const [, yes, no] = REPLY.exec(text) ?? [];
  return { quantities, terms: termsOf(rest, smallWords), reply: yes ? 'yes' : no ? 'no' : undefined };
}

/** Down to its letters, figures and signs, with formulas as they are typed: "x/2" for "$\frac{x}{2}$". */
function bareText(text: string) {
  return foldText(text.replace(/[⁰¹²³⁴-⁹]+/g, '^$&'))
    .replace(/\\FRAC\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2')
    .replace(/\\(?:CDOT|TIMES)/g, '*')
    .replaceAll('−', '-')
    .replace(/[^\p{L}\p{M}\p{N}=<>≈+*/^.,-]|[.,]+\s*$/gu, '');
}

/** Whether the answer says the opposite of the model in a point that both of them name. */
function isContradicted(model: Reading, given: Reading) {
  if (model.reply && given.reply && model.reply !== given.reply) return true;
  return model.terms.some(({ idea }) => {
    const said = given.terms.filter((term) => term.idea === idea);
    const meant = model.terms.filter((term) => term.idea === idea);
    return said.length > 0 && meant.every((term) => said.every((other) => contradict(term, other)));
  });
}

/** Right when it holds most of what the model answer adds to the question, and denies none of it. */
export function judgeAnswer({ question, modelAnswer }: FieldsOf['writtenTests'], typed: string): Judgement {
  if (bareText(typed) === bareText(modelAnswer)) return typed.trim() ? 'right' : 'wrong';

  const language = languageOf(`${question} ${modelAnswer}`);
  const { smallWords } = language;
  const asked = read(question, smallWords);
  // Of a formula's commands, only the names of functions are typed.
  const model = read(
    (surnameIn(modelAnswer) ?? modelAnswer).replace(/\\(?!(?:sin|cos|tan|log|ln|exp|pi)\b)[a-z]+/gi, ' '),
    smallWords,
  );
  const given = read(typed, smallWords);
  if (isContradicted(model, given) || (language === ENGLISH && turnsRound(modelAnswer, typed))) return 'wrong';
  if (model.reply && given.reply) return 'right';

  const notAsked = (figure: Quantity) => !asked.quantities.some((other) => sameQuantity(figure, other));
  const figures = model.quantities.filter(notAsked);
  const heldFigures = figures.filter((figure) => given.quantities.some((other) => sameQuantity(figure, other)));
  if (figures.length > 0 && heldFigures.length === 0 && given.quantities.some(notAsked)) return 'wrong';

  const stems = new Set([...asked.terms, ...model.terms].map(({ stem }) => stem));
  const names = (other: Term, { stem, idea }: Term) =>
    other.idea === idea || (!stems.has(other.stem) && isSlipOf(other.stem, stem));
  const isHeld = (term: Term) => given.terms.some((other) => agree(other, term) && names(other, term));
  let terms = model.terms.filter((term) => !asked.terms.some((old) => old.stem === term.stem && agree(old, term)));
  if (terms.length + figures.length === 0) {
    // The question holds its own answer. Neither all of it again nor both sides of its "or" will do.
    terms = model.terms;
    const choice = read(question.match(/\S{1,40} or \S{1,40}/gi)?.join(' ') ?? '', smallWords).terms;
    const others = choice.filter(({ stem }) => !terms.some((term) => term.stem === stem));
    if (asked.terms.every(isHeld) || others.some(isHeld)) return 'wrong';
  }

  const held = terms.filter(isHeld).length + FIGURE_WEIGHT * heldFigures.length;
  const total = terms.length + FIGURE_WEIGHT * figures.length;
  // Of "adenine, thymine, guanine and cytosine" none may be missing.
  const commas = modelAnswer.match(/[,;、،\n](?!\d)/g)?.length ?? 0;
  const isList = commas > 0 && terms.length <= commas + 2;
  if (isList ? held === total : held * 2 > total) return 'right';
  return held > 0 ? 'partly' : 'wrong';
}
