// Photographs of printed questions, with formulas as textbooks set them.
import { liteAdaptor } from 'mathjax-full/js/adaptors/liteAdaptor.js';
import { RegisterHTMLHandler } from 'mathjax-full/js/handlers/html.js';
import { TeX } from 'mathjax-full/js/input/tex.js';
import { mathjax } from 'mathjax-full/js/mathjax.js';
import { SVG } from 'mathjax-full/js/output/svg.js';
import sharp from 'sharp';

export type Circumstances = {
  /** In degrees. */
  turn?: number;
  /** Half of it lies in the dark. */
  shadow?: boolean;
  blur?: number;
  /** Of the letters, in pixels. */
  size?: number;
  /** How much paper lies around it, as a part of the usual margin. */
  paper?: number;
};

const adaptor = liteAdaptor();
RegisterHTMLHandler(adaptor);
const page = mathjax.document('', {
  InputJax: new TeX({ packages: ['base', 'ams'] }),
  OutputJax: new SVG({ fontCache: 'none' }),
});
const PAPER = '#ebe6d9';

/** `tex` is set as a display. Words stand in `\text{…}`, and lines in an array. */
export async function questionPhoto(tex: string, { turn = 0, shadow, blur, size = 40, paper = 1 }: Circumstances = {}) {
  const drawing = adaptor.innerHTML(page.convert(tex, { display: true }) as never);
  const [, width = 1, height = 1] = /width="([\d.]+)ex" height="([\d.]+)ex"/.exec(drawing)?.map(Number) ?? [];
  const high = Math.round((height * size) / 2);
  const svg = drawing.replace(
    /width="[\d.]+ex" height="[\d.]+ex"/,
    `width="${Math.round((width * size) / 2)}" height="${high}"`,
  );
  const [top, bottom, left, right] = [120, 140, 110, 130].map((side) => Math.round(side * paper));
  const margin = { top, bottom, left, right, background: PAPER };
  const print = await sharp(Buffer.from(svg)).flatten({ background: PAPER }).extend(margin).png().toBuffer();
  const photo = sharp(await sharp(print).rotate(turn, { background: PAPER }).png().toBuffer());
  const { width: wide = 1, height: tall = 1 } = await photo.metadata();
  const shade = `<svg width="${wide}" height="${tall}"><defs><linearGradient id="a" x2="1" y2="0.4"><stop offset="0.4" stop-color="#222" stop-opacity="0"/><stop offset="0.6" stop-color="#222" stop-opacity="0.5"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#a)"/></svg>`;
  const lit = shadow ? photo.composite([{ input: Buffer.from(shade) }]) : photo;
  const seen = sharp(await lit.png().toBuffer()).removeAlpha();
  return (blur ? seen.blur(blur) : seen).jpeg({ quality: 80 }).toBuffer();
}
