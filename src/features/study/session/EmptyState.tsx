import { Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import type { ProgressMethod } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { STUDY_METHOD_ICONS } from '@/features/library/model/studyMethods';
import { STUDY_MODES } from '@/features/study/session/studyModes';
import { PressableScale } from '@/ui/controls/PressableScale';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { timed } from '@/ui/theme/motions';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const PRESS = { scale: 0.95, sink: timed(100), rise: timed(100) };
const TURN = { duration: 200 };
const TURN_HOLD_MS = 300;

type Props = { method: ProgressMethod; selectedTopics: readonly string[]; onAdd: () => void };

/** Nothing to study: the set has no such items yet, or the topic filter lets none through. */
export function EmptyState({ method, selectedTopics, onAdd }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const { empty } = STUDY_MODES[method];

  function title() {
    const [topic, ...others] = selectedTopics;
    if (topic === undefined) return translate(empty.title);
    if (others.length > 0) return translate(empty.severalTopicsTitle);
    return translate(method === 'flashcards' ? 'No flashcards for "{topic}"' : 'No questions for "{topic}"', { topic });
  }

  return (
    <View style={styles.area}>
      <View style={styles.badge}>
        <KestovaIcon name={STUDY_METHOD_ICONS[method]} size={ICON_SIZE.hero} />
      </View>
      <Text role="heading" style={styles.title}>
        {title()}
      </Text>
      {selectedTopics.length === 0 && (
        <>
          <Text style={styles.subtitle}>{translate(empty.subtitle)}</Text>
          <AddButton method={method} onAdd={onAdd} />
        </>
      )}
    </View>
  );
}

function AddButton({ method, onAdd }: Omit<Props, 'selectedTopics'>) {
  const styles = useStyles();
  const translate = useTranslate();
  const { analyticsArea, empty } = STUDY_MODES[method];
  const degrees = useSharedValue(0);
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${degrees.get()}deg` }] }));

  function add() {
    degrees.set(withSequence(withTiming(90, TURN), withDelay(TURN_HOLD_MS, withTiming(0, TURN))));
    onAdd();
  }

  return (
    <PressableScale
      ph-label={`${analyticsArea}.empty_state.add_button`}
      feel={PRESS}
      actsOnPressIn={method === 'quiz'}
      onPress={add}
      targetStyle={styles.target}
      style={styles.button}
    >
      <Animated.View style={turned}>
        <KestovaIcon name="add" size={ICON_SIZE.control} tone="on-color" color={ON_FILL} />
      </Animated.View>
      <Text style={styles.label}>{translate(empty.button)}</Text>
    </PressableScale>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACE.xxxl, paddingBottom: 80 },
  badge: {
    width: 120,
    height: 120,
    marginBottom: SPACE.xxl,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.grey1,
  },
  title: { maxWidth: 420, fontSize: 22, lineHeight: 28, fontWeight: '700', textAlign: 'center', color: colors.fg },
  subtitle: {
    maxWidth: 340,
    marginTop: SPACE.sm,
    fontSize: FONT_SIZE.control,
    lineHeight: 23,
    textAlign: 'center',
    color: colors.fgMuted,
  },
  target: { maxWidth: '100%', marginTop: SPACE.xxl, borderRadius: RADIUS.md },
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingStart: SPACE.xl,
    paddingEnd: SPACE.xxl,
    borderRadius: RADIUS.md,
    backgroundColor: FILLS.action.face,
  },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', color: ON_FILL },
}));
