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

export const FRENCH: Language = {
  code: 'fr',
  smallWords: wordSet(`à au aux avec ce ces cette chaque d dans de des du elle en entre est et il ils l la le les leur
    mais ne on ou par pas plus pour qu que qui sa se ses son sont sur un une`),
  markers: wordSet('et est une des dans sont'),
  pointing: anywhere('cet(?:te)?|ce(?:s|la)?|ils?|elles?|leurs?|ses|son|sa'),
  leaning: leaning(
    '\\p{L}{3,}ez|voir|ils?(?! y a)|elles?|sa|son|ses|leurs?|c|mais|et|donc|ainsi|alors|par exemple',
    '(?<=^[^,]{1,30}, )(?:ils?(?! y a)|elles?)|ce(?! qu)|cet|cette|ces|cela|ceci|celui-ci|celle-ci|tu|toi|ici|ci-dessus|ci-dessous|nous|vous|je|figure|tableau|chapitre',
  ),
  isA: new RegExp(
    `^(?:(?:Les?|La|Une?) |L['’]|${NAME_AHEAD})${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:est|sont) (?:donc |aussi )?(?<meaning>(?:une? |les? |la |des |l['’]).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:Les?|La|Une?) |L['’])?(?:(?:terme|mot) )?(?:« ?)?${TERM}(?: ?»)?${ASIDE} (?:désignent?|signifient?|correspond(?:ent)? à|se définit comme|est définie? comme) (?<meaning>.+)\\.$`,
    `^On appelle (?:(?:une? |les? |la )|l['’])?(?:« ?)?${TERM}(?: ?»)? (?<meaning>(?:une? |les? |la |l['’]|tout).+)\\.$`,
    `^(?<meaning>(?:Une? |Les? |La |L['’])[^,]+) (?:est|sont|s['’]) ?(?:appelée?s?|appellent?|nommée?s?) (?:(?:les?|la|une?) |l['’])?(?:« ?)?${TERM}(?: ?»)?${AFTERTHOUGHT}`,
    ` (?:appelée?s?|nommée?s?) (?:(?:les?|la|une?) |l['’])?(?:« ?)?${TERM}(?: ?»)? \\((?<meaning>[^(),\\d]+ (?:qui|que|dont|où|de|du|des|d['’])[^(),\\d]+(?:,[^(),\\d]+)?)\\)`,
    ` (?:appelée?s?|appelle|(?<!(?:est|sont|été|fut) )nommée?s?) (?:aussi |également |parfois )?(?:(?:les?|la|une?) |l['’])?(?:« ?)?${TERM}(?: ?»)?${NAME_END}`,
  ),
  explaining: patterns(
    `^(?<meaning>(?:Le |La |L['’])[^,]+ (?:du |de |des |d['’])[^,]+) est (?:le |la |l['’])${TERM}(?:\\.$|, (?:qui|dont|où) )`,
    `^(?:Le |La |L['’])${TERM}${ASIDE}, (?<meaning>(?:le |la |l['’]|une? )[^,]+ (?:du |de |des |d['’])[^,]+), (?:est|se|a|\\p{Ll}+e) `,
    `(?<!(?:de|à) )(?<= )(?:le |la |l['’])${TERM}${ASIDE}, (?<meaning>une? [^,]+ (?:qui|dont|où) [^,]+)\\.$`,
  ),
  runsOn: /(?<=.{4}) \p{Ll}+(?:ient|enue?s?|ait)$/u,
  connective: connective(
    'Cependant|Toutefois|Ainsi|Donc|En effet|Par ailleurs|De plus|En outre|Enfin|En fait|Or|Mais|Et',
  ),
  difference:
    /(?<!\p{L})(?:qui|que|qu['’]|dont|où|(?:le|la|les|au|du)quel\p{L}*|pour \p{L}+(?:er|ir|re)|\p{L}+(?:ée?s?|ant|[^q]ues?) (?:à|dans|de|par)|\p{L}+(?:ée?s?|ant) d['’])(?!\p{L}{3})/u,
  complement: /(?<= )(?:de|du|des|à|aux?|en|entre|pour|sous|sur|sans|avec|par|dans)(?= )| d['’]/u,
  acting:
    /^(?:permet|sert|consiste|dépend|agit|joue|résiste|se) |^\p{Ll}{3,}(?:e|ent|it|t) (?:les?|la|une?)(?! plus) |(?<=\p{L}{3} )(?!entre|contre|comme|outre|\p{L}*ment )\p{Ll}{3,}(?:e|ent|it|t) (?:les?|la|une?|son|sa|ses|l['’]\p{L}+) /u,
  finite: wordsAnywhere(
    'est|sont|vaut|donne|obtient|était|étaient|a|ont|avait|fut|furent|fait|font|peut|peuvent|doit|doivent|va|vont|\\p{L}+(?:aient|èrent)',
  ),
  vague:
    /^(?:\p{L}+ )?(?:exemples?|aspects?|raisons?|causes?|conséquences?|problèmes?|buts?|parties?|types?|avantages?|résultats?|cas|façons?|manières?|rôles?|composants?|fonctions?|caractéristiques?|différences?)(?!\p{L})/u,
  judging:
    /^comme |^(?:\p{L}+ )?exemples?$|(?<!\p{L})(?:bon(?:ne)?s?|importante?s?|essentiel(?:le)?s?|cruciale?s?|majeure?s?|célèbres?|similaires?|semblables?|principa(?:le?s?|ux))(?!\p{L})/iu,
  capitals: 'names',
  commonWords: 'french',
  beforeNoun: beforeNoun('les?|la|une?|des|du|de|aux?|en|par|avec|entre|comme|certaine?s?|mot|l|d'),
  nouns: nounsAfter('les?|la|une?|des|du|aux?|l|d'),
  askTerm: (term) => `Que signifie « ${term} » ?`,
  askWhich: 'Quel terme correspond à cette description ?',
  askTopic: (topic) => `Que faut-il retenir de « ${topic} » ?`,
  askWho: (told) => `Qui ${told} ?`,
};
