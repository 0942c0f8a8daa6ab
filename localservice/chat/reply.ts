import type { ChatContextSource } from '../../src/contract/routers/studySetChat.ts';
import type { Database } from '../database/database.ts';
import { foldText } from '../library/foldText.ts';
import { materialOf } from '../library/studySets.ts';
import { quote } from '../studying/explanations.ts';

export type Question = { message: string; contextSources: ChatContextSource[]; hasImages: boolean };

export function writeReply(db: Database, setId: string, { message }: Question) {
  const words = foldText(message).match(/\p{L}{5,}/gu) ?? [];
  const passages = materialOf(db, setId)
    .split('\n')
    .filter((line) => !line.startsWith('#') && words.some((word) => foldText(line).includes(word)))
    .slice(0, 3);
  if (passages.length === 0) return 'Your material has nothing on that.';
  return ['Your material says:', ...passages.map(quote)].join('\n\n');
}
