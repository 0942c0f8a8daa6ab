import { StyleSheet, View } from 'react-native';
import { GlassView } from '@/platform/view/glass';
import { themedStyles } from '@/ui/theme/themedStyles';

type Props = { borderRadius: number; tintColor?: string };

/** The background of a floating card. It fills its parent, which must clip it. */
export function GlassMaterial({ borderRadius, tintColor }: Props) {
  const styles = useStyles();
  if (GlassView) return <GlassView glassEffectStyle="regular" tintColor={tintColor} style={StyleSheet.absoluteFill} />;
  return <View style={[StyleSheet.absoluteFill, styles.plain, { borderRadius }]} />;
}

const useStyles = themedStyles((colors) => ({
  plain: {
    backgroundColor: colors.surfaceCard,
    borderColor: colors.line,
    borderWidth: StyleSheet.hairlineWidth,
    borderCurve: 'continuous',
  },
}));
