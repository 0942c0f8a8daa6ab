import type { ControlAttributes } from '@/platform/view/controlAttributes.types';

const ATTRIBUTE = /^(?:data-)?(ph-.+)$/;

/** Views drop props they don't know, so a control's attributes travel to the page as `data-ph-…`. */
export function withControlAttributes<Props extends ControlAttributes>(props: Props): Props {
  const dataSet = { ...(props as { dataSet?: Record<string, unknown> }).dataSet };
  for (const [prop, value] of Object.entries(props)) {
    const name = ATTRIBUTE.exec(prop)?.[1];
    if (name) dataSet[name] = value;
  }
  return { ...props, dataSet };
}
