import sharp from 'sharp';
import { box, faded, oval, picture, place } from '../../localservice/front/lab/svg.ts';
import { WHITE } from '../mascot/colours.ts';
import { square, type ArtFile } from '../mascot/files.ts';
import { appleLogo, BRAND, colourMark, flatMark, googleLogo, inkMark, wordmark } from './marks.ts';

const MARK_BOX = '-50 -50 100 100';

const sized = (scale: number, mark: string) => place({ scale }, mark);
const png = (svg: Buffer) => sharp(svg).png({ compressionLevel: 9, palette: true, dither: 0 }).toBuffer();
const squarePng = (path: string, side: number, drawing: string, viewBox = MARK_BOX) =>
  square(path, side, () => png(picture(viewBox, side, side, drawing)));

const appIcon =
  box(-50, -50, 100, 100, 0, BRAND.face) + faded(0.1, oval(-17, -42, 72, 36, WHITE)) + sized(0.74, colourMark);

// Sizes are three pixels a point at the image's largest use, or what the store or the system asks for.
export const BRAND_FILES: ArtFile[] = [
  squarePng('kestova-branding/logo_white_small.png', 600, sized(0.9, flatMark(WHITE))),
  squarePng('kestova-branding/kestova-gray-light.png', 360, sized(0.88, inkMark('#CFC9C3'))),
  squarePng('kestova-branding/kestova-gray-dark.png', 360, sized(0.9, flatMark('#3D3D3D'))),
  {
    path: 'kestova-branding/text_logo_orange.png',
    width: 330,
    height: 120,
    render: () => png(picture('0 0 330 120', 330, 120, wordmark)),
  },
  squarePng('kestova-branding/app-icon-production.png', 108, appIcon),
  square('kestova-branding/app_logo.jpg', 512, () =>
    sharp(picture(MARK_BOX, 512, 512, appIcon))
      .jpeg({ quality: 88, chromaSubsampling: '4:4:4', mozjpeg: true })
      .toBuffer(),
  ),
  squarePng('google-logo.png', 96, googleLogo, '0 0 24 24'),
  squarePng('apple-logo.png', 96, appleLogo, '0 0 24 24'),

  squarePng('app/icon.png', 1024, appIcon),
  // Launchers may cut away all but the middle 61 % of an adaptive icon, and the splash all but the middle two thirds.
  squarePng('app/adaptive-icon.png', 432, sized(0.5, colourMark)),
  squarePng('app/adaptive-icon-monochrome.png', 432, sized(0.5, flatMark(WHITE))),
  squarePng('app/splash.png', 480, sized(0.96, flatMark(BRAND.face))),
  squarePng('app/notification-icon.png', 96, sized(0.92, flatMark(WHITE))),
  squarePng('app/favicon.png', 48, box(-50, -50, 100, 100, 22, BRAND.face) + sized(0.86, colourMark)),
];
