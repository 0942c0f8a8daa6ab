import { StudySetBlock, type StudySetBlockProps } from '@/library/card/StudySetBlock';
import type { StudySet } from '@/service/contract/models/studySet';

export type StudySetCollectionItemProps = Omit<StudySetBlockProps, 'onRenameClick'> & {
  onRename: (studySet: StudySet) => void;
};

/** A card in the collection, which renames the set that it holds rather than the card's working copy. */
export function StudySetCollectionItem({ studySet, onRename, ...card }: StudySetCollectionItemProps) {
  return <StudySetBlock {...card} studySet={studySet} onRenameClick={() => onRename(studySet)} />;
}
