import type { MasteryLevel, NextStep } from '@/contract/rules/progress';
import { msg, type MessageKey, type Translate } from '@/core/localisation/translate';

export const LEVEL_LABELS: Record<MasteryLevel, MessageKey> = {
  master: msg('Master'),
  expert: msg('Expert'),
  advanced: msg('Advanced'),
  intermediate: msg('Intermediate'),
  beginner: msg('Beginner'),
};

const NEXT_STEPS: Record<NextStep['focus'], { named: MessageKey; nameless: MessageKey }> = {
  levelUp: {
    named: msg("{name}, time to level up! You're ready for your next academic adventure."),
    nameless: msg("Time to level up! You're ready for your next academic adventure."),
  },
  unfamiliar: {
    named: msg(
      "{name}, {count, plural, one {that # unfamiliar item is calling your name – time to show it who's boss!} other {those # unfamiliar items are calling your name – time to show them who's boss!}}",
    ),
    nameless: msg(
      "{count, plural, one {That # unfamiliar item is calling your name – time to show it who's boss!} other {Those # unfamiliar items are calling your name – time to show them who's boss!}}",
    ),
  },
  learning: {
    named: msg(
      "{name}, keep that momentum going with {count, plural, one {that # item you're learning} other {those # items you're learning}} – you're so close!",
    ),
    nameless: msg(
      "Keep that momentum going with {count, plural, one {that # item you're learning} other {those # items you're learning}} – you're so close!",
    ),
  },
  familiar: {
    named: msg(
      "{name}, time to turn {count, plural, one {that # familiar item into a mastered one} other {those # familiar items into mastered ones}} – you're almost there!",
    ),
    nameless: msg(
      "Time to turn {count, plural, one {that # familiar item into a mastered one} other {those # familiar items into mastered ones}} – you're almost there!",
    ),
  },
};

export function nextStepMessage(translate: Translate, step: NextStep, name: string): string {
  const { named, nameless } = NEXT_STEPS[step.focus];
  return translate(name ? named : nameless, { name, count: 'count' in step ? step.count : 0 });
}
