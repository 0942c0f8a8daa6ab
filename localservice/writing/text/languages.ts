import { ENGLISH_SMALL_WORDS, fold, wordSet, wordsOf } from './words.ts';

export type Language = {
  /** As in "de". Without it, the language is none of those that the rules know. */
  code?: string;
  smallWords: ReadonlySet<string>;
  /** Frequent words that its neighbours lack, by which it is recognised. */
  markers: ReadonlySet<string>;
  /** Words by which a sentence points beyond itself, or speaks to the reader. */
  leaning?: RegExp;
  /** Sentences that introduce a term, which is the first group. */
  introducing: RegExp[];
  /** What a capital inside a sentence marks, if anything. Where it marks every noun, only two in a row make a name. */
  capitals?: 'names' | 'nouns';
  /** Its list in the package of common words. */
  commonWords?: string;
  /** Where a noun stands. English has a tagger for that. */
  nouns?: RegExp;
  askTerm: (term: string) => string;
  askTopic: (topic: string) => string;
  /** Asks for the person of whom these words tell something. */
  askWho?: (told: string) => string;
};

const anywhere = (words: string) => `(?<![\\p{L}\\p{M}])(?:${words})(?![\\p{L}\\p{M}])`;
const leaning = (atStart: string, elsewhere: string) =>
  new RegExp(`^${anywhere(atStart)}|${anywhere(elsewhere)}`, 'iu');
const patterns = (...sources: string[]) => sources.map((source) => new RegExp(source, 'u'));

const WORD = "[\\p{L}\\p{M}][\\p{L}\\p{M}\\d'’-]+";
const TERM = `(${WORD}(?: ${WORD}){0,2}?)`;
const ASIDE = '(?: ?[(（][^()（）]+[)）])?';
const GERMAN_NOUN = `((?:\\p{L}+e[nrs]? )?\\p{Lu}[\\p{L}\\d-]+)[“"»«]?`;
/** "la consideraban": there the "la" is a pronoun, and a verb follows. */
const ROMANCE_VERB =
  "aban?|ían?|aron|ieron|[aei]vano?|[ai]rono|avam|iam|[aei]ram|aient|ait|èrent|[aei]?ndo|pour l['’]\\p{Ll}+er";
/** In Romance languages, a noun stands behind its article. */
const nounsAfter = (articles: string) =>
  new RegExp(`(?<=(?:^|[ (])(?:${articles})(?: |['’]))\\p{Ll}[\\p{L}-]{3,}(?!\\p{L})(?<!${ROMANCE_VERB})`, 'giu');
const JAPANESE_NOUN = '([\\p{sc=Han}\\p{sc=Katakana}ー・A-Za-z\\d]{2,16})';

export const ENGLISH: Language = {
  code: 'en',
  smallWords: ENGLISH_SMALL_WORDS,
  markers: wordSet('the and of with that which from are'),
  introducing: [],
  capitals: 'names',
  commonWords: 'english',
  askTerm: (term) => `What is meant by “${term}”?`,
  askTopic: (topic) => `What are the key points of “${topic}”?`,
  askWho: (told) => `Who ${told}?`,
};

const GERMAN: Language = {
  code: 'de',
  smallWords: wordSet(`aber alle als am auch auf aus bei beim bis das dass dem den der des die diese dieser dieses durch
    ein eine einem einen einer eines er es für haben hat ihre im in ist jede jeder jedes kann kein keine können man mit
    nach nicht nur oder sein sich sie sind so über um und unter vom von vor war was wenn werden wie wird wurde zu zum zur`),
  markers: wordSet('und ist das eine nicht von wird sind'),
  leaning: leaning(
    'er|sie|es|sein\\p{L}*|ihr\\p{L}*|das (?:ist|sind|heißt|bedeutet)|so|aber|und|doch|denn|dann|auch|außerdem|andere',
    'dies\\p{L}*|solche\\p{L}*|hier\\p{L}*|dort|da(?:bei|her|durch|für|zu|von|gegen)|deshalb|nachstehend\\p{L}*|oben|unten|folgende\\p{L}*|letztere\\p{L}*|wir|uns\\p{L}*|ich|beispiel|abbildung|tabelle|kapitel|abschnitt',
  ),
  introducing: patterns(
    `^(?:Der|Die|Das|Eine?) ${GERMAN_NOUN}${ASIDE} (?:(?:ist|sind|war) (?:eine?|der|die|das)|bezeichnet|beschreibt) `,
    `^${GERMAN_NOUN}${ASIDE} (?:(?:ist|sind) (?:eine?|der|die|das)|bezeichnet|beschreibt) `,
    `^(?:Unter|Als) (?:(?:eine[mr]|de[mr]) )?${GERMAN_NOUN}${ASIDE} (?:versteht|bezeichnet|wird|werden) `,
    `(?:nennt man|[Ss]o ?genannte[nrs]?|spricht man von) (?:eine[mr] )?[„"»]?${GERMAN_NOUN}`,
    ` als [„"»]?${GERMAN_NOUN}${ASIDE} bezeichnet`,
    ` [„"»]?(\\p{Lu}[\\p{L}-]+)[“"«]?${ASIDE} genannt(?!\\p{L})`,
  ),
  capitals: 'nouns',
  commonWords: 'german',
  nouns: /(?<=(?:^(?:Der|Die|Das|Eine?)|[\p{L}\d,]) )\p{Lu}[\p{L}-]{4,}/gu,
  askTerm: (term) => `Was versteht man unter „${term}“?`,
  askTopic: (topic) => `Was ist das Wichtigste zum Thema „${topic}“?`,
  askWho: (told) => `Wer ${told}?`,
};

const FRENCH: Language = {
  code: 'fr',
  smallWords: wordSet(`à au aux avec ce ces cette chaque d dans de des du elle en entre est et il ils l la le les leur
    mais ne on ou par pas plus pour qu que qui sa se ses son sont sur un une`),
  markers: wordSet('et est une des dans sont'),
  leaning: leaning(
    'ils?|elles?|sa|son|ses|leurs?|c|mais|et|donc|ainsi|alors|par exemple',
    'ce(?! qu)|cet|cette|ces|cela|ceci|celui-ci|celle-ci|ici|ci-dessus|ci-dessous|nous|vous|je|figure|tableau|chapitre',
  ),
  introducing: patterns(
    `^(?:(?:Les?|La|Une?) |L['’])${TERM}${ASIDE} (?:(?:est|sont) (?:une? |les? |la |des |l['’])(?!plus |moins )|désignent? |constituent? |correspond(?:ent)? à |se (?:définit|caractérise) )`,
    ` (?:appelée?s?|appelle|nommée?s?) (?:(?:les?|la|une?) |l['’])?(?:« )?${TERM}(?: »)?[.,]`,
  ),
  capitals: 'names',
  commonWords: 'french',
  nouns: nounsAfter('les?|la|une?|des|du|aux?|l|d'),
  askTerm: (term) => `Que signifie « ${term} » ?`,
  askTopic: (topic) => `Que faut-il retenir de « ${topic} » ?`,
  askWho: (told) => `Qui ${told} ?`,
};

const SPANISH: Language = {
  code: 'es',
  smallWords: wordSet(`a al cada como con cuando de del el en entre es esta este la las lo los más muy no o para pero
    por que se sin sobre son su sus también un una y`),
  markers: wordSet('y los las'),
  leaning: leaning(
    'él|ella|ellos|sus?|es|son|están?|se(?! (?:denomina|llama|conoce|define))|pero|y|así|entonces|por ejemplo',
    '(?<=^[^,]{1,30}, )es|est[aeo]|est[ao]s|es[aeo]|es[ao]s|aquí|anterior|siguiente|usted|figura|tabla|capítulo',
  ),
  introducing: patterns(
    `^(?:El|Las?|Los|Una?) ${TERM}${ASIDE} (?:(?:es|son) (?:una?|el|las?|los)(?! más)|consisten? en|constituyen?|se (?:define|caracteriza)) `,
    ` (?:llamad[ao]s?|denominad[ao]s?|se llama|se denomina|conoce como) (?:(?:el|las?|los) )?«?${TERM}»?[.,]`,
  ),
  capitals: 'names',
  commonWords: 'spanish',
  nouns: nounsAfter('el|la|los|las|una?|del|al'),
  askTerm: (term) => `¿Qué significa «${term}»?`,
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
    'egli|ella|essi|esse|esso|essa|lui|lei|loro|su[oae]i?|è|sono|ma|e|così|inoltre|poi|quindi|per esempio|ad esempio',
    'quest[oaie]|quell[oaie]|quegli|qui|tale|tali|sopra|sotto|seguent[ei]|precedent[ei]|noi|nostr[oaie]|figura|tabella|capitolo',
  ),
  introducing: patterns(
    `^(?:(?:Il|Lo|La|I|Gli|Le|Una?|Uno) |L['’]|Un['’])${TERM}${ASIDE} (?:(?:è|sono) (?:una?|uno|il|lo|la|i|gli|le|l['’]|un['’])|consistono?|indicano?|si (?:definisce|intende)) ?`,
    ` (?:chiamat[oaie]|dett[oaie]|si chiama|denominat[oaie]) (?:(?:il|lo|la|i|gli|le) |l['’])?«?${TERM}»?[.,]`,
  ),
  capitals: 'names',
  commonWords: 'italian',
  nouns: nounsAfter('il|lo|la|i|gli|le|una?|uno|(?:a|da|de|ne|su)(?:l|llo|lla|i|gli|lle|ll)|l|d'),
  askTerm: (term) => `Che cosa significa «${term}»?`,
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
    'el[ea]s?|seus?|suas?|é|são|mas|e|assim|então|por exemplo',
    'est[ea]s?|ess[ea]s?|isto|isso|aquel[ea]s?|aqui|acima|abaixo|anterior|seguinte|nós|nosso|você|figura|tabela|capítulo',
  ),
  introducing: patterns(
    `^(?:O|A|Os|As|Uma?) ${TERM}${ASIDE} (?:(?:é|são) (?:uma?|o|a|os|as)|consistem?|constituem?|se (?:define|caracteriza)) `,
    ` (?:chamad[oa]s?|denominad[oa]s?|conhecid[oa]s? como|chama-se) (?:(?:o|a|os|as) )?[«“]?${TERM}[»”]?[.,]`,
  ),
  capitals: 'names',
  commonWords: 'portuguese',
  nouns: nounsAfter('o|a|os|as|uma?|d[oa]s?|n[oa]s?|aos?|às?|pel[oa]s?'),
  askTerm: (term) => `O que significa “${term}”?`,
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
  introducing: patterns(
    `^${TERM}${ASIDE} (?:هو|هي|عبارة عن) (?!أن)`,
    ` (?:[يت]\\p{M}?(?:سم\\p{M}*ى|دعى)|[يت]\\p{M}?عرف باسم) (?:«|“|")?${TERM}(?:»|”|")?(?:[.،]| \\()`,
  ),
  commonWords: 'arabic',
  nouns: /(?<!\p{L}|(?:^| )\p{L}?ال\p{L}+ )ال\p{L}{3,}/gu,
  askTerm: (term) => `ما المقصود بـ«${term}»؟`,
  askTopic: (topic) => `ما أهم النقاط في «${topic}»؟`,
};

const JAPANESE: Language = {
  code: 'ja',
  smallWords: wordSet('の は が を に で と も です ます する 場合 必要'),
  markers: wordSet('の は を が に'),
  leaning:
    /^(?:また|しかし|そして|つまり|さらに|ただし|したがって|一方|なお|次に|例えば|たとえば)|[こそ](?:の|れ|こ|ちら|うした)|以下|上記|[上下]の(?:図|表|グラフ)|前述|次の|[図表] ?\d|例 ?[:：]|例と|とします|ください|ましょう|私|あなた/,
  introducing: patterns(
    `^「?${JAPANESE_NOUN}」?${ASIDE} ?(?:とは|は.+(?:のこと|を指し|を意味|を示すもの))`,
    `[を、は] ?(?:通常)?「?${JAPANESE_NOUN}」?${ASIDE} ?と(?:呼[ばびぶん]|い[いう](?:ます)?。|言い)`,
  ),
  commonWords: 'japanese',
  nouns: /\p{sc=Han}{3,}(?=[はがをにとでのも、。（])/gu,
  askTerm: (term) => `「${term}」とは何ですか？`,
  askTopic: (topic) => `「${topic}」の要点は何ですか？`,
};

const CHINESE: Language = {
  code: 'zh',
  smallWords: wordSet('的 了 是 在 和 与 與 或 也 都 就 而 有 为 為 对 對 中 可以 一个 一個'),
  markers: wordSet('的 是 在 和 了'),
  leaning: /^(?:它|他|她|其|但|因此|所以|而|例如)|[这這那该該此]|如下|上述|[图圖表] ?\d|我们|我們|[你您]/,
  introducing: patterns(
    `^(\\p{sc=Han}{2,8}?)${ASIDE}(?:是指|指的是|是一[种種])`,
    '(?:称为|稱為|叫做|叫作)[“「]?(\\p{sc=Han}{2,8})[”」]?[。，（]',
  ),

  askTerm: (term) => `“${term}”是指什么？`,
  askTopic: (topic) => `“${topic}”的重点是什么？`,
};

/** Its questions need no words, and what would be its small words is never guessed at. */
const OTHER: Language = {
  smallWords: new Set(),
  markers: new Set(),
  introducing: patterns(`^${TERM}${ASIDE} [—–] (?:это|це) `),
  capitals: 'names',
  askTerm: (term) => `${term}?`,
  askTopic: (topic) => `${topic}?`,
};

const KNOWN = [ENGLISH, GERMAN, FRENCH, SPANISH, ITALIAN, PORTUGUESE, ARABIC, JAPANESE, CHINESE];
const SAMPLE_LENGTH = 20_000;
const MIN_MARKER_SHARE = 0.02;
const MIN_SMALL_WORD_SHARE = 0.3;
const MIN_SHARE_IN_SENTENCE = 0.2;

/** The language of a code such as "pt-BR". */
export const languageOfCode = (code: string) => KNOWN.find((language) => language.code === code.split('-')[0]) ?? OTHER;

export function languageOf(text: string): Language {
  const words = wordsOf(text.slice(0, SAMPLE_LENGTH)).map(fold);
  const [best] = KNOWN.map((language) => ({ language, hits: words.filter((word) => language.markers.has(word)) }))
    // One marker alone may be another language's word, such as the Dutch "of".
    .filter(({ hits }) => new Set(hits).size > 1 || hits[0] === 'the')
    .sort((a, b) => b.hits.length - a.hits.length);
  if (best && best.hits.length > words.length * MIN_MARKER_SHARE) return best.language;
  // A sentence or two may have a single marker or none.
  const smallWords = words.filter((word) => ENGLISH_SMALL_WORDS.has(word));
  return smallWords.length > words.length * MIN_SMALL_WORD_SHARE ? ENGLISH : OTHER;
}

/** For a question with its answer, which may hold no marker at all. The guess may be wrong. */
export function languageOfSentence(text: string): Language {
  const known = languageOf(text);
  if (known !== OTHER) return known;
  const words = wordsOf(text).map(fold);
  const [nearest] = KNOWN.map((language) => ({ language, hits: words.filter((word) => language.smallWords.has(word)) }))
    .filter(({ hits }) => new Set(hits).size > 1 && hits.length > words.length * MIN_SHARE_IN_SENTENCE)
    .sort((a, b) => b.hits.length - a.hits.length);
  return nearest?.language ?? OTHER;
}
