import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withSequence } from 'react-native-reanimated';
import { analyticsContext } from '@/contract/analyticsContext';
import { useTranslate } from '@/core/localisation/useTranslate';
import { keepUnsentText, useUnsentState } from '@/core/unsentTexts';
import { blankForm, EDITOR_KINDS } from '@/features/editors/editorKinds';
import { FormFields, type FormProps as FieldProps } from '@/features/editors/form/FormFields';
import type { ItemForm } from '@/features/editors/form/formRules';
import { dismissKeyboard, KeyboardAwareScrollView } from '@/platform/input/keyboard';
import { Pressable } from '@/ui/controls/Pressable';
import { PressableScale } from '@/ui/controls/PressableScale';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { NativeSheet } from '@/ui/sheets/NativeSheet';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';
import { sprung, timed } from '@/ui/theme/motions';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const CANCEL_PRESS = { scale: 0.95, sink: timed(100), rise: timed(100) };
const TURN = sprung({ friction: 7, tension: 80 });
const BOUNCE = sprung({ friction: 6, tension: 80 });
const TURN_HOLD_MS = 200;

type FormProps = Pick<FieldProps, 'method' | 'overlong'> & {
  studySetId: string;
  isBusy: boolean;
  onAdd: (form: ItemForm) => void;
  onClose: () => void;
};

const placeOf = ({ method, studySetId }: Pick<FormProps, 'method' | 'studySetId'>) => `add ${method} ${studySetId}`;

export function AddItemSheet({ visible, ...props }: FormProps & { visible: boolean }) {
  const place = placeOf(props);

  function handleSwipe() {
    keepUnsentText(place);
    props.onClose();
  }

  // Whatever takes the editor away takes its open sheet along.
  useEffect(() => () => keepUnsentText(place), [place]);

  return (
    <NativeSheet
      analyticsId="study_set.edit.add_item_sheet"
      visible={visible}
      dismissible={!props.isBusy}
      onDismiss={handleSwipe}
    >
      <NewItemForm {...props} />
    </NativeSheet>
  );
}

/** Mounted anew each time the sheet opens, and then empty, unless what was typed before got lost by accident. */
function NewItemForm({ method, studySetId, isBusy, overlong, onAdd, onClose }: FormProps) {
  const translate = useTranslate();
  const sheet = useSheetStyles();
  const styles = useStyles();
  const kind = EDITOR_KINDS[method];
  const [form, setForm] = useUnsentState(placeOf({ method, studySetId }), () => blankForm(kind));

  function handleCancelPress() {
    onClose();
    dismissKeyboard();
  }

  return (
    <KeyboardAwareScrollView nestedScrollEnabled bottomOffset={SPACE.xxl} contentContainerStyle={sheet.body}>
      <Text role="heading" style={[sheet.title, styles.title]}>
        {translate(kind.addSheet.title)}
      </Text>
      <FormFields method={method} place="sheet" form={form} overlong={overlong} onChange={setForm} />
      <View style={styles.footer}>
        <PressableScale
          ph-label="study_set.edit.add_item_sheet.cancel_button"
          {...analyticsContext({ method })}
          actsOnPressIn={kind.addSheet.cancelsOnPressIn}
          feel={CANCEL_PRESS}
          disabled={isBusy}
          onPress={handleCancelPress}
          targetStyle={[styles.button, styles.cancel, isBusy && styles.dimmed]}
        >
          <Text style={styles.label}>{translate('Cancel')}</Text>
        </PressableScale>
        <AddButton method={method} isBusy={isBusy} onPress={() => onAdd(form)} />
      </View>
    </KeyboardAwareScrollView>
  );
}

function AddButton({ method, isBusy, onPress }: Pick<FormProps, 'method' | 'isBusy'> & { onPress: () => void }) {
  const translate = useTranslate();
  const styles = useStyles();
  const label = translate(EDITOR_KINDS[method].addSheet.button);
  const degrees = useSharedValue(0);
  const scale = useSharedValue(1);
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${degrees.get()}deg` }] }));
  const bounced = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));

  function handleAddCardPress() {
    void impactAsync(ImpactFeedbackStyle.Medium);
    degrees.set(withSequence(TURN(90), withDelay(TURN_HOLD_MS, TURN(0))));
    scale.set(withSequence(BOUNCE(0.92), BOUNCE(1)));
    onPress();
  }

  return (
    <Pressable
      ph-label="study_set.edit.add_item_sheet.add_button"
      {...analyticsContext({ method })}
      aria-label={label}
      aria-busy={isBusy}
      disabled={isBusy}
      onPress={handleAddCardPress}
      style={[styles.button, styles.add]}
    >
      {isBusy ? (
        <Spinner size={ICON_SIZE.control} color={ON_FILL} />
      ) : (
        <Animated.View style={[styles.addContent, bounced]}>
          <Animated.View style={turned}>
            <KestovaIcon name="add" size={ICON_SIZE.small} tone="on-color" color={ON_FILL} />
          </Animated.View>
          <Text style={[styles.label, styles.addLabel]}>{label}</Text>
        </Animated.View>
      )}
    </Pressable>
  );
}

const useStyles = themedStyles((colors) => ({
  title: {
    paddingBottom: SPACE.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
    fontWeight: '600',
  },
  footer: { flexDirection: 'row', gap: SPACE.md, marginTop: SPACE.sm },
  button: {
    flex: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    padding: SPACE.sm,
    borderRadius: RADIUS.md,
  },
  cancel: { backgroundColor: colors.grey1 },
  add: { backgroundColor: FILLS.action.face },
  dimmed: { opacity: 0.5 },
  addContent: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: 'center', color: colors.fg },
  addLabel: { color: ON_FILL },
}));
