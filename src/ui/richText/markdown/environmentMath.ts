import type { Effects, Extension, State } from 'micromark-util-types';
import { formulaLines, type FormulaReader } from '@/ui/richText/markdown/formulaLines';
import { characterOf, endsLine, isLineEnd, takeLineEnd } from '@/ui/richText/markdown/lines';

const BACKSLASH = 92;
const BEGIN = '\\begin{';
/** TeX's environments for formulas. A list or a theorem is text. */
const HOLDS_MATH =
  /^(align(at|ed|edat)?|flalign|gather(ed)?|multline|equation|eqnarray|split|array|subarray|[dr]?cases|(small|[pbBvV])?matrix)\*?$/;
const LONGEST_NAME = 10;

/** From a "\begin{align}" to its own "\end{align}". */
function readEnvironment(): FormulaReader {
  let name = '';
  let command = '';

  function readBeginning(character: string) {
    command += character;
    if (character === '}') {
      name = command.slice(BEGIN.length, -1);
      command = '';
      return HOLDS_MATH.test(name) ? 'inside' : 'refused';
    }
    const isBeginning = command.length <= BEGIN.length ? BEGIN.startsWith(command) : !/[\s\\]/.test(character);
    return isBeginning && command.length <= BEGIN.length + LONGEST_NAME ? 'opening' : 'refused';
  }

  return (character) => {
    if (!name) return readBeginning(character);
    if (character === '\\') command = character;
    else if (command) command += character;
    if (!command || character !== '}') return 'inside';
    const read = command;
    command = '';
    if (read === `\\end{${name}}`) return 'closed';
    // None lies within its like. So a text full of beginnings isn't read to its end for each.
    return read === `\\begin{${name}}` ? 'refused' : 'inside';
  };
}

/** An environment without any dollar signs around it. It hands on the tokens of a formula that has them. */
function tokenizeEnvironment(effects: Effects, ok: State, nok: State): State {
  const read = readEnvironment();

  const between: State = (code) => {
    if (code === null) return nok(code);
    if (isLineEnd(code)) {
      takeLineEnd(effects, code);
      return between;
    }
    effects.enter('mathTextData');
    return data(code);
  };

  const data: State = (code) => {
    if (endsLine(code)) {
      effects.exit('mathTextData');
      return between(code);
    }
    const progress = read(characterOf(code));
    if (progress === 'refused') return nok(code);
    effects.consume(code);
    return progress === 'closed' ? closed : data;
  };

  const closed: State = (code) => {
    effects.exit('mathTextData');
    effects.exit('mathText');
    return ok(code);
  };

  return (code) => {
    effects.enter('mathText');
    return between(code);
  };
}

export const environmentMath: Extension = {
  flow: { [BACKSLASH]: { name: 'environmentLines', tokenize: formulaLines(readEnvironment), concrete: true } },
  text: { [BACKSLASH]: { name: 'environmentSpan', tokenize: tokenizeEnvironment } },
};
