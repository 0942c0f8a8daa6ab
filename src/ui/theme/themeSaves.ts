import { api } from '@/service/api';
import { noteProfileChange } from '@/service/queries/profile';
import type { ThemeId } from '@/ui/theme/useTheme';

let started = 0;
let running = 0;

export async function saveTheme(theme: ThemeId) {
  started++;
  running++;
  try {
    await api.users.update({ theme });
    noteProfileChange({ theme });
  } finally {
    running--;
  }
}

/** Call before reading the profile. The answer tells whether a save overlapped the read, whose theme may then be old. */
export function watchThemeSaves() {
  const wasSaving = running > 0;
  const startedBefore = started;
  return () => wasSaving || started !== startedBefore;
}
