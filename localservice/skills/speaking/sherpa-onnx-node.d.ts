declare module 'sherpa-onnx-node' {
  type Sound = { samples: Float32Array; sampleRate: number };

  export class GenerationConfig {
    constructor(wish: { sid: number; speed: number; numSteps: number; extra: { lang: string } });
  }
  export class OfflineTts {
    static createAsync(config: {
      model: { supertonic: Record<string, string>; numThreads: number; provider: 'cpu' };
    }): Promise<OfflineTts>;
    /** Rejects where there is nothing to hear. */
    generateAsync(wish: {
      text: string;
      generationConfig: GenerationConfig;
      enableExternalBuffer: boolean;
    }): Promise<Sound>;
  }
  export class LinearResampler {
    constructor(from: number, to: number);
    flush(samples: Float32Array): Float32Array;
  }
}
