// Wishes, not demands: a laptop gives its only camera, as sharp as it is.
const BACK_CAMERA = { facingMode: 'environment', width: 2560, height: 1920 };

/** What some browsers' cameras offer beyond the standard types. */
type Extras = { torch?: boolean; zoom?: { min: number; max: number } };

export type LiveCamera = {
  hasTorch: boolean;
  setTorch: (isOn: boolean) => Promise<void>;
  zoomTo: (zoom: number) => Promise<void>;
};

async function requestStream() {
  if (!('mediaDevices' in navigator)) return undefined;
  if (!(await navigator.mediaDevices.enumerateDevices()).some(({ kind }) => kind === 'videoinput')) return undefined;
  return navigator.mediaDevices.getUserMedia({ video: BACK_CAMERA });
}

function spread({ touches: [first, second] }: TouchEvent) {
  return first && second ? Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY) : 0;
}

/** Reports by what factor two fingers have moved apart since the last report. */
function watchPinch(element: HTMLElement, signal: AbortSignal, onPinch: (factor: number) => void) {
  let last = 0;
  function follow(event: TouchEvent) {
    const now = spread(event);
    if (now > 0) event.preventDefault();
    if (now > 0 && last > 0) onPinch(now / last);
    last = now;
  }
  for (const type of ['touchstart', 'touchmove', 'touchend'] as const) {
    element.addEventListener(type, follow, { signal, passive: false });
  }
}

/** Plays the camera in `video` until `signal` ends it. Nothing where there is no camera. */
export async function openCamera(
  video: HTMLVideoElement,
  signal: AbortSignal,
  onLost: () => void,
): Promise<LiveCamera | undefined> {
  const stream = await requestStream();
  const track = stream?.getVideoTracks()[0];
  if (!stream || !track || signal.aborted) return void track?.stop();
  signal.addEventListener('abort', () => track.stop());
  track.addEventListener('ended', onLost, { signal });

  video.srcObject = stream;
  await video.play();

  const offers = ('getCapabilities' in track ? track.getCapabilities() : {}) as Extras;
  // A camera that refuses a setting still films.
  const apply = (setting: object) => track.applyConstraints({ advanced: [setting] }).catch(() => {});
  let zoom = 1;

  async function zoomTo(wanted: number) {
    if (!offers.zoom) return;
    zoom = Math.max(offers.zoom.min, Math.min(offers.zoom.max, wanted));
    await apply({ zoom });
  }

  if (offers.zoom) watchPinch(video, signal, (factor) => void zoomTo(zoom * factor));
  return {
    hasTorch: offers.torch === true,
    setTorch: async (torch) => void (offers.torch && (await apply({ torch }))),
    zoomTo,
  };
}
