// How German words read once they stand alone.
import { rankOf } from '../../../language/commonWords.ts';

/** "Französischen Revolution", but not "Süden Mexikos" */
const LARGE_ADJECTIVE =
  '(?:(?:\\p{Lu}\\p{Ll}*(?:isch|lich|ig|iert|igt|int|iv|al|ell|är|(?<!Men|Flei)sch)|Allgemein|Alt|Dritt|Erst|Frei|Groß|Hoh|Jung|Kalt|Klein|Neu|Rot|Schwarz|Weiß|Zweit)e[mnrs]?|\\p{Lu}\\p{Ll}{3,}(?<!probl|syst)em) ';
const ADJECTIVES = new RegExp(
  `^(?:(?:\\p{Ll}[\\p{L}-]*?e[mnrs]? )+(?:${LARGE_ADJECTIVE})?|(?:${LARGE_ADJECTIVE})+(?=\\p{Lu}\\S*(?: d(?:er|es) .*)?$))(?=\\p{Lu})`,
  'u',
);
const withEnding = (term: string, ending: string) =>
  term.replace(ADJECTIVES, (adjectives) => adjectives.replace(/e[mnrs]? /g, `${ending} `));

/** The few that aren't told by "-en" to be neuter, or plural */
const MASCULINE_IN_N =
  /(?:boden|brunnen|faden|garten|hafen|haken|kasten|knochen|magen|ofen|rahmen|regen|schaden|schatten|streifen|wagen|kern|stern|[^e]in|[aou]n)$/i;
const NEUTER =
  /(?:chen|en|lein|ment|nis|tum|um|ing|auge|feld|fieber|gas|geld|genre|gesetz|gewebe|glas|gut|klima|land|licht|metall|muster|netz|objekt|problem|programm|recht|reich|signal|spiel|system|verfahren|volk|wasser|werk|wort)$/i;
const isNeuter = (noun: string) => NEUTER.test(noun) && !MASCULINE_IN_N.test(noun);
const isPlural = (noun: string) => /[elr]n$/.test(noun) && !MASCULINE_IN_N.test(noun);

/** How the adjectives ahead of a noun end where they stand alone, by the words ahead of them and by the ending they have. */
function endingAlone(before: string, inflected: string, noun: string) {
  const [word = ''] = /\p{L}+(?= $)/u.exec(before.toLowerCase()) ?? [];
  if (inflected === 'em') return isNeuter(noun) ? 'es' : 'er';
  if (inflected === 'e') return { der: 'er', das: 'es' }[word];
  if (inflected === 'er') return /^(?:unter|mit|von|bei|zu|aus|in)$/.test(word) ? 'e' : undefined;
  if (inflected !== 'en') return undefined;
  if (/^(?:die|der|einer|zur)$/.test(word)) return 'e';
  if (/^(?:dem|einem|beim|[iv][mo]m?|zum)$/.test(word) && word !== 'vo') return isNeuter(noun) ? 'es' : 'er';
  if (/^(?:des|eines)$/.test(word)) return isNeuter(noun.replace(/e?s$/, '')) ? 'es' : 'er';
  if (/^(?:als|den|einen)$/.test(word)) return word !== 'einen' && isPlural(noun) ? 'e' : 'er';
  return /^(?:unter|mit|von|bei|zu|aus|in)$/.test(word) && /n$/.test(noun) ? 'e' : undefined;
}

/** "Bei Kernholzbäumen …", "der Begriff des Staates …", while a text also has "Kernholzbäume" and "Staat" */
const TAKES_DATIVE = /(?<![a-zäöüß])(?:bei|den|aus|in|mit|unter|von|zu) $/i;
const TAKES_GENITIVE = /(?:^|[ (])(?:des|eines) ["„]?$/i;

/** Plurals in "-e", which end in "-en" in the dative alone, as do most with an umlaut: "Verhältnissen", "Märkten" */
const IS_DATIVE =
  /(?:al|niss|stoff|werk|tier|teil|punkt|problem|system|metall|salz|gas|wert|prozess|ment|gerät|protein|molekül|enzym|hormon|jahr|ziel|bereich|kreis|preis|begriff|betrieb|weg|berg|[äöü][^aeiou]{1,3})en$/i;
const IS_PLURAL_ANYHOW = /(?:bär|böd|fäd|gärt|gebühr|gräb|häf|läd|öf|schäd)en$/i;
/** "Leiter" of "Leitern", "Zelle" of "Zellen" */
const isBareForm = (noun: string) =>
  !IS_PLURAL_ANYHOW.test(noun) &&
  (IS_DATIVE.test(noun) || (/[elr]n$/.test(noun) && !/daten$/i.test(noun) && isCommoner(noun.slice(0, -1), noun)));

const SHORTEST_PART = 4;
const GERMAN = { commonWords: 'german' };
/** Whether people use the word in this form rather than in the other, be it only as the end of a longer one. */
function isCommoner(form: string, other: string) {
  for (let start = 0; start <= form.length - SHORTEST_PART; start++) {
    const ranks = [form, other].map((word) => rankOf(word.slice(start), GERMAN) ?? Infinity);
    if (ranks.some((rank) => rank < Infinity)) return (ranks[0] ?? 0) < (ranks[1] ?? 0);
  }
  return false;
}

/** A term as it is named alone, by the words ahead of it and by the forms that its text has. */
export function alone(term: string, told: string, isWritten: (word: string) => boolean) {
  const before = told.replace(/so ?genannte[mnrs]? ["„]?$/i, '');
  const [adjectives = ''] = ADJECTIVES.exec(term) ?? [];
  const [, inflected = ''] = /(e[mnrs]?) $/.exec(adjectives) ?? [];
  const [noun = ''] = term.slice(adjectives.length).split(' ');
  const ending = adjectives && endingAlone(before, inflected, noun);
  const named = ending ? withEnding(term, ending) : term;
  const isDative = TAKES_DATIVE.test(before);
  const withoutN = named.replace(/n$/, '');
  const isGenitive = TAKES_GENITIVE.test(before);
  const withoutS = [named.replace(/es$/, ''), named.replace(/(?<![aious])s$/, '')];
  const bare = [...(isDative ? [withoutN] : []), ...(isGenitive ? withoutS : [])];
  const lastOf = (words: string) => words.split(' ').at(-1) ?? '';
  const written = bare.find((form) => form !== named && isWritten(lastOf(form)));
  if (written) return written;
  // "Des Krieges", but "des Auges"
  if (isGenitive)
    return (
      (/(?:^| )(?:Auge|Ende|Erbe|Gebäude|Gebirge|Gehäuse|Gelände|Gemälde|Gemüse|Getreide|Gewebe|Gewerbe|Interesse)s$/u.test(
        named,
      )
        ? withoutS[1]
        : withoutS.find((form) => form !== named)) ?? named
    );
  return isDative && isBareForm(lastOf(named)) ? withoutN : named;
}

/** "Den Quotienten", "einen Patienten": these nouns have an ending where they are no subject. */
const WEAK_NOUN =
  /^((?:[Dd]en|[Ee]inen) (?:\p{Ll}+en )?\p{Lu}\p{L}*(?:ent|ant|ist|nom|krat|soph|ensch|ürst|eld))en(?!\p{L})/u;

/** "Den Gedanken", "einen Namen" */
const WEAK_NOUN_IN_E =
  /^((?:[Dd]en|[Ee]inen) (?:\p{Ll}+en )?(?:\p{Lu}\p{L}*)?(?:[Bb]uchstab|[Ff]ried|[Ff]unk|[Gg]edank|[Gg]laub|[Kk]und|[Nn]am|[Ww]ill))en(?!\p{L})/u;

/** Small words that end as verbs do */
const NO_VERB =
  '(?!(?:(?:all|beid|d[er]r|d|ein|ihr|jed|jen|kein|sein|solch|viel|welch)en|denen|außen|bekannt|beziehungsweise|damit|direkt|draußen|drinnen|eben|echt|erst|exakt|fast|fest|gegen|gesamt|hinten|innen|insgesamt|leicht|meist|mit|möglichst|neben|nicht|oben|oft|recht|samt|seit|selbst|selten|sonst|statt|unten|vorn|wegen|weit|zumeist|zumindest|zusammen|zwischen)(?!\\p{L}))';
/** What follows a verb, but no adjective */
const BEHIND_VERB =
  'aber|auch|auf|aus|bei|bis|dabei|damit|dass|dennoch|durch|eine?[mnr]?|für|gegen|häufig|ihre?|i[mn]|jedoch|keine?[nr]?|man|meist|mit|nach|nicht|nur|ob|oft|seine?|sich|sie|ihn|es|so|über|von|vor|wie|zahlreiche|zu[mr]?|de[mn]|die|das|viele';
const NEXT_VERB = `(?:(?:d(?:er|ie|as)|eine?|ihre?|seine?) (?:\\p{Ll}+ )?\\p{Lu}[\\p{L}-]+ )?(?:(?:man|es|er|sie) |(?:ist|sind|war|waren|wird|werden|wurden?|hat|haben|hatten?|kann|können|muss|müssen|soll|sollen|darf|dürfen|liegt|liegen|gehört|gehören|dient|dienen|besteht|bestehen|gilt|gelten|entsteht|entstehen|befindet|enthält|kommt|steht|bietet|bieten|führt|führen|zählt|zählen|${NO_VERB}\\p{Ll}{3,}(?:te?|t?en),? (?:${BEHIND_VERB}|\\p{Ll}+ (?:auf|für|i[mn]|mit|zu[mr]?))),? )`;
/** "Eine Drüse im Hals und bildet Hormone": a second verb, behind words enough to stand without it */
const SECOND_VERB = new RegExp(
  `^((?:besteh(?:t|en)|eine?|der|die|das|\\p{Lu}[^ ,]*|\\p{Ll}+e[rs]? \\p{Lu}[^ ,]*) [^,]{18,}?) (?:und|oder) ${NEXT_VERB}.*`,
  'u',
);
/** "Die Lehre vom Kohlenstoff, kennt aber auch andere Stoffe" */
const VERB_BEHIND_COMMA = new RegExp(
  `^([^,]{18,}), ${NO_VERB}\\p{Ll}{3,}(?:t|en) (?:aber|auch|dennoch|jedoch|nicht|sich|eine?[mnr]?|die|das|de[mn]) .*`,
  'u',
);
/** "Teilchen, die jedoch …": set against what the text told before */
const CONTRAST =
  /(?<=, (?:\p{Ll}+ )?(?:d(?:er|ie|as|e[mnr])|welche[rs]?)) (?:jedoch|allerdings|hingegen|dagegen|aber|ebenfalls|ebenso)(?= )/u;
/** "…: Ihre Länge …", "…, weshalb es …", "… – sie wird …", "…, das kann man …", "…, die Breite ist die …" */
const GOES_ON =
  / und (?:etwa |fast |rund |ungefähr )?so \p{Ll}+ wie .*|, (?:da|somit|weshalb|weswegen) .*|(?::| [–—-]) (?:[Ii]hre?|[Ss]eine?|[Ss]ie|[Ee]r|[Ee]s|[Dd]ies\p{Ll}*|[Dd]a(?:bei|durch|mit|zu)|[Hh]ier\p{Ll}*) .*|, (?:das|dies) (?:bedeutet|heißt|ist|kann|nennt|sind|war|wird) .*|, (?:(?:d(?:er|ie|as)|eine?) )?(?:\p{Ll}+ )?\p{Lu}[\p{L}-]+ (?:(?:ist|sind|war|waren) (?:(?:eine?|d(?:er|ie|as)) |\p{Lu})|hat man).*/u;

/** "Beschreibt den gewünschten Wert" says what a thing is, if it is no law or chart of that value. */
const DESCRIBES_VALUE =
  /^beschreib(?:t|en) (?=(?:den|die|das|eine?n?) (?:\p{Ll}+ ){0,3}(?:\p{L}*(?:anteil|dauer|energie|menge|spanne|wert|widerstand)|Abstand|Anteil|Anzahl|Art|Bereich|Betrag|Differenz|Effekt|Fähigkeit|Fall|Grad|Maß|Menge|Methode|Neigung|Phänomen|Prozess|Situation|Summe|Tatsache|Tendenz|Übergang|Verfahren|Verhältnis|Vorgang|Wert|Zeitpunkt|Zeitraum|Zustand) .{8})/u;
const TELLS_OF_VALUE =
  /(?:diagramm|formel|funktion|gerade|gesetz|gleichung|graph|konstante|kurve|logie|modell|prinzip|regel|satz|tabelle|theorem|theorie)n?(?: |$)/i;

/** "Die zentrale Größe beim Zerfall: die Zeit, nach der …" */
const PRAISE_AHEAD =
  /^(?:d(?:er|ie|as)|eine?) (?:entscheidend|wesentlich|wichtig|zentral)\p{Ll}* [^:]{1,80}: (?=(?:d(?:er|ie|as)|eine?) )/iu;

/** "langen, selten genutzten " with the endings of a subject */
const declined = (words: string, ending: string) =>
  words.replace(/(?<!(?:^| )(?:selt|eb|neb|ob|unt|auß|inn|hint|zwisch|geg|mitt))en(?=,| )/g, ending);

/** "einen langsamen Strom" as it reads on its own: "ein langsamer Strom" */
export const asSubject = (meaning: string, term: string) =>
  (TELLS_OF_VALUE.test(term) ? meaning : meaning.replace(DESCRIBES_VALUE, ''))
    .replace(/ ?[:–—-]$/, '')
    .replace(PRAISE_AHEAD, '')
    .replace(SECOND_VERB, '$1')
    .replace(VERB_BEHIND_COMMA, '$1')
    .replace(CONTRAST, '')
    .replace(GOES_ON, '')
    .replace(WEAK_NOUN, '$1')
    .replace(WEAK_NOUN_IN_E, '$1e')
    .replace(/^[Ss]olche ((?:[\p{Ll}-]+,? )*)(?=\p{Lu})/u, (_, words: string) => declined(words, 'e'))
    .replace(/^[Dd]enjenigen /, 'der ')
    .replace(/^([Dd](?:er|ie|as))jenige /, '$1 ')
    .replace(
      /^[Ee]iner ((?:\p{Ll}+en,? )*)(?=\p{Lu})/u,
      (_, adjectives: string) => `eine ${adjectives.replace(/n(?=,? )/g, '')}`,
    )
    .replace(/^[Ee]inen ((?:[\p{Ll}-]+,? )*)(?=\p{Lu})/u, (_, words: string) => `ein ${declined(words, 'er')}`)
    .replace(/^([Ee]ine?) solche[rs]? /u, '$1 ')
    .replace(/^[Dd]en ((?:[\p{Ll}-]+,? )*)(?=\p{Lu})/u, (_, words: string) => `der ${declined(words, 'e')}`);

/** "Ein schmales Land", "eine Hunderasse" */
const ONE_OF_MANY =
  '[Ee]ine? (?:[\\p{L}-]+e[rs]?,? ){0,4}(?:\\p{Lu}\\p{Ll}+(?:art|familie|gattung|insel|land|rasse|region|spieler(?:in)?|sprache|staat|stadt|teil)|Art|Begriff|Bauform|Bezirk|Denkmal|Disziplin|Familie|Figur|Form|Gattung|Gebirge|Gegend|Gemeinde|Gruppe|Insel|Kanton|Klasse|Methode|Modell|(?:Über|Unter)?(?:[Oo]rdnung|[Ff]amilie)|Land|Ort|Politiker(?:in)?|Provinz|Rasse|Region|Sonderform|Sprache|Staat|Stadt|Teil|Teilbereich|Teilgebiet|Technik|Theorem|Verein|Verfahren|Warenzeichen|Wettbewerb|Wort)';

const INCOMPLETE_FORMS = [
  // "Entsprechende größere Gebiete"
  /(?:[Dd](?:er|ie|as) |[Ee]ine? )?[Ee]ntsprechende[nrs]? /u,
  // "Die von ihnen …", "ihre Länge"
  /(?:[Dd](?:er|ie|as) [^ ]+ )?(?:[Dd]ies|[Ii]h[mn])/u,
  /(?:[Dd](?:er|ie|as)|[Ee]ine?) so ?genannt/u,
  /(?:[Ii]hre?|[Ss]eine?|[Dd]eren|[Dd]essen) /u,
  // "das seeseitige, das …" leaves its noun to the words before
  /(?:[Dd](?:er|ie|as)|[Ee]ine?)(?: (?!\p{Lu}\p{L})[\p{L}-]+)+(?:, (?:d(?:er|ie|as|e[mnr]|essen|eren|enen)|welche[mnrs]?) |$)/u,
  // "Anstieg als Flut und ein Fall", "die obere Fläche heißt Spiegel, die untere" name two things
  /.* als ["„“]?(?:\p{Ll}+e[mnrs]? )?\p{Lu}[\p{L}-]+["“”]?(?:,| und) /u,
  /.* (?:heißt|heißen|nennt man) \p{Lu}/u,
  /.*, welche[ns]? man$/u,
  // "Formale Sprachen und müssen gelernt werden" has lost its first verb
  new RegExp(
    `(?:(?:[Ee]ine?|[Dd](?:er|ie|as)) )?(?:\\p{L}\\p{Ll}*e[rs]? ){0,4}\\p{Lu}[^,]* (?:und|oder) ${NEXT_VERB}`,
    'u',
  ),
  // "Diejenigen Formen des Handels", "die verschiedenen Formen" leave out which
  /[Dd]ie (?:einzeln|jeweilig|unterschiedlich|verschieden)en /u,
  /[Dd](?:er|ie|as)jenigen? [^,]*$/u,
  /(?:[Ss]owohl|[Uu]m) /u,
  // "Beschreibt den Zusammenhang", "der Verein oft auch WTO"
  /beschreib(?:t|en) (?:den|die|das|eine?n?) \p{L}+$/u,
  /[Dd](?:er|ie|as) \p{L}+ (?:\p{Ll}+ )?auch |.* so etwas /u,
  // "Ein Land in Afrika", "Eine Art der Säugetiere" may be many of them
  new RegExp(
    `${ONE_OF_MANY}(?: (?:mit (?:rund|viel|zahlreich)\\p{Ll}*|i[mn]|innerhalb|aus|a[mn]|auf|d(?:er|es)|eine[rs]|von)(?: (?!(?:als|bei|durch|für|hinter|mit|ohne|über|unter|zu[mr]?|zwischen) )[^ ,()]+){1,4}){0,2}(?: \\([^()]*\\))?$`,
    'u',
  ),
  // "Mitglied der Union", "Teil des Körpers" say what part it has in something
  /(?:Anhänger(?:in)?|Mitglied|Partner|Sitz|Standort) |(?:Ausdruck|Bedingung|Bestandteil|Folge|Funktion|Grundlage|Teil|Ursache|Voraussetzung) (?:d(?:er|es)|eine[rs]|für|von) [^,]*(?:$|, (?!(?:\p{Ll}+ )?(?:d(?:er|ie|as|e[mn]|eren|essen)|welche[rs]?) ))/u,
  // "Die Einwohner der Insel", "das Essen der ersten Bewohner" leave out which
  /[^,]* (?:der (?:Gemeinde|Insel|Partei|Region|Stadt)|des (?:Dorf|Film|Gebiet|Kontinent|Land|Ort|Roman)e?s|der (?:anderen|beiden|ersten|letzten) \p{Lu}[\p{L}-]+)(?:$|,)/u,
  // "Beschreibt, wie er lebte"
  /\p{Ll}+t(?: \p{Ll}+)?, \p{Ll}+ (?:er|ihn|ihm|sie) /iu,
  // "Ein jüngerer Bruder von Otto Hahn"
  /(?:[Dd](?:er|ie) |[Ee]ine? )?(?:\p{L}\p{Ll}+ )?(?:Sohn|Tochter) (?!eine)|[Dd](?:er|ie|as) \p{Ll}+ste von |[Ee]ine? (?:\p{Ll}+ )?(?:(?:Halb)?(?:[Bb]ruder|[Ss]chwester)|Freund(?:in)?|Schüler(?:in)?|Zeitgenosse) (?:de[sr]|von) /u,
  // "Ein großer Fluss in Asien"
  /[Ee]ine? (?:\p{Ll}+ ){0,2}(?:Berg|Dichter|Fluss|Maler|Musiker|Sänger|Schauspieler|Schriftsteller|See|Strom|Vulkan)(?:in)? (?:i[mn]|aus) (?:de[nr] )?\p{Lu}[\p{L}-]+$/u,
  // "Ein englisches Wort, und es …"
  /[Ee]in \p{Ll}+es Wort(?:,| und|$)|.* dieser Art(?!\p{L})/u,
  // "Verbindet als eines der ersten …"
  /.* als eine[rs]? der /u,
  /(?:Aufgrund|Wegen|[Ee]ine[mn]|[Ee]in Prozent|[Aa]lle (?:nicht|recht|sehr)) /u,
  // "Die Säure inzwischen überwiegend mit der Abkürzung"
  /[^,]* (?:inzwischen|mittlerweile|überwiegend) mit /u,
  // "Die daraus entstandene Kette"
  /[Dd](?:er|ie|as) (?:da(?:bei|durch|mit|raus|zu)|dort|hier) /u,
  // "Ein deutscher Maler, Dichter und Sänger"
  /[Ee]ine? (?:[\p{L}-]+e[rs]?,? ){0,4}\p{Lu}[\p{L}-]+(?:, \p{Lu}[\p{L}-]+)+ und \p{Lu}[\p{L}-]+$/u,
  /[Ee]ine? \p{Ll}+ische[rn]? \p{Lu}[\p{L}-]+ und \p{Lu}[\p{L}-]+$/u,
  // "Die Bedingung jedoch erst beim Sprung", "Wörter wie diese"
  /[^,]* (?:jedoch|allerdings) |Nun |.* wie diese[rs]?$/u,
  // "Ein komplexer, schneller Vorgang" may be many things
  /(?:[Ee]ine? |[Dd](?:er|ie|as) )?\p{L}\p{Ll}+e[rs]?(?:, \p{L}\p{Ll}+e[rs]?)* [\p{L}-]+$/u,
  /\(/u,
  // "Bald wurden Türme gebaut, die Basteien heißen"
  /[Ww](?:u|e)rden? /,
];

/** Meanings that say too little or too much on their own */
export const INCOMPLETE = new RegExp(`^(?:${INCOMPLETE_FORMS.map(({ source }) => source).join('|')})`, 'u');

/** "Ein Organ, das …", "die Annahme, dass …", "die Fähigkeit, zu …", also without a comma: "Stoffe die brennen" */
export const TELLS_APART = [
  ', (?:(?:an|auf|aus|bei|durch|für|gegen|in|mit|nach|ohne|über|unter|von|vor|zu|zwischen) )?(?:der|die|das|den|dem|dessen|deren|denen|welche[mnrs]?|dass|wo(?:bei|durch|für|mit|nach|rin|zu)?|wie|um)(?!\\p{L})',
  ', (?=(?:[\\p{L}-]+ ){0,9}(?:zu \\p{Ll}+|\\p{Ll}{2,9}zu\\p{Ll}{2,20})e?n(?:[.,;]| und |$))',
  '(?<=^\\p{Lu}[\\p{L}-]+(?:e|[^n]n)|[ (]\\p{Lu}[\\p{L}-]+) (?:(?:bei|in|mit|nach) denen|die|welche) (?=[^,.;]* \\p{Ll}+(?:t|en)(?:[.,;]|$))',
].join('|');

/** "Ein zentrales Prinzip der Biologie" praises many things, if nothing tells them apart. */
const PRAISES =
  /^(?:(?:[Ee]ine?|[Dd](?:er|ie|as)|[Bb]eschreib(?:t|en) d(?:en|ie|as)) )?(?:fundamental|generell|grundlegend|modern|zentral)e[nrs]? /u;
const HAS_DIFFERENCE = new RegExp(TELLS_APART, 'u');
export const saysLittle = (meaning: string) => PRAISES.test(meaning) && !HAS_DIFFERENCE.test(meaning);

/** A clause about a thing has its verb at the end: "Ein Satz, der alle" has lost it. */
export const BREAKS_OFF =
  /(?:^| )(?:als|am|beim|das|de[mnrs]|die|diese[rs]?|dass|eine?[mnrs]?|für|im|in|oder|sich|sowie|und|vo[mn]|welche[mnrs]?|wie(?: viele?)?|zu[mr]|auch|mitunter|teilweise|(?:griech|latein|engl)isch|beispielsweise|folgende[mnrs]?|insbesondere|unter anderem|vor allem|zum Beispiel|bspw|bzw|inkl|sog|vgl|zw)$| (?:aus|bei|durch|für|mit|von) (?!(?:all|auß|beid|den|hint|inn|ob|unt)en$)\p{Ll}+e[mnr]$|\p{L}-$|, (?:\p{Ll}+ )?(?:d(?:er|ie|as|e[mn]|essen|eren|enen)|welche[mnrs]?) (?:alle|eine?[mnrs]?|jede[mnrs]?|keine?[mnrs]?|mehrere|sich|viele|d(?:er|ie|as|e[mnrs])|auf|aus|i[mn]|mit|von|zu[mr]?)(?: (?!(?:ab|mag|hat)(?!\p{L})|\p{Ll}+(?:[dtn]|ss|ll|rf|ging|kam|gab)(?!\p{L}))[^ ,;]+)*$/u;

/** Stands alone at the end of its clause, unless its verb follows it: "Treten Beben auf", "wenn Beben auftreten" */
const PARTICLE =
  /(?<= )(?:ab|an|auf|aus|ein|entgegen|fest|fort|frei|her|hervor|hin|hinzu|los|mit|nach|nieder|statt|teil|vor|weg|weiter|zu|zurück|zusammen)$/;
const ENDS_IN_CLAUSE =
  /, (?:(?:\p{Ll}+ )?(?:der|die|das|den|dem|dessen|deren|denen|welche[mnrs]?)|dass|ob|obwohl|ohne|um|weil|wenn|wie|wo) [^,]*$/u;

/** "… oder sinken die Löhne" */
const HAS_SECOND_CASE = / (?:und|oder) \p{Ll}+(?:t|en) (?:eine?|der|die|das|sich) /u;

/** "Steigen die Preise an" as a clause of its own: "Wenn die Preise ansteigen" */
export function asCondition(verb: string, told: string) {
  if (HAS_SECOND_CASE.test(told)) return '';
  const [last = ''] = ENDS_IN_CLAUSE.exec(told) ?? [];
  const clause = told.slice(0, told.length - last.length);
  return `Wenn ${clause}${PARTICLE.test(clause) ? '' : ' '}${verb.toLowerCase()}${last}`;
}
