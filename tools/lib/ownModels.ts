import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { modelsFolderIn, openOwnModels, type OwnModelsSetting } from '../../localservice/models/ownModels/ownModels.ts';
import {
  HEARING_MODELS,
  LANGUAGE_MODEL,
  MODELS_SITE,
  publishedModels,
  PUNCTUATION_MODEL,
  VOICE_MODEL,
} from '../../localservice/models/ownModels/published.ts';
import { fail } from './commands.ts';
import { DATA } from './folders.ts';

const { KESTOVA_OWN_MODELS, KESTOVA_SPEECH_MODELS, KESTOVA_HEARING_MODEL, KESTOVA_MODEL_PINS } = process.env;
/** The second one is its former name. */
const source = KESTOVA_OWN_MODELS || KESTOVA_SPEECH_MODELS || MODELS_SITE;
const size = KESTOVA_HEARING_MODEL || 'base';
const isAddress = /^https?:/.test(source);

/** Where the models of this machine's own come from. Nothing, if they are switched off. */
export function ownModelsSetting(): OwnModelsSetting | undefined {
  if (source === 'off') return undefined;
  if (!isAddress) return { folder: resolve(source) };
  const hearing = Object.entries(HEARING_MODELS).find(([name]) => name === size)?.[1];
  if (!hearing) fail(`KESTOVA_HEARING_MODEL can be ${Object.keys(HEARING_MODELS).join(', ')}, and not "${size}".`);
  const published = { hearing, punctuation: PUNCTUATION_MODEL, voice: VOICE_MODEL, language: LANGUAGE_MODEL };
  return { site: source.replace(/\/$/, ''), published: { ...published, ...otherPins() }, tell: console.log };
}

/** For developers: a JSON file that names other models, such as those of a stand-in for the site. */
function otherPins() {
  if (!KESTOVA_MODEL_PINS) return {};
  try {
    return publishedModels.parse(JSON.parse(readFileSync(KESTOVA_MODEL_PINS, 'utf8')));
  } catch (error) {
    return fail(`KESTOVA_MODEL_PINS can't be read. ${String(error)}`);
  }
}

/** The folder of the voice, if it is on this machine. Fetches nothing. */
export function voiceFolder() {
  const folder = isAddress ? modelsFolderIn(DATA) : resolve(source);
  return openOwnModels({ folder }, DATA).folderOf('voice');
}
