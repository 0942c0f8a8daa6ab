// Finds questions that have an answer but no options, and statements that are marked true or false.
import { asksQuestion } from '../../../ground/language/sentences.ts';
import { wordsOf } from '../../../ground/language/words.ts';
import { asksVerdict, judgedIn, verdictIn, withoutAsking } from './answering.ts';
import { becauseFrom } from './choices.ts';
import type { Found, Stretch } from './found.ts';
import type { Entry } from './keys.ts';
import { withoutNumber, withoutPoint, type Line } from './lines.ts';
import { startOfParagraph, startOfQuestion, textOf } from './places.ts';

/** Nobody recalls more. What is longer stays a text. */
const MOST_WORDS = { question: 60, answer: 45 };
const MOST_POINTS = 8;
/** So many answers make a sheet. There, all that stands before the next question or heading is the answer. */
const FEWEST_OF_SHEET = 3;
const LEADS_IN = /(?:[:：–—-]|(?<!\p{L})(?:are|sind|sont|son|sono|são))$/u;

/** `taken` are the stretches in which something else stands, in their order. `texts` are answers that are too long for an item. */
export function answersWithoutOptions(lines: Line[], taken: Stretch[], verdicts: ReadonlyMap<number, Entry>) {
  const found: Found[] = [];
  const texts: Line[] = [];
  const answered = lines.flatMap(({ answer }, at) => (answer === undefined ? [] : at));
  const isSheet = answered.length >= FEWEST_OF_SHEET;
  const isAsked = lines.some(({ text }) => asksVerdict(withoutNumber(text)));
  /** From where on lines are free, and where they end. */
  let [free, bound] = [0, lines.length];

  function statementAt(at: number): Found | undefined {
    const { text, isCode, isHeading, answer } = lines[at]!;
    const entry = verdicts.get(at);
    if (entry) {
      const { to } = becauseFrom(lines, at + 1, text);
      const statement = withoutAsking(withoutNumber(textOf(lines.slice(at, to))));
      return { from: at, to, own: { kind: 'verdict', statement, ...verdictIn(entry.answer)!, because: entry.because } };
    }
    if (answer === undefined) {
      const judged = isCode || isHeading ? undefined : judgedIn(withoutNumber(text), isAsked);
      if (!judged) return undefined;
      const { to, because } = becauseFrom(lines, at + 1, judged.correction);
      return { from: at, to, own: { kind: 'verdict', statement: judged.statement, isTrue: judged.isTrue, because } };
    }
    const from = startOfParagraph(lines, at, free);
    const statement = withoutNumber(textOf(lines.slice(from, at)));
    const verdict = verdictIn(answer);
    // "What does it return? Answer: true"
    if (!verdict || (asksQuestion(statement) && !asksVerdict(statement))) return undefined;
    const { to, because } = becauseFrom(lines, at + 1, verdict.correction);
    return { from, to, own: { kind: 'verdict', statement: withoutAsking(statement), isTrue: verdict.isTrue, because } };
  }

  /** Where the answer ends that begins at a line. */
  function endOfAnswer(at: number, opening: string, isNumbered: boolean) {
    const next = answered.find((place) => place > at) ?? lines.length;
    const end = next < bound ? startOfQuestion(lines, next, at + 1) : bound;
    const isWhole = isSheet && isNumbered && (end < lines.length || lines[at + 1]?.isPoint);
    let to = at + 1;
    const goesOn = ({ isHeading, isNew, isPoint }: Line) =>
      !isHeading &&
      (isWhole || !isNew || (LEADS_IN.test(opening) && isPoint) || (!opening && (isPoint || to === at + 1)));
    while (to < end && goesOn(lines[to]!)) to++;
    return to;
  }

  function openAt(at: number, opening: string): Found | undefined {
    const from = startOfQuestion(lines, at, free);
    const question = withoutNumber(textOf(lines.slice(from, at)));
    const to = endOfAnswer(at, opening, lines[from]!.number !== undefined);
    const rest = lines.slice(at + 1, to);
    const points = rest.filter(({ isPoint }) => isPoint);
    const isList = points.length > 1 && points.length === rest.length && (!opening || LEADS_IN.test(opening));
    const answer = isList
      ? points.map(({ text }) => withoutPoint(text).replace(/[.;,]$/, '')).join('; ')
      : [opening, ...rest.map(({ text }) => text)].join(' ').trim();
    const isShort =
      wordsOf(question).length <= MOST_WORDS.question &&
      wordsOf(answer).length <= MOST_WORDS.answer &&
      points.length <= (isList ? MOST_POINTS : 0) &&
      !rest.some(({ isCode }) => isCode);
    const isTold = /\p{L}{2}/u.test(question) && /[\p{L}\p{N}]/u.test(answer);
    return isShort && isTold ? { from, to, own: { kind: 'open', question, answer } } : undefined;
  }

  let next = 0;
  for (let at = 0; at < lines.length; at++) {
    while (taken[next] && taken[next]!.to <= at) next++;
    const own = taken[next];
    if (own && own.from <= at) {
      free = own.to;
      at = free - 1;
      continue;
    }
    bound = own?.from ?? lines.length;
    const { answer } = lines[at]!;
    const isAnswer = answer !== undefined && at > free;
    const each =
      isAnswer || answer === undefined ? (statementAt(at) ?? (isAnswer ? openAt(at, answer) : undefined)) : undefined;
    if (each) {
      found.push(each);
      free = each.to;
      at = free - 1;
    } else if (isAnswer) {
      texts.push(lines[at]!);
      free = at + 1;
    }
  }
  return { found, texts };
}
