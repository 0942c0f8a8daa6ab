import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import type { StudyMethod } from '@/contract/constants';
import { analyticsLabel } from '@/core/analytics/analyticsLabel';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { textAlignStart } from '@/ui/layout/direction';
import { listSheetStyles } from '@/ui/sheets/actionSheets/listSheetStyles';
import type { SheetProps } from '@/ui/sheets/modalTypes';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = SheetProps<'topicFilter'>;

function countByTopic(items: Props['items']) {
  const counts = new Map<string, number>();
  for (const { topic } of items) {
    if (topic) counts.set(topic, (counts.get(topic) ?? 0) + 1);
  }
  return counts;
}

function showItemsLabel(itemType: StudyMethod): MessageKey {
  if (itemType === 'flashcards') return 'Show {count, plural, one {# flashcard} other {# flashcards}}';
  if (itemType === 'writtenTests') return 'Show {count, plural, one {# test} other {# tests}}';
  return 'Show {count, plural, one {# question} other {# questions}}';
}

export function TopicFilterSheet({ topics, selectedTopics, items, itemType, onApply, analyticsId, onClose }: Props) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const styles = useStyles();
  const [pending, setPending] = useState([...selectedTopics]);
  const counts = countByTopic(items);
  const isEmpty = pending.length === 0;
  const count = isEmpty ? items.length : pending.reduce((sum, topic) => sum + (counts.get(topic) ?? 0), 0);

  function toggle(topic: string) {
    void impactAsync(ImpactFeedbackStyle.Light);
    setPending((chosen) => (chosen.includes(topic) ? chosen.filter((other) => other !== topic) : [...chosen, topic]));
  }

  function apply() {
    onApply(pending);
    onClose();
  }

  return (
    <View style={[sheet.body, listSheetStyles.column]}>
      <View style={styles.header}>
        <Text role="heading" style={[sheet.title, styles.leading]}>
          {translate('Filter by topic')}
        </Text>
        <Pressable
          ph-label={analyticsLabel(analyticsId, 'clear_button')}
          disabled={isEmpty}
          onPress={() => setPending([])}
          style={styles.clear}
        >
          <Text style={[styles.clearText, isEmpty && styles.muted]}>{translate('Clear')}</Text>
        </Pressable>
      </View>
      {topics.length === 0 ? (
        <Text style={[sheet.description, listSheetStyles.notice]}>{translate('No topics available')}</Text>
      ) : (
        <>
          <Text style={[sheet.description, styles.hint]}>{translate('Pick one or more topics to focus on.')}</Text>
          <ScrollView
            nestedScrollEnabled
            style={listSheetStyles.list}
            contentContainerStyle={[listSheetStyles.listContent, styles.chips]}
          >
            {topics.map((topic, position) => {
              const selected = pending.includes(topic);
              return (
                <Pressable
                  key={topic}
                  ph-label={analyticsLabel(analyticsId, 'topic_chip')}
                  {...analyticsContext({ list_position: position, selected })}
                  role="checkbox"
                  aria-checked={selected}
                  onPress={() => toggle(topic)}
                  style={[styles.chip, selected && styles.checkedChip]}
                >
                  <Text style={[styles.topic, selected && styles.onFill]}>{topic}</Text>
                  <View style={[styles.pill, selected && styles.checkedPill]}>
                    <Text style={[styles.count, selected && styles.onFill]}>{counts.get(topic) ?? 0}</Text>
                  </View>
                </Pressable>
              );
            })}
          </ScrollView>
        </>
      )}
      <BevelButton
        ph-label={analyticsLabel(analyticsId, 'apply_button')}
        label={translate(showItemsLabel(itemType), { count })}
        onPress={apply}
        style={styles.apply}
      />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  header: { flexDirection: 'row', alignItems: 'center', gap: SPACE.md, marginVertical: -SPACE.sm },
  leading: { flex: 1, textAlign: textAlignStart },
  hint: { textAlign: textAlignStart },
  clear: { minWidth: MIN_TOUCH_SIZE, minHeight: MIN_TOUCH_SIZE, alignItems: 'flex-end', justifyContent: 'center' },
  clearText: { fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.brandText },
  muted: { color: colors.fgMuted, opacity: 0.6 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.sm },
  chip: {
    minHeight: MIN_TOUCH_SIZE,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingStart: SPACE.lg,
    paddingEnd: 10,
    paddingVertical: SPACE.sm,
    borderRadius: MIN_TOUCH_SIZE / 2,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceSunken,
  },
  checkedChip: { borderColor: FILLS.brand.face, backgroundColor: FILLS.brand.face },
  topic: { flexShrink: 1, minWidth: 0, fontSize: FONT_SIZE.body, fontWeight: '600', color: colors.fg },
  pill: {
    minWidth: 24,
    paddingHorizontal: 6,
    paddingVertical: SPACE.xs,
    borderRadius: RADIUS.pill,
    backgroundColor: colors.line,
  },
  // Darker than the chip: on a lighter pill the white count would lack contrast.
  checkedPill: { backgroundColor: FILLS.brand.shade },
  count: { fontSize: FONT_SIZE.caption, fontWeight: '700', textAlign: 'center', color: colors.fgMuted },
  onFill: { color: ON_FILL },
  apply: { marginTop: SPACE.xs, marginBottom: SPACE.sm },
}));
