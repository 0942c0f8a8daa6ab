import { getInitialCameraZoom } from '@/platform/media/camera/startZoom';

const TWO_LENSES = {
  isVirtualDevice: true,
  physicalDevices: [{ type: 'ultra-wide-angle' }, { type: 'wide-angle' }],
  zoomLensSwitchFactors: [NaN, 0, 2, 6],
  minZoom: 0.5,
  maxZoom: 10,
};

test.each([
  ['where the ordinary lens takes over', {}, 2],
  ['at 1 when nobody tells where that is', { zoomLensSwitchFactors: [] }, 1],
  ['at 1 without an ultra-wide lens', { physicalDevices: [{ type: 'wide-angle' }, { type: 'telephoto' }] }, 1],
  ['within its range', { maxZoom: 1.5 }, 1.5],
])('a camera starts %s', (_, differences, zoom) => {
  expect(getInitialCameraZoom({ ...TWO_LENSES, ...differences })).toBe(zoom);
});
