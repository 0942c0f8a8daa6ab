import { join, resolve } from 'node:path';
import { MODELS_FOLDER, openOwnModels, type OwnModelsSetting } from '../../localservice/ownModels/ownModels.ts';
import {
  HEARING_MODELS,
  LANGUAGE_MODEL,
  MODELS_SITE,
  PUNCTUATION_MODEL,
  VOICE_MODEL,
} from '../../localservice/ownModels/published.ts';
import { fail } from './commands.ts';
import { DATA } from './folders.ts';

const source = process.env.KESTOVA_SPEECH_MODELS || MODELS_SITE;
const size = process.env.KESTOVA_HEARING_MODEL || 'base';
const isAddress = /^https?:/.test(source);

/** Where the models of this machine's own come from. Nothing, if they are switched off. */
export function ownModelsSetting(): OwnModelsSetting | undefined {
  if (source === 'off') return undefined;
  if (!isAddress) return { folder: resolve(source) };
  const hearing = Object.entries(HEARING_MODELS).find(([name]) => name === size)?.[1];
  if (!hearing) fail(`KESTOVA_HEARING_MODEL can be ${Object.keys(HEARING_MODELS).join(', ')}, and not "${size}".`);
  const published = { hearing, punctuation: PUNCTUATION_MODEL, voice: VOICE_MODEL, language: LANGUAGE_MODEL };
  return { site: source.replace(/\/$/, ''), published, tell: console.log };
}

/** The folder of the voice, if it is on this machine. Fetches nothing. */
export function voiceFolder() {
  const folder = isAddress ? join(DATA, MODELS_FOLDER) : resolve(source);
  return openOwnModels({ folder }, DATA).folderOf('voice');
}
