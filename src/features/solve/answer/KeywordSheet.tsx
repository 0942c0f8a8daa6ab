import { ScrollView, Text } from 'react-native';
import type { KeyTerm } from '@/contract/models/solve';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { NativeSheet } from '@/ui/sheets/NativeSheet';
import { themedStyles } from '@/ui/theme/themedStyles';
import { SPACE } from '@/ui/theme/tokens';

export function KeywordSheet({ keyword, onClose }: { keyword?: KeyTerm; onClose: () => void }) {
  return (
    <NativeSheet visible={keyword !== undefined} onDismiss={onClose}>
      {keyword && <Definition {...keyword} />}
    </NativeSheet>
  );
}

function Definition({ term, definition }: KeyTerm) {
  const styles = useStyles();
  return (
    <ScrollView nestedScrollEnabled tabIndex={0} style={styles.area} contentContainerStyle={styles.body}>
      <Text role="heading" style={styles.term}>
        {term}
      </Text>
      <FormattedContent content={definition} />
    </ScrollView>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { outlineStyle: 'solid', outlineWidth: 0 },
  body: { gap: SPACE.md, padding: SPACE.xxl, paddingBottom: SPACE.xxxl },
  term: { fontSize: 22, lineHeight: 28, fontWeight: '700', color: colors.fg },
}));
