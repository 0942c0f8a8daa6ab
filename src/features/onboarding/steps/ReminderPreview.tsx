import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import type { OnboardingGoal } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import {
  answeredDailyMinutes,
  answeredGoal,
  type OnboardingAnswers,
} from '@/features/onboarding/answers/onboardingAnswers';
import { wordingFor, type Wording } from '@/features/onboarding/answers/payoffCopy';
import { useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { Picture } from '@/platform/media/Picture';
import { withAlpha } from '@/ui/theme/color';
import type { ThemeColors } from '@/ui/theme/palette';
import { useThemeColors } from '@/ui/theme/useTheme';
import appIcon from '@assets/kestova-branding/app-icon-production.png';

const TITLE: Wording = {
  self: 'Your {minutes}-minute review session is ready',
  others: 'Their {minutes}-minute review session is ready',
};

const BODIES: Record<OnboardingGoal, Wording> = {
  ace_exams: {
    self: "Today's practice questions are waiting. Let's get you exam-ready.",
    others: "Today's practice questions are waiting. Let's get them exam-ready.",
  },
  better_grades: { self: "Today's questions are ready. Small steps, better grades." },
  homework_faster: { self: "A quick review now makes tonight's homework faster." },
  dream_university: {
    self: "Today's questions are ready. One step closer to your dream school.",
    others: "Today's questions are ready. One step closer to their dream school.",
  },
  understand_subject: { self: "Today's questions are ready for review." },
};

/** The phone keeps its size, and larger words would be cut off. */
const TEXT_GROWTH = 1.1;

/** A lock screen with a reminder that is worded from the answers. */
export function ReminderPreview({ answers }: { answers: OnboardingAnswers }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();
  const { surfacePage } = useThemeColors();

  return (
    <View style={styles.column}>
      <View style={styles.slot}>
        <View style={styles.phone} />
        <LinearGradient colors={[withAlpha(surfacePage, 0), surfacePage]} style={styles.fade} />
        <View role="group" aria-label={translate('Example notification')} style={styles.screen}>
          <View style={styles.camera} />
          <Text allowFontScaling={false} style={styles.clock}>
            9:41
          </Text>
          <View style={styles.banner}>
            <Picture source={appIcon} style={styles.appIcon} />
            <View style={styles.texts}>
              <View style={styles.header}>
                <Text maxFontSizeMultiplier={TEXT_GROWTH} numberOfLines={2} style={styles.title}>
                  {translate(wordingFor(answers, TITLE), { minutes: answeredDailyMinutes(answers) })}
                </Text>
                <Text maxFontSizeMultiplier={TEXT_GROWTH} style={styles.time}>
                  {translate('now')}
                </Text>
              </View>
              <Text maxFontSizeMultiplier={TEXT_GROWTH} numberOfLines={3} style={styles.body}>
                {translate(wordingFor(answers, BODIES[answeredGoal(answers)]))}
              </Text>
            </View>
          </View>
        </View>
      </View>
      <Text style={styles.promise}>{translate('No spam. Turn them off anytime in Settings.')}</Text>
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    column: { flexGrow: 1, alignItems: 'center', gap: s(8) },
    // On a low screen the phone ends sooner, just below its banner.
    slot: { flexGrow: 1, maxHeight: s(300), paddingBottom: s(12) },
    phone: {
      ...StyleSheet.absoluteFill,
      borderWidth: s(7),
      borderBottomWidth: 0,
      borderColor: colors.fg,
      borderTopLeftRadius: s(44),
      borderTopRightRadius: s(44),
    },
    screen: { width: s(300), alignItems: 'center', paddingTop: s(7), paddingHorizontal: s(15) },
    camera: { width: s(86), height: s(24), marginTop: s(10), borderRadius: s(12), backgroundColor: colors.fg },
    clock: { fontSize: s(52), lineHeight: s(60), marginTop: s(4), fontWeight: '700', color: colors.fg },
    banner: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      gap: s(10),
      marginTop: s(14),
      padding: s(10),
      borderWidth: 1,
      borderColor: colors.line,
      borderRadius: s(20),
      backgroundColor: colors.surfaceCard,
      boxShadow: `0 ${s(3)}px ${s(10)}px rgba(0, 0, 0, 0.06)`,
    },
    appIcon: { width: s(36), height: s(36), borderRadius: s(9) },
    texts: { flex: 1, gap: s(2) },
    header: { flexDirection: 'row', gap: s(6) },
    title: { flex: 1, fontSize: s(13), lineHeight: s(16), fontWeight: '700', color: colors.fg },
    time: { fontSize: s(11), lineHeight: s(16), color: colors.fgMuted },
    body: { fontSize: s(13), lineHeight: s(16), color: colors.fg },
    fade: { position: 'absolute', start: 0, end: 0, bottom: -1, height: '40%', pointerEvents: 'none' },
    promise: { fontSize: s(14), lineHeight: s(19), textAlign: 'center', color: colors.fgMuted },
  });
}
