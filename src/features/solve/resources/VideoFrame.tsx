/*
 * Measures its own box and hands the width to the YouTube player as a number, along with the
 * height that the caller chose.
 */
import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { YoutubePlayer } from '@/platform/media/video/YoutubePlayer';

type Props = { videoId: string; title: string; height: number; style?: StyleProp<ViewStyle> };

/** A video across the full width, which plays at once. */
export function VideoFrame({ videoId, title, height, style }: Props) {
  // Is 0 until the first layout. Later zeros are skipped, so the player keeps its last real width
  // while hidden.
  const [width, setWidth] = useState(0);

  return (
    // A hidden screen measures 0.
    <View
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}
      style={[styles.frame, { height }, style]}
    >
      <YoutubePlayer videoId={videoId} title={title} width={width} height={height} play onStateChange={() => {}} />
    </View>
  );
}

/**
 * Clipping lets a caller's `borderRadius` cut the video's corners.
 */
const styles = StyleSheet.create({ frame: { overflow: 'hidden', backgroundColor: '#000000' } });
