export type Lenses = {
  /** Several lenses act as one camera. */
  isVirtualDevice: boolean;
  physicalDevices: { type: string }[];
  zoomLensSwitchFactors: number[];
  minZoom: number;
  maxZoom: number;
};

function getFirstValidZoomSwitchFactor({ zoomLensSwitchFactors }: Lenses): number | undefined {
  return zoomLensSwitchFactors.find((factor) => Number.isFinite(factor) && factor > 0);
}

/** A camera with an ultra-wide lens starts where the ordinary lens takes over, since that one doesn't bend a page. */
export function getInitialCameraZoom(device: Lenses | undefined): number {
  if (!device) return 1;
  const hasUltraWide = device.isVirtualDevice && device.physicalDevices.some(({ type }) => type === 'ultra-wide-angle');
  const zoom = (hasUltraWide && getFirstValidZoomSwitchFactor(device)) || 1;
  return Math.max(device.minZoom, Math.min(device.maxZoom, zoom));
}
