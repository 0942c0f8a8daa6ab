import type { LiteDocument } from 'mathjax-full/js/adaptors/lite/Document';
import type { LiteElement } from 'mathjax-full/js/adaptors/lite/Element';
import type { LiteText } from 'mathjax-full/js/adaptors/lite/Text';
import { getRange } from 'mathjax-full/js/core/MmlTree/OperatorDictionary';
import { TeX } from 'mathjax-full/js/input/tex';
import { AmsMethods } from 'mathjax-full/js/input/tex/ams/AmsMethods';
import BaseMethods from 'mathjax-full/js/input/tex/base/BaseMethods';
import { Configuration } from 'mathjax-full/js/input/tex/Configuration';
import ParseMethods from 'mathjax-full/js/input/tex/ParseMethods';
import type { StackItem } from 'mathjax-full/js/input/tex/StackItem';
import { CommandMap, EnvironmentMap, MacroMap, RegExpMap } from 'mathjax-full/js/input/tex/SymbolMap';
import { NoTags, TagsFactory } from 'mathjax-full/js/input/tex/Tags';
import type TexParser from 'mathjax-full/js/input/tex/TexParser';
import { TextMacrosMethods } from 'mathjax-full/js/input/tex/textmacros/TextMacrosMethods';
import type { TextParser } from 'mathjax-full/js/input/tex/textmacros/TextParser';
import type { ParseMethod } from 'mathjax-full/js/input/tex/Types';
import { spendEffort } from '@/ui/richText/math/effort';
import { TEX_PACKAGES } from '@/ui/richText/math/texPackages';
import { numberToTex, unitToTex } from '@/ui/richText/math/units';

const MAX_ALIGNED_COLUMNS = 20;

/** Knows no character, but is asked first about each one that is read: that is how macros pay for their work. */
class EffortMeter extends RegExpMap {
  override contains() {
    spendEffort();
    return false;
  }
}
new EffortMeter('effort', () => {}, /$/);

/** Characters such as "€", at which the library's own reader fails. */
class UnknownSigns extends RegExpMap {
  override contains(sign: string) {
    return /\S/.test(sign) && !getRange(sign);
  }
}
new UnknownSigns('app-unknown-signs', (parser, sign) => void parser.Push(parser.create('token', 'mi', {}, sign)), /$/);

/** Reads `tex` in the place of what has just been read. */
function readInstead(parser: TexParser, tex: string) {
  parser.string = tex + parser.string.slice(parser.i);
  parser.i = 0;
}

/** A comment ends with its line. Without a line's end, and after a number, the sign can only mean "percent". */
function readPercent(parser: TexParser, sign: string) {
  const isComment = parser.string.includes('\n', parser.i) && !/\d\s*%$/.test(parser.string.slice(0, parser.i));
  if (isComment) BaseMethods.Comment?.(parser, sign);
  else readInstead(parser, '\\%');
}
new MacroMap('app-signs', { '%': 'Percent' }, { Percent: readPercent as ParseMethod });

const readUnit = (parser: TexParser, name: string) => readInstead(parser, unitToTex(parser.GetArgument(name)));
const readNumber = (parser: TexParser, name: string) => readInstead(parser, numberToTex(parser.GetArgument(name)));
function readQuantity(parser: TexParser, name: string) {
  const number = numberToTex(parser.GetArgument(name));
  readInstead(parser, `${number}\\,${unitToTex(parser.GetArgument(name))}`);
}
new CommandMap(
  'app-units',
  { si: 'readUnit', unit: 'readUnit', num: 'readNumber', SI: 'readQuantity', qty: 'readQuantity' },
  { readUnit, readNumber, readQuantity } as unknown as Record<string, ParseMethod>,
);

/** Its argument is a count of columns, which are made before anything is read into them. */
function alignAt(parser: TexParser, begin: StackItem, numbered: boolean, taggable: boolean) {
  const start = parser.i;
  if (!taggable) parser.GetBrackets('alignat');
  if (Number(parser.GetArgument('alignat')) > MAX_ALIGNED_COLUMNS) throw new Error('Too many columns');
  parser.i = start;
  return AmsMethods.AlignAt?.(parser, begin, numbered, taggable);
}

new EnvironmentMap(
  'app-environments',
  ParseMethods.environment as ParseMethod,
  {
    alignat: ['alignAt', null, true, true],
    'alignat*': ['alignAt', null, false, true],
    alignedat: ['alignAt', null, false, false],
  },
  { alignAt: alignAt as ParseMethod },
);

/** Commands of other readers, which study texts use all the same. */
const MACROS: Record<string, string> = {
  bm: '\\boldsymbol{#1}',
  R: '\\mathbb{R}',
  N: '\\mathbb{N}',
  Z: '\\mathbb{Z}',
  Q: '\\mathbb{Q}',
  C: '\\mathbb{C}',
  abs: '\\left|#1\\right|',
  norm: '\\left\\|#1\\right\\|',
  dd: '\\mathrm{d}#1',
  dv: '\\frac{\\mathrm{d}#1}{\\mathrm{d}#2}',
  pdv: '\\frac{\\partial #1}{\\partial #2}',
  ang: '#1^\\circ',
  euro: '€',
  pounds: '£',
};
const countOfArguments = (macro: string) => new Set(macro.match(/#\d/g)).size;
new CommandMap(
  'app-macros',
  Object.fromEntries(Object.entries(MACROS).map(([name, tex]) => [name, ['Macro', tex, countOfArguments(tex)]])),
  BaseMethods,
);

// Inside \text these signs can only be meant as themselves, and a blank or its answer may stand there too.
new MacroMap(
  'app-text-signs',
  { _: 'SelfQuote', '&': 'SelfQuote', '#': 'SelfQuote', '%': 'SelfQuote', '^': 'SelfQuote' },
  { SelfQuote: (parser, sign) => void ((parser as TextParser).text += sign as string) },
);
new CommandMap(
  'app-text-macros',
  { underline: ['Macro', '$\\underline{\\text{#1}}$', 1], boldsymbol: ['Macro', '$\\boldsymbol{#1}$', 1] },
  TextMacrosMethods as unknown as Record<string, ParseMethod>,
);

// The lowest number is asked first.
Configuration.create('app', {
  priority: 1,
  handler: {
    character: ['effort', 'app-unknown-signs', 'app-signs'],
    macro: ['app-macros', 'app-units'],
    environment: ['app-environments'],
  },
});
Configuration.create('app-text', {
  parser: 'text',
  priority: 1,
  handler: { character: ['effort', 'app-text-signs'], macro: ['app-text-macros'] },
});

/** A reader for one formula, so that none sees the definitions of another. It throws at faulty TeX. */
export function createTexReader() {
  const reader = new TeX<LiteElement, LiteText, LiteDocument>({
    packages: [...TEX_PACKAGES, 'app'],
    textmacros: { packages: ['text-base', 'textcomp', 'app-text'] },
    formatError: (_reader: unknown, { message }: { message: string }) => {
      throw new Error(message);
    },
  });
  // mathtools files a class for each reader in a global table, which would keep every formula alive.
  TagsFactory.add(reader.parseOptions.options.tags as string, NoTags);
  return reader;
}
