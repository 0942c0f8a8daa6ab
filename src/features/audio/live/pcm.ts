import { clamp } from '@/core/clamp';
import type { Samples } from '@/platform/media/pcm/pcmAudio.types';

// On the wire a sample is 16 bits, low byte first: the order of every device that the app runs on.

export function floatToInt16(samples: ArrayLike<number>): Int16Array {
  return Int16Array.from(samples, (sample) => {
    const clamped = clamp(sample, -1, 1);
    return clamped * (clamped < 0 ? 32_768 : 32_767);
  });
}

export function int16ToFloat(samples: Int16Array): Samples {
  return Float32Array.from(samples, (sample) => sample / 32_768);
}

export function bytesToBase64(bytes: Uint8Array): string {
  return btoa(bytes.reduce((text, byte) => text + String.fromCharCode(byte), ''));
}

/** Throws on text that is no Base64, and on an odd number of bytes. */
export function base64ToInt16(text: string): Int16Array {
  return new Int16Array(Uint8Array.from(atob(text), (character) => character.charCodeAt(0)).buffer);
}
