import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, Text, useWindowDimensions, View, type ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { analyticsContext } from '@/contract/analyticsContext';
import type { ProgressMethod } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { ItemCard } from '@/features/editors/cards/ItemCard';
import { SkeletonFlashcard, SkeletonQuestion } from '@/features/editors/cards/skeletons';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import type { ItemEditor } from '@/features/editors/useItemEditor';
import { KEEPS_ITS_PLACE } from '@/features/library/collection/keepsItsPlace';
import { STUDY_METHOD_ICONS } from '@/features/library/model/studyMethods';
import type { ItemOf } from '@/features/study/items/itemKinds';
import { EmptyPanel, EmptyPanelAddButton, type IconMotion } from '@/features/study/kit/EmptyPanel';
import { WIDE_WINDOW } from '@/features/study/kit/layout';
import { inertProps } from '@/platform/input/inert';
import { KeyboardAwareScrollView } from '@/platform/input/keyboard';
import { usePillMetrics } from '@/ui/layout/usePillMetrics';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

const SKELETONS_ON_TABLET = 6;

type Props<Method extends ProgressMethod> = { method: Method; editor: ItemEditor<Method>; addIconMotion: IconMotion };

const renderScrollComponent = (props: ScrollViewProps) => (
  <KeyboardAwareScrollView {...props} bottomOffset={SPACE.xxl} />
);

/** The item cards, or what stands in for them. */
export function ItemList<Method extends ProgressMethod>(props: Props<Method>) {
  const styles = useStyles();
  const { method, editor } = props;
  const { shownItems, edit, selection, addedId, isBusy, isLoading, loadFailure, dispatch, saveInlineEdit } = editor;
  const isTablet = useWindowDimensions().width >= WIDE_WINDOW;
  const { bottom } = useSafeAreaInsets();
  const { floatingButtonBottom, floatingButtonSize } = usePillMetrics();
  const isCovered = isLoading || !!loadFailure || shownItems.length === 0;
  const cell = isTablet && (method === 'quiz' ? styles.widerHalf : styles.half);

  const list = useRef<FlatList<ItemOf<Method>>>(null);

  /** A new item is the last one. The list only guesses where it will lie until it has been drawn. */
  const showLastItem = () => list.current?.getScrollResponder()?.scrollToEnd({ animated: false });

  useEffect(() => {
    if (addedId) showLastItem();
  }, [addedId]);

  function renderItem({ item, index }: { item: ItemOf<Method>; index: number }) {
    const isEdited = edit?.id === item._id;
    const isNew = item._id === addedId;
    return (
      <View style={cell} onLayout={isNew ? showLastItem : undefined}>
        <ItemCard
          method={method}
          item={item}
          index={index}
          isBusy={isBusy}
          isSelected={selection?.includes(item._id)}
          isNew={isNew}
          form={isEdited ? edit.form : undefined}
          overlong={editor.overlong}
          onSave={isEdited ? () => void saveInlineEdit() : undefined}
          dispatch={dispatch}
        />
      </View>
    );
  }

  function standIn() {
    if (isLoading) {
      const { kind, onPhone } = EDITOR_KINDS[method].skeleton;
      const Skeleton = kind === 'flashcard' ? SkeletonFlashcard : SkeletonQuestion;
      return (
        <View aria-busy testID="editor-skeletons" style={[styles.content, isTablet && styles.skeletonRows]}>
          {Array.from({ length: isTablet ? SKELETONS_ON_TABLET : onPhone }, (_, index) => (
            <View key={index} style={cell}>
              <Skeleton />
            </View>
          ))}
        </View>
      );
    }
    if (!loadFailure) return <NoItems {...props} />;
    return (
      <Text role="alert" style={styles.failure}>
        {loadFailure}
      </Text>
    );
  }

  return (
    <View style={styles.area}>
      {/* The cards stay beneath a reload's skeletons, so that the list comes back at the place that was edited. */}
      <View {...inertProps(isCovered)} aria-hidden={isCovered} style={[styles.area, isCovered && styles.unseen]}>
        <FlatList
          ref={list}
          key={isTablet ? 'tablet' : 'phone'}
          testID="editor-list"
          data={shownItems}
          keyExtractor={(item) => item._id}
          renderItem={renderItem}
          numColumns={isTablet ? 2 : 1}
          columnWrapperStyle={isTablet ? styles.row : undefined}
          CellRendererComponent={KEEPS_ITS_PLACE.CellRendererComponent}
          renderScrollComponent={renderScrollComponent}
          removeClippedSubviews={false}
          initialNumToRender={7}
          maxToRenderPerBatch={4}
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[
            styles.content,
            { paddingBottom: SPACE.xxxl + (selection ? floatingButtonBottom + floatingButtonSize : bottom) },
          ]}
        />
      </View>
      {isCovered && <View style={StyleSheet.absoluteFill}>{standIn()}</View>}
    </View>
  );
}

function NoItems<Method extends ProgressMethod>({ method, editor, addIconMotion }: Props<Method>) {
  const translate = useTranslate();
  const { empty, noMatch } = EDITOR_KINDS[method];

  if (editor.hasItems) {
    return <EmptyPanel icon="filter-funnel" title={translate(noMatch.title)} subtitle={translate(noMatch.subtitle)} />;
  }

  return (
    <EmptyPanel icon={STUDY_METHOD_ICONS[method]} title={translate(empty.title)} subtitle={translate(empty.subtitle)}>
      <EmptyPanelAddButton
        ph-label="study_set.edit.empty_state_add_button"
        {...analyticsContext({ method })}
        label={translate(empty.button)}
        disabled={editor.isBusy}
        iconMotion={addIconMotion}
        onPress={() => editor.dispatch({ type: 'sheetChanged', sheet: 'add' })}
      />
    </EmptyPanel>
  );
}

const useStyles = themedStyles((colors) => ({
  area: { flex: 1, overflow: 'hidden' },
  unseen: { opacity: 0 },
  content: { padding: SPACE.lg },
  row: { justifyContent: 'space-between' },
  skeletonRows: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  half: { width: '48.5%' },
  widerHalf: { width: '49%' },
  failure: {
    marginVertical: 'auto',
    padding: SPACE.xxxl,
    fontSize: FONT_SIZE.control,
    textAlign: 'center',
    color: colors.dangerText,
  },
}));
