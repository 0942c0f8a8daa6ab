import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { TranscriptLine } from '@/contract/models/studySet';
import { formatTimestamp } from '@/core/clockTime';
import { useTranslate } from '@/core/localisation/useTranslate';
import { SectionHeading, SourcePage } from '@/features/studyset/sources/page/SourcePage';
import { Pressable } from '@/ui/controls/Pressable';
import { SearchField } from '@/ui/search/SearchField';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type OnSeek = (offsetMs: number) => void;
type Props = { lines: TranscriptLine[]; onSeek?: OnSeek; children: ReactNode };

/** The page of something that plays: `children`, and below them the searchable transcript, if there is one. */
export function TranscriptList({ lines, onSeek, children }: Props) {
  const translate = useTranslate();
  const [query, setQuery] = useState('');
  const sought = query.trim().toLowerCase();
  const hasLines = lines.length > 0;

  return (
    <SourcePage
      rows={lines.filter(({ text }) => text.toLowerCase().includes(sought))}
      renderRow={(line) => <TranscriptRow line={line} onSeek={onSeek} />}
      ruled
      emptyText={hasLines ? translate('No lines match your search') : undefined}
    >
      {children}
      {hasLines && (
        <>
          <SectionHeading>{translate('Transcript')}</SectionHeading>
          <SearchField
            analyticsId="study_set.transcript"
            placeholder={translate('Search the transcript')}
            value={query}
            onChangeText={setQuery}
          />
        </>
      )}
    </SourcePage>
  );
}

function TranscriptRow({ line: { text, offset }, onSeek }: { line: TranscriptLine; onSeek?: OnSeek }) {
  const styles = useStyles();
  const isTimed = typeof offset === 'number';
  const seek = isTimed && onSeek ? () => onSeek(offset) : undefined;

  return (
    <Pressable
      ph-label="study_set.transcript.line_item"
      ph-no-capture
      role={seek ? 'button' : undefined}
      disabled={!seek}
      onPress={seek}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {isTimed && (
        <View style={styles.chip}>
          <Text style={styles.time}>{formatTimestamp(offset)}</Text>
        </View>
      )}
      <Text selectable style={styles.text}>
        {text}
      </Text>
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  row: {
    minHeight: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: SPACE.md,
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.md,
    outlineOffset: -2,
  },
  pressed: { opacity: 0.6 },
  chip: {
    minWidth: 48,
    alignItems: 'center',
    paddingHorizontal: SPACE.sm,
    paddingVertical: SPACE.xs,
    borderRadius: RADIUS.sm,
    backgroundColor: withAlpha(colors.actionText, 0.12),
  },
  time: { fontSize: FONT_SIZE.caption, fontWeight: '700', fontVariant: ['tabular-nums'], color: colors.actionText },
  text: { flex: 1, fontSize: FONT_SIZE.body, lineHeight: 22, color: colors.fg },
}));
