import { join } from 'node:path';
import { namesIn } from './onDisk.ts';

/** `punctuation` sets the full stops in what was heard, and `language` understands, writes and answers. */
export type OwnModelKind = 'hearing' | 'punctuation' | 'voice' | 'language';

/** The names that a model's files may have. A hearing model's begin with its size, such as "base-". */
const NAMES = {
  hearing: {
    encoder: /(?:^|-)encoder(?:\.int8)?\.onnx$/,
    decoder: /(?:^|-)decoder(?:\.int8)?\.onnx$/,
    tokens: /(?:^|-)tokens\.txt$/,
  },
  punctuation: { model: /^model(?:\.int8)?\.onnx$/, vocabulary: /^bpe\.vocab$/ },
  language: { weights: /\.gguf$/ },
  voice: {
    durationPredictor: /^duration_predictor(?:\.int8)?\.onnx$/,
    textEncoder: /^text_encoder(?:\.int8)?\.onnx$/,
    vectorEstimator: /^vector_estimator(?:\.int8)?\.onnx$/,
    vocoder: /^vocoder(?:\.int8)?\.onnx$/,
    ttsJson: /^tts\.json$/,
    unicodeIndexer: /^unicode_indexer\.bin$/,
    voiceStyle: /^voice\.bin$/,
  },
} as const;

export type ModelFiles<Kind extends OwnModelKind> = Record<keyof (typeof NAMES)[Kind], string>;

/** The paths of a model's files, by what they are for. Nothing, if one is missing: that would end the engine's process. */
export function filesIn<Kind extends OwnModelKind>(kind: Kind, folder: string): ModelFiles<Kind> | undefined {
  const present = namesIn(folder).sort();
  const found = Object.entries(NAMES[kind]).flatMap(([part, name]: [string, RegExp]) => {
    const file = present.find((each) => name.test(each));
    return file ? [[part, join(folder, file)]] : [];
  });
  return found.length === Object.keys(NAMES[kind]).length ? (Object.fromEntries(found) as ModelFiles<Kind>) : undefined;
}
