import type { Code, State, Token, Tokenizer } from 'micromark-util-types';
import { isLineEnd, NEXT_LINE } from '@/ui/richText/markdown/dollarMath';

/** Follows a formula a character at a time. It is "opening" until nothing but that formula can have begun. */
export type FormulaReader = (character: string) => 'opening' | 'inside' | 'closed' | 'refused';

/** A tab is a blank, and whatever ends a line is "\n". */
export function characterOf(code: Code) {
  if (isLineEnd(code)) return '\n';
  return code === null || code < 0 ? ' ' : String.fromCharCode(code);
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
      if (this.interrupt && progress === 'inside') return ok(code);
      if (isLineEnd(code)) return isBlank ? nok(code) : effects.check(NEXT_LINE, nextLine, nok)(code);
      isBlank &&= characterOf(code) === ' ';
      effects.consume(code);
      return progress === 'closed' ? restOfLine : inside;
    };

    const nextLine: State = (code) => {
      effects.consume(code);
      effects.exit('chunkText');
      line = line.next = effects.enter('chunkText', { contentType: 'text', previous: line });
      isBlank = true;
      return inside;
    };

    const restOfLine: State = (code) => {
      if (code === null || isLineEnd(code)) {
        effects.exit('chunkText');
        effects.exit('paragraph');
        return ok(code);
      }
      effects.consume(code);
      return restOfLine;
    };

    return (code) => {
      effects.enter('paragraph');
      line = effects.enter('chunkText', { contentType: 'text' });
      return inside(code);
    };
  };
}
