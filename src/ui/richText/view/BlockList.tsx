import { memo } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Picture } from '@/platform/media/Picture';
import { MONOSPACE_FONT } from '@/platform/view/inlineText';
import type { Block, ListBlock } from '@/ui/richText/markdown/blocks';
import type { Margins, MarkdownStyle } from '@/ui/richText/markdownStyle';
import { MathFormula } from '@/ui/richText/math/MathFormula';
import { Inlines } from '@/ui/richText/view/Inlines';
import { useMarkdownLook } from '@/ui/richText/view/markdownContext';
import { MarkdownTable } from '@/ui/richText/view/MarkdownTable';
import { SideScroll } from '@/ui/richText/view/SideScroll';
import { SPACE } from '@/ui/theme/tokens';

/** The element whose style running text takes, and how many lists it is inside. */
type Place = { within?: 'paragraph' | 'list' | 'blockquote'; listDepth?: number };

function marginsOf(block: Block, styles: MarkdownStyle): Margins {
  if (block.type === 'table') return { marginTop: SPACE.lg, marginBottom: SPACE.lg };
  return block.type === 'heading' ? styles[`h${block.depth}`] : styles[block.type];
}

/** Margins overlap as on a page, and none sticks out above the first block or below the last. */
function spaceBetween(above: Block, below: Block, styles: MarkdownStyle, gap: number): number {
  const space = Math.max(gap, marginsOf(above, styles).marginBottom, marginsOf(below, styles).marginTop);
  // A heading belongs to what follows it.
  return below.type === 'heading' ? space + gap : space;
}

export function BlockList({ blocks, within = 'paragraph', listDepth = 0 }: Place & { blocks: Block[] }) {
  const { styles } = useMarkdownLook();
  const gap = styles[within].fontSize * (within === 'list' ? 0.25 : 0.7);

  return blocks.map((block, index) => {
    const above = blocks[index - 1];
    const spaceAbove = above ? spaceBetween(above, block, styles, gap) : 0;
    return <SettledBlock key={index} {...{ block, spaceAbove, within, listDepth }} />;
  });
}

/** Each piece of a streamed answer makes new blocks, so they are compared by content, which the compiler can't do. */
const SettledBlock = memo(
  function SettledBlock({ spaceAbove, ...props }: Required<Place> & { block: Block; spaceAbove: number }) {
    return (
      <View style={{ marginTop: spaceAbove }}>
        <BlockView {...props} />
      </View>
    );
  },
  (before, after) => JSON.stringify(before) === JSON.stringify(after),
);

const JUSTIFY = {
  auto: 'flex-start',
  justify: 'flex-start',
  left: 'flex-start',
  center: 'center',
  right: 'flex-end',
} as const;

function BlockView({ block, within, listDepth }: Required<Place> & { block: Block }) {
  const { styles, selectable } = useMarkdownLook();

  switch (block.type) {
    case 'paragraph': {
      const { color, fontSize, lineHeight, textAlign } = styles[within];
      return (
        <Text selectable={selectable} style={{ color, fontSize, lineHeight, textAlign }}>
          <Inlines inlines={block.children} fontSize={fontSize} />
        </Text>
      );
    }
    case 'heading': {
      const { marginTop, marginBottom, ...look } = styles[`h${block.depth}`];
      return (
        <Text
          role="heading"
          aria-level={block.depth}
          selectable={selectable}
          style={[look, { lineHeight: 1.3 * look.fontSize }]}
        >
          <Inlines inlines={block.children} fontSize={look.fontSize} />
        </Text>
      );
    }
    case 'list':
      return <List list={block} listDepth={listDepth} />;
    case 'blockquote': {
      const { backgroundColor, borderColor, borderWidth, borderRadius, padding, gap } = styles.blockquote;
      return (
        <View
          style={[
            layout.quote,
            { backgroundColor, borderRadius },
            block.isRightToLeft && { flexDirection: 'row-reverse' },
          ]}
        >
          <View style={{ width: borderWidth, backgroundColor: borderColor }} />
          <View style={[layout.rest, { padding }, block.isRightToLeft ? { paddingRight: gap } : { paddingLeft: gap }]}>
            <BlockList blocks={block.blocks} within="blockquote" listDepth={listDepth} />
          </View>
        </View>
      );
    }
    case 'codeBlock': {
      const { color, fontSize, backgroundColor, borderRadius, padding } = styles.codeBlock;
      return (
        <SideScroll style={{ backgroundColor, borderRadius }} contentStyle={{ padding }}>
          <Text
            selectable={selectable}
            style={{ color, fontSize, lineHeight: 1.5 * fontSize, fontFamily: MONOSPACE_FONT }}
          >
            {block.text}
          </Text>
        </SideScroll>
      );
    }
    case 'math': {
      const { color, fontSize, backgroundColor, padding, textAlign } = styles.math;
      return (
        <View style={{ backgroundColor, padding }}>
          <View style={[layout.formula, { justifyContent: JUSTIFY[textAlign] }]}>
            <MathFormula tex={block.tex} display fontSize={fontSize} color={color} />
          </View>
        </View>
      );
    }
    case 'table':
      return <MarkdownTable table={block} />;
    case 'image': {
      const { aspectRatio, borderRadius, contentFit } = styles.image;
      return (
        <Picture
          source={{ uri: block.url }}
          accessibilityLabel={block.alt}
          contentFit={contentFit}
          style={{ width: '100%', aspectRatio, borderRadius }}
        />
      );
    }
    case 'thematicBreak':
      return (
        <View
          role="separator"
          style={{ height: styles.thematicBreak.height, backgroundColor: styles.thematicBreak.color }}
        />
      );
  }
}

const BULLETS = ['•', '◦', '▪\uFE0E'];

function markerOf({ start, items }: ListBlock, index: number, listDepth: number) {
  const checked = items[index]?.checked;
  if (checked !== undefined) return checked ? '☑\uFE0E' : '☐';
  return start === undefined ? BULLETS[listDepth % BULLETS.length] : `${start + index}.`;
}

function List({ list, listDepth }: { list: ListBlock; listDepth: number }) {
  const { markerColor, markerGap, marginLeft, fontSize, lineHeight } = useMarkdownLook().styles.list;
  const digits = list.start === undefined ? 1 : String(list.start + list.items.length - 1).length;
  const minWidth = (0.6 * digits + 0.35) * fontSize * useWindowDimensions().fontScale;

  return (
    <View role="list" style={{ marginLeft, gap: list.isLoose ? SPACE.md : SPACE.xs }}>
      {list.items.map(({ blocks, isRightToLeft }, index) => (
        <View
          key={index}
          role="listitem"
          style={{ flexDirection: isRightToLeft ? 'row-reverse' : 'row', gap: markerGap }}
        >
          <Text
            selectable={false}
            style={{
              color: markerColor,
              fontSize,
              lineHeight,
              minWidth,
              textAlign: list.start === undefined ? 'center' : isRightToLeft ? 'left' : 'right',
              writingDirection: isRightToLeft ? 'rtl' : 'ltr',
            }}
          >
            {markerOf(list, index, listDepth)}
          </Text>
          <View style={layout.rest}>
            <BlockList blocks={blocks} within="list" listDepth={listDepth + 1} />
          </View>
        </View>
      ))}
    </View>
  );
}

const layout = StyleSheet.create({
  quote: { flexDirection: 'row', overflow: 'hidden' },
  rest: { flex: 1 },
  formula: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: SPACE.sm,
    // Some symbols reach a little beyond their formula's box.
    paddingVertical: SPACE.xs,
    paddingHorizontal: SPACE.xxs,
  },
});
