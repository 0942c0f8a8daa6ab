import { rankOf } from './commonWords.ts';
import { FORMULA } from './markup.ts';
import { ENGLISH_SMALL_WORDS, fold, wordSet, wordsOf } from './words.ts';

export type Language = {
  /** As in "de". Without it, the language is none of those that the rules know. */
  code?: string;
  smallWords: ReadonlySet<string>;
  /** Frequent words that its neighbours lack, by which it is recognised. */
  markers: ReadonlySet<string>;
  /** Words by which a sentence points beyond itself, or speaks to the reader. */
  leaning?: RegExp;
  /** Words that take up what the sentence before has told. */
  pointing?: string;
  /** Sentences that introduce a `term`, most of them with its `meaning`. English has a grammar of its own for that. */
  defining: RegExp[];
  /** "X is a …", which has the form of a definition more often than it is one. */
  isA?: RegExp;
  /** Words by which a writer judges a thing instead of saying what it is. */
  judging?: RegExp;
  /** What ties a sentence to the one before and says nothing itself. English has more of them. */
  connective?: RegExp;
  /** Verbs that make a sentence of the words around them. */
  finite?: RegExp;
  /** Nouns by which any text points at what it tells: "another aspect", "well-known examples". */
  vague?: RegExp;
  /** What a capital inside a sentence marks, if anything. Where it marks every noun, only two in a row make a name. */
  capitals?: 'names' | 'nouns';
  /** Its list in the package of common words. */
  commonWords?: string;
  /** Where a noun stands. English has a tagger for that. */
  nouns?: RegExp;
  /** Where a noun begins, by which a bold one is told from a stressed verb. */
  beforeNoun?: RegExp;
  askTerm: (term: string) => string;
  /** Stands above a description, for which a term is to be chosen. */
  askWhich?: string;
  askTopic: (topic: string) => string;
  /** Asks for the person of whom these words tell something. */
  askWho?: (told: string) => string;
};

const anywhere = (words: string) => `(?<![\\p{L}\\p{M}])(?:${words})(?![\\p{L}\\p{M}])`;
const leaning = (atStart: string, elsewhere: string) =>
  new RegExp(`^${anywhere(atStart)}|${anywhere(elsewhere)}`, 'iu');
const connective = (words: string) => new RegExp(`^(?:${words}),? (?=[\\p{L}«„])`, 'u');
const PERSONAL_GERMAN = 'sie|ihn|ihm|ihr\\p{L}*|er|es|sein\\p{L}*|da(?:bei|durch|für|mit|raus|rin|von|zu)|dort';
const finite = (verbs: string) => new RegExp(anywhere(verbs), 'iu');
const patterns = (...sources: string[]) => sources.map((source) => new RegExp(source, 'u'));

const WORD = "[\\p{L}\\p{M}][\\p{L}\\p{M}\\d'’-]+";
const TERM = `(?<term>${WORD}(?: ${WORD}){0,3}?)`;
const ASIDE = `(?: ?(?:[(（][^()（）]+[)）]|${FORMULA}))?`;
/** "…, a veces simbolizada como E." */
const AFTERTHOUGHT = `${ASIDE}(?:, [^.]+)?\\.$`;
/** What follows a name that stands in the midst of its sentence. */
const NAME_END = '(?=[.,;]| [(（]| (?:que|qui|se|pour|para|per|e|et|y) )';
/** "La patata, llamada también papa, es …" */
const INSERTED = '(?:, (?:[^.;]{1,200}?,|(?:ou|o|oder) [^,.;]{1,90}))?';
/** A name needs no article. */
const NAMED = '(?=\\p{Lu}\\p{L}+[^.]*)';
/** "La densidad de una sustancia es …" */
const OF_ONE = "(?: (?:de|di|da) un[ae]? [^ ]+| d['’]une? [^ ]+| eine[sr] [^ ]+)?";
const GERMAN_NOUN = `[„"»]?(?<term>(?:\\p{L}+e[nrs]? )?\\p{Lu}[\\p{L}\\d-]+)[“"»«]?`;
const GERMAN_ADJECTIVE =
  '(?!(?:für|in|im|an|am|auf|aus|bei|mit|nach|von|vom|zu[mr]?|d(?:ie|er|as|en|em|es)|als|wie|oft|meist|sehr|ohne|keine|alle|viele|diese|ihre|seine|unsere) )\\p{Ll}[\\p{Ll}-]+';
/** "son materias que …", but not "son capaces de …" */
const SPANISH_PLURAL =
  '(?<=son )(?=\\p{L}{4,}s(?<!(?:[ai]d[oa]s|[ai]les|bles|[ae]ntes|[oi]s[oa]s|iv[oa]s|ic[oa]s|ces|res)) (?:\\p{L}+ )?(?:que|de|con|para|o|y) )';
/** "la consideraban": there the "la" is a pronoun, and a verb follows. */
const ROMANCE_VERB =
  "aban?|ían?|aron|ieron|[aei]vano?|[ai]rono|avam|iam|[aei]ram|aient|ait|èrent|[aei]?ndo|pour l['’]\\p{Ll}+er";
/** In Romance languages, a noun stands behind its article. */
const nounsAfter = (articles: string) =>
  new RegExp(`(?<=(?:^|[ (])(?:${articles})(?: |['’]))\\p{Ll}[\\p{L}-]{3,}(?!\\p{L})(?<!${ROMANCE_VERB})`, 'giu');
const beforeNoun = (words: string) => new RegExp(`(?:^|[ (])(?:${words})(?: |['’])[«“"]?$`, 'iu');
const JAPANESE_NOUN = '(?<term>[\\p{sc=Han}\\p{sc=Katakana}ー・A-Za-z\\d]{2,16})';

export const ENGLISH: Language = {
  code: 'en',
  smallWords: ENGLISH_SMALL_WORDS,
  markers: wordSet('the and of with that which from are'),
  pointing: anywhere('(?:this|these|that|those|such)(?: an?)?|it|its|they|their|them|we|us|our'),
  defining: [],
  vague:
    /^(?:\p{L}+ )?(?:ejemplos?|aspectos?|razón|razones|causas?|consecuencias?|problemas?|objetivos?|partes?|tipos?|ventajas?|resultados?)$/u,
  capitals: 'names',
  commonWords: 'english',
  askTerm: (term) => `What is meant by “${term}”?`,
  askWhich: 'Which term fits this description?',
  askTopic: (topic) => `What are the key points of “${topic}”?`,
  askWho: (told) => `Who ${told}?`,
};

const GERMAN: Language = {
  code: 'de',
  smallWords: wordSet(`aber alle als am auch auf aus bei beim bis das dass dem den der des die diese dieser dieses durch
    ein eine einem einen einer eines er es für haben hat ihre im in ist jede jeder jedes kann kein keine können man mit
    nach nicht nur oder sein sich sie sind so über um und unter vom von vor war was wenn werden wie wird wurde zu zum zur`),
  markers: wordSet('und ist das eine nicht von wird sind'),
  pointing: anywhere(`dies\\p{L}*|solch\\p{L}*|das (?=nennt|heißt|ist)|${PERSONAL_GERMAN}`),
  leaning: leaning(
    '(?:(?:da|wenn|weil|obwohl|während|nachdem|bevor|für|durch|mit|bei|an|auf|aus|in|von) )?(?:er|sie|es|ih[mn]|ihnen|ihr\\p{L}*|sein\\p{L}*)|[id][mnei]\\p{L}* (?:erst|zweit|dritt|letzt|ander|beid|gleich|selb)\\p{L}+|ihr\\p{L}*|das (?:ist|sind|war|heißt|bedeutet|nennt|geschieht|passiert|gilt|liegt|kommt|führt|macht)|so|aber|und|doch|denn|dann|auch|außerdem|andere',
    'dies\\p{L}*|solche\\p{L}*|hier\\p{L}*|dort|da(?:bei|her|durch|für|zu|von|gegen)|deshalb|nachstehend\\p{L}*|oben|unten|folgende\\p{L}*|letztere\\p{L}*|wir|uns\\p{L}*|ich|beispiel|abbildung|tabelle|kapitel|abschnitt',
  ),
  isA: new RegExp(
    `^(?:(?:Der|Die|Das|Eine?) )?${GERMAN_NOUN}${ASIDE}${OF_ONE}${INSERTED} (?:ist|sind|waren?) (?:auch |also |zunächst |eigentlich |in der Regel )?(?<meaning>(?:(?:eine?|der|die|das|jede[rs]?|alle) |(?<=(?:sind|waren) )(?:(?:${GERMAN_ADJECTIVE},? ){0,7}?${GERMAN_ADJECTIVE} )?\\p{Lu}\\p{L}+(?: (?:aus|von|in|im|für|mit|ohne)|, d(?:ie|eren|enen)) ).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:Der|Die|Das|Eine?) (?:Begriff |Ausdruck )?)?${GERMAN_NOUN}${ASIDE} (?:bezeichnet|bedeutet|beschreibt|meint|steht für|nennt man) (?:(?:auch|zugleich|dabei|im Allgemeinen|allgemein) ){0,2}(?<meaning>(?:eine?[nr]?|de[nr]|die|das|alle) .+)\\.$`,
    `^Mit (?:(?:eine[mr]|de[mr]) )?${GERMAN_NOUN}${ASIDE} bezeichnet man (?<meaning>.+)\\.$`,
    `^Mit (?:(?:eine[mr]|de[mr]) )?${GERMAN_NOUN}${ASIDE} (?:wird|werden) (?<meaning>.+?),? (?:bezeichnet|gemeint)(?<rest>, .+)?\\.$`,
    `^Unter (?:(?:eine[mr]|de[mrn]) )?${GERMAN_NOUN}${ASIDE} versteht man (?<meaning>.+)\\.$`,
    `^Als ${GERMAN_NOUN}${ASIDE} bezeichnet man (?<meaning>.+)\\.$`,
    `^Als ${GERMAN_NOUN}${ASIDE} (?:wird|werden) (?<meaning>.+?),? (?:bezeichnet|verstanden)(?<rest>, .+)?\\.$`,
    `^(?<meaning>(?:Eine?[ns]?|De[rn]|Die|Das) .+) (?:nennt man|bezeichnet man als|heißt|heißen|wird als|werden als|wird|werden) (?:auch )?(?:eine? |der |die |das )?${GERMAN_NOUN}(?: genannt| bezeichnet)?\\.$`,
    `(?:nennt man|[Mm]an nennt (?:sie|ihn|es|das|dies\\p{L}*(?: \\p{Lu}\\p{L}+)?)|[Ss]o ?genannte[nrs]?|spricht man von) (?:eine[mr] |es |sie |ihn |das )?${GERMAN_NOUN}`,
    ` als ${GERMAN_NOUN}${ASIDE} bezeichnet`,
    `(?:,| auch| oder| einfach) ${GERMAN_NOUN}${ASIDE} genannt(?!\\p{L})`,
  ),
  judging:
    /^(?:eine?|der|die|das) (?:(?:sehr|besonders|relativ|ziemlich) |(?:\p{L}+ ){0,2}(?:(?!kleinst|niedrigst|unterst|oberst|äußerst|innerst)\p{L}+st(?:e|er|es)|wichtige[rs]?|bekannte[rs]?|gute[rs]?|einzige[rs]?|beliebte[rs]?|typische[rs]?|häufige[rs]?|zentrale[rs]?|besondere[rs]?|andere[rs]?|weitere[rs]?) )|^(?:der|die|das)selben? |^(?:eine?|der|die|das) (?:Beispiel|Freund|Symbol|Grund|Mitglied|Ursache|Folge|Problem|Vorteil|Nachteil|Teil)(?!\p{L})/u,
  finite: finite('ist|sind|war|waren|wird|werden|wurden?|hat|haben|hatten?|kann|können|muss|müssen|gibt|geht|macht'),
  vague:
    /(?:Beispiele?|Aspekte?|Gründe?|Ursachen?|Folgen?|Merkmale?|Probleme?|Ziele?|Teile?|Arten?|Stil|Bestandteile?|Vorteile?|Nachteile?|Ergebnisse?)n?$/u,
  capitals: 'nouns',
  commonWords: 'german',
  nouns: /(?<=(?:^(?:Der|Die|Das|Eine?)|[\p{L}\d,]) )\p{Lu}[\p{L}-]{4,}/gu,
  askTerm: (term) => `Was versteht man unter „${term}“?`,
  askWhich: 'Welcher Begriff passt zu dieser Beschreibung?',
  askTopic: (topic) => `Was ist das Wichtigste zum Thema „${topic}“?`,
  askWho: (told) => `Wer ${told}?`,
};

const FRENCH: Language = {
  code: 'fr',
  smallWords: wordSet(`à au aux avec ce ces cette chaque d dans de des du elle en entre est et il ils l la le les leur
    mais ne on ou par pas plus pour qu que qui sa se ses son sont sur un une`),
  markers: wordSet('et est une des dans sont'),
  pointing: anywhere('cet(?:te)?|ce(?:s|la)?|ils?|elles?|leurs?|ses|son|sa'),
  leaning: leaning(
    'ils?(?! y a)|elles?|sa|son|ses|leurs?|c|mais|et|donc|ainsi|alors|par exemple',
    'ce(?! qu)|cet|cette|ces|cela|ceci|celui-ci|celle-ci|ici|ci-dessus|ci-dessous|nous|vous|je|figure|tableau|chapitre',
  ),
  isA: new RegExp(
    `^(?:(?:Les?|La|Une?) |L['’]|${NAMED})${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:est|sont) (?:donc |aussi )?(?<meaning>(?:une? |les? |la |des |l['’]).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:Les?|La|Une?) |L['’])?(?:(?:terme|mot) )?(?:« ?)?${TERM}(?: ?»)?${ASIDE} (?:désignent?|signifient?|correspond(?:ent)? à|se définit comme|est définie? comme) (?<meaning>.+)\\.$`,
    `^On appelle (?:(?:une? |les? |la )|l['’])?(?:« ?)?${TERM}(?: ?»)? (?<meaning>(?:une? |les? |la |l['’]|tout).+)\\.$`,
    `^(?<meaning>(?:Une? |Les? |La |L['’]).+) (?:est|sont|s['’]) ?(?:appelée?s?|appellent?|nommée?s?) (?:(?:les?|la|une?) |l['’])?(?:« ?)?${TERM}(?: ?»)?${AFTERTHOUGHT}`,
    ` (?:appelée?s?|appelle|(?<!(?:est|sont|été|fut) )nommée?s?) (?:aussi |également |parfois )?(?:(?:les?|la|une?) |l['’])?(?:« ?)?${TERM}(?: ?»)?${NAME_END}`,
  ),
  judging:
    /^l['’]une? des |^(?:une? |les? |la |des |l['’])(?:\p{L}+ ){0,3}(?:même |plus (?!petit)|moins |très |principa|importante?s?(?! \p{L}+ de)|meilleure?|bonne?|seule?|autres? |ami|ennemi|exception|exemple|membre|personnage|symbole|raison|cause|conséquence|problème|avantage|inconvénient|partie intégrante|élément (?:clé|essentiel))/u,
  connective: connective(
    'Cependant|Toutefois|Ainsi|Donc|En effet|Par ailleurs|De plus|En outre|Enfin|En fait|Or|Mais|Et',
  ),
  finite: finite(
    'est|sont|était|étaient|a|ont|avait|fut|furent|fait|font|peut|peuvent|doit|doivent|va|vont|\\p{L}+(?:aient|èrent)',
  ),
  vague:
    /^(?:\p{L}+ )?(?:exemples?|aspects?|raisons?|causes?|conséquences?|problèmes?|buts?|parties?|types?|avantages?|résultats?)$/u,
  capitals: 'names',
  commonWords: 'french',
  beforeNoun: beforeNoun('les?|la|une?|des|du|de|aux?|en|par|avec|entre|comme|certaine?s?|mot|l|d'),
  nouns: nounsAfter('les?|la|une?|des|du|aux?|l|d'),
  askTerm: (term) => `Que signifie « ${term} » ?`,
  askWhich: 'Quel terme correspond à cette description ?',
  askTopic: (topic) => `Que faut-il retenir de « ${topic} » ?`,
  askWho: (told) => `Qui ${told} ?`,
};

const SPANISH: Language = {
  code: 'es',
  smallWords:
    wordSet(`a al cada como con cuando de del el en entre es esta este esto eso ello aquello la las lo los más muy no o para pero
    por que se sin sobre son su sus también un una y`),
  markers: wordSet('y los las'),
  pointing: anywhere('est[aeo]s?|es[aeo]s?|ell[ao]s?|sus?|les?'),
  leaning: leaning(
    '\\p{L}{2,}(?:an|en|aron|ieron)|él|ella|ellos|sus?|es|son|están?|se(?! (?:denomina|llama|conoce|define))|pero|y|así|entonces|por ejemplo',
    '(?<=^[^,]{1,30}, )es|est[aeo]|est[ao]s|es[aeo]|es[ao]s|aquí|anterior|siguiente|usted|nosotros|nuestr[oa]s?|hemos|vamos|podemos|tenemos|estamos|\\p{L}+[aei]remos|figura|tabla|capítulo',
  ),
  isA: new RegExp(
    `^(?:(?:El|Las?|Los|Una?) |${NAMED})${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:es|son) (?:también )?(?<meaning>(?:(?:una?|el|las?|los|aquell[oa]s?|cualquier) |${SPANISH_PLURAL}).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:El|Las?|Los|Una?) )?(?:término )?«?${TERM}»?${ASIDE} (?:consisten? en|se definen? como|significa|se refiere a|designa) (?<meaning>.+)\\.$`,
    `^Se (?:denomina|llama|conoce como) (?:(?:el|las?|los|una?) )?«?${TERM}»? (?:a|al) (?<meaning>.+)\\.$`,
    `^(?<meaning>(?:El|Las?|Los|Una?) .+) (?:se (?:denominan?|llaman?|conocen? como)|recibe el nombre de) (?:(?:el|las?|los) )?«?${TERM}»?${AFTERTHOUGHT}`,
    ` (?:llamad[ao]s?|denominad[ao]s?|se llama|se denomina|conocid[ao]s? como|conoce como) (?:también )?(?:(?:el|las?|los) )?«?${TERM}»?${NAME_END}`,
  ),
  judging:
    /^(?:una?|el|las?|los) (?:\p{L}+ ){0,3}(?:mism[oa]s? |más (?!pequeñ)|menos |muy |principal|importantes?|mejor|buen|únic|otr[oa]s? |amig[oa] |excepción|ejemplo|miembro|personaje|símbolo|razón|causa|consecuencia|problema|ventaja|desventaja|parte (?:importante|fundamental|integral|esencial)|clave)/u,
  connective: connective(
    'Por su parte|Sin embargo|Además|Así|Así pues|Por tanto|Por lo tanto|En cambio|Finalmente|De hecho|Es decir|Pero|Y',
  ),
  finite: finite(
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

const ITALIAN: Language = {
  code: 'it',
  smallWords:
    wordSet(`a ad ai agli al alla alle allo anche che chi ci col come con cui da dagli dai dal dalla dalle dallo
    degli dei del della delle dello di dove e è ed era erano fra gli ha hanno i il in l la le lo loro ma nei negli nel nella
    nelle nello non o ogni per più quando quanto se si sia sono su sua sue sui sul sulla suo suoi tra tutti tutto un una uno
    viene`),
  markers: wordSet('di della il che sono gli'),
  leaning: leaning(
    '\\p{L}{3,}(?:ano|ono)|egli|ella|essi|esse|esso|essa|lui|lei|loro|su[oae]i?|è|sono|ma|e|così|inoltre|poi|quindi|per esempio|ad esempio',
    'quest[oaie]|quell[oaie]|quegli|qui|tale|tali|sopra|sotto|seguent[ei]|precedent[ei]|noi|nostr[oaie]|figura|tabella|capitolo',
  ),
  isA: new RegExp(
    `^(?:(?:Il|Lo|La|I|Gli|Le|Una?|Uno) |L['’]|Un['’])${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:è|sono) (?<meaning>(?:(?:una?|uno|il|lo|la|i|gli|le) |l['’]|un['’]).+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:Il|Lo|La|I|Gli|Le|Una?|Uno) |L['’]|Un['’])?(?:termine )?${TERM}${ASIDE} (?:consistono? in|consiste nel(?:la|l['’])?|indicano?|significa|si definisce come) (?<meaning>.+)\\.$`,
    `^(?<meaning>(?:(?:Il|Lo|La|I|Gli|Le) |L['’]).+) (?:si chiamano?|(?:è|sono|viene) (?:chiamat|dett|denominat)[oaie]) (?:(?:il|lo|la|i|gli|le) |l['’])?«?${TERM}»?\\.$`,
    ` (?:chiamat[oaie]|dett[oaie]|si chiama|denominat[oaie]) (?:(?:il|lo|la|i|gli|le) |l['’])?«?${TERM}»?[.,]`,
  ),
  judging:
    /^(?:(?:una?|uno|il|lo|la|i|gli|le) |l['’]|un['’])(?:\p{L}+ )?(?:più (?!piccol)|meno |molto |principal|importanti?|miglior|buon|unic|esempio|motivo|causa|conseguenza|problema|vantaggio|parte (?:importante|fondamentale|integrante))/u,
  connective: connective('Tuttavia|Inoltre|Infatti|Quindi|Infine|Ma|E'),
  finite: finite('è|sono|era|erano|fu|furono|ha|hanno|può|possono|si \\p{L}+|\\p{L}+(?:avano|evano|arono|irono)'),
  capitals: 'names',
  commonWords: 'italian',
  beforeNoun: beforeNoun(
    'il|lo|la|i|gli|le|una?|uno|di|d[ae]l(?:l[aeo])?|dei|degli|nel(?:l[aeo])?|in|con|per|tra|l|d|un',
  ),
  nouns: nounsAfter('il|lo|la|i|gli|le|una?|uno|(?:a|da|de|ne|su)(?:l|llo|lla|i|gli|lle|ll)|l|d'),
  askTerm: (term) => `Che cosa significa «${term}»?`,
  askWhich: 'Quale termine corrisponde a questa descrizione?',
  askTopic: (topic) => `Quali sono i punti chiave di «${topic}»?`,
  askWho: (told) => `Chi ${told}?`,
};

const PORTUGUESE: Language = {
  code: 'pt',
  smallWords: wordSet(`a à ao aos as às até com como da das de do dos e é ela elas ele eles em entre era eram essa esse
    esta este foi foram há isso isto já mais mas muito na nas não no nos o os ou para pela pelas pelo pelos por quando que
    se sem ser seu seus sobre sua suas são também tem um uma`),
  markers: wordSet('não uma do da são em os as'),
  leaning: leaning(
    '\\p{L}{3,}(?:am|em)|el[ea]s?|seus?|suas?|é|são|mas|e|assim|então|por exemplo',
    'est[ea]s?|ess[ea]s?|isto|isso|aquel[ea]s?|aqui|acima|abaixo|anterior|seguinte|nós|nosso|você|figura|tabela|capítulo',
  ),
  isA: new RegExp(
    `^(?:O|A|Os|As|Uma?) ${TERM}${ASIDE}${OF_ONE}${INSERTED} (?:é|são) (?<meaning>(?:uma?|o|a|os|as) .+)\\.$`,
    'u',
  ),
  defining: patterns(
    `^(?:(?:O|A|Os|As|Uma?) )?(?:termo )?${TERM}${ASIDE} (?:consistem? em|se define como|define-se como|significa|refere-se a) (?<meaning>.+)\\.$`,
    `^(?<meaning>(?:O|A|Os|As) .+) (?:(?:é|são) (?:chamad|denominad)[oa]s?|chama-se|denomina-se) (?:(?:o|a|os|as) )?[«“]?${TERM}[»”]?\\.$`,
    ` (?:chamad[oa]s?|denominad[oa]s?|conhecid[oa]s? como|chama-se) (?:(?:o|a|os|as) )?[«“]?${TERM}[»”]?[.,]`,
  ),
  judging:
    /^(?:uma?|o|a|os|as) (?:\p{L}+ )?(?:mais (?!pequen)|menos |muito |principa|importantes?|melhor|bom|boa|únic|exemplo|razão|causa|consequência|problema|vantagem|parte (?:importante|fundamental|integrante))/u,
  connective: connective('Por sua vez|No entanto|Além disso|Assim|Portanto|Contudo|Mas|E'),
  finite: finite('é|são|era|eram|foi|foram|está|estão|tem|têm|há|pode|podem|\\p{L}+(?:avam|aram|eram|iram)'),
  capitals: 'names',
  commonWords: 'portuguese',
  beforeNoun: beforeNoun('os?|as?|uma?|uns|umas|d[oae]s?|n[oa]s?|aos?|em|por|com|entre|cada'),
  nouns: nounsAfter('o|a|os|as|uma?|d[oa]s?|n[oa]s?|aos?|às?|pel[oa]s?'),
  askTerm: (term) => `O que significa “${term}”?`,
  askWhich: 'Qual termo corresponde a esta descrição?',
  askTopic: (topic) => `Quais são os pontos principais de “${topic}”?`,
  askWho: (told) => `Quem ${told}?`,
};

const ARABIC: Language = {
  code: 'ar',
  smallWords: wordSet(`في من على إلى عن مع أن إن أو ثم هو هي هذا هذه ذلك تلك التي الذي كان كانت ما لا لم قد كل بعض أي
    بين عند حتى إذا كما لكن و يمكن هناك أيضا`),
  markers: wordSet('في على إلى التي الذي هي'),
  leaning: leaning(
    'هو|هي|وهو|وهي|لكن\\p{L}*|ثم|كما|لذلك|أما|مثلا\\p{M}?',
    '[وفلب]?(?:هذا|هذه|ذلك|تلك|هؤلاء|هنا)|أعلاه|أدناه|التالية?|السابقة?|الشكل|الجدول|الفصل|القسم|سوف',
  ),
  isA: new RegExp(`^${TERM}${ASIDE} (?:هو|هي|عبارة عن) (?!أن)(?<meaning>.+)\\.$`, 'u'),
  defining: patterns(` (?:[يت]\\p{M}?(?:سم\\p{M}*ى|دعى)|[يت]\\p{M}?عرف باسم) (?:«|“|")?${TERM}(?:»|”|")?(?:[.،]| \\()`),
  commonWords: 'arabic',
  nouns: /(?<!\p{L}|(?:^| )\p{L}?ال\p{L}+ )ال\p{L}{3,}/gu,
  askTerm: (term) => `ما المقصود بـ«${term}»؟`,
  askWhich: 'ما المصطلح الذي ينطبق عليه هذا الوصف؟',
  askTopic: (topic) => `ما أهم النقاط في «${topic}»؟`,
};

const JAPANESE: Language = {
  code: 'ja',
  smallWords: wordSet('の は が を に で と も です ます する 場合 必要'),
  markers: wordSet('の は を が に'),
  leaning:
    /^(?:また|しかし|そして|つまり|さらに|ただし|したがって|一方|なお|次に|例えば|たとえば)|[こそ](?:の|れ|こ|ちら|うした)|以下|上記|[上下]の(?:図|表|グラフ)|前述|次の|[図表] ?\d|例 ?[:：]|例と|とします|ください|ましょう|私|あなた/,
  defining: patterns(
    `^「?${JAPANESE_NOUN}」?${ASIDE} ?とは、?(?<meaning>.+?)(?:のこと)?(?:です|である|だ|を(?:いう|指す|指します|言います|いいます|意味します))。$`,
    `^「?${JAPANESE_NOUN}」?${ASIDE} ?(?:とは|は.+(?:のこと|を指し|を意味|を示すもの))`,
    `[を、は] ?(?:通常)?「?${JAPANESE_NOUN}」?${ASIDE} ?と(?:呼[ばびぶん]|い[いう](?:ます)?。|言い)`,
  ),
  commonWords: 'japanese',
  nouns: /\p{sc=Han}{3,}(?=[はがをにとでのも、。（])/gu,
  askTerm: (term) => `「${term}」とは何ですか？`,
  askWhich: 'この説明に当てはまる用語はどれですか？',
  askTopic: (topic) => `「${topic}」の要点は何ですか？`,
};

const CHINESE: Language = {
  code: 'zh',
  smallWords: wordSet('的 了 是 在 和 与 與 或 也 都 就 而 有 为 為 对 對 中 可以 一个 一個'),
  markers: wordSet('的 是 在 和 了'),
  leaning: /^(?:它|他|她|其|但|因此|所以|而|例如)|[这這那该該此]|如下|上述|[图圖表] ?\d|我们|我們|[你您]/,
  defining: patterns(
    `^(?<term>\\p{sc=Han}{2,8}?)${ASIDE}(?:是指|指的是|是(?=一[种種个個类類]))(?<meaning>.+)。$`,
    '(?:称为|稱為|叫做|叫作)[“「]?(?<term>\\p{sc=Han}{2,8})[”」]?[。，（]',
  ),

  askTerm: (term) => `“${term}”是指什么？`,
  askWhich: '哪个术语符合这个描述？',
  askTopic: (topic) => `“${topic}”的重点是什么？`,
};

/** Its questions need no words, and what would be its small words is never guessed at. */
const OTHER: Language = {
  smallWords: new Set(),
  markers: new Set(),
  defining: patterns(`^${TERM}${ASIDE} [—–] (?:это|це) (?<meaning>.+)\\.$`),
  capitals: 'names',
  askTerm: (term) => `${term}?`,
  askTopic: (topic) => `${topic}?`,
};

const KNOWN = [ENGLISH, GERMAN, FRENCH, SPANISH, ITALIAN, PORTUGUESE, ARABIC, JAPANESE, CHINESE];
const SAMPLE_LENGTH = 20_000;
const MIN_MARKER_SHARE = 0.02;
const MIN_SMALL_WORD_SHARE = 0.25;
const MIN_SHARE_IN_SENTENCE = 0.2;

/** The language of a code such as "pt-BR". */
export const languageOfCode = (code: string) => KNOWN.find((language) => language.code === code.split('-')[0]) ?? OTHER;

/** A sheet of formulas or a list of words has no sentence. */
const MOST_WORDS_OF_SHEET = 300;
const MIN_COMMON_SHARE = 0.7;

function languageOfSheet(words: string[]) {
  const named = words.filter((word) => word.length > 2);
  const shares = KNOWN.filter(({ commonWords }) => commonWords).map((language) => {
    const common = named.filter((word) => rankOf(word, language) !== undefined);
    return { language, share: common.length / named.length };
  });
  const [best, next] = shares.sort((one, other) => other.share - one.share);
  const isClear = best && best.share >= MIN_COMMON_SHARE && best.share > (next?.share ?? 0) * 1.2;
  return isClear ? best.language : OTHER;
}

export function languageOf(text: string): Language {
  const words = wordsOf(text.slice(0, SAMPLE_LENGTH)).map(fold);
  const [best] = KNOWN.map((language) => ({ language, hits: words.filter((word) => language.markers.has(word)) }))
    // One marker alone may be another language's word, such as the Dutch "of".
    .filter(({ hits }) => new Set(hits).size > 1 || hits[0] === 'the')
    .sort((a, b) => b.hits.length - a.hits.length);
  if (best && best.hits.length > words.length * MIN_MARKER_SHARE) return best.language;
  // A sentence or two may have a single marker or none. Their small words show whose they are.
  const shares = KNOWN.map((language) => {
    const own = words.filter((word) => language.smallWords.has(word));
    const alone = own.filter((word) => KNOWN.filter(({ smallWords }) => smallWords.has(word)).length === 1);
    return { language, share: own.length / words.length, alone: alone.length };
  });
  const [closest] = shares.sort((one, other) => other.share - one.share || other.alone - one.alone);
  if (closest && closest.share > MIN_SMALL_WORD_SHARE) return closest.language;
  return words.length <= MOST_WORDS_OF_SHEET ? languageOfSheet(words) : OTHER;
}

/** For a question with its answer, which may hold no marker at all. The guess may be wrong. */
export function languageOfSentence(text: string): Language {
  const known = languageOf(text);
  if (known !== OTHER) return known;
  const words = wordsOf(text)
    .map(fold)
    .filter((word) => !/^\d+$/.test(word));
  const isOwn = (word: string) => KNOWN.filter(({ smallWords }) => smallWords.has(word)).length === 1;
  const [nearest] = KNOWN.map((language) => ({ language, hits: words.filter((word) => language.smallWords.has(word)) }))
    .filter(({ hits }) => hits.length >= words.length * MIN_SHARE_IN_SENTENCE)
    .filter(({ hits }) => new Set(hits).size > 1 || hits.some(isOwn))
    .sort((a, b) => b.hits.length - a.hits.length);
  return nearest?.language ?? OTHER;
}
