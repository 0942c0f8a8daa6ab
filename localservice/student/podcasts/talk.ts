import { joined } from '../../skills/speaking/saying.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import type { Cast } from './cast.ts';

export type Role = keyof Cast;
/** `leavesTimeToThink`: a question that the listener may answer first. */
export type Turn = { role: Role; message: string; leavesTimeToThink?: boolean };

export type Script = { language: SpokenLanguage; turns: Turn[] };

/** Whoever goes on speaking lengthens their turn. */
export function openTurns() {
  const turns: Turn[] = [];
  return {
    turns,
    say: (role: Role, ...sentences: (string | false | undefined)[]) => {
      const message = joined(sentences);
      const last = turns.at(-1);
      if (last?.role === role) last.message = joined([last.message, message]);
      else if (message) turns.push({ role, message });
    },
  };
}
