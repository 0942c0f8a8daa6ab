import {
  StudySetCollectionItem,
  type StudySetCollectionItemProps,
} from '@/features/library/card/StudySetCollectionItem';

type OwnProps = Pick<StudySetCollectionItemProps, 'studySet' | 'listPosition' | 'isMenuOpen' | 'isSelected'>;

/** What every card of a collection gets alike. */
export type SharedCardProps = Omit<StudySetCollectionItemProps, keyof OwnProps>;

/** Takes its props one by one, so that the compiler can skip the card while none of them has changed. */
export function CollectionCard({
  studySet,
  listPosition,
  isMenuOpen,
  isSelected,
  shared,
}: OwnProps & { shared: SharedCardProps }) {
  return (
    <StudySetCollectionItem
      {...shared}
      studySet={studySet}
      listPosition={listPosition}
      isMenuOpen={isMenuOpen}
      isSelected={isSelected}
    />
  );
}
