import { useTranslate } from '@/core/localisation/useTranslate';
import { sourceFileExtension, sourceFileName } from '@/features/studyset/sources/rules/sourceAddresses';
import { fileCategoryIcon, getFileCategory, useFileTypeLabel } from '@/ui/files/fileCategories';
import type { IconName } from '@/ui/icons/iconMap';

export type SourceFileEntry = { url: string; isImage: boolean; typeLabel: string; icon: IconName; name: string };

export function useSourceFiles(fileType: string, urls: string[]): SourceFileEntry[] {
  const translate = useTranslate();
  const fileTypeLabel = useFileTypeLabel();

  return urls.map((url, index) => {
    // A set's type is no extension where it is "image" or "multifile".
    const extension = sourceFileExtension(url) || (fileType === 'multifile' ? '' : fileType);
    const category = extension === 'image' ? 'image' : getFileCategory(extension);
    const isImage = category === 'image';
    const typeLabel = isImage ? translate('Photo') : fileTypeLabel(extension);
    const name = sourceFileName(url) ?? `${typeLabel} ${index + 1}`;
    return { url, isImage, typeLabel, icon: fileCategoryIcon(category), name };
  });
}

export function useSourceHeader(files: SourceFileEntry[]): { icon: IconName; kind: string; title: string } {
  const translate = useTranslate();
  const count = files.length;

  if (files.every(({ isImage }) => isImage)) {
    return {
      icon: 'image',
      kind: translate('{count, plural, one {Photo} other {Photos}}', { count }),
      title: translate('{count, plural, one {Your photo} other {Your photos}}', { count }),
    };
  }
  if (files.some(({ isImage }) => isImage)) {
    return { icon: 'files-and-photos', kind: translate('Files and photos'), title: translate('Your files and photos') };
  }
  const [icon = 'file', otherIcon] = new Set(files.map((file) => file.icon));
  return {
    icon: otherIcon ? 'file' : icon,
    kind: translate('{count, plural, one {File} other {Files}}', { count }),
    title: translate('{count, plural, one {Your file} other {Your files}}', { count }),
  };
}
