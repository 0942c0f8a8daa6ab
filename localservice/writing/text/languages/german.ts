import { wordSet } from '../words.ts';
import { anywhere, ASIDE, INSERTED, leaning, OF_ONE, patterns, type Language } from './language.ts';

const PERSONAL = 'sie|ihn|ihm|ihr\\p{L}*|er|es|sein\\p{L}*|da(?:bei|durch|für|mit|raus|rin|von|zu)|dort';
const NOUN = `[„"»]?(?<term>(?:(?!andere|meiste|weitere)\\p{L}+e[nrs]? )?\\p{Lu}[\\p{L}\\d-]+)[“"»«]?`;
/** "Abraham Lincoln" */
const NAME = NOUN.replace(
  '(?<term>',
  '(?<term>(?:(?!(?:Ab|A[mn]|Au[fs]|Bei|Durch|Für|I[mn]|Mit|Nach|Seit|Um|Unter|Vo[mnr]|Zu[mr]?) )\\p{Lu}\\p{Ll}+ )?',
);

export const GERMAN: Language = {
  code: 'de',
  smallWords: wordSet(`aber alle als am auch auf aus bei beim bis das dass dem den der des die diese dieser dieses durch
    ein eine einem einen einer eines er es für haben hat ihre im in ist jede jeder jedes kann kein keine können man mit
    nach nicht nur oder sein sich sie sind so über um und unter vom von vor war was wenn werden wie wird wurde zu zum zur`),
  markers: wordSet('und ist das eine nicht von wird sind'),
  pointing: anywhere(`dies\\p{L}*|solch\\p{L}*|das (?=nennt|heißt|ist)|${PERSONAL}`),
  leaning: leaning(
    '(?:(?:da|wenn|weil|obwohl|während|nachdem|bevor|für|durch|mit|bei|an|auf|aus|in|von) )?(?:er|sie|es|ih[mn]|ihnen|ihr\\p{L}*|sein\\p{L}*)|[id][mnei]\\p{L}* (?:erst|zweit|dritt|letzt|ander|beid|gleich|selb)\\p{L}+|ihr\\p{L}*|das (?:ist|sind|war|heißt|bedeutet|nennt|geschieht|passiert|gilt|liegt|kommt|führt|macht)|ein\\p{L}* (?:weiter|ander|bekannt)\\p{L}+|so|aber|und|doch|denn|dann|auch|außerdem|andere',
    'dies\\p{L}*|solche\\p{L}*|hier\\p{L}*|dort|da(?:bei|her|durch|für|zu|von|gegen)|deshalb|nachstehend\\p{L}*|oben|unten|folgende\\p{L}*|letztere\\p{L}*|wir|uns\\p{L}*|ich|beispiel|abbildung|tabelle|kapitel|abschnitt',
  ),
  endsInTerm:
    /(?:gibt es (?:\p{Ll}+ )?|(?:^| )(?:sind|ist|heißt|heißen) |, |so ?genannten? )(?:d(?:ie|er|as) )?(?:(?<adjective>\p{Ll}+e)n? )?(?<term>\p{Lu}[\p{L}-]+)\.$/u,
  takesUp: /^(?:Dies|Das) (?=(?:ist|sind) )/u,
  isA: new RegExp(
    `^(?:(?:Der|Die|Das|Eine?) |(?!\\p{Lu}\\p{Ll}+es ))${NAME}${ASIDE}${OF_ONE}${INSERTED} (?:ist|sind|war(?:en)?) (?:auch |also |zunächst |eigentlich |in der Regel )?(?<meaning>(?:(?:eine?|der|die|das|jede[rs]?|alle) |(?<=(?:sind|waren) )(?:vom \\p{Lu}\\p{L}+ )?(?:\\p{Ll}+e,? ){0,3}\\p{Lu}\\p{L}+(?:, (?:\\p{Ll}+ )?(?:d(?:ie|eren|enen)|welchen?)| (?:aus|von|mit|im|in)) ).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:Der|Die|Das|Eine?) (?:Begriff |Ausdruck )?)?${NOUN}${ASIDE} bezeichnet (?:(?:auch|zugleich|im Allgemeinen|allgemein) ){0,2}(?<meaning>(?:eine?[nr]?|de[nr]|die|das|alle) .+)\\.$`,
    `^(?:(?:Der|Die|Das|Eine?) )?${NOUN}${ASIDE} (?<meaning>(?:gibt|zeigt) an, (?:wie|was|welche|ob) .+)\\.$`,
    `^Mit (?:(?:eine[mr]|de[mr]) )?${NOUN}${ASIDE} (?:bezeichnet|meint) man (?<meaning>.+)\\.$`,
    `^Mit (?:(?:eine[mr]|de[mr]) )?${NOUN}${ASIDE} (?:wird|werden) (?<meaning>.+?),? (?:bezeichnet|gemeint)(?<rest>, .+)?\\.$`,
    `^Unter (?:(?:eine[mr]|de[mrn]) )?${NOUN}${ASIDE} versteht man (?<meaning>.+)\\.$`,
    `^Als ${NOUN}${ASIDE} bezeichnet man (?<meaning>.+)\\.$`,
    `^Als ${NOUN}${ASIDE} (?:wird|werden) (?<meaning>.+?),? (?:bezeichnet|verstanden)(?<rest>, .+)?\\.$`,
    `^(?<meaning>(?:Eine?[ns]?|De[rn]|Die|Das) .+) (?:nennt man|bezeichnet man als|heißt|heißen|wird als|werden als|wird|werden) (?:auch )?(?:eine? |der |die |das )?${NOUN}(?: genannt| bezeichnet)?\\.$`,
    `(?:nennt man|[Mm]an nennt (?:sie|ihn|es|das|dies\\p{L}*(?: \\p{Lu}\\p{L}+)?)|(?:\\(|, |ist |sind )(?:d(?:ie|er|as) )?so ?genannte[nrs]?|spricht man von|[Mm]an spricht (?:dann |hier |auch )?von) (?:eine[mr] |es |sie |ihn |das )?${NOUN}`,
    `[Mm]an nennt dies\\p{L}* \\p{Lu}\\p{L}+(?: (?:der|des) \\p{Lu}\\p{L}+)? (?:d(?:en|ie|as)|eine?n?) ${NOUN}(?=[.,;]| \\()`,
    ` nenn(?:en|t) [^.]+, (?:eine?n?|d(?:ie|as|en)) ${NOUN}\\.$`,
    ` als ${NOUN}${ASIDE} bezeichnet`,
    `(?:,| auch| oder| einfach) ${NOUN}${ASIDE} genannt(?!\\p{L})`,
  ),
  explaining: patterns(
    `^(?<meaning>(?:Der|Die|Das) (?:\\p{Ll}+e )?\\p{Lu}[\\p{L}-]+ (?:der|des) (?:\\p{Ll}+en )?\\p{Lu}[\\p{L}-]+) ist (?:der|die|das) ${NOUN}(?:\\.$|, (?:der|die|das|in) )`,
    `^(?:Der|Die|Das) ${NOUN}${ASIDE}, (?<meaning>(?:der|die|das|eine?) (?:\\p{Ll}+e[rs]? )?\\p{Lu}[\\p{L}-]+ (?:der|des|von|aus|im|in|zwischen) (?:\\p{Ll}+ ){0,2}\\p{Lu}[\\p{L}-]+), \\p{Ll}+[dnt] `,
    `(?<!\\p{Lu}[\\p{L}-]* )(?:der|die|das) ${NOUN}${ASIDE}, (?<meaning>eine? (?:\\p{Ll}+e[rs]? )?\\p{Lu}[\\p{L}-]+, (?:der|die|das) [^,]+)\\.$`,
  ),
  difference:
    /, (?:(?:an|auf|aus|bei|durch|für|in|mit|unter|von|zu) )?(?:der|die|das|den|dem|dessen|deren|denen|welche[mnrs]?|wo|wie|um)(?!\p{L})/u,
  complement:
    /(?<= )(?:vo[nm]|der|des|eine[rs]|aus|i[nm]|a[nm]|auf|zwischen|zu[mr]?|für|mit|nach|ohne|durch|gegen|über|unter)(?= )|(?<= )\p{Ll}+er (?=["„“]?\p{Lu})/u,
  acting:
    /^\p{L}+en sich |\p{Lu}\p{L}+ (?!(?:mi|sei|sam|stat|lau|nich|of|meis|sons|selbs|ers|sofor)t )\p{Ll}{2,}t (?!\p{Lu})|(?<= )(?!(?:mit|seit|samt|statt|laut|bis|gegen|neben|zwischen|wegen|oben|unten|heute) )\p{Ll}{2,}(?:t|te|en) (?:eine?[mnr]?|de[mn]|die|das|sich|nicht) /u,
  // "Waren" are goods.
  finite: new RegExp(
    anywhere(
      'ist|sind|war|waren|wäre|gilt|gelten|folgt|folgen|lautet|ergibt|wird|werden|wurden?|hat|haben|hatten?|kann|können|muss|müssen|gibt|geht|macht',
    ),
    'u',
  ),
  vague:
    /(?:Beispiele?|Aspekte?|(?:Sonder|Spezial)f[aä]lle?|Kennzeichen|Besonderheit(?:en)?|Voraussetzung(?:en)?|Grundlagen?|Unterschiede?|Aufgaben?|Funktion(?:en)?|Zweck|Gründe?|Ursachen?|Folgen?|Merkmale?|Probleme?|Ziele?|Teile?|Arten?|Stil|Bestandteile?|Vorteile?|Nachteile?|Ergebnisse?)n?$/u,
  judging:
    /^wie |Beispiele?$|(?<!\p{L})(?:gute|wichtig|entscheidend|wesentlich|bedeutend|ähnlich|bekannt|beliebt|hauptsächlich)\p{L}* /iu,
  capitals: 'nouns',
  commonWords: 'german',
  nouns: /(?<=(?:^(?:Der|Die|Das|Eine?)|[\p{L}\d,]) )\p{Lu}[\p{L}-]{4,}/gu,
  askTerm: (term) => `Was versteht man unter „${term}“?`,
  askWhich: 'Welcher Begriff passt zu dieser Beschreibung?',
  askTopic: (topic) => `Was ist das Wichtigste zum Thema „${topic}“?`,
  askWho: (told) => `Wer ${told}?`,
};
