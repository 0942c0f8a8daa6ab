import { toBlocks } from '@/ui/richText/markdown/blocks';
import type { MarkdownFlavour } from '@/ui/richText/markdown/parseMarkdown';
import { BlockList } from '@/ui/richText/view/BlockList';
import {
  LinkActionContext,
  MarkdownLookContext,
  type LinkAction,
  type MarkdownLook,
} from '@/ui/richText/view/markdownContext';

type MarkdownViewProps = MarkdownFlavour & MarkdownLook & { markdown: string; linkAction: LinkAction };

export function MarkdownView({ markdown, gfm, math, styles, selectable, linkAction }: MarkdownViewProps) {
  return (
    <MarkdownLookContext value={{ styles, selectable }}>
      <LinkActionContext value={linkAction}>
        <BlockList blocks={toBlocks(markdown, { gfm, math })} />
      </LinkActionContext>
    </MarkdownLookContext>
  );
}
