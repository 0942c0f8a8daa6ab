import { StyleSheet, Text, View } from 'react-native';
import type { MessageKey } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { LoadingButtonContent } from '@/ui/controls/LoadingButtonContent';
import { Pressable } from '@/ui/controls/Pressable';
import type { IconName } from '@/ui/icons/iconMap';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = {
  'ph-label': string;
  label: MessageKey;
  icon?: { name: IconName; size: number };
  isBusy?: boolean;
  onPress: () => void;
};

/** An overlay's one main button. Its labels are long in some languages, so they may wrap. */
export function OverlayButton({ label, icon, isBusy = false, ...control }: Props) {
  const translate = useTranslate();

  return (
    <Pressable
      {...control}
      disabled={isBusy}
      aria-busy={isBusy}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, isBusy && styles.busy]}
    >
      <LoadingButtonContent isLoading={isBusy} color={ON_FILL}>
        <View style={styles.content}>
          {icon && <KestovaIcon {...icon} tone="on-color" color={ON_FILL} />}
          <Text style={styles.label}>{translate(label)}</Text>
        </View>
      </LoadingButtonContent>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SPACE.xl,
    paddingVertical: SPACE.sm,
    borderRadius: RADIUS.pill,
    backgroundColor: FILLS.action.face,
  },
  pressed: { backgroundColor: FILLS.action.shade },
  busy: { opacity: 0.6 },
  content: { flexDirection: 'row', alignItems: 'center', gap: SPACE.sm },
  label: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', textAlign: 'center', color: ON_FILL },
});
