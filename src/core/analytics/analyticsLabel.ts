/** The label of a control inside a reusable component, whose caller names area and surface. */
export function analyticsLabel(analyticsId: string, part: string): string;
export function analyticsLabel(analyticsId: string | undefined, part: string): string | undefined;
export function analyticsLabel(analyticsId: string | undefined, part: string) {
  return analyticsId === undefined ? undefined : `${analyticsId}.${part}`;
}
