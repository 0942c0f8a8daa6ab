import { useEffect, useRef, useState, type Dispatch } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSequence } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import type { ProgressMethod } from '@/contract/constants';
import { useTranslate } from '@/core/localisation/useTranslate';
import { getStatusStyles, useCardStyles } from '@/features/editors/cards/cardStyles';
import { CheckCircle } from '@/features/editors/CheckCircle';
import { EDITOR_KINDS } from '@/features/editors/editorKinds';
import type { EditorEvent, Overlong } from '@/features/editors/editorState';
import type { ItemForm } from '@/features/editors/form/formRules';
import { InlineEditor } from '@/features/editors/form/InlineEditor';
import type { ItemOf } from '@/features/study/items/itemKinds';
import type { ViewRef } from '@/features/study/kit/focus';
import { offerFocus } from '@/platform/input/offerFocus';
import { IconButton } from '@/ui/controls/IconButton';
import { Pressable } from '@/ui/controls/Pressable';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useTranslatedStatus } from '@/ui/text/labels';
import { timed } from '@/ui/theme/motions';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const LONG_PRESS_MS = 300;
const PULSE = timed(100);

type Props<Method extends ProgressMethod> = {
  method: Method;
  item: ItemOf<Method>;
  index: number;
  isBusy: boolean;
  /** Absent outside selection mode. */
  isSelected: boolean | undefined;
  /** It has just been added, and takes the focus. */
  isNew: boolean;
  /** These two are given to the card that is being edited. */
  form: ItemForm | undefined;
  overlong: Overlong | null;
  onSave: (() => void) | undefined;
  dispatch: Dispatch<EditorEvent>;
};

export function ItemCard<Method extends ProgressMethod>(props: Props<Method>) {
  const { method, item, index, isBusy, isSelected, isNew, form, overlong, onSave, dispatch } = props;
  const card = useCardStyles();
  const styles = useStyles();
  const colors = useThemeColors();
  const nameOf = useTranslatedStatus();
  const [isPressed, setIsPressed] = useState(false);
  const { formOf, changesInPlace, editEndsWith } = EDITOR_KINDS[method];
  const stored = formOf(item);
  const badge = getStatusStyles(item.status, colors);
  const isSelecting = isSelected !== undefined;
  const setForm = (next: ItemForm) => dispatch({ type: 'editChanged', edit: { id: item._id, form: next } });

  function toggle() {
    if (!isSelecting) return;
    if (!changesInPlace) void impactAsync(ImpactFeedbackStyle.Light);
    dispatch({ type: 'itemToggled', id: item._id });
  }

  function handleLongPress() {
    void impactAsync(ImpactFeedbackStyle.Heavy);
    dispatch({ type: 'selectionStarted', ids: [item._id], endsEdit: editEndsWith.includes('longPress') });
  }

  return (
    <View testID="item-card" style={[card.card, isSelecting && isPressed && styles.pressed]}>
      {/* The card's own button lies beneath its content, so that the other controls are not inside it. */}
      <Pressable
        ph-label="study_set.edit_item_card.item_card"
        {...analyticsContext({ method, item_index: index })}
        {...(isSelecting ? { role: 'checkbox', 'aria-checked': isSelected } : { 'aria-hidden': true, tabIndex: -1 })}
        aria-label={stored.texts[0]}
        disabled={isBusy && changesInPlace}
        delayLongPress={LONG_PRESS_MS}
        onPress={toggle}
        onLongPress={handleLongPress}
        onPressIn={() => setIsPressed(true)}
        onPressOut={() => setIsPressed(false)}
        style={[StyleSheet.absoluteFill, styles.surface, !isSelecting && styles.plainCursor]}
      />

      <View style={card.header}>
        <View style={[styles.badge, badge.badge]}>
          <Text style={[styles.badgeLabel, badge.text]}>{nameOf(item.status)}</Text>
        </View>
        {isSelecting ? (
          <View style={styles.check}>
            <CheckCircle isChecked={isSelected} color={isSelected ? colors.blue : colors.grey3} />
          </View>
        ) : (
          <Actions
            isBusy={isBusy}
            takesFocus={isNew}
            onEdit={() => setForm(stored)}
            onCancel={() => dispatch({ type: 'editChanged', edit: null })}
            onSave={onSave}
          />
        )}
      </View>

      <View style={[card.content, !form && styles.passive]}>
        {form ? (
          <InlineEditor method={method} form={form} overlong={overlong} onChange={setForm} />
        ) : (
          <Text aria-hidden={isSelecting} style={styles.text}>
            {stored.texts[0]}
          </Text>
        )}
      </View>
    </View>
  );
}

type ActionsProps = {
  isBusy: boolean;
  takesFocus: boolean;
  onEdit: () => void;
  onCancel: () => void;
  onSave: (() => void) | undefined;
};

/** The pen becomes the save button rather than making way for it, so that a keyboard keeps its place. */
function Actions({ isBusy, takesFocus, onEdit, onCancel, onSave }: ActionsProps) {
  const translate = useTranslate();
  const styles = useStyles();
  const colors = useThemeColors();
  const scale = useSharedValue(1);
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  const button = useRef<ViewRef>(null);

  useEffect(() => {
    if (!takesFocus) return;
    button.current?.focus();
    offerFocus(button.current);
  }, [takesFocus]);

  function startEdit() {
    scale.set(withSequence(PULSE(0.92), PULSE(1)));
    onEdit();
  }

  return (
    <View style={styles.actions}>
      {onSave && (
        <IconButton
          ph-label="study_set.edit_item_card.cancel_edit_button"
          aria-label={translate('Cancel')}
          disabled={isBusy}
          onPress={onCancel}
        >
          <KestovaIcon name="close" size={ICON_SIZE.control} color={colors.danger} />
        </IconButton>
      )}
      <IconButton
        ref={button}
        ph-label={onSave ? 'study_set.edit_item_card.save_edit_button' : 'study_set.edit_item_card.edit_button'}
        aria-label={translate(onSave ? 'Done' : 'Edit')}
        disabled={isBusy}
        onPress={onSave ?? startEdit}
      >
        <Animated.View style={pulse}>
          <KestovaIcon name={onSave ? 'done' : 'pen-edit'} size={ICON_SIZE.control} />
        </Animated.View>
      </IconButton>
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  pressed: { opacity: 0.7 },
  surface: { borderRadius: RADIUS.lg },
  plainCursor: { cursor: 'auto' },
  passive: { pointerEvents: 'none' },
  badge: {
    flexShrink: 1,
    paddingHorizontal: 10,
    paddingVertical: SPACE.xs,
    borderRadius: RADIUS.sm,
    pointerEvents: 'none',
  },
  badgeLabel: { fontSize: FONT_SIZE.label, lineHeight: 20, fontWeight: '600' },
  check: { marginEnd: 10, pointerEvents: 'none' },
  actions: { flexDirection: 'row' },
  text: { fontSize: FONT_SIZE.control, lineHeight: 24, fontWeight: '600', color: colors.fg },
}));
