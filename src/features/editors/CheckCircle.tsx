import { StyleSheet, View } from 'react-native';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { ON_FILL } from '@/ui/theme/palette';
import { RADIUS } from '@/ui/theme/tokens';

/** The mark of a check box. The control around it has the role and the state. */
export function CheckCircle({ isChecked, color }: { isChecked: boolean; color: string }) {
  return (
    <View style={[styles.circle, { borderColor: color }, isChecked && { backgroundColor: color }]}>
      {isChecked && <KestovaIcon name="done" size={ICON_SIZE.inline} tone="on-color" color={ON_FILL} />}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: ICON_SIZE.control,
    height: ICON_SIZE.control,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS.pill,
    borderWidth: 2,
  },
});
