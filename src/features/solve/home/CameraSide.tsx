import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useBroughtPhotos } from '@/core/navigation/useBroughtPhotos';
import { SolveCameraTab, type SolveCameraHandle } from '@/features/solve/camera/SolveCameraTab';
import type { FlashMode } from '@/features/solve/camera/useCamera';
import { useCameraGate } from '@/features/solve/home/useCameraGate';
import type { SolveHome } from '@/features/solve/home/useSolveHome';
import type { PressableProps } from '@/ui/controls/Pressable';
import { PressInButton } from '@/ui/controls/PressInButton';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import type { IconName } from '@/ui/icons/iconMap';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { RADIUS } from '@/ui/theme/tokens';
import { useLightStatusBar } from '@/ui/theme/useLightStatusBar';
import { useIsDark } from '@/ui/theme/useTheme';

/** The camera pane, with the gallery and flash buttons that float beside its shutter. */
export function CameraSide({ home, isFocused }: { home: SolveHome; isFocused: boolean }) {
  const { mode, subject, captureSessionKey, isCropping } = home.state;
  const translate = useTranslate();
  const pane = useRef<SolveCameraHandle>(null);
  const [flashMode, setFlashMode] = useState<FlashMode>('off');
  const isActive = mode === 'camera';
  const shouldShowCamera = useCameraGate(isFocused && isActive);
  useLightStatusBar(isFocused && isActive);
  useBroughtPhotos(([photo]) => photo && pane.current?.openPhoto(photo));

  return (
    <>
      <SolveCameraTab
        ref={pane}
        captureSessionKey={captureSessionKey}
        selectedSubject={subject}
        onSubjectSelect={home.selectSubject}
        onImagesConfirmed={home.solvePhotos}
        onCropModeChange={home.setCropMode}
        onFlashModeChange={setFlashMode}
        shouldShowCamera={shouldShowCamera}
        isFocused={isFocused}
        isActive={isActive}
      />
      {isActive && !isCropping && (
        <>
          <FloatingButton
            ph-label="solve.camera.gallery_button"
            aria-label={translate('Choose from Gallery')}
            side="start"
            icon="image"
            onPress={() => pane.current?.pickImageFromLibrary()}
          />
          <FloatingButton
            ph-label="solve.camera.flash_toggle"
            {...analyticsContext({ turned_on: flashMode === 'off' })}
            role="switch"
            aria-label={translate('Light')}
            aria-checked={flashMode === 'on'}
            side="end"
            icon="lightning-bolt"
            isDimmed={flashMode === 'off'}
            onPress={() => pane.current?.toggleFlash()}
          />
        </>
      )}
    </>
  );
}

type FloatingProps = Omit<PressableProps, 'onPress' | 'onPressIn'> & {
  side: 'start' | 'end';
  icon: IconName;
  isDimmed?: boolean;
  onPress: () => void;
};

function FloatingButton({ side, icon, isDimmed = false, onPress, ...props }: FloatingProps) {
  const { floatingButtonSize: size, floatingButtonEdgeOffset, floatingButtonBottom, buttonIconSize } = usePillMetrics();
  const backgroundColor = useIsDark() ? 'rgba(40, 40, 40, 0.85)' : 'rgba(60, 60, 60, 0.8)';
  const place = { [side]: floatingButtonEdgeOffset, bottom: floatingButtonBottom, width: size, height: size };

  function press() {
    void impactAsync(ImpactFeedbackStyle.Light);
    onPress();
  }

  return (
    <PressInButton {...props} onPress={press} style={[styles.disc, place, { backgroundColor }]}>
      <KestovaIcon name={icon} size={buttonIconSize} style={isDimmed && styles.dimmed} />
    </PressInButton>
  );
}

const styles = StyleSheet.create({
  disc: { position: 'absolute', alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.pill },
  dimmed: { opacity: 0.45 },
});
