// The text recognition engines. None is ever shut down, since its process ends with the task.
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import Tesseract from 'tesseract.js';

const { resolve } = createRequire(import.meta.url);

const started = new Map<string, Promise<Tesseract.Worker>>();

/** The engine for a language, by the name of its data, such as "deu". */
export function engineFor(language: string) {
  const engine = started.get(language) ?? startEngine(language);
  started.set(language, engine);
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

/** The script of a page, and how far it must be turned to stand upright. Nothing, where there are too few letters. */
export async function scriptOf(picture: Buffer) {
  const options = { ...optionsFor('osd'), legacyCore: true, legacyLang: true };
  const worker = await (detector ??= Tesseract.createWorker('osd', Tesseract.OEM.TESSERACT_ONLY, options));
  const { data } = await worker.detect(picture).catch(() => ({ data: undefined }));
  if (!data?.script) return undefined;
  return { script: data.script, turn: data.orientation_degrees ?? 0 };
}
