import { Modal as BaseModal, StyleSheet, View, type ModalProps as BaseModalProps } from 'react-native';
import { useFocusTrap } from '@/platform/input/focusTrap';
import { useBackHandler } from '@/platform/input/useBackHandler';

export type ModalProps = Omit<BaseModalProps, 'onRequestClose'> & {
  /** The system's back request: in a browser, Escape or the back button. */
  onRequestClose?: () => void;
};

/** The full-screen modal layer; name it with `aria-label`. It holds the focus, and hands it back afterwards. */
export function Modal({ visible = true, onRequestClose, children, ...props }: ModalProps) {
  const trapRef = useFocusTrap(visible);
  const requestClose = () => void onRequestClose?.();
  useBackHandler(visible, requestClose);

  return (
    <BaseModal {...props} visible={visible} onRequestClose={requestClose}>
      <View ref={trapRef} style={styles.layer}>
        {children}
      </View>
    </BaseModal>
  );
}

const styles = StyleSheet.create({ layer: { flex: 1 } });
