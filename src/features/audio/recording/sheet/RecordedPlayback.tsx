import { StyleSheet, View } from 'react-native';
import { formatTimestamp } from '@/core/clockTime';
import { useTranslate } from '@/core/localisation/useTranslate';
import { Scrubber } from '@/features/audio/controls/Scrubber';
import type { RecordedAudio } from '@/features/audio/recording/recordingStore';
import { ButtonRow, RoundButton } from '@/features/audio/recording/sheet/RoundButton';
import { useRecordedPlayer } from '@/features/audio/recording/sheet/useRecordedPlayer';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { lightColours, ON_FILL } from '@/ui/theme/palette';
import { SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

type Props = { recordedAudio: RecordedAudio; isConfirming: boolean; onDelete: () => void; onConfirm: () => void };

/** The dark theme's green is too pale for a white tick. */
const CONFIRM_COLOR = lightColours.correctDark;

const tapLightly = () => void impactAsync(ImpactFeedbackStyle.Light);

/** A finished recording, to be heard and then deleted or confirmed. Give each file its own `key`. */
export function RecordedPlayback({ recordedAudio, isConfirming, onDelete, onConfirm }: Props) {
  const translate = useTranslate();
  const colors = useThemeColors();
  const { position, length, isPlaying, togglePlaying, seek, startDrag, cancelDrag } = useRecordedPlayer(recordedAudio);

  return (
    <View style={styles.player}>
      <Scrubber
        look="plain"
        format={formatTimestamp}
        position={position}
        duration={length}
        onDragStart={() => {
          startDrag();
          tapLightly();
        }}
        onDragEnd={(target) => {
          if (target === undefined) cancelDrag();
          else seek(target);
          tapLightly();
        }}
        onStep={(deltaMs) => seek(position.get() + deltaMs)}
      />
      <ButtonRow>
        <RoundButton
          ph-label="library.record_dialog.delete_button"
          aria-label={translate('Discard Recording')}
          color={colors.redDark}
          disabled={isConfirming}
          onPress={onDelete}
        >
          <KestovaIcon name="trash" tone="on-color" size={ICON_SIZE.control} />
        </RoundButton>
        <RoundButton
          ph-label="library.record_dialog.playback_toggle"
          role="switch"
          aria-label={translate('Your recording')}
          aria-checked={isPlaying}
          color={colors.grey1}
          onPress={() => {
            void impactAsync(ImpactFeedbackStyle.Medium);
            togglePlaying();
          }}
        >
          <KestovaIcon name={isPlaying ? 'pause-button' : 'play-button'} size={ICON_SIZE.control} />
        </RoundButton>
        <RoundButton
          ph-label="library.record_dialog.confirm_button"
          aria-label={translate('Create Study Set')}
          aria-busy={isConfirming}
          color={CONFIRM_COLOR}
          disabled={isConfirming}
          onPress={onConfirm}
        >
          {isConfirming ? (
            <Spinner size={ICON_SIZE.control} color={ON_FILL} />
          ) : (
            <KestovaIcon name="done" tone="on-color" size={ICON_SIZE.control} />
          )}
        </RoundButton>
      </ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({ player: { gap: SPACE.xxxl } });
