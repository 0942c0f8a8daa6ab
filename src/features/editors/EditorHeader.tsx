import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import type { ProgressMethod } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import type { ItemEditor } from '@/features/editors/useItemEditor';
import type { IconMotion } from '@/features/study/kit/EmptyPanel';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { Header } from '@/ui/header/Header';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS } from '@/ui/theme/tokens';

type Props = { method: ProgressMethod; editor: ItemEditor<ProgressMethod>; addIconMotion: IconMotion };

export function EditorHeader(props: Props) {
  const translate = useTranslate();
  const styles = useStyles();
  const { method, editor } = props;

  if (!editor.selection) {
    return (
      <Header title={translate(EDITOR_KINDS[method].title)} showBackButton rightComponent={<Tools {...props} />} />
    );
  }

  return (
    <Header
      title={translate('{count} Selected', { count: String(editor.selection.length) })}
      rightComponent={
        <Pressable
          ph-label="study_set.edit.cancel_selection_button"
          {...analyticsContext({ method })}
          onPress={() => editor.dispatch({ type: 'selectionEnded' })}
          style={styles.cancel}
        >
          <Text style={styles.cancelLabel}>{translate('Cancel')}</Text>
        </Pressable>
      }
    />
  );
}

function Tools({ method, editor, addIconMotion }: Props) {
  const translate = useTranslate();
  const styles = useStyles();
  const { changesInPlace, editEndsWith } = EDITOR_KINDS[method];
  const { dispatch, isBusy, isLoading, hasItems, shownItems } = editor;
  const context = analyticsContext({ method });
  const hasList = !isBusy && !isLoading && hasItems;

  return (
    <View style={styles.tools}>
      <IconButton
        ph-label="study_set.edit.filter_button"
        {...context}
        aria-label={translate('Filter by status')}
        disabled={!hasList}
        onPress={() => dispatch({ type: 'sheetChanged', sheet: 'filter' })}
      >
        <KestovaIcon name="filter-funnel" size={ICON_SIZE.control} />
      </IconButton>
      <IconButton
        ph-label="study_set.edit.select_to_delete_button"
        {...context}
        aria-label={translate('Delete')}
        disabled={!hasList || (!changesInPlace && shownItems.length === 0)}
        onPress={() => dispatch({ type: 'selectionStarted', ids: [], endsEdit: editEndsWith.includes('button') })}
      >
        <KestovaIcon name="trash" size={ICON_SIZE.control} />
      </IconButton>
      <IconButton
        ph-label="study_set.edit.add_item_button"
        {...context}
        aria-label={translate('Add')}
        disabled={isBusy || (!!changesInPlace && isLoading)}
        onPress={() => dispatch({ type: 'sheetChanged', sheet: 'add' })}
      >
        <Animated.View style={addIconMotion}>
          <KestovaIcon name="add" size={ICON_SIZE.control} />
        </Animated.View>
      </IconButton>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  // The last icon lines up with the cards' edge, though its touch area reaches further.
  tools: { flexDirection: 'row', marginEnd: (ICON_SIZE.control - MIN_TOUCH_SIZE) / 2 },
  cancel: { minHeight: MIN_TOUCH_SIZE, justifyContent: 'center', borderRadius: RADIUS.sm },
  cancelLabel: { fontSize: FONT_SIZE.lead, fontWeight: '600', color: colors.dark },
}));
