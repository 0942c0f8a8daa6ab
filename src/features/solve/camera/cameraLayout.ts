import type { Size } from '@/platform/media/imageSize';

/** The band that the screen's header covers, below the status bar. */
const SOLVE_HEADER_OVERLAY_HEIGHT = 66;
const ABOVE_CONTROLS_CENTRE = 100;

type Surroundings = { statusBarHeight: number; controlsCentre: number };

/** From top to bottom: a black frame under the header, a viewfinder of at most 3:4, and the frame of the controls. */
export function getCameraModeLayout(pane: Size, { statusBarHeight, controlsCentre }: Surroundings) {
  const width = Math.max(1, pane.width);
  const headerHeight = statusBarHeight + SOLVE_HEADER_OVERLAY_HEIGHT;
  const controlsFrameHeight = controlsCentre + ABOVE_CONTROLS_CENTRE;
  const aboveControls = pane.height - controlsFrameHeight;
  const height = Math.min((width * 4) / 3, Math.max(1, aboveControls - headerHeight));

  return {
    viewfinder: { x: 0, y: Math.max(headerHeight, aboveControls - height), width, height },
    controlsFrameHeight,
  };
}

/** Sets what floats over the picture off from it: most of the time that is a white page. */
export const OVER_PICTURE = { filter: 'drop-shadow(0 0 1.5px rgba(0, 0, 0, 0.6))' };
