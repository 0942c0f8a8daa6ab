import { FlatList, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { ListedChapter } from '@/features/studyset/sources/ebook/readerRules';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { Pressable } from '@/ui/controls/Pressable';
import { WindowLayer } from '@/ui/dialogs/WindowLayer';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = {
  visible: boolean;
  chapters: ListedChapter[];
  currentHref?: string;
  onChoose: (href: string) => void;
  onClose: () => void;
};

export function ChaptersSheet({ visible, chapters, currentHref, onChoose, onClose }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const insets = useSafeAreaInsets();

  return (
    <WindowLayer
      aria-label={translate('Table of contents')}
      visible={visible}
      animationType="slide"
      onRequestClose={onClose}
    >
      <View style={[styles.sheet, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <View style={styles.titleRow}>
          <Text role="heading" style={styles.title}>
            {translate('Table of contents')}
          </Text>
          <Pressable ph-label="study_set.epub_viewer.chapters_done_button" onPress={onClose} style={styles.done}>
            <Text style={styles.doneLabel}>{translate('Done')}</Text>
          </Pressable>
        </View>
        <FlatList
          data={chapters}
          initialNumToRender={20}
          renderItem={({ item: { label, href, depth }, index }) => (
            <Pressable
              ph-label="study_set.epub_viewer.chapter_item"
              {...analyticsContext({ list_position: index })}
              {...currentChoiceProps(href === currentHref)}
              onPress={() => onChoose(href)}
              style={({ pressed }) => [
                styles.row,
                { paddingStart: SPACE.lg * (1 + depth) },
                (pressed || href === currentHref) && styles.current,
              ]}
            >
              <Text style={[styles.label, depth === 0 && styles.topLabel]}>{label.replace(/\s+/g, ' ').trim()}</Text>
            </Pressable>
          )}
        />
      </View>
    </WindowLayer>
  );
}

const useStyles = themedStyles((colors) => ({
  sheet: { flex: 1, backgroundColor: colors.surfacePage },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: SPACE.sm,
    paddingStart: SPACE.lg,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  title: { flex: 1, fontSize: FONT_SIZE.heading, fontWeight: '600', color: colors.fg },
  done: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', paddingHorizontal: SPACE.md, borderRadius: RADIUS.md },
  doneLabel: { fontSize: FONT_SIZE.control, fontWeight: '600', color: colors.actionText },
  row: { minHeight: 48, justifyContent: 'center', paddingVertical: SPACE.md, paddingEnd: SPACE.lg, outlineOffset: -2 },
  current: { backgroundColor: colors.grey1 },
  label: { fontSize: FONT_SIZE.control, lineHeight: 22, color: colors.fg },
  topLabel: { fontWeight: '600' },
}));
