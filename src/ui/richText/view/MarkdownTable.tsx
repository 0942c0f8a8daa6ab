import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { Inline, TableBlock } from '@/ui/richText/view/blocks';
import { Inlines } from '@/ui/richText/view/Inlines';
import { useMarkdownLook } from '@/ui/richText/view/markdownContext';
import { SideScroll } from '@/ui/richText/view/SideScroll';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

const CHARACTER_WIDTH_EM = 0.62;
/** Longer cells wrap, unless one word is longer still. */
const CHARACTERS_PER_LINE = 16;

function roughText(inline: Inline): string {
  if (typeof inline === 'string') return inline;
  if ('children' in inline) return inline.children.map(roughText).join('');
  if (inline.type === 'math')
    return inline.tex
      .replace(/\\[a-z]+/gi, 'x')
      .replace(/[{}^_]/g, '')
      .replaceAll(' ', '·');
  return inline.type === 'code' ? inline.text : inline.alt;
}

function charactersNeeded(cell: Inline[]): number {
  const text = cell.map(roughText).join('');
  return Math.max(
    Math.min(text.length, CHARACTERS_PER_LINE),
    ...text.split(/\s/).map((word) => Math.min(word.length, 28)),
  );
}

/** Columns share the width by what they hold. A table that needs more scrolls sideways. */
export function MarkdownTable({ table: { align, rows } }: { table: TableBlock }) {
  const {
    styles: { table },
    selectable,
  } = useMarkdownLook();
  const { color, fontSize, lineHeight, borderColor } = table;
  const characterWidth = CHARACTER_WIDTH_EM * fontSize * useWindowDimensions().fontScale;
  const widths = align.map(
    (_, column) =>
      Math.max(2, ...rows.map((row) => charactersNeeded(row[column] ?? []))) * characterWidth + 2 * SPACE.md,
  );

  function backgroundOf(row: number) {
    if (row === 0) return table.headerBackgroundColor;
    return row % 2 === 1 ? table.evenRowBackgroundColor : table.oddRowBackgroundColor;
  }

  return (
    <SideScroll style={[styles.frame, { borderColor }]}>
      <View role="table" style={styles.table}>
        {rows.map((cells, row) => (
          <View
            key={row}
            role="row"
            style={[styles.row, row > 0 && styles.laterRow, { borderColor, backgroundColor: backgroundOf(row) }]}
          >
            {cells.map((cell, column) => (
              <View
                key={column}
                role={row === 0 ? 'columnheader' : 'cell'}
                style={[
                  styles.cell,
                  column > 0 && styles.laterCell,
                  { borderColor, width: widths[column], flexGrow: widths[column] },
                ]}
              >
                <Text
                  selectable={selectable}
                  style={[
                    { color, fontSize, lineHeight, textAlign: align[column] ?? table.textAlign },
                    row === 0 && { color: table.headerTextColor, fontWeight: '600' },
                  ]}
                >
                  <Inlines inlines={cell} fontSize={fontSize} />
                </Text>
              </View>
            ))}
          </View>
        ))}
      </View>
    </SideScroll>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: RADIUS.sm },
  table: { flexGrow: 1 },
  row: { flexDirection: 'row' },
  laterRow: { borderTopWidth: 1 },
  cell: { paddingHorizontal: SPACE.md, paddingVertical: SPACE.sm },
  laterCell: { borderLeftWidth: 1 },
});
