import { linePack } from '../draw/pack.ts';

export const editorArt = linePack({
  bold: () => [],
  italic: () => [],
  underline: () => [],
  strikethrough: () => [],
  highlighter: () => [],
  palette: () => [],
  'align-left': () => [],
  'align-center': () => [],
  'align-right': () => [],
  'align-justify': () => [],
  'list-bullet': () => [],
  'list-ordered': () => [],
  'list-todo': () => [],
  code: () => [],
  'quote-block': () => [],
  'horizontal-rule': () => [],
  sigma: () => [],
  undo: () => [],
  redo: () => [],
});
