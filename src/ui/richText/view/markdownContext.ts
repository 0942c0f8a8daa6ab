import { createContext, use } from 'react';
import type { MarkdownStyle } from '@/ui/richText/markdownStyle';

export type MarkdownLook = { styles: MarkdownStyle; selectable: boolean };

/** What a press on a link to this address does; nothing for a link that can't be pressed. */
export type LinkAction = (url: string) => (() => void) | undefined;

// Two contexts, so that a new callback redraws the links and nothing else.
export const MarkdownLookContext = createContext<MarkdownLook | undefined>(undefined);
export const LinkActionContext = createContext<LinkAction>(() => undefined);

export function useMarkdownLook(): MarkdownLook {
  const look = use(MarkdownLookContext);
  if (!look) throw new Error('useMarkdownLook must be used within a MarkdownView');
  return look;
}
