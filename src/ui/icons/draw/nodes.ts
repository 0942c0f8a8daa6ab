import type { IconAttributes, IconNode } from '../iconFormat.ts';
import { flatten, type Layer, type Layers, type Mark } from './layers.ts';
import { ART_COLORS, isLight, ON_COLOR } from './palette.ts';
import { moveDown, round } from './path.ts';

/** What differs between the icons' square and the scenes' wide box. */
export interface Stage {
  depth: number;
  gloss: string;
}

type Painter = (mark: Mark, aboveGloss: boolean) => [color: string, opacity: number];

export const inOwnColors: Painter = ({ color }) => [ART_COLORS[color], 1];

export const onColoredGround: Painter = ({ kind, color, faint, pen }, aboveGloss) => {
  if (faint) return [ON_COLOR.detail, 0.2];
  if (kind === 'shade') return [ON_COLOR.shade, 0.28];
  if (kind === 'face') return [isLight(color) ? ON_COLOR.lightFace : ON_COLOR.mainFace, 1];
  return [ON_COLOR.detail, aboveGloss && pen ? 0.82 : 0.55];
};

export function penAttributes(color: string, { width, dash, cap }: NonNullable<Mark['pen']>): IconAttributes {
  return {
    fill: 'none',
    stroke: color,
    strokeWidth: String(width),
    strokeLinecap: cap ?? 'round',
    strokeLinejoin: 'round',
    ...(dash && { strokeDasharray: dash }),
  };
}

function defineClip(word: string, outlines: string[]): IconNode {
  return ['defs', {}, [['clipPath', { id: `{{id}}-${word}` }, outlines.map((d) => ['path', { d }])]]];
}

const clippedTo = (word: string) => ({ clipPath: `url(#{{id}}-${word})` });

/** The layers, then the gloss clipped to their silhouette, then the marks on top. */
export function toNodes(drawing: Layers, stage: Stage, paint: Painter): IconNode[] {
  function drawMark(mark: Mark, aboveGloss: boolean): IconNode {
    const [color, roleOpacity] = paint(mark, aboveGloss);
    const opacity = round(roleOpacity * (mark.opacity ?? 1));
    return [
      'path',
      {
        d: mark.kind === 'shade' ? moveDown(mark.d, mark.depth ?? stage.depth) : mark.d,
        ...(mark.pen ? penAttributes(color, mark.pen) : { fill: color }),
        ...(opacity < 1 && { opacity: String(opacity) }),
      },
    ];
  }

  function draw(layers: Layer[], aboveGloss = false): IconNode[] {
    return layers.flatMap((layer): IconNode[] => {
      if (layer.kind === 'silhouette' || layer.kind === 'top') return [];
      if (layer.kind !== 'clip') return [drawMark(layer, aboveGloss)];
      return [defineClip(layer.word, [layer.d]), ['g', clippedTo(layer.word), draw(layer.layers, aboveGloss)]];
    });
  }

  const layers = flatten(drawing);
  const glossed = layers.flatMap((layer) =>
    layer.kind === 'silhouette' || ('gloss' in layer && layer.gloss) ? [layer.d] : [],
  );
  const gloss: IconNode = ['path', { d: stage.gloss, fill: ART_COLORS.white, opacity: '0.2', ...clippedTo('gloss') }];
  return [
    ...draw(layers),
    ...(glossed.length ? [defineClip('gloss', glossed), gloss] : []),
    ...layers.flatMap((layer) => (layer.kind === 'top' ? draw(layer.layers, true) : [])),
  ];
}
