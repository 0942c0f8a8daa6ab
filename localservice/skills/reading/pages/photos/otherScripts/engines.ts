// The text recognition engines. Each starts when its language first comes, and the last ones end with their process.
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import Tesseract from 'tesseract.js';

const { resolve } = createRequire(import.meta.url);

/** Each takes more than 100 MB. A book in two languages also needs the one that finds out a page's language. */
const MOST_ENGINES = 3;

/** The one that was used last comes last. */
const started = new Map<string, Promise<Tesseract.Worker>>();

/** The engine for a language, by the name of its data, such as "deu". Ask anew for each page. */
export async function engineFor(language: string) {
  const engine = started.get(language) ?? startEngine(language);
  started.delete(language);
  started.set(language, engine);
  const [[oldest, idle] = []] = started;
  if (oldest && started.size > MOST_ENGINES) {
    started.delete(oldest);
    await (await idle)?.terminate();
  }
  return engine;
}

async function startEngine(language: string) {
  const worker = await Tesseract.createWorker(language, Tesseract.OEM.LSTM_ONLY, optionsFor(language));
  // A threshold for each part of the page reads through shadows.
  await worker.setParameters({
    tessedit_pageseg_mode: Tesseract.PSM.AUTO,
    thresholding_method: '2',
    user_defined_dpi: '300',
  });
  return worker;
}

/** Without these it downloads its data, leaves a copy in the working folder, and throws outside its promises. */
const optionsFor = (data: string) => ({
  langPath: join(dirname(resolve(`@tesseract.js-data/${data}`)), '4.0.0_best_int'),
  cacheMethod: 'none',
  errorHandler: () => undefined,
});

let detector: Promise<Tesseract.Worker> | undefined;

/** Below both the detector guesses. Korean it hardly ever knows, neither its script nor which way is up. */
const SURE = { script: 1.5, turn: 10 };

/** The script of a page, and how far it must be turned to stand upright. Nothing, where there are too few letters. */
export async function scriptOf(picture: Buffer) {
  const options = { ...optionsFor('osd'), legacyCore: true, legacyLang: true };
  const worker = await (detector ??= Tesseract.createWorker('osd', Tesseract.OEM.TESSERACT_ONLY, options));
  const { data } = await worker.detect(picture).catch(() => ({ data: undefined }));
  if (!data?.script) return undefined;
  return {
    script: data.script,
    turn: data.orientation_degrees ?? 0,
    isSure: (data.script_confidence ?? 0) >= SURE.script || (data.orientation_confidence ?? 0) >= SURE.turn,
  };
}
