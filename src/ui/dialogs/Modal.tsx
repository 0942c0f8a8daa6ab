import { Modal as BaseModal, type ModalProps } from 'react-native';

/**
 * The full-screen modal layer; name it with `aria-label`. In a browser it holds the keyboard's focus and
 * hands it back afterwards, and Escape is its `onRequestClose`.
 */
export function Modal({ visible = true, ...props }: ModalProps) {
  return <BaseModal visible={visible} {...props} />;
}
