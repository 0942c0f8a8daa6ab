import type { Effects, Extension, State, TokenizeContext } from 'micromark-util-types';
import { formulaLines, type FormulaReader } from '@/ui/richText/markdown/formulaLines';
import { characterOf, endsLine, isLineEnd, takeLineEnd } from '@/ui/richText/markdown/lines';

const BACKSLASH = 92;
const CLOSING: Record<string, string> = { '(': ')', '[': ']' };
/** Converters write a plain "[sic]" as "\[sic\]", so that pair must hold more than words. */
const HINTS_AT_MATH = /^\s|[\\^_=+<>]/;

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
      takeLineEnd(effects, code);
      return between;
    }
    if (code === BACKSLASH) return effects.attempt({ tokenize: tokenizeClosing, partial: true }, closed, command)(code);
    effects.enter('mathTextData');
    return data(code);
  };

  const data: State = (code) => {
    if (!endsLine(code) && code !== BACKSLASH) {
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

/** "\[" alone on a line, up to "\]". */
function readBracketLines(): FormulaReader {
  let state: 'begun' | 'backslash' | 'opening' | 'inside' | 'command' = 'begun';

  return (character) => {
    switch (state) {
      case 'begun':
        state = 'backslash';
        return 'opening';
      case 'backslash':
        state = 'opening';
        return character === '[' ? 'opening' : 'refused';
      case 'opening':
        if (character === ' ') return 'opening';
        state = 'inside';
        return character === '\n' ? 'inside' : 'refused';
      case 'inside':
        if (character === '\\') state = 'command';
        return 'inside';
      case 'command':
        state = 'inside';
        if (character === ']') return 'closed';
        return character === '[' ? 'refused' : 'inside';
    }
  };
}

export const bracketMath: Extension = {
  flow: { [BACKSLASH]: { name: 'bracketLines', tokenize: formulaLines(readBracketLines), concrete: true } },
  text: { [BACKSLASH]: { name: 'bracketSpan', tokenize: tokenizeBrackets } },
};
