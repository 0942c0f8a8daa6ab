import { contentWords, fold, wordsOf } from '../../ground/language/words.ts';

type Message = { role: string; text: string };
type Asked = { instructions: string; messages: Message[] };

const withoutMaterial = (text: string) => text.replace(/<material>.*?<\/material>/gs, '');
const asExample = ({ role, text }: Message) => (role === 'assistant' && text.startsWith('{') ? text : '');

/** In words. With fewer, a text may be the same by chance, and more in a row never are. */
const COPIED = { least: 4, inRow: 7 };
/** The share of its words that a request holds, if it speaks of the same as an example. */
const SAME_SUBJECT = 0.6;

/**
 * An answer without what it only copies from the instructions and examples of its prompt, as a weak model does that is at a
 * loss. Such a text is empty, and isn't in a list of texts.
 */
export function withoutCopies<Answer>(answer: Answer, { instructions, messages }: Asked): Answer {
  const inRow = (words: string[]) => ` ${words.map(fold).join(' ')} `;
  const shown = inRow(wordsOf([withoutMaterial(instructions), ...messages.map(asExample)].join('\n')));
  const asked = new Set(contentWords(messages.at(-1)?.text ?? ''));

  function isCopied(text: string) {
    const words = wordsOf(text);
    const length = Math.min(words.length, COPIED.inRow);
    if (length < COPIED.least) return false;
    const told = contentWords(text);
    if (told.filter((word) => asked.has(word)).length >= told.length * SAME_SUBJECT) return false;
    return words.some((_, at) => at + length <= words.length && shown.includes(inRow(words.slice(at, at + length))));
  }
  function without(value: unknown): unknown {
    if (typeof value === 'string') return isCopied(value) ? '' : value;
    if (Array.isArray(value)) return value.filter((each) => typeof each !== 'string' || !isCopied(each)).map(without);
    if (typeof value !== 'object' || value === null) return value;
    return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, without(each)]));
  }
  return without(answer) as Answer;
}
