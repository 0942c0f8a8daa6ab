import type { LiteElement } from 'mathjax-full/js/adaptors/lite/Element';
import { liteAdaptor } from 'mathjax-full/js/adaptors/liteAdaptor';
import type { MmlNode } from 'mathjax-full/js/core/MmlTree/MmlNode';
import { RegisterHTMLHandler } from 'mathjax-full/js/handlers/html';
import { HTMLMathItem } from 'mathjax-full/js/handlers/html/HTMLMathItem';
import { mathjax } from 'mathjax-full/js/mathjax';
import { allowEffortFor, MeteredNodeFactory } from '@/ui/richText/math/effort';
import { SvgWithForeignText } from '@/ui/richText/math/foreignText';
import { FORMULA_BLEED, type Formula } from '@/ui/richText/math/formula';
import { breakLines } from '@/ui/richText/math/lineBreaks';
import { plainDrawing } from '@/ui/richText/math/plainDrawing';
import { splitTerms } from '@/ui/richText/math/terms';
import { createTexReader } from '@/ui/richText/math/texReader';

const UNITS_PER_EM = 1000;
/** In pixels, to which the typesetter wants to know some lengths. The picture has none. */
const EM = 16;
const PAGE_WIDTH = 640;

const MAX_TEX_LENGTH = 4000;
/** In em. A phone keeps each picture as a bitmap, and ends the app when one is too large. */
const MAX_SIDE = 150;
const MAX_AREA = 1500;
/** In em, also in large text. */
const FITS_ANY_LINE = 6;

/** Before the typesetter's own filters, which hand each node what it inherits. */
const BEFORE_ALL = -10;

const adaptor = liteAdaptor();
RegisterHTMLHandler(adaptor);
const output = new SvgWithForeignText({ fontCache: 'none' });
const nodeFactory = new MeteredNodeFactory();

/** A numbered equation is laid out across a page's width, which a picture doesn't have. */
const withInlineTags = (tex: string) => tex.replace(/\\tag\{([^{}]*)\}/g, '\\qquad\\text{($1)}');

function toFormula(picture: LiteElement): Formula {
  const viewBox = adaptor.getAttribute(picture, 'viewBox') as string | undefined;
  if (!viewBox) throw new Error('The formula has no width of its own');
  const [, top = 0, width = 0, height = 0] = viewBox.split(' ').map((units) => Number(units) / UNITS_PER_EM);
  const fits = [top, width, height].every((side) => Math.abs(side) <= MAX_SIDE) && width * height <= MAX_AREA;
  if (!fits) throw new Error('The formula is too large');

  const box = [-FORMULA_BLEED, top - FORMULA_BLEED, width + 2 * FORMULA_BLEED, height + 2 * FORMULA_BLEED];
  const frame = box.map((length) => Math.round(length * UNITS_PER_EM)).join(' ');
  const drawing = picture.children.map((shape) => plainDrawing(shape)).join('');
  return {
    svg: `<svg viewBox="${frame}"><g font-family="serif">${drawing}</g></svg>`,
    width,
    height,
    depth: top + height,
  };
}

/** Reads the TeX into a row of parts, and gives what draws that row. */
function read(tex: string, display: boolean) {
  if (tex.length > MAX_TEX_LENGTH) throw new Error('The formula is too long');
  // It writes any element with any attribute. The typesetter's own macros need it, so it can't be undefined.
  if (tex.includes('\\mmlToken')) throw new Error('\\mmlToken is not allowed');
  allowEffortFor(tex);

  const reader = createTexReader();
  reader.postFilters.add(() => {
    breakLines(reader.parseOptions, display);
    output.joinForeignText(reader.parseOptions.root);
  }, BEFORE_ALL);
  const workers = { InputJax: reader, OutputJax: output, MmlFactory: nodeFactory };
  const document = mathjax.document('', workers) as Parameters<typeof output.typeset>[1];
  const formula = new HTMLMathItem(withInlineTags(tex), reader, display);
  formula.setMetrics(EM, EM / 2, PAGE_WIDTH, PAGE_WIDTH, 1);
  formula.compile(document);

  const [row] = formula.root.childNodes as [MmlNode];
  const draw = () => toFormula(adaptor.firstChild(output.typeset(formula, document)) as LiteElement);
  return { row, draw };
}

/** The one typesetter of screen and print. Throws when the TeX is faulty, unsafe or out of bounds. */
export const typeset = (tex: string, display: boolean): Formula => read(tex, display).draw();

/** A long formula comes in pieces that side by side look like the whole, and between which its line may end. */
export function typesetTerms(tex: string, display: boolean): Formula[] {
  const { row, draw } = read(tex, display);
  const whole = draw();
  const terms = whole.width > FITS_ANY_LINE ? splitTerms(row) : [];
  if (terms.length <= 1) return [whole];

  return terms.map((term, index) => {
    // With nothing before it, a minus would be a sign, and stand close to what follows.
    const before = nodeFactory.create('TeXAtom');
    before.setInheritedAttributes({}, display, 0, false);
    row.setChildren(index > 0 ? [before, ...term] : term);
    return draw();
  });
}
