import { z } from 'zod';

const publishedFile = z.object({ name: z.string(), bytes: z.number(), sha256: z.string() });
/** `path` leads to its files on the models' site. */
const publishedModel = z.object({ name: z.string(), path: z.string(), files: z.array(publishedFile) });
export const publishedModels = z
  .strictObject({
    hearing: publishedModel,
    punctuation: publishedModel,
    voice: publishedModel,
    language: publishedModel,
  })
  .partial();

export type PublishedFile = z.infer<typeof publishedFile>;
export type PublishedModel = z.infer<typeof publishedModel>;
export type PublishedModels = z.infer<typeof publishedModels>;

export const MODELS_SITE = 'https://huggingface.co';

const TOKENS = { bytes: 816_730, sha256: 'b34b360dbb493e781e479794586d661700670d65564001f23024971d1f2fa126' };

type FilePin = Omit<PublishedFile, 'name'>;

const whisper = (size: string, revision: string, encoder: FilePin, decoder: FilePin): PublishedModel => ({
  name: `whisper-${size}`,
  path: `csukuangfj/sherpa-onnx-whisper-${size}/resolve/${revision}`,
  files: [
    { name: `${size}-tokens.txt`, ...TOKENS },
    { name: `${size}-encoder.int8.onnx`, ...encoder },
    { name: `${size}-decoder.int8.onnx`, ...decoder },
  ],
});

/** By how much they hear, and how long they take for it. All of them know the same 99 languages. */
export const HEARING_MODELS = {
  base: whisper(
    'base',
    'bb53ee204431c90d314c1cc08d28d23e5b7927cc',
    { bytes: 29_120_534, sha256: '0b8fb1304b6109976038efff5ace81720e00386f3ff6b54ee8c75291ca0a1e11' },
    { bytes: 130_672_026, sha256: '9759d217388a01b3a4c7c15533201067b48ae819c4daafc8624e64b9409dc02d' },
  ),
  small: whisper(
    'small',
    '8f3c18b358db4d1f2fc1eae49d75cd20989e4309',
    { bytes: 112_442_483, sha256: '4cbe7b22fa9026b843b60a68640c747de05bafb1a11b57edc0e66c232d9f33a9' },
    { bytes: 262_226_114, sha256: 'acad50b5c782696e91b55914cc5ab4f756f1532f76e22aa6fc615f39fb69a8ee' },
  ),
  turbo: whisper(
    'turbo',
    '2ca6ff69fc878651b770880507669577ac41c2ff',
    { bytes: 674_716_297, sha256: 'b02dcdf54f348741e93fe732b67d933c8dcb6735655f710640143081db38878b' },
    { bytes: 361_080_764, sha256: '20accd02388482eb3a46bd615631adfdc85e1eb2c7db9ea3f02a40ffe6b81547' },
  ),
};

/** Knows only English. */
export const PUNCTUATION_MODEL: PublishedModel = {
  name: 'punctuation-en',
  path: 'brady-pplx/sherpa-onnx-online-punct-en-2024-08-06/resolve/29a49a07620ef067e6fa40580da620c11db07b83',
  files: [
    { name: 'bpe.vocab', bytes: 149_430, sha256: 'e118b7ad88c54db562517df49e1cffd4836d166c34fb190fd311d7f34eb238f5' },
    {
      name: 'model.int8.onnx',
      bytes: 7_490_500,
      sha256: '9d611f445fe4a46186080fe161be6059d87d72eb88d3a8cb00c1a06e83a6067e',
    },
  ],
};

export const LANGUAGE_MODEL: PublishedModel = {
  name: 'gemma-4-e2b',
  path: 'ggml-org/gemma-4-E2B-it-GGUF/resolve/b4243c156154b6dca9324415f8c7ccc098b4aed1',
  files: [
    {
      name: 'gemma-4-E2B-it-Q4_0.gguf',
      bytes: 2_841_481_184,
      sha256: '8e30dff3ac4c8434c49a7036fa15564bdbb6044e42bf04550bf1a096ad7e6a52',
    },
  ],
};

export const VOICE_MODEL: PublishedModel = {
  name: 'supertonic-3',
  path: 'csukuangfj2/sherpa-onnx-supertonic-3-tts-int8-2026-05-11/resolve/cca5a0e6c96e1d2c720986bf7e75fcc81dee3ae4',
  files: [
    { name: 'tts.json', bytes: 8253, sha256: '42078d3aef1cd43ab43021f3c54f47d2d75ceb4e75f627f118890128b06a0d09' },
    {
      name: 'unicode_indexer.bin',
      bytes: 262_144,
      sha256: '8402ca48e5189a8950138580b0fff64db6f072f24ac07cd54ba8b2fbb9883b30',
    },
    { name: 'voice.bin', bytes: 517_168, sha256: '67d5209b0ee8ce6c74105ffbe12fe6a7628aea3b4ba2fcb308a4a67938a93ce8' },
    {
      name: 'duration_predictor.int8.onnx',
      bytes: 3_700_147,
      sha256: 'c3eb91414d5ff8a7a239b7fe9e34e7e2bf8a8140d8375ffb14718b1c639325db',
    },
    {
      name: 'vocoder.int8.onnx',
      bytes: 25_991_073,
      sha256: 'e923d60f53f95eb1ce235f1dc33ec56d9c057823c96fa6f8acf98f32b0da6152',
    },
    {
      name: 'text_encoder.int8.onnx',
      bytes: 36_416_150,
      sha256: 'c7befd5ea8c3119769e8a6c1486c4edc6a3bc8365c67621c881bbb774b9902ff',
    },
    {
      name: 'vector_estimator.int8.onnx',
      bytes: 78_400_833,
      sha256: '20cd86fa5c6effedfda0e7cffe5b0569ca401c440a0c3a1d72bf39286c0db3fd',
    },
  ],
};
