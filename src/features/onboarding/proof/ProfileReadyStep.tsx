import { StyleSheet, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { useTabletSize, useTabletStyles, type SizeFunction } from '@/features/onboarding/controls/useTabletSize';
import { planRows, reviewsFor, type PlanRow } from '@/features/onboarding/proof/profileRules';
import { ReviewCarousel } from '@/features/onboarding/proof/ReviewCarousel';
import { StoreHonours } from '@/features/onboarding/proof/StoreHonours';
import { BALANCED_LINES_PROPS } from '@/platform/view/balancedLines';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { textAlignStart } from '@/ui/layout/direction';
import type { ThemeColors } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';

export function ProfileReadyStep({ answers, title }: { answers: OnboardingAnswers; title: string }) {
  const styles = useTabletStyles(describeStyles);
  const translate = useTranslate();

  return (
    <View style={styles.step}>
      <ReadyHeadline title={title} />
      <StudyPlan rows={planRows(translate, answers)} />
      <StoreHonours />
      <ReviewCarousel reviews={reviewsFor(answers)} />
    </View>
  );
}

function ReadyHeadline({ title }: { title: string }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);

  return (
    <View style={styles.headline}>
      <View style={styles.badge}>
        <KestovaIcon name="done" size={s(ICON_SIZE.row)} tone="on-color" />
      </View>
      <Text role="heading" {...BALANCED_LINES_PROPS} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

function StudyPlan({ rows }: { rows: PlanRow[] }) {
  const s = useTabletSize();
  const styles = useTabletStyles(describeStyles);

  return (
    <View style={styles.plan}>
      {rows.map(({ icon, label, value, detail }, index) => (
        <View key={icon} accessible style={[styles.row, index > 0 && styles.ruled]}>
          <KestovaIcon name={icon} size={s(ICON_SIZE.row)} />
          <View style={styles.texts}>
            <Text style={styles.label}>{label}</Text>
            <Text numberOfLines={2} style={styles.value}>
              {value}
            </Text>
            {!!detail && (
              <Text numberOfLines={2} style={styles.detail}>
                {detail}
              </Text>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

function describeStyles(s: SizeFunction, colors: ThemeColors) {
  return StyleSheet.create({
    step: { gap: s(20) },
    headline: { gap: s(12) },
    badge: {
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: s(52),
      height: s(52),
      borderRadius: RADIUS.pill,
      backgroundColor: colors.correct,
    },
    title: { fontSize: s(28), lineHeight: s(34), fontWeight: '800', textAlign: 'center', color: colors.fg },
    plan: {
      paddingHorizontal: s(16),
      borderRadius: s(20),
      borderWidth: 1,
      borderColor: colors.line,
      backgroundColor: colors.surfaceCard,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: s(14), paddingVertical: s(12) },
    ruled: { borderTopWidth: 1, borderColor: colors.line },
    texts: { flex: 1, gap: s(1) },
    label: {
      fontSize: s(11),
      textAlign: textAlignStart,
      fontWeight: '700',
      letterSpacing: s(0.6),
      textTransform: 'uppercase',
      color: colors.fgMuted,
    },
    value: { fontSize: s(16), textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
    detail: { fontSize: s(13), textAlign: textAlignStart, color: colors.fgMuted },
  });
}
