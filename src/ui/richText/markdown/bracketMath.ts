import type { Code, Effects, Extension, State, Token, TokenizeContext } from 'micromark-util-types';
import { isLineEnd, NEXT_LINE } from '@/ui/richText/markdown/dollarMath';

const OPENING_BRACKET = 91;
const BACKSLASH = 92;
const CLOSING_BRACKET = 93;
const CLOSING: Record<string, string> = { '(': ')', '[': ']' };
/** Converters write a plain "[sic]" as "\[sic\]", so that pair must hold more than words. */
const HINTS_AT_MATH = /^\s|[\\^_=+<>]/;

const characterOf = (code: Code) => (code === null || code < 0 ? '' : String.fromCharCode(code));
const isSpace = (code: Code) => code === 32 || code === -1 || code === -2;

/** "\(…\)" on one line, or "\[…\]": how chatbots write formulas. It hands on the tokens of those in dollar signs. */
function tokenizeBrackets(this: TokenizeContext, effects: Effects, ok: State, nok: State): State {
  const start = this.now();
  let bracket = '';

  const opened: State = (code) => {
    bracket = characterOf(code);
    if (!(bracket in CLOSING)) return nok(code);
    effects.consume(code);
    effects.exit('mathTextSequence');
    return between;
  };

  const between: State = (code) => {
    if (code === null || (isLineEnd(code) && bracket === '(')) return nok(code);
    if (isLineEnd(code)) {
      effects.enter('lineEnding');
      effects.consume(code);
      effects.exit('lineEnding');
      return between;
    }
    if (code === BACKSLASH) return effects.attempt({ tokenize: tokenizeClosing, partial: true }, closed, command)(code);
    effects.enter('mathTextData');
    return data(code);
  };

  const data: State = (code) => {
    if (code !== null && !isLineEnd(code) && code !== BACKSLASH) {
      effects.consume(code);
      return data;
    }
    effects.exit('mathTextData');
    return between(code);
  };

  const command: State = (code) => {
    effects.enter('mathTextData');
    effects.consume(code);
    return (next) => {
      // None lies within another. So a text full of opening brackets isn't read to its end for each.
      if (characterOf(next) in CLOSING) return nok(next);
      if (next !== BACKSLASH) return data(next);
      effects.consume(next);
      return data;
    };
  };

  function tokenizeClosing(_: Effects, found: State, notFound: State): State {
    return (code) => {
      effects.enter('mathTextSequence');
      effects.consume(code);
      return (next) => {
        if (characterOf(next) !== CLOSING[bracket]) return notFound(next);
        effects.consume(next);
        effects.exit('mathTextSequence');
        return found;
      };
    };
  }

  const closed: State = (code) => {
    const tex = this.sliceSerialize({ start, end: this.now() }).slice(2, -2);
    if (!tex.trim() || (bracket === '[' && !HINTS_AT_MATH.test(tex))) return nok(code);
    effects.exit('mathText');
    return ok(code);
  };

  return (code) => {
    effects.enter('mathText');
    effects.enter('mathTextSequence');
    effects.consume(code);
    return opened;
  };
}

/** "\[" alone on a line, up to "\]". Read line by line, the "=" or "- b" of a formula would be a heading or a list. */
function tokenizeLines(this: TokenizeContext, effects: Effects, ok: State, nok: State): State {
  let line: Token;
  let isBlank = false;

  const opened: State = (code) => {
    if (code !== OPENING_BRACKET) return nok(code);
    effects.consume(code);
    return opening;
  };

  const opening: State = (code) => {
    if (isLineEnd(code)) return this.interrupt ? ok(code) : endOfLine(code);
    if (!isSpace(code)) return nok(code);
    effects.consume(code);
    return opening;
  };

  const endOfLine: State = (code) => (isBlank ? nok(code) : effects.check(NEXT_LINE, nextLine, nok)(code));

  const nextLine: State = (code) => {
    effects.consume(code);
    effects.exit('chunkText');
    line = line.next = effects.enter('chunkText', { contentType: 'text', previous: line });
    isBlank = true;
    return inside;
  };

  const inside: State = (code) => {
    if (code === null) return nok(code);
    if (isLineEnd(code)) return endOfLine(code);
    isBlank &&= isSpace(code);
    effects.consume(code);
    return code === BACKSLASH ? command : inside;
  };

  const command: State = (code) => {
    if (code === OPENING_BRACKET) return nok(code);
    if (code !== BACKSLASH && code !== CLOSING_BRACKET) return inside(code);
    effects.consume(code);
    return code === BACKSLASH ? inside : restOfLine;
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
    effects.consume(code);
    return opened;
  };
}

export const bracketMath: Extension = {
  flow: { [BACKSLASH]: { name: 'bracketLines', tokenize: tokenizeLines, concrete: true } },
  text: { [BACKSLASH]: { name: 'bracketSpan', tokenize: tokenizeBrackets } },
};
