/** What a passage is as the point of a list. */
export type Point = { text: string; isBold: boolean; depth: number };

const LONGEST_HEAD = 60;
const FEWEST_HEADS = 2;
/** By so much longer than its heads are the points that tell of them. Else the bold ones are only the important ones. */
const LONGER = 1.5;

const meanLength = (points: Point[]) => points.reduce((sum, { text }) => sum + text.length, 0) / points.length;

/** The list with those points set in that a bold one heads: "Calcium", "Source: milk", "Lack: brittle bones". */
function below(list: Point[]): Point[] {
  const isHead = ({ text, isBold }: Point) => isBold && text.length <= LONGEST_HEAD;
  const [heads, told] = [list.filter(isHead), list.filter((point) => !isHead(point))];
  if (heads.length < FEWEST_HEADS || !(meanLength(told) > meanLength(heads) * LONGER)) return list;
  let head: Point | undefined;
  return list.map((point, index) => {
    // Where its indent tells already, print needn't.
    if (isHead(point)) head = list[index + 1]?.depth === point.depth ? point : undefined;
    else if (head && point.depth < head.depth) head = undefined;
    return head && point !== head ? { ...point, depth: point.depth + 1 } : point;
  });
}

/** How many points each passage belongs to, also where only bold print tells. What is no point parts two lists. */
export function withBoldHeads(passages: (Point | undefined)[]): number[] {
  const lists: Point[][] = [];
  for (const [index, point] of passages.entries()) {
    if (point && passages[index - 1]) lists.at(-1)!.push(point);
    else if (point) lists.push([point]);
  }
  const points = lists.flatMap(below).values();
  return passages.map((point) => (point ? points.next().value!.depth : 0));
}
