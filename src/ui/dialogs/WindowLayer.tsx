import { Modal, StyleSheet, View, type ModalProps } from 'react-native';
import { useFocusTrap } from '@/platform/input/focusTrap';
import { useBackHandler } from '@/platform/input/useBackHandler';

export type WindowLayerProps = Omit<ModalProps, 'onRequestClose'> & {
  /** The system's back request: in a browser, Escape or the back button. */
  onRequestClose?: () => void;
};

/** The full-screen modal layer; name it with `aria-label`. It holds the focus, and hands it back afterwards. */
export function WindowLayer({ visible = true, onRequestClose, children, ...props }: WindowLayerProps) {
  const trapRef = useFocusTrap(visible);
  const requestClose = () => void onRequestClose?.();
  useBackHandler(visible, requestClose);

  return (
    <Modal {...props} visible={visible} onRequestClose={requestClose}>
      <View ref={trapRef} style={styles.layer}>
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ layer: { flex: 1 } });
