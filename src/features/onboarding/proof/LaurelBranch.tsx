import { View } from 'react-native';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { G, Path, Svg } from '@/platform/view/svg';

const STEM = 'M300 990C80 790 80 380 194 135';

const LEAVES = [
  [194, 848, 222, 639],
  [194, 848, 10, 746],
  [132, 653, 214, 478],
  [132, 653, -2, 513],
  [123, 440, 233, 301],
  [123, 440, 34, 287],
  [155, 249, 277, 145],
  [155, 249, 102, 98],
  [194, 135, 263, -27],
] as const;

function leafPath([baseX, baseY, tipX, tipY]: (typeof LEAVES)[number]) {
  const [x, y] = [tipX - baseX, tipY - baseY];
  /** A point along the leaf's rib and across it, both in shares of its length. */
  const at = (along: number, across: number) => `${baseX + along * x - across * y} ${baseY + along * y + across * x}`;
  return `M${at(0, 0)}C${at(0.2, 0.3)} ${at(0.7, 0.26)} ${at(1, 0)}C${at(0.7, -0.26)} ${at(0.2, -0.3)} ${at(0, 0)}Z`;
}

const FOLIAGE = LEAVES.map(leafPath).join('');

/** Bows to the left, unless mirrored. */
export function LaurelBranch({ color, isMirrored = false }: { color: string; isMirrored?: boolean }) {
  const s = useTabletSize();

  return (
    <View aria-hidden>
      <Svg width={s(18)} height={s(46)} viewBox="-40 -20 440 1040">
        <G transform={isMirrored ? 'matrix(-1 0 0 1 360 0)' : undefined}>
          <Path d={FOLIAGE} fill={color} />
          <Path d={STEM} fill="none" stroke={color} strokeWidth={22} strokeLinecap="round" />
        </G>
      </Svg>
    </View>
  );
}
