import { renderHook } from '@testing-library/react';
import { fileCategoryIcon, getFileCategory, useFileTypeLabel } from '@/ui/files/fileCategories';

test.each([
  ['Lecture 3.PDF', 'pdf', 'PDF'],
  ['notes.txt.pdf', 'pdf', 'PDF'],
  ['.pdf', 'pdf', 'PDF'],
  ['doc', 'word', 'Word'],
  ['Moby Dick.epub', 'epub', 'EPUB'],
  ['archive.tar.gz', 'file', 'GZ'],
  ['constructor', 'file', 'CONSTRUCTOR'],
  ['draft.', 'file', 'File'],
  ['', 'file', 'File'],
])('%j has the icon %j and the label %j', (text, icon, label) => {
  expect(fileCategoryIcon(getFileCategory(text))).toBe(icon);
  expect(renderHook(useFileTypeLabel).result.current(text)).toBe(label);
});
