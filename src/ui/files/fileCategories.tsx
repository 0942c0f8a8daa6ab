import { msg, type MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import type { IconName } from '@/ui/icons/iconMap';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';

export type FileCategory = 'pdf' | 'powerpoint' | 'word' | 'epub' | 'image' | 'audio' | 'video' | 'text' | 'unknown';

const CATEGORIES: Record<FileCategory, { extensions: string[]; icon: IconName; label?: MessageKey }> = {
  pdf: { extensions: ['pdf'], icon: 'pdf', label: msg('PDF') },
  powerpoint: { extensions: ['ppt', 'pptx'], icon: 'powerpoint', label: msg('PowerPoint') },
  word: { extensions: ['doc', 'docx'], icon: 'word', label: msg('Word') },
  epub: { extensions: ['epub'], icon: 'epub' },
  image: {
    extensions: ['jpg', 'jpeg', 'png', 'gif', 'webp', 'heic', 'heif', 'svg', 'bmp'],
    icon: 'image',
    label: msg('Image'),
  },
  audio: { extensions: ['mp3', 'wav', 'aac', 'm4a', 'ogg', 'flac'], icon: 'audio', label: msg('Audio') },
  video: { extensions: ['mp4', 'mov', 'avi', 'mkv', 'webm'], icon: 'video', label: msg('Video') },
  text: { extensions: ['txt', 'md', 'markdown', 'csv', 'rtf'], icon: 'text', label: msg('Text') },
  unknown: { extensions: [], icon: 'file' },
};

/** The whole text when it has no dot. */
const extensionOf = (text: string) => text.slice(text.lastIndexOf('.') + 1);

/** `text` is a file's name, a bare extension, or a study set's file type. */
export function getFileCategory(text: string): FileCategory {
  const extension = extensionOf(text).toLowerCase();
  const categories = Object.keys(CATEGORIES) as FileCategory[];
  return categories.find((category) => CATEGORIES[category].extensions.includes(extension)) ?? 'unknown';
}

export function fileCategoryIcon(category: FileCategory): IconName {
  return CATEGORIES[category].icon;
}

export function renderFileIcon(text: string, size: number = ICON_SIZE.control) {
  return <KestovaIcon name={fileCategoryIcon(getFileCategory(text))} size={size} />;
}

export function useFileTypeLabel() {
  const translate = useTranslate();
  return (text: string) => {
    const { label } = CATEGORIES[getFileCategory(text)];
    return label ? translate(label) : extensionOf(text).toUpperCase() || translate('File');
  };
}
