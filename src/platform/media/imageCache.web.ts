import type { PictureSource } from '@/platform/media/Picture.types';

/** The web bundler makes an address of an imported picture, not a number. */
export function addressOf(source: PictureSource) {
  const bundled = source as string | { uri: string };
  return typeof bundled === 'string' ? bundled : bundled.uri;
}

/** Loads imported pictures ahead of their use. Rejects when one of them fails. */
export async function preloadImages(images: readonly number[]): Promise<void> {
  await Promise.all(images.map(addressOf).map(preload));
}

function preload(address: string) {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.fetchPriority = 'low';
    image.onload = resolve;
    image.onerror = () => reject(new Error(`Could not load ${address}`));
    image.src = address;
  });
}
