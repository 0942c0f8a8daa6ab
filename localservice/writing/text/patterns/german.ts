import { FORMULA } from '../markup.ts';
import { alone, asCondition, asSubject, BREAKS_OFF, INCOMPLETE, saysLittle, TELLS_APART } from './germanForms.ts';
import { anywhere, leaning, patterns, type Patterns } from './pattern.ts';

const PERSONAL = 'sie|ihn|ihm|ihr\\p{L}*|er|es|sein\\p{L}*|da(?:bei|durch|für|mit|raus|rin|von|zu)|dort';
const either = (words: string) => `(?:${words.trim().split(/\s+/).join('|')})`;
const ARTICLE = '(?:(?:[Ee]ine?[mnrs]?|[Dd](?:er|ie|as|e[mnrs])) )?';
const NOUN =
  "(?!(?:D(?:er|ie|as|e[mnrs])|Eine?[mnrs]?|Dies\\p{Ll}*|A[mnu][fs]?|Beim?|Aufgrund|Durch|Für|Gemäß|I[mn]|Laut|Mit|Nach|Neben|Ohne|Seit|Trotz|Unter|Vo[mnr]|Wegen|Zu[mr]?|(?:Ihr|Sein)e?[mnrs]?) )(?:\\p{Lu}|\\d\\p{L}?-\\p{Lu})[\\p{L}\\d'’-]*[\\p{L}\\d]";
const AHEAD_OF_NAME =
  either(`[Ee]ine?[mnrs]? [Dd](?:er|ie|as|e[mnrs]) [Ii][mn] [Aa][mn] [Zz]u[mr]? [Vv]o[mn] [Bb]eim? [Uu]nter [Aa]us
  [Aa]uf [Mm]it [Dd]urch [Ff]ür [Aa]ls [Uu]nd oder auch man wird werden heißt heißen sogenannte[mnrs]? genannte[mnrs]?`);
const NO_ADJECTIVE =
  either(`andere\\p{L}* meisten weitere\\p{L}* viele\\p{L}* einige\\p{L}* manche\\p{L}* mehrere beide\\p{L}* alle\\p{L}*
  jede\\p{L}* keine\\p{L}* diese\\p{L}* erste\\p{L}* zweite\\p{L}* eine?[mnrs]? de[nr] die ihre\\p{L}* seine\\p{L}* unter über oder ohne heute
  \\p{L}+weise genannte[mnrs]?`);
/** "latente Wärme", "Extreme Programming", "Satz des Pythagoras" */
const TERM = `(?:[Ss]o ?genannte[mnrs]? )?[„“"»‚‘]?(?<![\\p{L}-])(?<term>(?:(?<=${AHEAD_OF_NAME} [„“"»‚‘]?)(?:(?!${NO_ADJECTIVE} )[\\p{Ll}-]+e[mnrs]? ){1,2}|(?<=^)\\p{Lu}\\p{Ll}+e[rs]? [\\p{Ll}-]+e[rs]? )?(?:${NOUN} (?:(?:v[ao]n|d[aei]|del|du|of|the) )*){0,3}${NOUN}(?: (?:der|des) (?:\\p{Ll}+en )?${NOUN})?)[“”"«‘’]?`;
const NAMED = `${ARTICLE}(?:(?:\\p{Ll}+e[mnrs]? )?(?:(?:Fachb|B)egriffe?s?,?|Ausdrucks?|Bezeichnung|Neologismus|Stichworts?|Terminus|(?:Kunstw|W)ort|Name[ns]?) )?${ARTICLE}${TERM}`;

const PREPOSITION =
  either(`ab an auf aus außer bei beim bis durch für gegen gegenüber hinter im in ins innerhalb je laut mit nach neben
  ohne pro seit trotz über um unter vom von vor während wegen zu zum zur zwischen`);
const NO_ADVERB = either(
  `${PREPOSITION} als wie siehe nicht nur allein angetreten ausschließlich bemüht bestrebt fast kaum nie niemals kein\\p{L}* so es er sie man und oder sowie sowohl außerdem ebenfalls ebenso ferner zudem dass bevor denn indem nachdem ob obwohl sobald sodass weil wenn ein\\p{L}* d(?:er|ie|as|e[mnrs])`,
);
const PLACE =
  '(?:(?!unter de[mr] (?:Begriff|Bezeichnung|Namen) )(?:aus|bei|beim|für|gemäß|i[mn]|innerhalb|laut|nach|seit|unter|vor|zu[mr]?) (?!der Lage[ ,])(?:[\\p{Ll}\\d-]+ ){0,3}?(?:(?<=(?:a|i|vo|zu)m |zur |de[mnrs] )\\p{Lu}\\p{Ll}+en (?=\\p{Lu}))?(?!(?<=(?:a|i|vo|zu)m |zur |de[mnrs] )(?!(?:Allgemein|Besonder|Einzeln|Übrig|Wesentlich)en )\\p{Lu}\\p{Ll}+en \\p{Lu})(?:\\p{Lu}\\p{L}+- und )?\\p{Lu}[\\p{L}-]+(?:(?:, \\p{Lu}[\\p{L}-]+)* (?:und|oder) \\p{Lu}[\\p{L}-]+)?)';
const MIDDLE = `(?:(?:${PLACE}|(?!${NO_ADVERB} )\\p{Ll}+)(?:,(?! (?:d(?:er|ie|as|e[mn])|welche[mnrs]?) ))? )`;
const ADVERB = `(?:${either(`aber allerdings allgemein also auch beispielsweise daher damals damit dabei demnach dann eigentlich einfach früher
  generell grundsätzlich häufig heute hier hingegen immer jedoch jeweils letztlich meist meistens nämlich normalerweise oft
  somit sozusagen stets typischerweise ursprünglich wiederum üblicherweise zugleich zunächst`)} |vor allem |vereinfacht gesagt |${PLACE},? )`;
/** With these endings a noun is feminine, so that "der Meinung" is no subject. */
const DER =
  'der (?!\\p{Ll}+en |\\p{Lu}[\\p{L}-]+ \\p{Ll}+te |\\p{Lu}\\p{Ll}+en \\p{Lu})(?!(?:\\p{Ll}+ )?\\p{Lu}\\p{L}*(?:ung|heit|keit|schaft|tät|ion|ik|sache|sicht)(?!\\p{L}))';
const ONE = `(?:${DER}|(?:eine?n?|eine[rs](?= (?:der|von))|de[nr]jenigen?|de[nr](?= \\p{Ll}+[nt]e )|den|die(?:jenigen?)?|das(?:jenige)?|jede[nrs]?|alles?|etwas|jemand|wenn|was) )`;
/** "flüssiges Gestein", "negativ geladene Teilchen", "lange, parallel zum Wind verlaufende Hügel" */
const KIND = `(?:(?:(?!${NO_ADVERB} )\\p{Ll}+ )?(?!${NO_ADVERB} )[\\p{Ll}-]+e[rs]?, (?=(?:[\\p{L}-]+ ){1,6}[\\p{Ll}-]+(?:[nt]|en)e[rs]? \\p{Lu}))?(?:(?:${PREPOSITION} (?:\\p{Ll}+ ){0,2}\\p{Lu}[\\p{L}-]+ (?=\\p{Ll}+(?:[nt]|en)e[rs]? ))?(?:(?!${NO_ADVERB} )[\\p{Ll}-]+,? ){0,3}(?!${NO_ADVERB} )[\\p{Ll}-]+e[rs]?,? )?\\p{Lu}[\\p{L}-]+[ ,]`;
/** What a thing is said to be, without the "in der Regel" ahead of it. */
const IS_SAID = `${MIDDLE}{0,3}?(?=["„]?(?!wenn )${ONE})|${ADVERB}{0,2}?(?=["„]?${KIND}|wenn )`;
const MEANING = `(?:${IS_SAID})(?<meaning>.+?)`;
/** The same behind a verb that has nothing else to say. */
const GIVEN_MEANING = `(?:${IS_SAID}|${ADVERB}{0,2}(?!(?:${NO_ADVERB}|sich) )(?=\\p{L}))(?<meaning>.+?)`;
const WHICH = `(?:(?:${PREPOSITION} )?(?:der|die|das|den|dem|dessen|deren|denen)|welche[mnrs]?)`;
const RELATIVE = `(?:, (?:${WHICH}|um|wenn|wie) [^,;()]+)`;
const NO_SENTENCE =
  '(?![^,;()]* (?:beträgt|bleibt|gehör(?:t|en)|gibt|hat|haben|ist|kann|können|liegt|sind|steht|war|waren|wird|werden) )';
/** "… neben der Architektur, der Grafik und der Zeichnung" */
const NO_LIST = `(?!${ARTICLE}\\p{Lu}[\\p{L}-]+(?: und |, ${ARTICLE}\\p{Lu}[\\p{L}-]+(?:,| und )))`;
/** The same where it stands beside its term: "Flächen, die …", but not "Priester, Hirte und Bischof" */
const THING = `${NO_SENTENCE}${NO_LIST}(?=(?:eine?n?|jene[nrs]?|alles?|jede[nrs]?) |(?:${DER}|die |das )(?:(?!${NO_ADVERB} )[\\p{Ll}\\d-]+,? ){0,3}\\p{Lu}|(?:(?!${NO_ADVERB} )[\\p{Ll}-]+e[rs]?,? ){0,3}(?:\\p{Lu}\\p{Ll}+e[rs]? )?\\p{Lu}[\\p{L}-]+(?: (?:${PREPOSITION}|d(?:er|es)|eine[rs]|\\p{Ll}+er) |, ${WHICH} ))`;
/** Ends in a noun, as "zur Folge gehabt" doesn't. */
const TO_NOUN = '[^,;:()–]*(?<![\\p{L}-])\\p{Lu}[\\p{L}\\d-]+[“"”]?(?: \\([^()]*\\))?';
/** "eine Rotation des Aufwindbereiches", but not what follows "der", or "Zusammenschluss" */
const PHRASE = `(?<!(?:^|[ (])(?:d(?:er|ie|as|e[mnrs])|eine?[mnrs]?|(?:d(?:er|ie|as|e[mnrs])|eine?[mnrs]?) \\p{Ll}+|\\p{Ll}+e[mnrs]?) )(?!(?:oder|aber|über|unter) |(?<=\\p{Lu}[\\p{L}-]+ )\\p{Ll}+er |\\p{Ll}+en )(?:(?:[Ee]ine[nr]?|[Ee]in|[Dd]ie|[Dd]as) )?(?:(?!(?:d(?:er|ie|e[mnrs])|eine[mnrs]?) )[\\p{Ll}-]+e[nrs]?,? )*\\p{Lu}[\\p{L}-]+(?: (?:(?:direkt |rund )?(?!zwischen|ins |in (?!de[mnr] |eine[mr] ))${PREPOSITION}|der|des|eine[rs]) (?:\\p{Ll}+ ){0,2}\\p{Lu}[\\p{L}-]+){0,2}`;
const REST = '(?<rest>, .+?)?';
const END = '[.;]?$';
/** "(von lateinisch …)", ", kurz auch … genannt," */
const BESIDE = `(?:/\\p{Lu}[\\p{L}-]+)?(?: eine[rs] (?:\\p{Ll}+en )?\\p{Lu}[\\p{L}-]+)?(?:(?:, \\p{Lu}[\\p{L}-]+)* (?:oder|bzw\\.|beziehungsweise) (?:auch )?${ARTICLE}(?:\\p{Ll}+ )?[^ ,]+)?(?: ?\\([^()]*\\)| ${FORMULA}| ?\\[[^\\]]*\\])?(?:, (?!und |aber )[^;.]{1,200}?,| [–-] [^;.–]{1,60} [–-])?`;
const SUBJECT = '(?!(?:A[mn]|Als|Auf|Aus|Bei|Beim|Durch|I[mn]|Mit|Nach|Seit|Unter|V[oi][mnr]|Zu[mr]?|Es|So) )\\p{Lu}';
/** "Die größte Insel ist …" tells of islands in passing. */
const RANK = either(
  `ander beliebt best bekannt einzig erst größt häufig höchst klassisch neu typisch verbreitet wichtig letzt nächst weiter weniger wichtigst zweit`,
);
/** Between a noun and the article of another stands a verb. */
const ACTS =
  '(?<= )(?!(?:mit|seit|samt|statt|laut|bis|gegen|neben|zwischen|wegen|oben|unten|heute) )\\p{Ll}{2,}(?:t|te|en) (?:eine?[mnr]?|de[mn]|die|das|sich|nicht) ';
/** What a sentence names behind it: "Eine Bucht, die tief ist, …". A verb of its own would make another clause of it. */
const TOLD = `(?![^,]*${ACTS})(?!\\p{L}+ (?:die|das|den|dem|eine?[mnr]?|man|es|sich|sie|er) )${SUBJECT}(?:(?! (?:hat|haben|heißt|heißen|ist|sind|wird|werden) )[^,])+(?:,(?:(?! heiß(?:t|en) ).)+?)??(?<!, (?:der|die|das|eine?) (?:\\p{Ll}+ )?\\p{Lu}[\\p{L}-]+)`;
/** Words that open a sentence ahead of its verb, and are no nouns. */
const OPENER =
  either(`De[mns] Eine[mnrs] Allgemein Andersherum Auch Außerdem Damals Dann Dort Früher Heute Hier Insgesamt Insofern Kaum Meist Oft Vielfach
  Zudem Zuvor Was Welche[mnrs]? Wer Wie Wiederum Wo Überdies Zunächst`);
const START = `^(?!${OPENER} )(?:[^.:]{1,30}: )?`;
const MEANT = `(?:(?:bezeichne(?:t|n)|mein(?:t|en))|(?:heiß(?:t|en)|nennt man)(?= ${ONE}))`;

/** Verbs that tell what a thing is for, or what it consists of. */
const DOES = `(?:${either(`bekämpf bild erkenn erklär erzeug filter kontrollier koordinier mess miss produzier regel regulier reinig schütz
  sicher speicher steuer transportier übernehm übernimm überwach umfass veranschaulich verbind verhinder vernicht versorg verwandel
  wandel ziel`)}(?:e?t|e?n))`;

/** "Yoga war früher ein Weg, der …" leaves open what it is now. */
const ONCE = '(?:[Aa]nfangs|[Dd]amals|[Ee]inst|[Ff]rüher|[Uu]rsprünglich|[Zz]uerst|[Zz]unächst)';
/** "Eine Hausnummer bezeichnet ein Haus", but is none. */
const SIGN = '(?:[Aa]dresse|[Kk]ennung|[Nn]ame|[Nn]ummer|[Ss]ymbol|[Zz]eichen)n?';

/** A name with what may stand beside it, and the same at the head of its sentence */
const NAME = `${NAMED}${BESIDE}`;
const SUBJECT_NAME = `${START}${NAME}`;
const SO_CALLED = '[Ss]o ?genannte[mnrs]?';
const DEFINED = '(?:definiert|verstanden)';
/** "Batterien, die geladen werden können, werden … genannt" has its verb behind the second comma. */
const NO_MODAL = '(?! (?:können|müssen|sollen|dürfen))';
/** What follows the case in which a name fits: "…, spricht man von Inflation" */
const NAMES_CASE = `(?:so |dann )?(?:spricht man (?:\\p{Ll}+ )?von|nennt man (?:das|dies|es|sie|ihn)|heißt (?:das|dies|es|sie|er)|handelt es sich um|(?:bezeichnet man|wird) (?:das|dies|es) (?:\\p{Ll}+ )?als) ${NAMED}(?:[.,;]|$| \\(| oder | bezeichnet)`;
const PHRASE_END = '(?=[,;](?! (?:dass|ob) )|\\.$)';
/** In Switzerland, a bay "heisst Fjord". */
const alsoInSwiss = (...sources: string[]) =>
  patterns(...sources.map((source) => source.replaceAll('heiß', 'hei(?:ß|ss)')));

export const GERMAN_PATTERNS: Patterns = {
  pointing: anywhere(`dies\\p{L}*|solch\\p{L}*|das (?=nennt|heißt|ist)|${PERSONAL}`),
  leaning: leaning(
    '(?:(?:da|wenn|weil|obwohl|während|nachdem|bevor|für|durch|mit|bei|an|auf|aus|in|von) )?(?:er|sie|es|ih[mn]|ihnen|ihr\\p{L}*|sein\\p{L}*)|[id][mnei]\\p{L}* (?:erst(?!mal)|zweit|dritt|letzt|ander|beid|gleich|selb)\\p{L}+|ihr\\p{L}*|das (?:ist|sind|war|heißt|bedeutet|nennt|geschieht|passiert|gilt|liegt|kommt|führt|macht)|ein\\p{L}* (?:weiter|ander|bekannt)\\p{L}+|so|aber|und|doch|dennoch|trotzdem|denn|dann|auch|außerdem|zum beispiel|andere|(?:analysier|begründ|berechn|beschreib|beurteil|diskutier|erklär|erläuter|nenn|prüf|skizzier|untersuch|vergleich)e(?:n(?=,))?|(?:warum|weshalb|wieso|wozu) [^?]*',
    'dies\\p{L}*|solche\\p{L}*|ebenfalls|hier(?!arch)\\p{L}*|dort|(?:da(?:bei|her|durch|für|zu|von|gegen|raufhin)(?!, (?:dass|ob|w))|deshalb)(?<!, (?:d(?:er|ie|as|e[mn])|welche[mnrs]?) (?:\\p{L}+ )?\\p{L}+)|nachstehend\\p{L}*|oben|unten|folgende\\p{L}*|letztere\\p{L}*|d(?:er|ie|as|em|en) er|bereits \\p{L}+en|wir|uns(?:er\\p{L}*)?|ich|du|di[rc]h?|dein\\p{L}*|euch|die genannten|(?<!zum )beispiel|abbildung|tabelle|kapitel|abschnitt',
  ),
  goesOn:
    /^(?:Er|Sie(?! (?:haben|können|müssen|sehen|sind|sollten|werden) )|Es (?=be|dient|ent|misst|umfasst|ver)|Ihre?|Seine?) /u,
  endsInTerm:
    /(?:gibt es (?:\p{Ll}+ )?|(?:^| )(?:sind|ist|heißt|heißen) |, |so ?genannten? )(?:d(?:ie|er|as) )?(?:(?<adjective>\p{Ll}+e)n? )?(?<term>\p{Lu}[\p{L}-]+)\.$/u,
  takesUp: [
    [/^(?:Dies|Das) (?=(?:ist|sind) )/u, '# '],
    [/^Darunter (?=versteh|fass|wird |werden )/u, 'Unter # '],
    [/^(?:Damit|Hiermit) (?=bezeichne|mein|ist |sind )/u, 'Mit # '],
  ],
  // "Eine Ausnahme ist der Wal, …" and "Die einfachste Form ist …" tell an instance of the thing.
  isA: new RegExp(
    `^(?!(?:(?:Der|Die|Das) (?:\\p{Ll}+ )?)?\\p{L}{3,}(?<!fe|robu|s)ste |Die \\p{Ll}{3,}sten |D(?:er|ie|as) eine |(?:Der|Die|Das) (?:Effekt|Methode|Phänomen|Verfahren|Vorgang) |Eine? [^,]+ (?:sind|ist (?:der|die|das) (?:\\p{Ll}+(?<!ste) )?\\p{Lu}[\\p{L}-]+(?: \\p{Lu}[\\p{L}-]+)*[,.]))${SUBJECT_NAME} (?:ist|sind|war|waren|gelten als|gilt als|bedeute[nt]|steh(?:t|en) für|bezieh(?:t|en) sich auf|umfass(?:t|en)|beinhalte[nt]),? (?!${ONCE} )(?![^,]* (?:(?:be|ent|er|(?:\\p{Ll}{2,8})?ge|ver|zer)\\p{Ll}+(?:t|en)|\\p{Ll}+(?:bar|haft|ig|isch|lich|los|sam|voll|wert))\\.?$)${MEANING}${END}`,
    'u',
  ),
  defining: alsoInSwiss(
    // Unter einem Fjord versteht man eine Bucht.
    `(?:[Uu]nter|Als|Mit) ${NAME} (?:versteh|bezeichne|mein|fass|definier)(?:t|en|n) (?:man|wir|(?:die )?\\p{Lu}\\p{L}+en?) (?![^,]* als )${GIVEN_MEANING}(?: zusammen)?${END}`,
    // Als Fjord wird eine Bucht bezeichnet, die …
    `(?:Als(?=.+ (?:bezeichnet|definiert|verstanden))|[Uu]nter(?=.+ (?:verstanden|zu verstehen|zusammengefasst))|Mit(?=.+ (?:bezeichnet|gemeint))) ${NAME} (?:wird|werden|sind|ist) ${MEANING}(?: auch)?,? (?:bezeichnet|definiert|gemeint|verstanden|zu verstehen|zusammengefasst)${REST}${END}`,
    // Dort wird unter einem Fjord eine Bucht verstanden, die …
    `(?:wird|werden|ist|sind) unter ${NAME} ${MEANING} (?:verstanden|zu verstehen)${REST}${END}`,
    // Man versteht unter einem Fjord eine Bucht.
    `(?:(?:versteht|bezeichnet|meint) man|[Mm]an (?:versteht|bezeichnet|meint)) (?:unter|als|mit) ${NAME} ${MEANING}${END}`,
    // Wir können den Fjord definieren als eine Bucht.
    `(?:[Mm]an|[Ww]ir) (?:kann|können) ${NAME} definieren als ${MEANING}${END}`,
    // Hinter dem Fjord verbirgt sich eine Bucht.
    `Hinter ${NAME} verb(?:irgt|ergen) sich ${MEANING}${END}`,
    // Alle Buchten mit steilen Wänden bilden die Fjorde.
    `^(?<meaning>Alle [^;]+?),? bilden d(?:ie|as|en) ${TERM}(?:[.,]| oder )`,
    // Man definiert den Fjord als Bucht.
    `(?:[Mm]an definiert|definiert man) ${NAME} als ${MEANING}${END}`,
    // Bei einem Fjord handelt es sich um eine Bucht.
    `[Bb]eim? ${NAME} handelte? es sich (?![^,]* nicht )(?:[^,.]{1,40}? )??um (?<meaning>.+)${END}`,
    // Ein Fjord ist definiert als eine Bucht.
    `${SUBJECT_NAME} (?:ist|sind|wird|werden) (?:\\p{Ll}+ ){0,2}${DEFINED},? als (?<meaning>.+)${END}`,
    // Ein Fjord wird als eine Bucht definiert.
    `${SUBJECT_NAME} (?:ist|sind|wird|werden|wurden?) (?:\\p{Ll}+ ){0,2}als (?<meaning>.+) ${DEFINED}(?:${END}|:)`,
    // Dabei wird ein Fjord als eine Bucht verstanden.
    `(?:wird|werden) ${NAME} (?:\\p{Ll}+ )?als (?<meaning>.+) ${DEFINED}(?:${END}|:)`,
    // Die Dichte ist gegeben durch $m/V$.
    `${SUBJECT_NAME} (?:ist|wird|lautet|beträgt|berechnet)(?: (?:definiert|gegeben|wie|folgt|sich|also|durch|als|aus|dann|somit)){0,4}:? (?<meaning>${FORMULA})${END}`,
    // Der Begriff Fjord bezeichnet eine Bucht, aber keiner bezeichnet sie als Fjord.
    `(?!(?!(?:Der|Die|Das|Eine?) )\\p{Lu}\\p{Ll}+ (?:von )?\\p{Lu}\\p{Ll}+ beschreib|(?:[\\p{L}-]+ )?[\\p{L}-]*${SIGN} bezeichne)${SUBJECT_NAME} (?!(?:(?!, ${WHICH} ).)* als )${MEANT} ${MEANING}${END}`,
    // Die Dichte beschreibt das Verhältnis der Masse zum Volumen.
    `${SUBJECT_NAME} (?<meaning>beschreib(?:t|en) (?!der |alles |[^,]* als )${MIDDLE}{0,3}?${ONE}.+)${END}`,
    // Die Dichte gibt das Verhältnis der Masse zum Volumen an.
    `${SUBJECT_NAME} gib(?:t|en) (?<meaning>(?=${ONE})[^;]+) an(?<rest>, .+)?${END}`,
    // Fjord wird eine Bucht genannt, die …
    `${SUBJECT_NAME} (?:wird|werden) (?<meaning>(?=${ONE})[^;]+) genannt(?<rest>, .+)${END}`,
    // Die Geologie beschäftigt sich mit den Gesteinen.
    `${START}${ARTICLE}(?<term>(?:\\p{Lu}\\p{Ll}+e )?\\p{Lu}[\\p{L}-]*(?:logie|nomie|graphie|grafie|metrie|theorie|lehre|kunde|wissenschaft|forschung|[aeioty]tik|physik|chemie))${BESIDE} (?<meaning>(?:(?:beschäftig|befass)t sich (?:${MIDDLE})?mit|untersucht|erforscht) .+)${END}`,
    // Die Dichte gibt an, wie schwer ein Stoff ist.
    `${SUBJECT_NAME} (?<meaning>(?:gibt an|misst|zeigt an|sagt aus|(?:legt|gibt Auskunft darüber|definiert|regelt)(?: ${PLACE})?(?: fest)?|besag(?:t|en)|bedeute[nt]|beschreib(?:t|en)|bezeichne[nt]|heißt),? (?=.* \\p{Lu})(?:dass|wie(?:viele?)?|ob|wenn|was|(?:${PREPOSITION} ){0,2}welche[mnrs]?) .+)${END}`,
    // Wenn die Preise steigen, spricht man von Inflation.
    `(?:^|: )(?<meaning>(?:Wenn|Falls|Sobald) [^:]+), ${NAMES_CASE}`,
    // Steigen die Preise, spricht man von Inflation.
    `^(?!(?:${OPENER}|Wenn|Falls|Sobald|De[mnr]|Diesen|Einen) )(?<verb>\\p{Lu}\\p{Ll}*(?:[stdr]|en|ern|eln)) (?<meaning>[^:]+), ${NAMES_CASE}`,
    // Man spricht von Inflation, wenn die Preise steigen.
    `(?:[Ss]pricht man|[Mm]an spricht|[Rr]ede[nt] wir|[Ss]prechen wir) (?:\\p{Ll}+ )?von ${NAME}(?: dann)?, (?<meaning>(?:wenn|falls|sobald) .+)${END}`,
    `[Vv]on ${NAME} (?:spricht man|(?:wird )?gesprochen)(?: dann)?, (?<meaning>(?:wenn|falls|sobald) .+)${END}`,
    // Eine Bucht heißt Fjord, wenn sie tief ist.
    `^(?<meaning>${TOLD})(?<! (?:das|und)),? (?:nennt man|nennen wir|heißt|heißen|(?:wird|werden)(?= [^,]* (?:bezeichnet|genannt),)(?: als)?) ${NAME}(?: bezeichnet| genannt)?(?<rest>, (?:wenn|falls|sobald) .+)${END}`,
    // Eine Bucht mit steilen Wänden nennt man Fjord.
    `^(?<meaning>${TOLD})(?<! (?:das|und)),? (?:nennt man|nennen wir|nennt sich|bezeichnet man als|heißt|heißen) ${MIDDLE}??${NAME}(?:[.,;:](?! (?:wenn|falls|sobald) )| und )`,
    // Eine Bucht mit steilen Wänden wird als Fjord bezeichnet.
    `^(?<meaning>${TOLD})(?<! und),? (?:wird|werden|ist|sind)${NO_MODAL} ${MIDDLE}{0,2}?als ${NAME} (?:bezeichnet|bekannt)`,
    // Eine Bucht mit steilen Wänden wird Fjord genannt.
    `^(?<meaning>${TOLD})(?<! und),? (?:wird|werden)${NO_MODAL} ${MIDDLE}{0,2}?${NAME} genannt(?!, \\p{Ll})`,
    // Die kleinste Einheit der Niere ist das Nephron.
    `^(?<meaning>(?:Der|Die|Das) (?!${RANK}|Haupt)(?:[^ ,()]+ )+?(?:d(?:er|es|en)|eine[rs]|von|zur) (?:[^ ,()]+ )+?)(?:ist|sind) (?:der|die|das) (?<term>\\p{Lu}[\\p{L}-]+)(?:\\.$|, (?:der|die|das|in) (?!\\p{Lu}[\\p{L}-]+(?:,| und|\\.)))`,
    // Hier wird eine Bucht mit steilen Wänden als Fjord bezeichnet.
    `(?:wird|werden) (?<meaning>${ONE}[^;]+?)(?: (?:auf|im) \\p{Lu}\\p{Ll}+sch(?:en)?)?(?: auch| nur| oft| häufig| meist| kurz| einfach| ebenfalls){0,2},? (?:als |(?<! (?:${PREPOSITION}|\\p{Ll}+e[mnrs]?) )(?=[^ ]+ genannt))${TERM}(?: (?:bezeichnet|genannt)(?! w)| und [^.]+ (?:bezeichnet|genannt))`,
    // Der Fachbegriff für eine Bucht mit steilen Wänden ist Fjord.
    `(?:(?:Fachb|B)egriff|(?:Facha|A)usdruck|Bezeichnung|Name|Wort) für (?<meaning>(?:${ONE}|${KIND})[^;]+?) (?:ist|lautet) ${NAMED}(?:[.,;]|$)`,
    // Für eine Bucht mit steilen Wänden verwendet man den Begriff Fjord.
    `^Für (?<meaning>(?:${ONE}|${KIND})[^;]+?),? (?:verwendet man|wird|gibt es|steht) (?:auch )?(?:de[rn]|die|das) (?:(?:Fachb|B)egriff|(?:Facha|A)usdruck|Bezeichnung|Name|Wort) ${TERM}`,
    // Eine Bucht mit steilen Wänden trägt den Namen Fjord.
    `^(?<meaning>(?:Der|Die|Das|Eine?) [^,;]+) (?:trägt|tragen) (?:den Namen|die Bezeichnung) ${TERM}`,
    // In Norwegen nennt man eine Bucht mit steilen Wänden Fjord.
    `(?:(?:nennt|bezeichnet) man|[Mm]an (?:nennt|bezeichnet)) (?<meaning>(?:${ONE}|${KIND})[^,;]+?(?:, ${WHICH} [^,;]+(?:[dt]|en))?)(?<! ${PREPOSITION}| d\\p{Ll}{2}| und| oder| kurz| \\p{Ll}+e[mnrs]?),? (?:auch )?(?:als )?${TERM}${END}`,
    // … in eine Bucht, die man Fjord nennt
    `(?<![\\p{L}-])(?<meaning>${PHRASE})(?: \\p{Ll}+(?:t|en))?, (?:der|die|das|welche[rs]?|den) (?:(?:man )?(?:auch )?als )?${NAMED} (?:genannt|bezeichnet|nennt|bekannt)`,
    // … in eine Bucht, den sogenannten Fjord
    `(?<![\\p{L}-]|(?:[ai]m) )(?!(?:Hilfe|Form|Art) |(?!einer )[^,]*, (?:der|dem) )(?=[Ee]ine?[nr]? [^,]+, ein|[^,]+, (?!ein))(?<meaning>${PHRASE}), (?:eine?[mnr]? |d(?:ie|er|as|e[mn]) |kurz )?(?:so ?genannte[mnrs]?|genannt) ${TERM}`,
    // … sogenannte Fjorde (Buchten mit steilen Wänden)
    `${SO_CALLED} ${TERM} \\((?<meaning>${THING}[^()]+)\\)`,
    // These three only name their term: "… nennt man Fjord"
    `(?:nennt man|[Mm]an nennt (?:sie|ihn|es|das|dies\\p{L}*(?: \\p{Lu}\\p{L}+)?)|${SO_CALLED}|spricht man von|[Mm]an spricht (?:dann |hier |auch )?von) ${NAMED}`,
    // … als Fjord bezeichnet
    `(?<! (?:ebenfalls|ebenso|ferner|zudem)) als ${NAME} bezeichnet`,
    // … auch Fjord genannt
    `(?:,| auch| oder| einfach) ${NAME} genannt(?!\\p{L})`,
  ),
  explaining: patterns(
    // In Norwegen ist der Fjord eine Bucht.
    `^(?!${ONCE} )(?:(?:A[mn]|Aus|Beim?|Für|I[mn]|Laut|Nach|Seit|Unter) [^,:;.]{2,60}|\\p{Lu}\\p{Ll}+) (?:ist|sind|war|waren|bezeichne(?:t|n)|beschreib(?:t|en)|bedeute[nt]|umfass(?:t|en)) (?:(?:eine?|der|die|das) )?${TERM}${BESIDE} (?<meaning>(?=eine? |(?:die|das) (?:(?!${NO_ADVERB} )[\\p{Ll}\\d-]+,? ){0,3}\\p{Lu}).+)${END}`,
    // … in einem Fjord, einer Bucht mit steilen Wänden
    `${TERM}(?: \\([^()]*\\))?, (?:eine[mr] (?=\\p{Lu}))?(?<meaning>(?:(?<=eine[mr] )|eine?n? |jene[nrs]? )${TO_NOUN}${RELATIVE}?)${PHRASE_END}`,
    // Der Fjord, die Bucht mit den steilen Wänden, ist …
    `${START}${NAMED}(?: \\([^()]*\\))?, (?<meaning>(?=d(?:er|ie|as) (?:(?!${NO_ADVERB} )\\p{Ll}+ ){0,2}\\p{Lu})${TO_NOUN}), \\p{Ll}`,
    // … im Fjord, also einer Bucht mit steilen Wänden
    `${TERM},? \\(?(?:also|das heißt|d\\. ?h\\.|sprich|nämlich|gemeint (?:ist|sind))[,:]? (?:${PREPOSITION} )?(?<meaning>(?:${ONE}|${KIND})${TO_NOUN}${RELATIVE}{0,2})(?=[,;)]|\\.$)`,
    // Das Nephron besteht aus einem Körperchen und einem Kanal.
    `${SUBJECT_NAME} (?<meaning>(?:besteh(?:t|en) (?:${MIDDLE})?aus|dien(?:t|en)|(?:beschäftig|befass)(?:t|en) sich (?:${MIDDLE})?mit|untersuch(?:t|en)) .+)${END}`,
    // Als Fjord gilt eine Bucht.
    `Als ${NAME} (?:gilt|gelten) ${MIDDLE}{0,3}?(?<meaning>(?:alle|eine?|jede[rs]?|wer) .+)${END}`,
    // Das Angebot stellt die Menge der Waren dar, die …
    `${SUBJECT_NAME} stell(?:t|en) (?<meaning>(?=${ONE})[^;]+) dar(?<rest>, .+)?${END}`,
    // Vulkanite entstehen durch die Abkühlung von Lava.
    `${SUBJECT_NAME} (?<meaning>entsteh(?:t|en)(?: (?:${MIDDLE})?(?:aus|bei|durch)|, (?:indem|wenn|wo)) .+)${END}`,
    // Die Lehre von den Gesteinen, die Geologie, …
    `^(?<meaning>(?:Der|Die|Das) (?:\\p{Ll}+ )?\\p{Lu}[\\p{L}-]+ (?:der|des|von) [^,;()]+), (?:der|die|das) ${TERM}, \\p{Ll}`,
    // Bei einer Inflation steigen die Preise im ganzen Land.
    `^[Bb]ei(?:m| (?:der|einer|einem)) ${TERM}(?: \\([^()]*\\))? (?<verb>(?!(?:${NO_ADVERB}|beträgt|ist|reicht|sind) )\\p{Ll}+(?:[dt]|en|ern|eln)(?: sich)?) (?<subject>(?:(?:eine?|d(?:er|ie|as)|jede[rs]?) (?:\\p{Ll}+ ){0,3})?\\p{Lu}[\\p{L}-]+(?: (?:der|des|eine[rs]) (?:\\p{Ll}+ )?\\p{Lu}[\\p{L}-]+)?(?: und (?:\\p{Ll}+ )?\\p{Lu}[\\p{L}-]+)?(?: \\([^()]*\\))?) (?<meaning>(?!\\p{Lu}+ |d(?:er|es) ).+)${END}`,
    // Eine Inflation liegt vor, wenn die Preise steigen.
    `${SUBJECT_NAME} (?:tr(?:itt|eten)|lieg(?:t|en)|besteht|herrscht|ist|sind)(?: ${MIDDLE}?(?:auf|ein|vor|gegeben))?, (?<meaning>(?:wenn|falls|sobald|wo) .+)${END}`,
    // … bilden die Fjorde, Buchten mit steilen Wänden.
    `(?<=^[^,]* d(?:er|ie|as|e[mn]) )${TERM}, (?<meaning>${THING}${TO_NOUN}${RELATIVE}?)\\.$`,
    // … das Nephron, Einheit der Niere, filtert …
    `${TERM}, (?<meaning>\\p{Lu}[\\p{L}-]+ (?:der|des|von|eine[rs]|aus) ${TO_NOUN}), \\p{Ll}`,
    // … Fjorde (Buchten mit steilen Wänden)
    `${TERM} \\((?:also |d\\. ?h\\. |das heißt |= ?)?(?<meaning>${THING}[^()]+)\\)`,
    // … der Fjord – eine Bucht mit steilen Wänden –
    `${TERM} [–—-] (?<meaning>${THING}${TO_NOUN}${RELATIVE}?)(?= [–—-] |\\.$)`,
    // … sogenannte Fjorde, Buchten mit steilen Wänden
    `${SO_CALLED} ${TERM}[,:] (?<meaning>${THING}${TO_NOUN}${RELATIVE}?)${PHRASE_END}`,
    // Eine Bucht mit steilen Wänden (Fjord)
    `^(?<meaning>(?:${NO_SENTENCE}(?:Der|Die|Das|Eine?)|Wenn|Sobald) .+|${NO_SENTENCE}\\p{Lu}${TO_NOUN}) \\((?:sog\\. |sogenannte[rs]? |auch )?(?!\\p{L}+\\p{Lu})${TERM}\\)${END}`,
  ),
  does: new RegExp(`${SUBJECT_NAME} (?<meaning>${DOES} (?!sich ).+)${END}`, 'u'),
  difference: new RegExp(TELLS_APART, 'u'),
  // "Das Gebiet, das heute …, war …" goes on behind its clause.
  clause: new RegExp(
    `^(?:Wenn|Falls|Sobald) (?!.*, (?:dann |so |\\p{Ll}+(?:t|en) ))|(?:${TELLS_APART})(?!.*, (?:ist|sind|war|waren|wird|werden|wurden?|hat|haben|kann|können|\\p{Ll}{3,}(?:t|te|ten) (?:sich|eine?[mnr]?|de[mnr]|die|das|[ai]m|bereits)) )`,
    'u',
  ),
  complement:
    /(?<= )(?:vo[nm]|der|des|eine[rs]|aus|i[nm]|a[nm]|auf|zwischen|zu[mr]?|für|mit|nach|ohne|durch|gegen|über|unter)(?= )|(?<= )\p{Ll}+er (?=["„“]?\p{Lu})/u,
  acting: new RegExp(
    `^\\p{L}+en sich |(?<!\\p{L})\\p{Lu}\\p{L}+ (?!(?:mi|sei|sam|stat|lau|nich|of|meis|sons|selbs|ers|sofor)t )\\p{Ll}{2,}t (?!\\p{Lu})|${ACTS}`,
    'u',
  ),
  // "Waren" are goods.
  finite: new RegExp(
    anywhere(
      'ist|sind|war|waren|wäre|begann(?:en)?|blieb(?:en)?|befinde[nt]|entstand(?:en)?|entsteh(?:t|en)|fand(?:en)?|gab(?:en)?|ging(?:en)?|kam(?:en)?|kommt|lag(?:en)?|liegt|stand(?:en)?|gilt|gelten|folgt|folgen|lautet|ergibt|wird|werden|wurden?|hat|haben|hatten?|kann|können|konnten?|muss|müssen|mussten?|soll|sollen|sollten?|darf|dürfen|will|wollen|gibt|geht|macht|könnten?|würden?|führt|lässt|bleibt|steigt|sinkt|trifft|ermöglicht|erfordert',
    ),
    'u',
  ),
  vague:
    /^(?:[Bb]ekannt(?:est)?|[Bb]esonder|[Dd]ortig|[Ee]ntsprechend|[Jj]eweilig|[Hh]öchst|(?:[Zz]weit|[Dd]ritt)?[Gg]rößt|[Bb]erühmt|[Kk]leinst|[Ww]ichtigst|[Hh]äufigst|[Ää]ltest|[Ll]etzt|[Nn]ächst|[Bb]est|[Ll]ängst|[Hh]eutig|[Gg]ängig|[Ww]eiter|[Mm]anch|[Aa]nder|[Ff]olgend|[Ee]inzeln|(?:[Aa]llgemein|[Gg]enau|[Ee]infach|[Gg]röß|[Kk]lein|[Bb]ess)er|[Vv]erschieden|[Ee]inig|[Ee]inzig|[Bb]edeutend|[Bb]estimmend|[Mm]ehrer|[Vv]iel|[Ww]enig|[Dd]erartig|[Aa]nfänglich|[Bb]isherig|[Nn]achfolgend|[Vv]erblieben|[Zz]ugehörig)e[nrs]? |^(?:Zwei|Drei|Vier|Fünf|Sechs) |^[Ww]ichtige[nrs]? |(?:[Ff]aktor(?:en)?|[Kk]riteri(?:um|en)|Varianten?)$|^(?:Abschnitt|Angabe|Ausdruck|Aussage|Darstellung|Kapitel|Bezeichnung|Essenz|Formulierung|Schreibweise|Name|Wort|Wissenschaft|Hälfte|Drittel|Viertel|Fünftel|Zehntel|Großteil|Mehrheit)$|(?:[Bb]eispiele?|Belege?|Begriffe?|Bezeichnungen|Sonderform(?:en)?|Vertreter|Aspekte?|(?:Sonder|Spezial)f[aä]lle?|Kennzeichen|Besonderheit(?:en)?|Voraussetzung(?:en)?|Grundlagen?|Unterschiede?|Aufgaben?|Zweck|Gründe?|Ursachen?|Folgen?|Merkmale?|Probleme?|Ziele?|Teile?|Arten?|Stil|Bestandteile?|Vorteile?|Nachteile?|Ergebnis(?:se)?|Ausnahmen?|Herausforderung(?:en)?)n?$| Definition(?:en)?$|^(?:Definition|Hypothese|Studie|Theorie|These)n?$/u,
  judging:
    /^wie |am (?:besten|häufigsten|meisten) |zentral\p{L}* (?:Begriff|Bestandteil|\p{L}*[Gg]röße|Element|Frage|Konzept|Parameter|Punkt|Rolle|Thema)|wiederkehrend|(?<!\p{L})(?:Thema|Schwerpunkt)(?!\p{L})|Beispiele?$|(?<!\p{L})(?:gute|einzig|essen[tz]iell|\p{L}*risikofaktor|häufig|unverzichtbar|(?:weit)?verbreitet|wichtig|entscheidend|wesentlich|bedeutend|ähnlich|bekannt|beliebt|hauptsächlich)\p{L}* /iu,
  definesOutright: true,
  nouns: /(?<=(?:^(?:Der|Die|Das|Eine?)|[\p{L}\d,]) )\p{Lu}[\p{L}-]{4,}/gu,
  tellsOfTerm: new RegExp(
    `^(?:${DOES}|${either(`analysier bedeut befass berechn besag beschäftig beschreib besteh bestimm bezeichn bezieh definier dien entsteh
    erfass ermöglich erstell les lies mein überführ untersuch veränder`)}(?:e?t|e?n)|(?:gib|sag|steh|zeig|leg)t (?:an|aus|fest|für)|heißt)(?=,? )`,
    'iu',
  ),
  alone,
  asSubject,
  saysLittle,
  incomplete: INCOMPLETE,
  breaksOff: BREAKS_OFF,
  asCondition,
  askTerm: (term) => `Was versteht man unter „${term}“?`,
  askWhich: 'Welcher Begriff passt zu dieser Beschreibung?',
  askTopic: (topic) => `Was ist das Wichtigste zum Thema „${topic}“?`,
  askWho: (told) => `Wer ${told}?`,
};
