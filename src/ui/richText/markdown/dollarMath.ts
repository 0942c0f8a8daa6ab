import { factorySpace } from 'micromark-factory-space';
import type { Code, Construct, Effects, Extension, State, TokenizeContext, TokenType } from 'micromark-util-types';
import { paragraphHasOpenFormula } from '@/ui/richText/markdown/formulaLines';
import { characterOf, endsLine, isLineEnd, NEXT_LINE, restOfLine, takeLineEnd } from '@/ui/richText/markdown/lines';

/**
 * Which dollar signs mean math, for screen and print alike. A price must stay a price, so these two readers stand in
 * for the math extension's own and hand it the same tokens.
 */

declare module 'micromark-util-types' {
  interface TokenTypeMap {
    mathText: 'mathText';
    mathTextSequence: 'mathTextSequence';
    mathTextData: 'mathTextData';
    mathFlow: 'mathFlow';
    mathFlowFence: 'mathFlowFence';
    mathFlowFenceSequence: 'mathFlowFenceSequence';
    mathFlowFenceMeta: 'mathFlowFenceMeta';
    mathFlowValue: 'mathFlowValue';
  }
}

const DOLLAR = 36;
const BACKSLASH = 92;

const matches = (pattern: RegExp) => (code: Code) => code !== null && pattern.test(characterOf(code));
const isBlank = matches(/\s/);
const isDigit = matches(/\d/);
/** The sign in "Price ($)" neither ends a formula nor begins one. */
const opensBracket = matches(/\(/);
const closesBracket = matches(/\)/);
/** What may stand right after a number: "25$^\circ$C", "3$\times$". */
const continuesNumber = matches(/[\\^]/);

/** So many dollar signs in a row, as one token. */
function dollars(type: TokenType, count: number): Construct {
  function tokenize(effects: Effects, ok: State, nok: State): State {
    let seen = 0;
    const next: State = (code) => {
      if (seen === count) {
        effects.exit(type);
        return ok(code);
      }
      if (code !== DOLLAR) return nok(code);
      if (seen++ === 0) effects.enter(type);
      effects.consume(code);
      return next;
    };
    return next;
  }
  return { tokenize, partial: true };
}

/** "$ x = 5 $" has blanks on both sides. So have two prices, "$ 5 = £ 4 or $ 6". */
const PADDED_FORMULA = /^\$\s+(?![\s\d]).*[\\^_=].*\s\$$/;

/** "$…$" on one line, as a rule without blanks inside the signs, or "$$…$$". No digit may touch either from outside. */
function tokenizeSpan(this: TokenizeContext, effects: Effects, ok: State, nok: State): State {
  const start = this.now();
  const followsDigit = isDigit(this.previous);
  let isDisplay = false;
  let isPadded = false;
  let last: Code = null;

  const take = (code: Code, next: State) => {
    effects.consume(code);
    last = code;
    return next;
  };

  const opened: State = (code) => {
    if (code === DOLLAR && !isDisplay) {
      isDisplay = true;
      return take(code, opened);
    }
    if (code === DOLLAR || (followsDigit && !continuesNumber(code))) return nok(code);
    if (!isDisplay && closesBracket(code)) return nok(code);
    isPadded = !isDisplay && isBlank(code);
    effects.exit('mathTextSequence');
    return between(code);
  };

  const between: State = (code) => {
    if (code === null || (isLineEnd(code) && !isDisplay)) return nok(code);
    if (isLineEnd(code)) {
      takeLineEnd(effects, code);
      return between;
    }
    if (code !== DOLLAR) return data(code);
    if (!isDisplay && (isBlank(last) !== isPadded || opensBracket(last))) return nok(code);
    return effects.attempt(dollars('mathTextSequence', isDisplay ? 2 : 1), closed, isDisplay ? data : nok)(code);
  };

  const data: State = (code) => {
    effects.enter('mathTextData');
    return take(code, code === BACKSLASH ? escaped : inData);
  };
  const escaped: State = (code) => (endsLine(code) ? inData(code) : take(code, inData));
  const inData: State = (code) => {
    if (!endsLine(code) && code !== DOLLAR) return take(code, code === BACKSLASH ? escaped : inData);
    effects.exit('mathTextData');
    return between(code);
  };

  const closed: State = (code) => {
    if (isDigit(code)) return nok(code);
    if (isPadded && !PADDED_FORMULA.test(this.sliceSerialize({ start, end: this.now() }))) return nok(code);
    effects.exit('mathText');
    return ok(code);
  };

  return (code) => {
    effects.enter('mathText');
    effects.enter('mathTextSequence');
    return take(code, opened);
  };
}

/** The second of two dollar signs opens nothing, unless the first was escaped or closed a formula. */
function mayOpenSpan(this: TokenizeContext, previous: Code): boolean {
  const before = this.events.at(-1)?.[1].type;
  return previous !== DOLLAR || before === 'characterEscape' || before === 'mathText';
}

/** From a line that begins with "$$" to the next "$$", wherever on a later line that stands. */
function tokenizeBlock(this: TokenizeContext, effects: Effects, ok: State, nok: State): State {
  const afterBlanks = (then: State) => factorySpace(effects, then, 'whitespace');
  let fenceLength = 0;

  /** TeX up to the next dollar sign that isn't escaped, or to the end of the line. */
  function value(then: State): State {
    const take: State = (code) => {
      effects.consume(code);
      return code === BACKSLASH ? escaped : inside;
    };
    const escaped: State = (code) => {
      if (endsLine(code)) return inside(code);
      effects.consume(code);
      return inside;
    };
    const inside: State = (code) => {
      if (!endsLine(code) && code !== DOLLAR) return take(code);
      effects.exit('mathFlowValue');
      return then(code);
    };
    return (code) => {
      effects.enter('mathFlowValue');
      return take(code);
    };
  }

  const opening: State = (code) => {
    if (code === DOLLAR) {
      fenceLength++;
      effects.consume(code);
      return opening;
    }
    if (fenceLength < 2) return nok(code);
    effects.exit('mathFlowFenceSequence');
    return afterBlanks(firstLine)(code);
  };

  const firstLine: State = (code) => {
    if (endsLine(code)) return opened(code);
    if (code === DOLLAR) return nok(code);
    effects.enter('mathFlowFenceMeta');
    return value(firstLineRead)(code);
  };

  const firstLineRead: State = (code) => {
    if (code === DOLLAR) return nok(code);
    effects.exit('mathFlowFenceMeta');
    return opened(code);
  };

  const opened: State = (code) => {
    effects.exit('mathFlowFence');
    if (this.interrupt) return paragraphHasOpenFormula(this) ? nok(code) : ok(code);
    return content(code);
  };

  const content: State = (code) => {
    if (code === null) return ended(code);
    if (isLineEnd(code)) return effects.attempt(NEXT_LINE, afterBlanks(content), ended)(code);
    if (code !== DOLLAR) return value(content)(code);
    return effects.attempt(dollars('mathFlowFenceSequence', fenceLength), ended, value(content))(code);
  };

  const ended: State = (code) => {
    effects.exit('mathFlow');
    return afterBlanks(afterBlock)(code);
  };

  const afterBlock: State = (code) => {
    if (endsLine(code)) return ok(code);
    effects.enter('paragraph');
    effects.enter('chunkText', { contentType: 'text' });
    return restOfLine(effects, ['chunkText', 'paragraph'], ok)(code);
  };

  return (code) => {
    effects.enter('mathFlow');
    effects.enter('mathFlowFence');
    effects.enter('mathFlowFenceSequence');
    return opening(code);
  };
}

export const dollarMath: Extension = {
  disable: { null: ['mathFlow', 'mathText'] },
  flow: { [DOLLAR]: { name: 'dollarBlock', tokenize: tokenizeBlock, concrete: true } },
  text: { [DOLLAR]: { name: 'dollarSpan', tokenize: tokenizeSpan, previous: mayOpenSpan } },
};
