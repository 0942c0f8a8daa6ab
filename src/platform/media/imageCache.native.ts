import { Asset } from 'expo-asset';

/** Loads imported pictures ahead of their use. Rejects when one of them fails. */
export async function preloadImages(images: readonly number[]): Promise<void> {
  await Asset.loadAsync([...images]);
}
