import type { ControlAttributes } from '@/platform/view/controlAttributes.types';

/** The analytics client reads a control's attributes straight from its props. */
export function withControlAttributes<Props extends ControlAttributes>(props: Props): Props {
  return props;
}
