import type { State, Token, TokenizeContext, Tokenizer } from 'micromark-util-types';
import { characterOf, isLineEnd, NEXT_LINE, restOfLine } from '@/ui/richText/markdown/lines';

/** Follows a formula a character at a time. It is "opening" until nothing but that formula can have begun. */
export type FormulaReader = (character: string) => 'opening' | 'inside' | 'closed' | 'refused';

/** How far back an open formula is looked for. Each of a stranger's lines may ask. */
const MAX_LINES_BACK = 50;

/** "So we get $$" or "\[", and the formula on the next lines: none of them must begin a block. */
export function paragraphHasOpenFormula({ events }: TokenizeContext): boolean {
  const lines: string[] = [];
  for (let index = events.length - 1; index >= 0 && lines.length < MAX_LINES_BACK; index--) {
    const [step, token, context] = events[index] ?? [];
    if (token?.type === 'content' && step === 'enter') break;
    if (token?.type === 'chunkContent' && step === 'exit' && token.end) {
      lines.unshift(context?.sliceSerialize(token) ?? '');
    }
  }
  const marks: string[] = lines.join('').match(/`[^`]*`|\\.|\$\$/g) ?? [];
  return marks.filter((mark) => mark === '$$').length % 2 === 1 || marks.lastIndexOf('\\[') > marks.lastIndexOf('\\]');
}

/** The lines of one formula as one paragraph. Read one by one, its "=" or "- b" would be a heading or a list. */
export function formulaLines(createReader: () => FormulaReader): Tokenizer {
  return function (effects, ok, nok) {
    const read = createReader();
    let line: Token;
    let isBlank = false;

    const inside: State = (code) => {
      const progress = code === null ? 'refused' : read(characterOf(code));
      if (progress === 'refused') return nok(code);
      if (this.interrupt && progress === 'inside') return paragraphHasOpenFormula(this) ? nok(code) : ok(code);
      if (isLineEnd(code)) return isBlank ? nok(code) : effects.check(NEXT_LINE, nextLine, nok)(code);
      isBlank &&= characterOf(code) === ' ';
      effects.consume(code);
      return progress === 'closed' ? restOfLine(effects, ['chunkText', 'paragraph'], ok) : inside;
    };

    const nextLine: State = (code) => {
      effects.consume(code);
      effects.exit('chunkText');
      line = line.next = effects.enter('chunkText', { contentType: 'text', previous: line });
      isBlank = true;
      return inside;
    };

    return (code) => {
      effects.enter('paragraph');
      line = effects.enter('chunkText', { contentType: 'text' });
      return inside(code);
    };
  };
}
