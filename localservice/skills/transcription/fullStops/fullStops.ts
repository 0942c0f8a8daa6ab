// Video sites write down what is said without any full stop, and so do some recognisers.
import { inChild } from '../../../ground/jobs/inChild.ts';
import { languageOf } from '../../../ground/language/languageOf.ts';
import { capitalised } from '../../../ground/language/words.ts';
import { folderWithin } from '../../../models/ownModels/folderWithin.ts';
import type { OwnModels } from '../../../models/ownModels/ownModels.ts';
import { linesOf, materialFrom, type HeardWords } from '../lines.ts';
import { stopAtPauses } from './byPauses.ts';
import type * as Engine from './engine.ts';
import { lacksFullStops, spokenText } from './lacking.ts';

const engine = inChild<typeof Engine>(new URL('./engine.ts', import.meta.url));
const BOUNDS = { seconds: 60, megabytes: 1024 };
/** The model is small. Whoever is offline mostly doesn't wait at all. */
const ARRIVAL_MS = 8000;

type Setting = { ownModels: OwnModels; signal: AbortSignal };

/** What was heard, with the full stops that it lacks. All that decides who sets them stands here. */
export async function withFullStops(heard: HeardWords[], { ownModels, signal }: Setting): Promise<HeardWords[]> {
  const words = heard.flatMap(oneByOne);
  const texts = words.map(({ text }) => text);
  if (!lacksFullStops(texts)) return heard;
  const language = languageOf(texts.join(' '));
  const model = language.code === 'en' ? await folderWithin(ownModels, 'punctuation', ARRIVAL_MS) : undefined;
  const byModel = model && (await engine('punctuate', [model, texts], { ...BOUNDS, signal }).catch(() => undefined));
  signal.throwIfAborted();
  const stopped = byModel ?? stopAtPauses(words, language);
  return words.map((word, at) => {
    const opensSentence = /[.?。]$/.test(stopped[at - 1] ?? '.');
    return { ...word, text: opensSentence ? capitalised(stopped[at]!) : stopped[at]! };
  });
}

/** A text as it is, unless it is a transcript without full stops. That comes back in sentences and paragraphs. */
export async function inSentences(text: string, setting: Setting) {
  const spoken = spokenText(text);
  return spoken ? materialFrom(linesOf(await withFullStops([spoken], setting))) : text;
}

/** Each word with its time, as if all letters took as long. */
function oneByOne({ text, from, to }: HeardWords): HeardWords[] {
  const timeAt = (place: number) => from + ((to - from) * place) / text.length;
  return Array.from(text.matchAll(/\S+/g), ({ 0: word, index }) => ({
    ...{ text: word, from: timeAt(index), to: timeAt(index + word.length) },
  }));
}
