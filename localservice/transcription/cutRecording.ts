// What transcribing does in a child process.
import { piecesOf, type Piece } from './pieces.ts';
import { soundOf } from './sound.ts';

/** The pieces of a recording from that time on. At last it tells, if so, that the rest is damaged. */
export async function* cutRecording(path: string, after: number): AsyncGenerator<Piece | 'damaged'> {
  let isDamaged = false;
  yield* piecesOf(
    soundOf(path, () => (isDamaged = true)),
    after,
  );
  if (isDamaged) yield 'damaged';
}
