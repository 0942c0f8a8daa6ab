import { contentWords } from '../../../ground/language/words.ts';
import type { Digest } from '../../../skills/writing/digest.ts';
import { toMarkdown } from '../../../skills/writing/page/markup.ts';
import { withGap } from '../../../skills/writing/questions/draft.ts';
import { questionAbout } from '../../../skills/writing/questions/writtenTests.ts';
import { byWeight } from '../../../skills/writing/terms/fact.ts';
import type { Item, Question } from './question.ts';
import { isQuizReply } from './wordings.ts';

/** So that asking again brings another question, but still one of the hardest. */
const HARDEST = 8;

type Known = Pick<Question, 'items' | 'lastReply'>;

/** The student's own items, or, before there are any, what the material explains, and else a word to fill in. */
function questionsFor({ items }: Known, { facts, language }: Digest): Item[] {
  if (items.length > 0) return items;
  const ranked = byWeight(facts);
  const terms = ranked.flatMap((fact) =>
    fact.kind === 'missing'
      ? []
      : {
          asks: toMarkdown(questionAbout(fact, language)),
          answer: toMarkdown(fact.kind === 'answered' ? fact.answer : fact.sentence.text),
        },
  );
  if (terms.length > 0) return terms;
  return ranked.flatMap((fact) =>
    fact.kind === 'missing' ? { asks: withGap(fact.gap), answer: toMarkdown(fact.gap.answer) } : [],
  );
}

/** One of the hardest, and of those on the subject, if there are any. */
export function itemToAsk(question: Known, digest: Digest, subject: string[] = []) {
  const all = questionsFor(question, digest);
  const isOnSubject = ({ asks, answer }: Item) => {
    const words = contentWords(`${asks} ${answer}`, digest.language.smallWords);
    return subject.some((word) => words.includes(word));
  };
  const onSubject = all.filter(isOnSubject);
  const hardest = (onSubject.length > 0 ? onSubject : all).slice(0, HARDEST);
  const others = hardest.filter(({ asks }) => !question.lastReply?.endsWith(asks));
  return others[Math.floor(Math.random() * others.length)] ?? hardest[0];
}

/** What the last reply asked, if it asked anything. */
export function itemAsked(question: Known, digest: Digest) {
  const { lastReply } = question;
  if (!lastReply || !isQuizReply(lastReply)) return undefined;
  return questionsFor(question, digest).find(({ asks }) => lastReply.endsWith(asks));
}
