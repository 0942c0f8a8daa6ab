// What a coloured drawing is made of. nodes.ts turns these layers into each of its variants.
import type { ArtColor, FaceColor } from './palette.ts';

/** One outline, or several that are painted alike. */
export type Outlines = string | readonly string[];

interface Pen {
  width: number;
  /** Dash and gap, as in "0.1 5" for a row of dots. */
  dash?: string;
  cap?: 'butt';
}

export interface Mark {
  kind: 'shade' | 'face' | 'detail';
  color: ArtColor;
  d: string;
  pen?: Pen;
  opacity?: number;
  /** How far a shade lies under its face, when not by the pack's usual depth. */
  depth?: number;
  gloss?: boolean;
  /** A mere tint in the on-colour variant. */
  faint?: boolean;
}

export type Layer =
  | Mark
  | { kind: 'clip'; word: string; d: string; layers: Layer[] }
  | { kind: 'silhouette'; d: string }
  | { kind: 'top'; layers: Layer[] };

/** Layers, back to front. Lists may nest, and `false` draws nothing, for `!small && …`. */
export type Layers = Layer | false | readonly Layers[];

export function flatten(layers: Layers): Layer[] {
  if (!layers) return [];
  return 'kind' in layers ? [layers] : layers.flatMap(flatten);
}

function marks(outlines: Outlines, mark: Omit<Mark, 'd'>): Mark[] {
  return [outlines].flat().map((d) => ({ ...mark, d }));
}

type FaceOptions = Pick<Mark, 'depth' | 'gloss' | 'faint' | 'pen'>;
type DetailOptions = Pick<Mark, 'opacity' | 'faint' | 'gloss'>;

/** A solid shape on its shade, under the gloss unless it opts out. Several outlines form a group. */
export function face(color: FaceColor, outlines: Outlines, { gloss = true, depth, ...options }: FaceOptions = {}) {
  return [
    ...marks(outlines, { kind: 'shade', color: `${color}Shade`, depth, ...options }),
    ...marks(outlines, { kind: 'face', color, gloss, ...options }),
  ];
}

/** A thick line on its shade. The gloss never lies on it. */
export function strokedFace(color: FaceColor, width: number, outlines: Outlines, { depth }: Pick<Mark, 'depth'> = {}) {
  return face(color, outlines, { pen: { width }, gloss: false, depth });
}

/** A face without shade or gloss. */
export const flat = (color: FaceColor, outlines: Outlines) => marks(outlines, { kind: 'face', color });

/** A filled mark without a shade. */
export function detail(color: ArtColor, outlines: Outlines, options?: DetailOptions) {
  return marks(outlines, { kind: 'detail', color, ...options });
}

/** A line without a shade. */
export function stroke(
  color: ArtColor,
  width: number,
  outlines: Outlines,
  { dash, cap, ...options }: Omit<DetailOptions, 'gloss'> & Omit<Pen, 'width'> = {},
) {
  return marks(outlines, { kind: 'detail', color, pen: { width, dash, cap }, ...options });
}

/** Parts side by side: all their shades first, so that none falls on a neighbour. */
export function group(...parts: Layers[]): Layer[] {
  const layers = flatten(parts);
  return [...layers.filter(({ kind }) => kind === 'shade'), ...layers.filter(({ kind }) => kind !== 'shade')];
}

/** Cuts layers to an outline. The word names the clip, once in a drawing. Faces in here stay out of the silhouette. */
export function inside(word: string, outline: string, ...layers: Layers[]): Layer {
  return { kind: 'clip', word, d: outline, layers: flatten(layers) };
}

/** Lets the gloss lie on an outline that is not drawn. */
export const silhouette = (d: string): Layer => ({ kind: 'silhouette', d });

/** Marks above the gloss, which would dim them. */
export const onTop = (...layers: Layers[]): Layer => ({ kind: 'top', layers: flatten(layers) });
