import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { Inline, TableBlock } from '@/ui/richText/markdown/blocks';
import { guessSymbolCount } from '@/ui/richText/math/guessSymbolCount';
import { Inlines } from '@/ui/richText/view/Inlines';
import { useMarkdownLook } from '@/ui/richText/view/markdownContext';
import { SideScroll } from '@/ui/richText/view/SideScroll';
import { RADIUS, SPACE } from '@/ui/theme/tokens';

const CHARACTER_WIDTH_EM = 0.58;
const CELL_PADDING = 10;
/** In characters: no column is squeezed below the first, and no single word widens one beyond the second. */
const SHORTEST_LINE = 11;
const LONGEST_WORD = 28;
const SHORT_WORD = 6;

function roughText(inline: Inline): string {
  if (typeof inline === 'string') return inline;
  if ('children' in inline) return inline.children.map(roughText).join('');
  if (inline.type === 'math') return 'x'.repeat(guessSymbolCount(inline.tex));
  return inline.type === 'code' ? inline.text : inline.alt;
}

/** How many characters a column needs at least, and how many it would like. */
function measure(cells: Inline[][]) {
  const texts = cells.map((cell) => cell.map(roughText).join(''));
  const longestText = Math.max(2, ...texts.map((text) => text.length));
  const longestWord = Math.max(...texts.flatMap((text) => text.split(/\s/).map((word) => word.length)));
  // A short word may be all wide letters, and would be broken for one of them.
  const wholeWord = longestWord <= SHORT_WORD ? longestWord + 1.5 : Math.min(longestWord, LONGEST_WORD);
  return {
    least: Math.max(Math.min(longestText, SHORTEST_LINE), wholeWord),
    liked: Math.min(longestText, 2 * LONGEST_WORD),
  };
}

/** Columns share the width by what they hold. A table that needs more scrolls sideways. */
export function MarkdownTable({ table: { isRightToLeft, align, rows } }: { table: TableBlock }) {
  const {
    styles: { table },
    selectable,
  } = useMarkdownLook();
  const { color, fontSize, lineHeight, borderColor } = table;
  const characterWidth = CHARACTER_WIDTH_EM * fontSize * useWindowDimensions().fontScale;
  const columns = align.map((_, column) => {
    const { least, liked } = measure(rows.map((row) => row[column] ?? []));
    return { width: least * characterWidth + 2 * CELL_PADDING, flexGrow: liked };
  });

  function backgroundOf(row: number) {
    if (row === 0) return table.headerBackgroundColor;
    return row % 2 === 1 ? table.evenRowBackgroundColor : table.oddRowBackgroundColor;
  }

  return (
    <SideScroll isRightToLeft={isRightToLeft} style={[styles.frame, { borderColor }]}>
      <View role="table" style={styles.table}>
        {rows.map((cells, row) => (
          <View
            key={row}
            role="row"
            style={[
              styles.row,
              isRightToLeft && styles.reversed,
              row > 0 && styles.laterRow,
              { borderColor, backgroundColor: backgroundOf(row) },
            ]}
          >
            {cells.map((cell, column) => (
              <View
                key={column}
                role={row === 0 ? 'columnheader' : 'cell'}
                style={[
                  styles.cell,
                  column > 0 && (isRightToLeft ? styles.laterReversedCell : styles.laterCell),
                  columns[column],
                  { borderColor },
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
  reversed: { flexDirection: 'row-reverse' },
  laterRow: { borderTopWidth: 1 },
  cell: { paddingHorizontal: CELL_PADDING, paddingVertical: SPACE.sm },
  laterCell: { borderLeftWidth: 1 },
  laterReversedCell: { borderRightWidth: 1 },
});
