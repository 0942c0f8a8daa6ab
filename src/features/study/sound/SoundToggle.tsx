import { StyleSheet } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useSoundEffects } from '@/ui/sound/useSoundEffects';
import { MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

export function SoundToggle() {
  const translate = useTranslate();
  const { soundEnabled, setSoundEnabled } = useSoundEffects();

  function toggle() {
    void impactAsync(ImpactFeedbackStyle.Light);
    void setSoundEnabled(!soundEnabled);
  }

  return (
    <Pressable
      ph-label="study_set.status_tracker.sound_switch"
      role="switch"
      aria-checked={soundEnabled}
      aria-label={translate(soundEnabled ? 'Mute sounds' : 'Turn sounds on')}
      onPress={toggle}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <KestovaIcon name={soundEnabled ? 'speaker' : 'speaker-muted'} size={ICON_SIZE.small} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: {
    width: MIN_TOUCH_SIZE,
    height: MIN_TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    outlineOffset: -4,
  },
  pressed: { opacity: 0.6 },
});
