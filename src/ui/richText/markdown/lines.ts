import type { Code, Construct, Effects, State, TokenType } from 'micromark-util-types';

// The parser gives line ends and tabs as negative codes, and the end of the text as null.
export const isLineEnd = (code: Code) => code !== null && code < -2;
export const endsLine = (code: Code) => code === null || isLineEnd(code);

/** A tab is a blank, and whatever ends a line is "\n". */
export function characterOf(code: Code) {
  if (isLineEnd(code)) return '\n';
  return code === null || code < 0 ? ' ' : String.fromCharCode(code);
}

export function takeLineEnd(effects: Effects, code: Code) {
  effects.enter('lineEnding');
  effects.consume(code);
  effects.exit('lineEnding');
}

/** Reads on to the end of the line, where the `open` tokens end, the innermost first. */
export function restOfLine(effects: Effects, open: TokenType[], then: State): State {
  const read: State = (code) => {
    if (endsLine(code)) {
      open.forEach((type) => effects.exit(type));
      return then(code);
    }
    effects.consume(code);
    return read;
  };
  return read;
}

/** The next line, if it is still inside the same quote or list item. */
export const NEXT_LINE: Construct = {
  partial: true,
  tokenize(effects, ok, nok) {
    return (code) => {
      takeLineEnd(effects, code);
      return (first) => (this.parser.lazy[this.now().line] ? nok(first) : ok(first));
    };
  },
};
