export type AlertButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  /** Runs once the alert has closed. */
  onPress?: () => unknown;
};

export type AlertOptions = {
  /** Whether system back and a tap outside close the alert. Unless it is false, a browser's Escape also cancels. */
  cancelable?: boolean;
  /** Runs when the alert closed without one of its buttons. */
  onDismiss?: () => void;
};

/** Without buttons the alert has a single "OK". A phone shows at most three. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void;
