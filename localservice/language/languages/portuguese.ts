import { wordSet } from '../words.ts';
import type { Language } from './language.ts';

export const PORTUGUESE: Language = {
  code: 'pt',
  smallWords: wordSet(`a à ao aos as às até com como da das de do dos e é ela elas ele eles em entre era eram essa esse
    esta este foi foram há isso isto já mais mas muito na nas não no nos o os ou para pela pelas pelo pelos por quando que
    se sem ser seu seus sobre sua suas são também tem um uma`),
  markers: wordSet('não uma do da são em os as'),
  capitals: 'names',
  commonWords: 'portuguese',
};
