import { useState } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { LAB_THUMBNAIL_ASPECT_RATIO, LAB_THUMBNAIL_WIDTHS, type LabAppId } from '@/contract/messages/lab';
import { useTranslate } from '@/core/localisation/useTranslate';
import { labThumbnailUrl } from '@/features/lab/labAddresses';
import { LAB_APP_COPY } from '@/features/lab/labApps';
import { Picture } from '@/platform/media/Picture';
import { withControlAttributes } from '@/platform/view/controlAttributes';
import type { ControlAttributes } from '@/platform/view/controlAttributes.types';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useTranslatedSubject } from '@/ui/text/labels';
import { ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const FADE = { transitionProperty: 'opacity', transitionDuration: 150 } as const;
const [SMALL, LARGE] = LAB_THUMBNAIL_WIDTHS;

type Props = ControlAttributes & {
  app: LabAppId;
  progressLabel?: string;
  onPress: () => void;
  style: { width: number };
};

export function LabAppCard({ app, progressLabel, onPress, style, ...attributes }: Props) {
  const translate = useTranslate();
  const translateSubject = useTranslatedSubject();
  const styles = useStyles();
  const { title, summary, subject } = LAB_APP_COPY[app];

  function open() {
    void impactAsync(ImpactFeedbackStyle.Light);
    onPress();
  }

  return (
    <View {...withControlAttributes(attributes)} style={style}>
      <Pressable
        // A browser reads the context of a tap from the control itself.
        {...attributes}
        ph-label="lab.app_card.open_button"
        aria-label={translate(title)}
        accessibilityHint={progressLabel}
        onPress={open}
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      >
        <View style={styles.thumbnail}>
          <Thumbnail app={app} width={style.width} />
          <View style={styles.tag}>
            <Text style={styles.tagText}>{translateSubject(subject)}</Text>
          </View>
        </View>
        <View style={styles.body}>
          <Text style={styles.title}>{translate(title)}</Text>
          <Text numberOfLines={2} style={styles.summary}>
            {translate(summary)}
          </Text>
          {!!progressLabel && (
            <View style={styles.progress}>
              <KestovaIcon name="done-badge" size={ICON_SIZE.inline} />
              <Text style={styles.progressText}>{progressLabel}</Text>
            </View>
          )}
        </View>
      </Pressable>
    </View>
  );
}

function Thumbnail({ app, width }: { app: LabAppId; width: number }) {
  const [hasArrived, setHasArrived] = useState(false);
  const uri = labThumbnailUrl(app, width * PixelRatio.get() > SMALL ? LARGE : SMALL);

  return (
    <Animated.View aria-hidden style={[StyleSheet.absoluteFill, FADE, { opacity: hasArrived ? 1 : 0 }]}>
      <Picture source={{ uri }} contentFit="cover" onLoad={() => setHasArrived(true)} style={StyleSheet.absoluteFill} />
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  card: {
    flexGrow: 1,
    overflow: 'hidden',
    borderRadius: RADIUS.xxl,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  pressed: { opacity: 0.8 },
  thumbnail: { width: '100%', aspectRatio: LAB_THUMBNAIL_ASPECT_RATIO, backgroundColor: colors.surfaceSunken },
  tag: {
    position: 'absolute',
    top: SPACE.md,
    start: SPACE.md,
    paddingHorizontal: SPACE.md,
    paddingVertical: SPACE.xs,
    borderRadius: RADIUS.pill,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  tagText: { fontSize: FONT_SIZE.caption, fontWeight: '700', color: ON_FILL },
  body: { flexGrow: 1, gap: SPACE.xs, padding: SPACE.lg },
  title: { fontSize: FONT_SIZE.heading, fontWeight: '800', color: colors.fg },
  summary: { fontSize: FONT_SIZE.label, lineHeight: 20, color: colors.fgMuted },
  progress: { marginTop: 'auto', paddingTop: SPACE.sm, flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  progressText: { flexShrink: 1, fontSize: FONT_SIZE.footnote, fontWeight: '600', color: colors.mintText },
}));
