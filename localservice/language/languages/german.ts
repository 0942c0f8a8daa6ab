import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const GERMAN: Language = {
  code: 'de',
  smallWords: wordSet(`aber alle als am auch auf aus bei beim bis das dass dem den der des die diese dieser dieses durch
    ein eine einem einen einer eines er es für haben hat ihre im in ist jede jeder jedes kann kein keine können man mit
    nach nicht nur oder sein sich sie sind so über um und unter vom von vor war was wenn werden wie wird wurde zu zum zur`),
  markers: wordSet('und ist das eine nicht von wird sind'),
  capitals: 'nouns',
  commonWords: 'german',
};
