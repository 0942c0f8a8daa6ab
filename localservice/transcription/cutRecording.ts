// What transcribing does in a child process.
import { piecesOf } from './pieces.ts';
import { soundOf } from './sound.ts';

/** The pieces of a recording from that time on. */
export const cutRecording = (path: string, after: number) => piecesOf(soundOf(path), after);
