const NARROW_PANEL_FROM = 768;
/** In points per second. */
const FLICK_VELOCITY = 500;

export function sidePanelWidth({ width, height }: { width: number; height: number }): number {
  return width * (Math.min(width, height) >= NARROW_PANEL_FROM ? 0.4 : 0.75);
}

/** Where a released panel goes. `velocity` is positive toward open. */
export function settlesOpen(shift: number, panelWidth: number, velocity: number): boolean {
  'worklet';
  if (velocity > FLICK_VELOCITY) return true;
  return velocity > -FLICK_VELOCITY && shift >= panelWidth / 2;
}
