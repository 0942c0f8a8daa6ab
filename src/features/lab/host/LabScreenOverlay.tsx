import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { FadeOut } from 'react-native-reanimated';
import type { LabAppId } from '@/contract/messages/lab';
import { useTranslate } from '@/core/localisation/useTranslate';
import { LAB_APP_COPY } from '@/features/lab/labApps';
import { useInertOnceRemoved } from '@/platform/input/inert';
import { BevelButton } from '@/ui/controls/BevelButton';
import { IconButton } from '@/ui/controls/IconButton';
import { Notice } from '@/ui/feedback/Notice';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const FADE_OUT = FadeOut.duration(150);
const MASCOT_SIZE = 150;
const WIDE_WINDOW = 768;

type Props = { app: LabAppId; hasFailed: boolean; onClose: () => void; onRetry: () => void };

/** Covers a page that isn't ready, and keeps a way out. */
export function LabScreenOverlay({ app, hasFailed, onClose, onRetry }: Props) {
  const translate = useTranslate();
  const styles = useStyles();
  const colors = useThemeColors();
  const content = useInertOnceRemoved();
  const { width } = useWindowDimensions();
  const title = translate(LAB_APP_COPY[app].title);
  const loadingLine = translate(LAB_APP_COPY[app].loading);

  return (
    <Animated.View exiting={FADE_OUT} style={[StyleSheet.absoluteFill, styles.cover]}>
      <View ref={content} style={styles.body}>
        {hasFailed ? (
          <Notice
            key="failure"
            figure={<ZubPose pose="sad" size={MASCOT_SIZE} />}
            title={translate("Couldn't load this lab")}
            text={translate('Check your connection and try again.')}
            role="alert"
          >
            <BevelButton
              ph-label="lab.app_screen.try_again_button"
              label={translate('Try again')}
              icon="regenerate-loop"
              onPress={onRetry}
            />
          </Notice>
        ) : (
          <View key="loading" accessible role="progressbar" aria-label={`${title}, ${loadingLine}`} style={styles.body}>
            <Notice figure={<ZubPose pose="read" size={MASCOT_SIZE} />} title={title} text={loadingLine} />
          </View>
        )}
        <View style={[styles.bar, { paddingHorizontal: width >= WIDE_WINDOW ? SPACE.xl : SPACE.md }]}>
          <IconButton ph-label="lab.app_screen.close_button" aria-label={translate('Close')} onPress={onClose}>
            <KestovaIcon name="close" size={ICON_SIZE.small} color={colors.fgMuted} />
          </IconButton>
        </View>
      </View>
    </Animated.View>
  );
}

const useStyles = themedStyles((colors) => ({
  cover: { backgroundColor: colors.surfacePage },
  body: { flex: 1 },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 64,
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
}));
