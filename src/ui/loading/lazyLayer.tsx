import type { ComponentType } from 'react';
import { afterNextFrame } from '@/core/afterNextFrame';
import { keepTrying } from '@/core/keepTrying';
import { lazyCode } from '@/ui/loading/lazyCode';

/** An overlay that appears unasked, fetched when it is first mounted. It shows nothing until its code has come. */
export function lazyLayer<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const useLayerCode = lazyCode(async () => {
    // What it lies on shows first.
    await afterNextFrame();
    return keepTrying(load);
  });

  function LazyLayer(props: Props) {
    const layer = useLayerCode();
    return layer.status === 'ready' && <layer.code {...props} />;
  }

  return Object.assign(LazyLayer, { preload: useLayerCode.preload });
}
