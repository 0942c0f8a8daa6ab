/*
 * Puts the subject strip over the camera and decides when it is live and how it fades in.
 * Selection belongs to the parent: the scroller reports a subject, and this passes it on with its
 * position in `SUBJECT_OPTIONS`. While cropping, the scroller is unmounted, so it measures,
 * centres and fades in afresh afterwards.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { SUBJECT_OPTIONS, type Subject } from '@/features/solve/subjects/subjects';
import { SubjectScroller, type Fade } from '@/features/solve/subjects/SubjectScroller';
import { useFitText } from '@/platform/view/fitText';
import { useTranslatedSubject } from '@/ui/text/labels';
import { withAlpha } from '@/ui/theme/color';
import { ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

/**
 * Both fades are constants because the scroller's effect depends on the object's identity; one
 * built inline would restart the fade on each render.
 */
const FIRST_FADE: Fade = { delay: 0, duration: 200 };
const FADE_AFTER_CROP: Fade = { delay: 100, duration: 250 };

type Props = {
  selectedSubject: Subject;
  onSubjectSelect: (subject: Subject, position: number) => void;
  /**
   * Half of it pads each end so that the outer subjects can reach the middle. In a pane of 400, a
   * first item 100 wide is centred at 200 + 50 - 200 = 50.
   */
  paneWidth: number;
  /** Draws nothing meanwhile. Keep the picker mounted, so that it knows when it is back from the editor. */
  isCropMode: boolean;
  isProcessing: boolean;
  /**
   * Scrolling selects only if this and `isActive` hold and nothing is processing. A press selects
   * regardless.
   */
  isFocused: boolean;
  isActive: boolean;
};

/** The subjects above the camera's shutter. */
export function SubjectPicker(props: Props) {
  const { selectedSubject, onSubjectSelect, paneWidth, isCropMode, isProcessing, isFocused, isActive } = props;
  const [hasCropped, setHasCropped] = useState(false);
  // Setting state while rendering makes React render again at once; the check on `hasCropped` ends
  // the loop.
  if (isCropMode && !hasCropped) setHasCropped(true);
  if (isCropMode) return null;

  return (
    <SubjectScroller
      selected={selectedSubject}
      onSelect={(subject) => onSubjectSelect(subject, SUBJECT_OPTIONS.indexOf(subject))}
      isLive={isFocused && isActive && !isProcessing}
      recentreDelay={100}
      fade={hasCropped ? FADE_AFTER_CROP : FIRST_FADE}
      width={paneWidth}
      edgeSpace={paneWidth / 2}
      gap={5}
      itemLabel="solve.camera.subject_option"
      itemContext={(subject, position) => ({ subject, list_position: position })}
      itemStyle={styles.item}
      renderItem={(subject) => <SubjectName subject={subject} isSelected={subject === selectedSubject} />}
    />
  );
}

/**
 * A component of its own, since each name needs its own hooks.
 */
function SubjectName({ subject, isSelected }: { subject: Subject; isSelected: boolean }) {
  const name = useTranslatedSubject()(subject);
  return (
    <Text {...useFitText(name, 0.8)} style={[styles.name, isSelected && styles.selected]}>
      {name}
    </Text>
  );
}

const styles = StyleSheet.create({
  item: { maxWidth: 180, paddingHorizontal: SPACE.md },
  name: { maxWidth: '100%', fontSize: FONT_SIZE.heading, color: withAlpha(ON_FILL, 0.6) },
  selected: { fontWeight: '600', color: ON_FILL },
});
