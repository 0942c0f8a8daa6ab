import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const JAPANESE: Language = {
  code: 'ja',
  smallWords: wordSet('の は が を に で と も です ます する 場合 必要'),
  markers: wordSet('の は を が に'),
  commonWords: 'japanese',
};
