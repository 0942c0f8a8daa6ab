import { View } from 'react-native';
import Animated, { Easing } from 'react-native-reanimated';
import { Circle, Svg } from '@/platform/view/svg';
import { useSpinRotation } from '@/ui/feedback/useSpinRotation';
import { useThemeColors } from '@/ui/theme/useTheme';

const EASING = Easing.bezier(0.4, 0, 0.6, 1);

type Props = { size?: number; color?: string; thickness?: number };

/** An endlessly turning quarter circle. It says nothing to a screen reader: mark what is waiting as busy. */
export function Spinner({ size = 40, color, thickness = 3 }: Props) {
  const colors = useThemeColors();
  const rotation = useSpinRotation(EASING);
  const square = { width: size, height: size };
  const radius = size / 2 - thickness - 0.5;
  const circumference = 2 * Math.PI * radius;

  return (
    <View testID="spinner" aria-hidden style={square}>
      <Animated.View style={[square, rotation]}>
        <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
          <Circle
            cx={size / 2}
            cy={size / 2}
            r={radius}
            fill="none"
            stroke={color ?? colors.blue}
            strokeWidth={thickness}
            strokeLinecap="round"
            strokeDasharray={`${0.25 * circumference} ${0.75 * circumference}`}
          />
        </Svg>
      </Animated.View>
    </View>
  );
}
