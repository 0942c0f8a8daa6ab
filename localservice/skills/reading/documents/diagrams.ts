// Diagrams that are drawn from a list. The list lies in a file of its own.
import { listItem } from '../blocks.ts';
import { allOf, childOf, relationsOf, textOf, type Archive, type Parent } from './archive.ts';

/** Those that stand in `parent`, a piece of the file at `path`. */
export const diagramBlocks = (archive: Archive, path: string, parent: Parent) =>
  allOf(parent, 'relIds').flatMap(({ attribs }) =>
    listOf(archive.xml(relationsOf(archive, path).get(attribs['r:dm']) ?? '')),
  );

function listOf(diagram: Parent) {
  const points = new Map(allOf(diagram, 'pt').map((point) => [point.attribs.modelId, point]));
  const ties = allOf(diagram, 'cxn')
    .filter(({ attribs }) => (attribs.type ?? 'parOf') === 'parOf')
    .toSorted((first, second) => Number(first.attribs.srcOrd) - Number(second.attribs.srcOrd));

  function below(id: string | undefined, depth: number): string[] {
    return ties
      .filter(({ attribs }) => attribs.srcId === id)
      .flatMap(({ attribs: { destId } }) => {
        const lines = allOf(childOf(points.get(destId), 't'), 'p').map(textOf);
        return [listItem([{ text: lines.join(' ') }], depth), ...below(destId, depth + 1)];
      });
  }
  const whole = [...points.values()].find(({ attribs }) => attribs.type === 'doc');
  return below(whole?.attribs.modelId, 0);
}
