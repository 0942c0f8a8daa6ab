import { StyleSheet } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { IconButton } from '@/ui/controls/IconButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useSoundEffects } from '@/ui/sound/useSoundEffects';

export function SoundToggle() {
  const translate = useTranslate();
  const { soundEnabled, setSoundEnabled } = useSoundEffects();

  function toggle() {
    void impactAsync(ImpactFeedbackStyle.Light);
    void setSoundEnabled(!soundEnabled);
  }

  return (
    <IconButton
      ph-label="study_set.status_tracker.sound_switch"
      role="switch"
      aria-checked={soundEnabled}
      aria-label={translate(soundEnabled ? 'Mute sounds' : 'Turn sounds on')}
      onPress={toggle}
      style={styles.target}
    >
      <KestovaIcon name={soundEnabled ? 'speaker' : 'speaker-muted'} size={ICON_SIZE.small} />
    </IconButton>
  );
}

const styles = StyleSheet.create({ target: { outlineOffset: -4 } });
