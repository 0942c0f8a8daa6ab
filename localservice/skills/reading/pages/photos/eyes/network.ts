// Runs a small neural network: natively where there is a build for this machine, else in WebAssembly.
import { availableParallelism } from 'node:os';
import { fileURLToPath } from 'node:url';
import type * as Runtime from 'onnxruntime-common';

export type Numbers = { data: Float32Array; dims: readonly number[] };
export type Network = (data: Float32Array, dims: number[]) => Promise<Numbers>;

const MOST_THREADS = 4;

const runtime = (): Promise<typeof Runtime> => import('onnxruntime-node').catch(() => import('onnxruntime-web'));

export async function openNetwork(file: string, load = runtime): Promise<Network> {
  const { InferenceSession, Tensor } = await load();
  const session = await InferenceSession.create(fileURLToPath(new URL(file, import.meta.url)), {
    intraOpNumThreads: Math.min(MOST_THREADS, Math.ceil(availableParallelism() / 2)),
    // It would keep the memory of the largest picture.
    enableCpuMemArena: false,
    // Threads that wait would take the processor from others.
    extra: { session: { intra_op: { allow_spinning: '0' } } },
  });
  const [input, output] = [session.inputNames[0]!, session.outputNames[0]!];
  return async (data, dims) => {
    const found = (await session.run({ [input]: new Tensor('float32', data, dims) }))[output]!;
    return { data: found.data as Float32Array, dims: found.dims };
  };
}
