import type { StudySet } from '@/contract/models/studySet';
import { StudySetBlock, type StudySetBlockProps } from '@/features/library/card/StudySetBlock';

export type StudySetCollectionItemProps = Omit<StudySetBlockProps, 'onRenameClick'> & {
  onRename: (studySet: StudySet) => void;
};

/** A card in the collection, which renames the set that it holds rather than the card's working copy. */
export function StudySetCollectionItem({ studySet, onRename, ...card }: StudySetCollectionItemProps) {
  return <StudySetBlock {...card} studySet={studySet} onRenameClick={() => onRename(studySet)} />;
}
