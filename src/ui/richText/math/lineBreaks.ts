import type { MmlNode } from 'mathjax-full/js/core/MmlTree/MmlNode';
import type ParseOptions from 'mathjax-full/js/input/tex/ParseOptions';

const isBreak = (node: MmlNode) => node.attributes.getExplicit('linebreak') === 'newline';

/** The typesetter ignores a "\\" outside of tables, and two lines would read as one. This makes them a table's rows. */
export function breakLines(options: ParseOptions, display: boolean) {
  const create = (kind: string, children: MmlNode[], attributes = {}) =>
    options.nodeFactory.create('node', kind, children, attributes);

  const breaks = options.getList('mspace').filter(isBreak);
  for (const row of new Set(breaks.map((space) => space.parent))) {
    const [first] = row.childNodes as MmlNode[];
    const group = first?.isInferred ? first : row;
    const parts = [...group.childNodes] as MmlNode[];
    // The brackets of \left and \right stay around all the lines.
    const opening = group.getProperty('open') === undefined ? [] : parts.splice(0, 1);
    const closing = group.getProperty('close') === undefined ? [] : parts.splice(-1);

    const lines: MmlNode[][] = [[]];
    for (const part of parts) {
      if (isBreak(part)) lines.push([]);
      else lines.at(-1)?.push(part);
    }
    const rows = lines.filter((line) => line.length > 0).map((line) => create('mtr', [create('mtd', line)]));
    group.setChildren([...opening, create('mtable', rows, { displaystyle: display, rowspacing: '0.4em' }), ...closing]);
  }
}
