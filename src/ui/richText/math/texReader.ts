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

const MAX_ALIGNED_COLUMNS = 20;

/** Knows no character, but is asked first about each one that is read: that is how macros pay for their work. */
class EffortMeter extends RegExpMap {
  override contains() {
    spendEffort();
    return false;
  }
}
new EffortMeter('effort', () => {}, /$/);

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
new CommandMap('app-macros', { bm: ['Macro', '\\boldsymbol{#1}', 1] }, BaseMethods);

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
  handler: { character: ['effort'], macro: ['app-macros'], environment: ['app-environments'] },
});
Configuration.create('app-text', {
  parser: 'text',
  priority: 1,
  handler: { character: ['effort', 'app-text-signs'], macro: ['app-text-macros'] },
});

/** A reader for one formula, so that none sees the definitions of another. It throws at faulty TeX. */
export function createTexReader(): TeX<unknown, unknown, unknown> {
  const reader = new TeX({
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
