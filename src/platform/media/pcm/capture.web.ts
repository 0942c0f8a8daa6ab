import type { CaptureOptions, PcmCapture, Samples } from '@/platform/media/pcm/pcmAudio.types';
import { resample } from '@/platform/media/pcm/resample';

const GATHERER = 'pcm-blocks';

// Runs on the audio thread, which hands over 128 samples at a time.
const GATHERER_SOURCE = `registerProcessor('${GATHERER}', class extends AudioWorkletProcessor {
  constructor({ processorOptions }) {
    super();
    this.block = new Float32Array(processorOptions.blockLength);
    this.filled = 0;
  }
  process([channels]) {
    for (const sample of channels[0] ?? []) {
      this.block[this.filled++] = sample;
      if (this.filled < this.block.length) continue;
      this.port.postMessage(this.block);
      this.filled = 0;
    }
    return true;
  }
});`;

/** A context takes a processor's name only once, and every reconnect captures anew. */
const gathererLoads = new WeakMap<AudioContext, Promise<void>>();

function loadGatherer(context: AudioContext) {
  let loading = gathererLoads.get(context);
  if (!loading) {
    const url = URL.createObjectURL(new Blob([GATHERER_SOURCE], { type: 'text/javascript' }));
    loading = context.audioWorklet.addModule(url).finally(() => URL.revokeObjectURL(url));
    gathererLoads.set(context, loading);
  }
  return loading;
}

export function createCapture(context: AudioContext, options: CaptureOptions): PcmCapture {
  const { sampleRate, channels, blockLength, onBlock, onLost } = options;
  let isStopped = false;
  let tracks: MediaStreamTrack[] = [];
  let source: MediaStreamAudioSourceNode | undefined;
  let gatherer: AudioWorkletNode | undefined;

  function stop() {
    isStopped = true;
    tracks.forEach((track) => track.stop());
    source?.disconnect();
    if (gatherer) gatherer.port.onmessage = null;
  }

  function gather(stream: MediaStream) {
    const processorOptions = { blockLength: Math.round((blockLength * context.sampleRate) / sampleRate) };
    gatherer = new AudioWorkletNode(context, GATHERER, { numberOfOutputs: 0, processorOptions });
    gatherer.port.onmessage = ({ data }: MessageEvent<Samples>) => onBlock(resample(data, blockLength));
    source = context.createMediaStreamSource(stream);
    source.connect(gatherer);
    tracks.forEach((track) => track.addEventListener('ended', onLost));
  }

  async function start() {
    await loadGatherer(context);
    if (isStopped) return;
    // Without echo cancellation the speaker's own voice would count as the user's and interrupt it.
    const audio = { channelCount: channels, echoCancellation: true };
    const stream = await navigator.mediaDevices.getUserMedia({ audio });
    tracks = stream.getTracks();
    if (isStopped) stop();
    else gather(stream);
  }

  return { start: () => start().then(() => ({ status: 'success' })), stop };
}
