/** What the web bundler really makes of an imported picture. */
type BundledImage = string | { uri: string };

/** Loads imported pictures ahead of their use. Rejects when one of them fails. */
export async function preloadImages(images: readonly number[]): Promise<void> {
  await Promise.all((images as readonly unknown[] as BundledImage[]).map(preload));
}

function preload(source: BundledImage) {
  const address = typeof source === 'string' ? source : source.uri;
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.fetchPriority = 'low';
    image.onload = resolve;
    image.onerror = () => reject(new Error(`Could not load ${address}`));
    image.src = address;
  });
}
