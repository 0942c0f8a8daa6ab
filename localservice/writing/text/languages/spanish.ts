import { wordSet } from '../words.ts';
import {
  AFTERTHOUGHT,
  anywhere,
  ASIDE,
  beforeNoun,
  connective,
  INSERTED,
  leaning,
  NAME_AHEAD,
  NAME_END,
  nounsAfter,
  OF_ONE,
  patterns,
  TERM,
  wordsAnywhere,
  type Language,
} from './language.ts';

/** "son materias que …" and "son derivados de otros que …", but not "son capaces de …" */
const PLURAL =
  '(?<=son )(?=\\p{L}{4,}[ai]dos de (?:los|las) \\p{L}+ (?:en (?:los|las) )?que )|(?<=son )(?=\\p{L}{4,}s(?<!(?:[ai]d[oa]s|[ai]les|bles|[ae]ntes|[oi]s[oa]s|iv[oa]s|ic[oa]s|ces|res)) (?:\\p{L}+ )?(?:que|de|con|para|o|y) )';

export const SPANISH: Language = {
  code: 'es',
  smallWords:
    wordSet(`a al cada como con cuando de del el en entre es esta este esto eso ello aquello la las lo los más muy no o para pero
    por que se sin sobre son su sus también un una y`),
  markers: wordSet('y los las'),
  pointing: anywhere('est[aeo]s?|es[aeo]s?|ell[ao]s?|sus?|les?'),
  leaning: leaning(
    '\\p{L}{3,}[aei]mos|recién|por (?:otro|un lado)|(?:utilice|seleccione|haga|deje|observe|calcule|defina|use|considere|supong\\p{L}+)|\\p{L}{2,}(?:an|en|aron|ieron)|él|ella|ellos|sus?|es|son|están?|se(?! (?:denomina|llama|conoce|define))|pero|y|así|entonces|por ejemplo',
    '(?<=^[^,]{1,30}, )es|est[aeo]|est[ao]s|es[aeo]|es[ao]s|aquí|anterior|siguiente|usted|nosotros|nuestr[oa]s?|hemos|vamos|podemos|tenemos|estamos|\\p{L}+[aei]remos|figura|tabla|capítulo',
  ),
  isA: new RegExp(
    `^(?:(?:El|Las?|Los|Una?) |${NAME_AHEAD})${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:es|son) (?:también )?(?<meaning>(?:(?:una?|el|las?|los|aquell[oa]s?|cualquier) |${PLURAL}).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:El|Las?|Los|Una?) )?(?:término )?«?${TERM}»?${ASIDE} (?:consisten? en(?= (?:el|las?|los|una?|\\p{L}+[aei]r(?:se)?) )|se definen? como|significa|se refiere a|designa) (?<meaning>.+)\\.$`,
    `^Se (?:denomina|llama|conoce como) (?:(?:el|las?|los|una?) )?«?${TERM}»? (?:a|al) (?<meaning>.+)\\.$`,
    `^(?<meaning>(?:El|Las?|Los|Una?) [^,]+) (?:se (?:denominan?|llaman?|conocen? como)|recibe el nombre de) (?:(?:el|las?|los) )?«?${TERM}»?${AFTERTHOUGHT}`,
    ` (?:llamad[ao]s?|denominad[ao]s?):? (?:(?:el|las?|los) )?«?${TERM}»? \\((?<meaning>[^(),\\d]+(?:,[^(),\\d]+)?)\\)`,
    ` (?:llamad[ao]s?|denominad[ao]s?|se llama|se denomina|conocid[ao]s? como|conoce como) (?:también )?(?:(?:el|las?|los) )?«?${TERM}»?${NAME_END}`,
  ),
  explaining: patterns(
    `^(?<meaning>(?:El|La) [^,]+ del? [^,]+) es (?:el|la) ${TERM}(?:\\.$|, (?:que|donde|cuy[oa]s?) )`,
    `^(?:El|La) ${TERM}${ASIDE}, (?<meaning>(?:el|la|una?) [^,]+ del? [^,]+), (?:es|se|tiene|\\p{Ll}+[ae]) `,
    `(?<!(?:de|a) )(?<= )(?:el|la) ${TERM}${ASIDE}, (?<meaning>una? [^,]+ (?:que|donde) [^,]+)\\.$`,
  ),
  connective: connective(
    'Por su parte|Sin embargo|Además|Así|Así pues|Por tanto|Por lo tanto|En cambio|Finalmente|De hecho|Es decir|Pero|Y',
  ),
  difference:
    /(?<!\p{L})(?:que|cuy[oa]s?|donde|cuando|(?:el|la|los|las) cual(?:es)?|para \p{L}+r|\p{L}+[ai]d[oa]s? (?:a|de|en|entre|por))(?!\p{L})/u,
  vague:
    /^(?:\p{L}+ )?(?:ejemplos?|aspectos?|razón|razones|causas?|consecuencias?|problemas?|objetivos?|partes?|tipos?|ventajas?|resultados?|bases?|casos?|formas?|maneras?|funci(?:ón|ones)|papel|características?|diferencias?)(?!\p{L})/u,
  judging:
    /^como |^(?:\p{L}+ )?ejemplos?$|(?<!\p{L})(?:buen[oa]?s?|importantes?|esencial(?:es)?|crucial(?:es)?|famos[oa]s?|similar(?:es)?|parecid[oa]s?|principal(?:es)?|clave)(?!\p{L})/iu,
  complement: /(?<= )(?:de|del|a|al|en|entre|para|sobre|con|sin|por)(?= )/u,
  acting:
    /^(?:permiten?|sirven?|consisten?|dependen?|se) |^\p{Ll}{3,}(?:an?|en?) (?:el|las?|los|una?)(?! más) |(?<=\p{L}{3} )(?!(?:entre|sobre|durante|mediante|hacia|para|contra|ante) )\p{Ll}{3,}(?:an?|en?) (?:el|las?|los|una?|sus?|al) /u,
  finite: wordsAnywhere(
    'es|son|era|eran|fue|fueron|está|están|ha|han|había|hay|tienen?|puede|pueden|se \\p{L}+|\\p{L}+(?:aban|aron|ieron|ían)',
  ),
  capitals: 'names',
  commonWords: 'spanish',
  beforeNoun: beforeNoun('el|los?|las?|una?|unos|unas|del?|al|en|por|con|entre|cada|como|ciert[oa]s?|palabra'),
  nouns: nounsAfter('el|la|los|las|una?|del|al'),
  askTerm: (term) => `¿Qué significa «${term}»?`,
  askWhich: '¿Qué término corresponde a esta descripción?',
  askTopic: (topic) => `¿Cuáles son las ideas clave de «${topic}»?`,
  askWho: (told) => `¿Quién ${told}?`,
};
