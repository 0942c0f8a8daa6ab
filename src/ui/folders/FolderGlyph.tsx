import { View } from 'react-native';
import { Path, Rect, Svg } from '@/platform/view/svg';

const FLAP = 'M4 13V6a4 4 0 0 1 4-4h8.3a4 4 0 0 1 2.9 1.2L22 6h14a4 4 0 0 1 4 4v3z';
const BAND = 'M2 15a5 5 0 0 1 5-5h30a5 5 0 0 1 5 5z';

/** A folder in its own colour, `size` wide. It is decoration: the folder's name stands beside it. */
export function FolderGlyph({ color, size }: { color: string; size: number }) {
  return (
    <View aria-hidden>
      <Svg viewBox="0 0 44 36" width={size} height={(size * 36) / 44}>
        <Path d={FLAP} fill={color} />
        <Path d={FLAP} fill="#000000" fillOpacity={0.22} />
        <Rect x={2} y={10} width={40} height={24} rx={5} fill={color} />
        <Path d={BAND} fill="#FFFFFF" fillOpacity={0.25} />
      </Svg>
    </View>
  );
}
