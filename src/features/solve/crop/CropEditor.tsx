import { useRef } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { OVER_PICTURE } from '@/features/solve/camera/cameraLayout';
import { cropBox, dragCorner, shownFit, withBox, type Corner, type Crop } from '@/features/solve/crop/cropState';
import { edgesOf } from '@/features/solve/crop/geometry';
import { arrowKeyProps } from '@/platform/input/arrowKeys';
import type { Rect } from '@/platform/media/imageSize';
import { Picture } from '@/platform/media/Picture';
import { css } from '@/ui/layout/css';
import { ON_FILL } from '@/ui/theme/palette';

const HANDLE = { size: 44, outside: 16.5 };
const BRACKET = { size: 20, stroke: 6, radius: 16, inset: 12 };

/** How far one press of an arrow key moves a corner. */
const KEY_STEP = 8;

const CORNERS: (Corner & { sign: string })[] = [
  { side: 'left', end: 'top', sign: '↖' },
  { side: 'right', end: 'top', sign: '↗' },
  { side: 'left', end: 'bottom', sign: '↙' },
  { side: 'right', end: 'bottom', sign: '↘' },
];

/** Without `onChange` the box stands still. */
type Props = { crop: Crop; viewfinder: Rect; onChange?: (crop: Crop) => void };

/** The still image with its crop box. It fills the camera pane, whose coordinates it uses. */
export function CropEditor({ crop, viewfinder, onChange }: Props) {
  const translate = useTranslate();
  const { image, rotation } = crop;
  const fit = shownFit(crop, viewfinder);
  const box = cropBox(crop, viewfinder);
  const { left, top, right, bottom } = edgesOf(box);

  const width = image.width * fit.scale;
  const height = image.height * fit.scale;
  const unturned = { left: fit.x + (fit.width - width) / 2, top: fit.y + (fit.height - height) / 2, width, height };

  return (
    <View style={styles.editor}>
      <View testID="solve.crop.image" style={[styles.placed, unturned, { transform: [{ rotate: `${rotation}deg` }] }]}>
        <Picture
          source={{ uri: image.uri }}
          accessibilityLabel={translate('Photo')}
          contentFit="fill"
          style={StyleSheet.absoluteFill}
        />
      </View>
      <View style={[styles.shade, { height: top }]} />
      <View style={[styles.shade, { top: bottom }]} />
      <View style={[styles.shade, { top, height: box.height, width: left }]} />
      <View style={[styles.shade, { top, height: box.height, left: right }]} />
      <View
        testID="solve.crop.box"
        style={[styles.placed, styles.box, { left, top, width: box.width, height: box.height }]}
      />
      {CORNERS.map(({ sign, ...corner }) => (
        <Handle
          key={sign}
          name={`${translate('Photo')} ${sign}`}
          corner={corner}
          bounds={fit}
          box={box}
          onDrag={(from, by) => onChange?.(withBox(crop, dragCorner(from, corner, by, fit), viewfinder))}
        />
      ))}
    </View>
  );
}

type HandleProps = {
  name: string;
  corner: Corner;
  box: Rect;
  bounds: Rect;
  onDrag: (from: Rect, by: { x: number; y: number }) => void;
};

function Handle({ name, corner: { side, end }, box, bounds, onDrag }: HandleProps) {
  const start = useRef({ box, x: 0, y: 0 });
  const edges = edgesOf(box);
  const place = {
    left: edges[side] - (side === 'left' ? HANDLE.outside : HANDLE.size - HANDLE.outside),
    top: edges[end] - (end === 'top' ? HANDLE.outside : HANDLE.size - HANDLE.outside),
  };

  function grab({ nativeEvent }: GestureResponderEvent) {
    start.current = { box, x: nativeEvent.pageX, y: nativeEvent.pageY };
  }

  function follow({ nativeEvent }: GestureResponderEvent) {
    onDrag(start.current.box, { x: nativeEvent.pageX - start.current.x, y: nativeEvent.pageY - start.current.y });
  }

  return (
    <View
      testID={`solve.crop.${end}_${side}`}
      role="slider"
      aria-label={name}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round((100 * box.width * box.height) / (bounds.width * bounds.height))}
      {...arrowKeyProps(({ x, y }) => onDrag(box, { x: x * KEY_STEP, y: y * KEY_STEP }))}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={grab}
      onResponderMove={follow}
      style={[styles.placed, styles.handle, place]}
    >
      <View
        style={[
          styles.bracket,
          { transform: [{ scaleX: side === 'left' ? 1 : -1 }, { scaleY: end === 'top' ? 1 : -1 }] },
        ]}
      >
        <View style={styles.bracketLine} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { position: 'absolute', inset: 0, backgroundColor: '#000000', ...css({ userSelect: 'none' }) },
  placed: { position: 'absolute' },
  shade: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  box: { borderWidth: StyleSheet.hairlineWidth, borderColor: 'rgba(255, 255, 255, 0.6)' },
  handle: { width: HANDLE.size, height: HANDLE.size, cursor: 'pointer', ...css({ touchAction: 'none' }) },
  bracket: { ...OVER_PICTURE, flex: 1, padding: BRACKET.inset, pointerEvents: 'none' },
  bracketLine: {
    width: BRACKET.size,
    height: BRACKET.size,
    borderTopWidth: BRACKET.stroke,
    borderLeftWidth: BRACKET.stroke,
    borderTopLeftRadius: BRACKET.radius,
    borderColor: ON_FILL,
  },
});
