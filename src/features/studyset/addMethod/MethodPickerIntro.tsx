import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { textAlignStart } from '@/ui/layout/direction';
import { ZubFace } from '@/ui/mascot/ZubFace';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

export function MethodPickerIntro({
  hasMethods,
  isReadingMaterial,
}: {
  hasMethods: boolean;
  isReadingMaterial: boolean;
}) {
  const styles = useStyles();
  const translate = useTranslate();
  const firstLede = isReadingMaterial
    ? "We're still reading your material. Pick how you want to study it."
    : "Your material is read and ready. Pick how you want to study it and we'll make it in about a minute.";

  return (
    <View style={styles.intro}>
      <View style={styles.row}>
        <ZubFace face="surprised" size={52} />
        <Text role="heading" style={styles.title}>
          {translate(hasMethods ? 'Add study methods' : 'What should we make?')}
        </Text>
      </View>
      <Text style={styles.lede}>
        {translate(hasMethods ? "The ones you already have are marked. Pick any you'd like to add." : firstLede)}
      </Text>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  intro: { gap: SPACE.sm },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md },
  title: { flex: 1, fontSize: 22, textAlign: textAlignStart, fontWeight: '700', color: colors.fg },
  // Two lines either way, so that the cards don't move under the finger when the reading ends.
  lede: { minHeight: 44, fontSize: FONT_SIZE.body, lineHeight: 22, color: colors.fgMuted },
}));
