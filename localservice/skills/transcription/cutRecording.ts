// What transcribing does in a child process.
import { piecesOf, type Piece } from '../../models/hearing/pieces.ts';
import type { Hole } from './mp3Frames.ts';
import { soundOf } from './sound.ts';

/** The pieces of a recording from that time on, and then where all of it is damaged. */
export async function* cutRecording(path: string, after: number): AsyncGenerator<Piece | Hole> {
  const holes: Hole[] = [];
  yield* piecesOf(
    soundOf(path, (hole) => holes.push(hole)),
    after,
  );
  yield* holes;
}
