import { wordList, wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const GERMAN: Language = {
  code: 'de',
  smallWords: wordSet(`aber alle als am auch auf aus bei beim bis das dass dem den der des die diese dieser dieses durch
    ein eine einem einen einer eines er es für haben hat ihre im in ist jede jeder jedes kann kein keine können man mit
    nach nicht nur oder sein sich sie sind so über um und unter vom von vor war was wenn werden wie wird wurde zu zum zur`),
  markers: wordSet('und ist das eine nicht von wird sind'),
  capitals: 'nouns',
  commonWords: 'german',
  grammar: {
    articles: wordList(
      'ein eine einer einem einen eines der die das den dem des jede jeder jedes jeden jedem kein keine keinen keiner keinem',
    ),
    prepositions: wordList(
      'ab als am an auf aus bei beim bis durch für gegen hinter im in ins mit nach neben ohne seit statt trotz über um unter vom von vor während wegen zu zum zur zwischen',
    ),
    joining: wordList('und oder aber sondern denn sowie wenn weil wie dass ob obwohl damit sobald'),
    pronouns: wordList(
      'er es sie ihn ihm ihnen ihr ihre ihrer ihren ihrem ihres sein seine seiner seinen seinem seines andere anderen anderer beide beiden dort hier dazu solche solcher solchen sich wir uns unser unsere man ich du dein deine euch euer mein meine',
    ),
    pointing: wordList(
      'dies diese dieser dieses diesem diesen dafür dabei dadurch daher darin daraus damals danach darüber hierbei hierfür hierzu letztere letzterer erstere ersterer deshalb deswegen jene jener jenes jenen somit',
    ),
    auxiliaries: wordList(
      'ist sind war waren sei wird werden wurde wurden worden hat haben hatte hatten kann können konnte konnten muss müssen musste mussten soll sollen sollte darf dürfen will wollen möchte sein',
    ),
  },
  ending: /(?<=.{3})[enrs]+$/,
};
