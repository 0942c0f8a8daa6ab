import { StyleSheet, View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { emptyStudySetProgress } from '@/contract/rules/progress';
import { AddStudyMethodsButton } from '@/features/library/card/AddStudyMethodsButton';
import { MethodTile, TILE_MARGIN } from '@/features/library/card/MethodTile';
import { StageShareRows } from '@/features/library/card/StageShareRows';
import { SCENE_EXIT_MS, StudySetCreatingScene } from '@/features/library/card/StudySetCreatingScene';
import { useLingering } from '@/features/library/card/useLingering';
import {
  enabledStudyMethods,
  isStudyMethodGenerating,
  isStudySetCreating,
  isStudySetReadingMaterial,
  studySetMethodRow,
} from '@/features/library/model/generation';
import { STUDY_METHOD_TAB, type StudySetTab } from '@/features/library/model/studyMethods';
import { MIN_TOUCH_SIZE, SPACE } from '@/ui/theme/tokens';

/** By how much a card without study methods, and without room for them, is lower than the others. */
export const FOOTER_HEIGHT = SPACE.md + MIN_TOUCH_SIZE - SPACE.xxs;

type Props = { studySet: StudySet; isSelectionMode: boolean; onOpenTab: (tab: StudySetTab) => void };

/** What a card shows below its header. Only its buttons take touches: the rest falls through to the card. */
export function CardBody({ studySet, isSelectionMode, onOpenTab }: Props) {
  const isCreating = isStudySetCreating(studySet);
  const footer = studySetMethodRow(studySet);
  // Methods can already be chosen for it.
  const isReading = isStudySetReadingMaterial(studySet) && footer === 'addMethods';
  const isAtWork = isCreating || isReading;
  const hasScene = useLingering(isAtWork, SCENE_EXIT_MS);

  return (
    <View style={styles.body}>
      <View aria-hidden={isAtWork} style={[styles.rows, isAtWork && styles.hidden]}>
        <StageShareRows counts={studySet.progress ?? emptyStudySetProgress()} growOnceKey={studySet._id} />
      </View>

      {footer !== 'none' && (
        <View style={[styles.footer, footer === 'methods' && styles.tiles]}>
          {footer === 'addMethods' && (
            <AddStudyMethodsButton
              ph-label="library.study_set_card.add_methods_button"
              disabled={isSelectionMode}
              onPress={() => onOpenTab('add')}
            />
          )}
          {!isCreating &&
            enabledStudyMethods(studySet).map((method) => (
              <MethodTile
                key={method}
                method={method}
                isGenerating={isStudyMethodGenerating(studySet, method)}
                disabled={isSelectionMode}
                onPress={() => onOpenTab(STUDY_METHOD_TAB[method])}
              />
            ))}
        </View>
      )}

      {hasScene && (
        <View style={[StyleSheet.absoluteFill, styles.scene, footer === 'addMethods' && styles.aboveFooter]}>
          <StudySetCreatingScene studySet={studySet} isLeaving={!isAtWork} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: SPACE.md, pointerEvents: 'box-none' },
  rows: { pointerEvents: 'none' },
  hidden: { opacity: 0 },
  footer: { minHeight: MIN_TOUCH_SIZE, marginBottom: -SPACE.xxs, flexDirection: 'row', pointerEvents: 'box-none' },
  scene: { pointerEvents: 'none' },
  aboveFooter: { bottom: FOOTER_HEIGHT },
  tiles: { marginHorizontal: -TILE_MARGIN },
});
