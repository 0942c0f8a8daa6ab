import { ENGLISH_SMALL_WORDS, fold, wordSet, wordsOf } from './words.ts';

export type Language = {
  smallWords: ReadonlySet<string>;
  /** Frequent words that its neighbours lack, by which it is recognised. */
  markers: ReadonlySet<string>;
  /** Words by which a sentence points beyond itself, or speaks to the reader. */
  leaning?: RegExp;
  /** Sentences that introduce a term, which is the first group. */
  introducing: RegExp[];
  /** Whether a capital inside a sentence marks a name. */
  capitalsMarkNames: boolean;
  askTerm: (term: string) => string;
  askTopic: (topic: string) => string;
};

const anywhere = (words: string) => `(?<![\\p{L}\\p{M}])(?:${words})(?![\\p{L}\\p{M}])`;
const leaning = (atStart: string, elsewhere: string) =>
  new RegExp(`^${anywhere(atStart)}|${anywhere(elsewhere)}`, 'iu');
const patterns = (...sources: string[]) => sources.map((source) => new RegExp(source, 'u'));

const WORD = "[\\p{L}\\p{M}][\\p{L}\\p{M}\\d'’-]+";
const TERM = `(${WORD}(?: ${WORD}){0,2}?)`;
const ASIDE = '(?: ?[(（][^()（）]+[)）])?';
const GERMAN_NOUN = `((?:\\p{L}+e[nrs]? )?\\p{Lu}[\\p{L}\\d-]+)[“"»«]?`;
const JAPANESE_NOUN = '([\\p{sc=Han}\\p{sc=Katakana}ー・A-Za-z\\d]{2,16})';

export const ENGLISH: Language = {
  smallWords: ENGLISH_SMALL_WORDS,
  markers: wordSet('the and of with that which from are'),
  introducing: [],
  capitalsMarkNames: true,
  askTerm: (term) => `What is meant by “${term}”?`,
  askTopic: (topic) => `What are the key points of “${topic}”?`,
};

const GERMAN: Language = {
  smallWords: wordSet(`aber alle als am auch auf aus bei beim bis das dass dem den der des die diese dieser dieses durch
    ein eine einem einen einer eines er es für haben hat ihre im in ist jede jeder jedes kann kein keine können man mit
    nach nicht nur oder sein sich sie sind so über um und unter vom von vor war was wenn werden wie wird wurde zu zum zur`),
  markers: wordSet('und ist das eine nicht von wird sind'),
  leaning: leaning(
    'er|sie|es|sein\\p{L}*|ihr\\p{L}*|das (?:ist|sind|heißt|bedeutet)|so|aber|und|doch|denn|dann|auch|außerdem|andere',
    'dies\\p{L}*|solche\\p{L}*|hier\\p{L}*|dort|da(?:bei|her|durch|für|zu|von|gegen)|deshalb|nachstehend\\p{L}*|oben|unten|folgende\\p{L}*|letztere\\p{L}*|wir|uns\\p{L}*|ich|beispiel|abbildung|tabelle|kapitel|abschnitt',
  ),
  introducing: patterns(
    `^(?:(?:Der|Die|Das|Eine?) )?${GERMAN_NOUN}${ASIDE} (?:(?:ist|sind|war) (?:eine?|der|die|das)|bezeichnet|beschreibt) `,
    `^(?:Unter|Als) (?:(?:eine[mr]|de[mr]) )?${GERMAN_NOUN}${ASIDE} (?:versteht|bezeichnet|wird|werden) `,
    `(?:nennt man|[Ss]o ?genannte[nrs]?|spricht man von) (?:eine[mr] )?[„"»]?${GERMAN_NOUN}`,
    ` als [„"»]?${GERMAN_NOUN}${ASIDE} bezeichnet`,
    ` [„"»]?(\\p{Lu}[\\p{L}-]+)[“"«]?${ASIDE} genannt(?!\\p{L})`,
  ),
  capitalsMarkNames: false,
  askTerm: (term) => `Was versteht man unter „${term}“?`,
  askTopic: (topic) => `Was ist das Wichtigste zum Thema „${topic}“?`,
};

const FRENCH: Language = {
  smallWords: wordSet(`à au aux avec ce ces cette chaque d dans de des du elle en entre est et il ils l la le les leur
    mais ne on ou par pas plus pour qu que qui sa se ses son sont sur un une`),
  markers: wordSet('et est une des dans sont'),
  leaning: leaning(
    'ils?|elles?|sa|son|ses|leurs?|c|mais|et|donc|ainsi|alors|par exemple',
    'ce(?! qu)|cet|cette|ces|cela|ceci|celui-ci|celle-ci|ici|ci-dessus|ci-dessous|nous|vous|je|figure|tableau|chapitre',
  ),
  introducing: patterns(
    `^(?:(?:Les?|La|Une?) |L['’])${TERM}${ASIDE} (?:(?:est|sont) (?:une? |les? |la |des |l['’])|désignent? |constituent? |correspond(?:ent)? à |se (?:définit|caractérise) )`,
    ` (?:appelée?s?|appelle|nommée?s?) (?:(?:les?|la|une?) |l['’])?(?:« )?${TERM}(?: »)?[.,]`,
  ),
  capitalsMarkNames: true,
  askTerm: (term) => `Que signifie « ${term} » ?`,
  askTopic: (topic) => `Que faut-il retenir de « ${topic} » ?`,
};

const SPANISH: Language = {
  smallWords: wordSet(`a al cada como con cuando de del el en entre es esta este la las lo los más muy no o para pero
    por que se sin sobre son su sus también un una y`),
  markers: wordSet('y los las'),
  leaning: leaning(
    'él|ella|ellos|sus?|es|son|pero|y|así|entonces|por ejemplo',
    '(?<=^[^,]{1,30}, )es|est[aeo]|est[ao]s|es[aeo]|es[ao]s|aquí|anterior|siguiente|usted|figura|tabla|capítulo',
  ),
  introducing: patterns(
    `^(?:El|Las?|Los|Una?) ${TERM}${ASIDE} (?:(?:es|son) (?:una?|el|las?|los)|consisten? en|constituyen?|se (?:define|caracteriza)) `,
    ` (?:llamad[ao]s?|denominad[ao]s?|se llama|se denomina|conoce como) (?:(?:el|las?|los) )?«?${TERM}»?[.,]`,
  ),
  capitalsMarkNames: true,
  askTerm: (term) => `¿Qué significa «${term}»?`,
  askTopic: (topic) => `¿Cuáles son las ideas clave de «${topic}»?`,
};

const ARABIC: Language = {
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
  capitalsMarkNames: false,
  askTerm: (term) => `ما المقصود بـ«${term}»؟`,
  askTopic: (topic) => `ما أهم النقاط في «${topic}»؟`,
};

const JAPANESE: Language = {
  smallWords: wordSet('の は が を に で と も です ます する 場合 必要'),
  markers: wordSet('の は を が に'),
  leaning:
    /^(?:また|しかし|そして|つまり|さらに|ただし|したがって|一方|なお|次に|例えば|たとえば)|[こそ](?:の|れ|こ|ちら|うした)|以下|上記|[上下]の(?:図|表|グラフ)|前述|次の|[図表] ?\d|例 ?[:：]|例と|とします|ください|ましょう|私|あなた/,
  introducing: patterns(
    `^「?${JAPANESE_NOUN}」?${ASIDE} ?(?:とは|は.+(?:のこと|を指し|を意味|を示すもの))`,
    `[を、は] ?(?:通常)?「?${JAPANESE_NOUN}」?${ASIDE} ?と(?:呼[ばびぶん]|い[いう](?:ます)?。|言い)`,
  ),
  capitalsMarkNames: false,
  askTerm: (term) => `「${term}」とは何ですか？`,
  askTopic: (topic) => `「${topic}」の要点は何ですか？`,
};

const CHINESE: Language = {
  smallWords: wordSet('的 了 是 在 和 与 與 或 也 都 就 而 有 为 為 对 對 中 可以 一个 一個'),
  markers: wordSet('的 是 在 和 了'),
  leaning: /^(?:它|他|她|其|但|因此|所以|而|例如)|[这這那该該此]|如下|上述|[图圖表] ?\d|我们|我們|[你您]/,
  introducing: patterns(
    `^(\\p{sc=Han}{2,8}?)${ASIDE}(?:是指|指的是|是一[种種])`,
    '(?:称为|稱為|叫做|叫作)[“「]?(\\p{sc=Han}{2,8})[”」]?[。，（]',
  ),
  capitalsMarkNames: false,
  askTerm: (term) => `“${term}”是指什么？`,
  askTopic: (topic) => `“${topic}”的重点是什么？`,
};

/** Its questions need no words, and what would be its small words is never guessed at. */
const OTHER: Language = {
  smallWords: new Set(),
  markers: new Set(),
  introducing: patterns(`^${TERM}${ASIDE} [—–] (?:это|це) `),
  capitalsMarkNames: true,
  askTerm: (term) => `${term}?`,
  askTopic: (topic) => `${topic}?`,
};

const KNOWN = [ENGLISH, GERMAN, FRENCH, SPANISH, ARABIC, JAPANESE, CHINESE];
const SAMPLE_LENGTH = 20_000;
const MIN_MARKER_SHARE = 0.02;
const MIN_SMALL_WORD_SHARE = 0.3;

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
