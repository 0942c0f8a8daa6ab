import type { State, Token, Tokenizer } from 'micromark-util-types';
import { characterOf, isLineEnd, NEXT_LINE, restOfLine } from '@/ui/richText/markdown/lines';

/** Follows a formula a character at a time. It is "opening" until nothing but that formula can have begun. */
export type FormulaReader = (character: string) => 'opening' | 'inside' | 'closed' | 'refused';

/** The lines of one formula as one paragraph. Read one by one, its "=" or "- b" would be a heading or a list. */
export function formulaLines(createReader: () => FormulaReader): Tokenizer {
  return function (effects, ok, nok) {
    const read = createReader();
    let line: Token;
    let isBlank = false;

    const inside: State = (code) => {
      const progress = code === null ? 'refused' : read(characterOf(code));
      if (progress === 'refused') return nok(code);
      if (this.interrupt && progress === 'inside') return ok(code);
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
