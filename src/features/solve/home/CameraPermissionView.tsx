import { ScrollView, Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon, ThemedKestovaIcon } from '@/ui/icons/KestovaIcon';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Action = () => Promise<void>;

const withTap = (action: Action) => () => {
  void impactAsync(ImpactFeedbackStyle.Light);
  void action();
};

export function CameraPermissionView({ onEnable, onOpenSettings }: { onEnable: Action; onOpenSettings: Action }) {
  const styles = useStyles();
  const translate = useTranslate();
  const { bottomControlsInset } = usePillMetrics();

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.centring, { paddingVertical: bottomControlsInset }]}
    >
      <View style={styles.column}>
        <View style={styles.disc}>
          <KestovaIcon name="take-photo" size={ICON_SIZE.feature} />
        </View>
        <Text role="heading" style={styles.title}>
          {translate('Camera Access Required')}
        </Text>
        <Text style={styles.text}>
          {translate('We need access to your camera to capture and process images. Your privacy is important to us.')}
        </Text>
        <BevelButton
          ph-label="solve.camera_permission.enable_button"
          label={translate('Enable Camera Access')}
          onPress={withTap(onEnable)}
          style={styles.enable}
        />
        <Pressable
          ph-label="solve.camera_permission.settings_button"
          onPress={withTap(onOpenSettings)}
          style={({ pressed }) => [styles.settings, pressed && styles.pressed]}
        >
          <ThemedKestovaIcon light="settings-graphite" dark="settings-silver" size={ICON_SIZE.inline} />
          <Text style={styles.settingsLabel}>{translate('Open Settings')}</Text>
        </Pressable>
      </View>
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  centring: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: SPACE.xxxl },
  column: { width: '100%', maxWidth: 400, alignItems: 'center', gap: SPACE.md },
  disc: {
    width: 80,
    height: 80,
    marginBottom: SPACE.sm,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    backgroundColor: colors.surfaceTint,
  },
  title: { fontSize: FONT_SIZE.headline, fontWeight: '700', textAlign: 'center', color: colors.fg },
  text: { fontSize: FONT_SIZE.control, lineHeight: 23, textAlign: 'center', color: colors.fgMuted },
  enable: { alignSelf: 'stretch', marginTop: SPACE.lg },
  settings: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.lg,
    borderRadius: RADIUS.pill,
  },
  pressed: { opacity: 0.6 },
  settingsLabel: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fgMuted },
}));
