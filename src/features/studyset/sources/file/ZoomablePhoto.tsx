import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePinchGesture, useSimultaneousGestures, useTapGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useTranslate } from '@/core/localisation/useTranslate';
import { confine, WHOLE, zoomAbout, type Zoom } from '@/features/studyset/sources/file/zoom';
import { usePanGesture } from '@/platform/input/panGesture';
import { convertToJpeg } from '@/platform/media/images';
import { Picture } from '@/platform/media/Picture';
import { NetworkErrorView } from '@/ui/feedback/NetworkErrorView';

const DOUBLE_TAP_SCALE = 2.5;
const JPEG_QUALITY = 0.9;

/** A photo, whole at first. A pinch enlarges it, and so does a double tap, since a mouse can't pinch. */
export function ZoomablePhoto({ url, name }: { url: string; name: string }) {
  const translate = useTranslate();
  const [shownUrl, setShownUrl] = useState(url);
  const [hasFailed, setHasFailed] = useState(false);
  const zoom = useSharedValue(WHOLE);
  const frame = useSharedValue({ width: 0, height: 0 });
  const ratio = useSharedValue(1);

  const confined = (wanted: Zoom) => {
    'worklet';
    return confine(wanted, frame.get(), ratio.get());
  };

  const pinch = usePinchGesture({
    onUpdate: ({ scaleChange, focalX, focalY }) => {
      'worklet';
      zoom.set(confined(zoomAbout(zoom.get(), scaleChange, { x: focalX, y: focalY }, frame.get())));
    },
  });
  const pan = usePanGesture({
    averageTouches: true,
    onUpdate: ({ changeX, changeY }) => {
      'worklet';
      const { scale, x, y } = zoom.get();
      zoom.set(confined({ scale, x: x + changeX, y: y + changeY }));
    },
  });
  const doubleTap = useTapGesture({
    numberOfTaps: 2,
    maxDistance: 24,
    onActivate: (point) => {
      'worklet';
      const isWhole = zoom.get().scale === 1;
      zoom.set(withTiming(isWhole ? confined(zoomAbout(WHOLE, DOUBLE_TAP_SCALE, point, frame.get())) : WHOLE));
    },
  });
  const gestures = useSimultaneousGestures(pinch, pan, doubleTap);

  const zoomed = useAnimatedStyle(() => {
    const { scale, x, y } = zoom.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  /** Most browsers can't show the form in which many phones keep their photos. */
  async function showAsJpeg() {
    try {
      setShownUrl((await convertToJpeg(url, { quality: JPEG_QUALITY })).uri);
    } catch {
      setHasFailed(true);
    }
  }

  if (hasFailed) {
    const message = translate('Something went wrong while downloading.');
    return <NetworkErrorView message={message} onRetry={() => setHasFailed(false)} />;
  }

  return (
    <GestureDetector gesture={gestures}>
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          frame.set({ width: layout.width, height: layout.height });
          zoom.set(WHOLE);
        }}
        style={styles.frame}
      >
        <Animated.View style={[styles.photo, zoomed]}>
          <Picture
            source={{ uri: shownUrl }}
            accessibilityLabel={name}
            contentFit="contain"
            // Small print on a page should be sharp when it is enlarged.
            allowDownscaling={false}
            onLoad={(source) => ratio.set(source.width / source.height || 1)}
            onError={() => (shownUrl === url ? void showAsJpeg() : setHasFailed(true))}
            style={styles.photo}
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden' },
  photo: { flex: 1, pointerEvents: 'none' },
});
