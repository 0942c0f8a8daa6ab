import type { StudyStatus } from '@/contract/constants';
import type { ThemeColors } from '@/ui/theme/palette';

export type StageColours = {
  /** The stage's name. */
  text: string;
  /** Its bar. */
  background: string;
  /** The outline of a bar or a badge. */
  border: string;
  /** The outline of a stage that is chosen in a filter. */
  activeBorder: string;
  /** Its part of a segmented bar. */
  fill: string;
};

const TOKENS = {
  unfamiliar: { activeBorder: 'statusUnfamiliarBorder', fill: 'danger' },
  learning: { activeBorder: 'statusLearningBorder', fill: 'honey' },
  familiar: { activeBorder: 'statusFamiliarBorder', fill: 'sky' },
  mastered: { activeBorder: 'statusMasteredBorder', fill: 'mint' },
} as const;

const built = new Map<ThemeColors, Record<StudyStatus, StageColours>>();

/** The colours of the four mastery stages. Each palette's table is built once. */
export function stageColours(theme: ThemeColors): Record<StudyStatus, StageColours> {
  const coloursOf = (status: StudyStatus): StageColours => ({
    text: theme[status],
    background: theme[`${status}Background`],
    border: theme[`${status}Border`],
    activeBorder: theme[TOKENS[status].activeBorder],
    fill: theme[TOKENS[status].fill],
  });
  const table = built.get(theme) ?? {
    unfamiliar: coloursOf('unfamiliar'),
    learning: coloursOf('learning'),
    familiar: coloursOf('familiar'),
    mastered: coloursOf('mastered'),
  };
  built.set(theme, table);
  return table;
}
