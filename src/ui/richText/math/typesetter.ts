import type { LiteElement } from 'mathjax-full/js/adaptors/lite/Element';
import { liteAdaptor } from 'mathjax-full/js/adaptors/liteAdaptor';
import { RegisterHTMLHandler } from 'mathjax-full/js/handlers/html';
import { TeX } from 'mathjax-full/js/input/tex';
import 'mathjax-full/js/input/tex/ams/AmsConfiguration';
import 'mathjax-full/js/input/tex/boldsymbol/BoldsymbolConfiguration';
import 'mathjax-full/js/input/tex/cancel/CancelConfiguration';
import 'mathjax-full/js/input/tex/color/ColorConfiguration';
import 'mathjax-full/js/input/tex/gensymb/GensymbConfiguration';
import 'mathjax-full/js/input/tex/mhchem/MhchemConfiguration';
import 'mathjax-full/js/input/tex/newcommand/NewcommandConfiguration';
import 'mathjax-full/js/input/tex/textmacros/TextMacrosConfiguration';
import { mathjax } from 'mathjax-full/js/mathjax';
import { SVG } from 'mathjax-full/js/output/svg';

/** A typeset formula, drawn in "currentColor". Lengths are in em; `depth` is the part below the baseline. */
export type Formula = { svg: string; width: number; height: number; depth: number };

// None of these can put a link, a style sheet or markup into the picture.
const PACKAGES = ['base', 'ams', 'boldsymbol', 'cancel', 'color', 'gensymb', 'mhchem', 'newcommand', 'textmacros'];
const UNITS_PER_EM = 1000;
const TABLE_LINE = 'stroke-width="70" fill="none"';

const adaptor = liteAdaptor();
RegisterHTMLHandler(adaptor);
const output = new SVG({ fontCache: 'none' });

/** A numbered equation is laid out across a page's width, which a picture doesn't have. */
const withInlineTags = (tex: string) => tex.replace(/\\tag\{([^{}]*)\}/g, '\\qquad\\text{($1)}');

/** Throws when the TeX is faulty. */
export function typeset(tex: string, display: boolean): Formula {
  // A reader of its own for each formula, so that none sees the definitions of another.
  const input = new TeX({
    packages: PACKAGES,
    formatError: (_reader: unknown, { message }: { message: string }) => {
      throw new Error(message);
    },
  });
  const document = mathjax.document('', { InputJax: input, OutputJax: output });
  const picture = adaptor.firstChild(document.convert(withInlineTags(tex), { display }) as LiteElement) as LiteElement;

  const viewBox = adaptor.getAttribute(picture, 'viewBox') as string | undefined;
  if (!viewBox) throw new Error('The formula has no width of its own');
  const [, top = 0, width = 0, height = 0] = viewBox.split(' ').map((units) => Number(units) / UNITS_PER_EM);

  // Table lines get their look from the typesetter's style sheet, which doesn't travel with the picture.
  const drawing = adaptor
    .innerHTML(picture)
    .replace(/ data-(?:line|frame)="[^"]*"/g, ` ${TABLE_LINE}`)
    .replace(/ (?:data-[\w-]+|class|style|href|id)="[^"]*"/g, '');
  return { svg: `<svg viewBox="${viewBox}">${drawing}</svg>`, width, height, depth: top + height };
}
