import { FRENCH } from '../../../language/languages/french.ts';
import { contentWords } from '../../../language/words.ts';
import { hasFormula } from '../markup.ts';
import { asSubject, BREAKS_OFF, INCOMPLETE } from './frenchForms.ts';
import {
  anywhere,
  ASIDE,
  beforeNoun,
  connective,
  INSERTED,
  leaning,
  NAME_AHEAD,
  nounsAfter,
  oneOf,
  patterns,
  wordsAnywhere,
  type Patterns,
} from './pattern.ts';

const ARTICLE = "(?:(?:[Ll]es?|[Ll]a|[Uu]ne?|[Dd]es|[Dd]u|[Dd]e la|[Cc]haque|[Tt]oute?) |(?:[Dd]e )?[Ll]['’])";
const WORD = "[\\p{L}\\p{M}\\d'’-]+";
const NO_NAME = `(?!(?:${[
  '(?:[NnVv](?:os|otre)|[Ll]eurs?|[MmSsTt](?:a|es|on))|[Cc](?:e|et|ette|es|ela|eci|elui|elle|elles|eux)|[Ii]ls?|[Ee]lles?|[Nn]ous|[Vv]ous|[Oo]n|[Tt]out|[Qq]ui',
  "[Ii]ci|(?:[Dd]oc(?:ument)?|[Ff]igure|[Gg]raphique|[Tt]ableau)(?= \\d)|[Tt]el(?:le)?s?|[Pp]roblèmes?|(?:[Aa]bsence|[Mm]esure|[Pp]résence)(?= d[eu’'])|[Cc]omme|[Ss]i|[Qq]uand|[Ll]orsque|[Pp]uisque|[Cc]ertaine?s?|[Qq]uelques|[Pp]lusieurs|[Mm]êmes?",
  'aussi|alors|ainsi|[Aa]ppelée?s?|également|donc|encore|parfois|souvent|plus|non|\\p{L}+(?:iqu|eus|ell|al|iv)ement',
  '[AÀaà]|[Aa]ux?|[Aa]près|[Aa]vant|[Aa]vec|[Cc]hez|[Cc]ontre|[Dd]ans|[Dd]epuis|[Dd]urant|[Ee]n|[Ee]ntre|[Ll]ors',
  'environ|nouve(?:aux?|l|lles?)|presque|[Aa]utres?|[Pp]rochaine?s?|[Pp]récédente?s?|[Dd]ifférente?s|[Dd]ivers(?:es)?|[Nn]ombreu(?:x|ses)|[Tt]r[eè]s|[Pp]rincipa(?:le?s?|ux)',
  '[Mm]algré|[Pp]ar|[Pp]armi|[Pp]endant|[Pp]our|[Ss]ans|[Ss]elon|[Ss]ous|[Ss]ur|[Vv]ers|meilleure?s?|pires?',
  "(?:[Cc]oncept|[Ee]xpression|[Mm]ot|[Nn]otion|[Tt]erme)(?= (?:correspond|décri|désign|est |recouvr|renvoi|signifi|s['’]))",
  '(?<=[Uu]ne? )(?:premi[eè]re?|seconde?|\\p{L}+ième)',
].join('|')})(?:-ci|-là)?[ ,])`;
const OPEN = '(?:[«“"]\\s?)?';
/** A quote that opens before a term closes behind it: neither "la « colline qui …" nor half of another name. */
const CLOSE = '(?:\\s?[»”"]|(?<![«“"]\\s?\\k<term>))';
/** "L'objection serait évidente si l'utilité était …": these open a clause, or make one. */
const NO_PART =
  '(?!(?:a|ainsi|alors|avai(?:en)?t|(?:aur|dev|pour)ai(?:en)?t|doi(?:t|vent)|peu(?:t|vent)|précédente?s?|suivante?s?|car|crucia(?:le?s?|ux)|essentiel(?:le)?s?|importante?s?|ont|primordia(?:le?s?|ux)|comme|donc|dont|lorsque?|mais|ne|nous|où|plutôt|puis|quand|se|serai(?:en)?t|si|tandis|très|trop|vers|vous) |[cjmnst][^\\p{L} ])';
const TERM = `${OPEN}${NO_NAME}(?<term>\\p{L}${WORD}(?: ${NO_PART}${WORD}){0,4}?)${CLOSE}`;
const NAME = `${ARTICLE}?${TERM}${ASIDE}`;
const NAME_END =
  '(?=[.,;:)—]| [(]| (?:qu[ei]?|se|pour|par|à|aux?|en|dans|et|ou|est|sont|a|ont|car|lorsqu|afin|ainsi|puis|dont)[ \'’]|(?<=[»”"]) )';
/** What a definition says goes up to where the sentence takes a new turn. */
const MEANING_END =
  "(?<! (?:qui|dont|où))(?=\\.$|…$| ?: | ?; |(?<! tel(?:le)?s? que (?:pour|si) [^;:]*), (?:ce qui|mais(?<!(?:seulement|simplement|uniquement) [^;]{0,200}mais)(?! (?:qu[ei] |qu['’]|dont |où ))|donc|c['’]est|on|(?:et )?(?:ils?|elles?))[ -]|, et (?:les? |la |l['’])[^,.;]{2,60}? (?:est|sont|ont|permet|permettent|peut|peuvent) | et qu['’](?:ils?|elles?) )";
const OFTEN =
  "(?:(?:\\p{L}+ment|donc|aussi|ainsi|alors|encore|souvent|parfois|en (?:fait|général)|d['’]abord|par définition|(?:le )?plus (?:\\p{L}+ment|souvent)) )*";
/** Some notes set a colon before or behind the verb. */
/** Says what a thing is, or what it amounts to. */
const STANDS_FOR = 'représent(?:e|ent)(?! (?:\\d|environ|jusqu|la moitié|plus|près))';
const THEN = '(?: ?:+)? ';
const IS = "(?:est|sont|était|étaient|fut|furent|c['’]est|ce sont)";
const WHEN = "(?:[Qq]uand |[Ll]orsqu|[Ss]i |[Ss]['’]il)";
const ONE = 'une? (?!peu |fois )';
const A_THING = `${OPEN}(?:${[
  `${ONE}|(?:l[ea]s?(?! plus souvent)|des|du|tou(?:te?s?|s)(?! l['’]année)|chaque|deux|trois|quatre|plusieurs|ce(?:lui|lles?|ux)) |(?:de )?l['’](?!ordre )`,
  "ce qu|n['’]importe |d['’]autres |de (?!plus |moins )\\p{L}+s |(?<=c['’]est )(?:\\p{L}+(?:er|ir|re) |quand |lorsqu)",
].join('|')})`;
const MEANS = [
  'désign(?:e|ent|ait)|signifi(?:e|ent|ait)|veu(?:t|lent) dire|(?<!^Chaque [^,]{1,60})correspond(?:ent)? (?:à|aux?)',
  'décri(?:t|vent)(?! par )|qualifi(?:e|ent)|regroup(?:e|ent)|englob(?:e|ent)|recouvr(?:e|ent)(?= l.ensemble )|consist(?:e|ent) (?:à(?! (?:l(?:[ea]s?|eur|ui)|y) | l[^\\p{L} ])|en|dans)|renvo(?:ie|ient) à',
  '(?:(?:est|sont|peu(?:t|vent) être) )?définie?s? (?:comme(?: étant)?|par (?=l[ea] (?:fait|rapport|quotient|produit|somme|quantité|nombre)))|(?:peu(?:t|vent) )?se défini(?:t|r|ssent) comme',
  '(?:est|sont) (?:le (?:nom|terme) (?:donné à|qui désigne)|utilisée?s? pour désigner)',
].join('|');
/** Verbs that tell what a thing is for, or what it consists of. */
const DOES = `(?:${oneOf(`absorbe assure catalyse contrôle convertit convertissent défend défendent détruit détruisent dirige élimine
  étudie permet permettent produit produisent protège régule sécrète stimule
  stocke synthétise traduit traduisent transporte`)}(?:nt)?(?! (?:[nv]o(?:tre|s)|ce qu[e'’]|(?:aussi|aujourd['’]hui|de mieux|également|généralement|notamment|parfois|profondément|souvent) |(?:de (?:multiples|nombreu(?:x|ses))|diverse?s?|différente?s|plusieurs) fonction))|intervien(?:t|nent) (?=dans )|transforme(?:nt)?(?=[^,]* en (?!\\p{L}+ant ))|mesure(?:nt)?(?! (?:\\d|environ|moins|plus|près)))(?![^,]* depuis )`;
/** "Il est nommé préfet": an office, and no name. */
const NO_OFFICE =
  '(?! (?:ambassad|cap|cardinal|ch|chancelier|chef|command|conseill|consul|direct|duc|évêque|général|gouvern|intendant|juge|maire|maréchal|membre|ministre|préfet|premi|président|profess|roi|reine|responsable|secrétaire)\\p{L}*)';
const CALLED = `(?:appelée?s?|(?:dé|sur)?nommée?s?${NO_OFFICE}|dites?(?= [«“"])|connue?s? sous le nom de)`;
const THAT_IS = "(?:c['’]est[ -]à[ -]dire|autrement dit)";
/** "En musique, un silence est …", "Bilan : la cellule est …", "On voit que les anticorps sont …" */
const OPENING =
  "^(?:[^.;:,]{1,90}(?:,| ?:) (?:(?:et|donc|mais|or|ainsi) )?|(?:[Oo]n|[Nn]ous|[Ii]l) [^,;:]{1,50} qu(?:e |['’])|\\p{L}+ons qu(?:e |['’]))??";
const THE_WORD = "(?:[Ll]es? |[Ll]a |[Ll]['’])(?:terme|mot|notion|concept|expression)s? (?:de |d['’])?";
const SUBJECT = `(?:${THE_WORD}|${ARTICLE}|(?=[«“"])|${NAME_AHEAD})${TERM}${ASIDE}(?: ou [^,.;:]{1,40}?)?${INSERTED}`;
const NO_NOUN = 'l[ea]s?|une?|des|et|ou|sur|dans|par|pour|est|sont|a|ont';
/** The noun that stands right before a sign, with what belongs to it. */
const NOUN = `(?<=(?:^|[ (])(?:[Ll]es?|[Ll]a|[Uu]ne?|[Dd]es|[Dd]u|[Aa]ux?|[Dd]e|en|par|et|ou|leurs?|son|sa) |[LlDd]['’])(?!(?:${NO_NOUN}) |l['’])${OPEN}${NO_NAME}(?<term>\\p{L}${WORD}(?: (?!(?:${NO_NOUN}) )${WORD}){0,3})${CLOSE}`;
/** "L'entretien des digues, les murs qui …" explains the word that stands nearest, which alone has its number. */
const SAME_NUMBER = `(?:(?![ld]es )|(?<!(?:[Ll]['’]|[Ll][ae] |[Uu]ne? |[ (]d['’])[\\p{L}-]+ des [^,()]{1,40}(?:, | ?\\()))`;
/** "Une idée de la biologie, qui désigne …", "par la banque, qui est …": there "qui" takes up what stands ahead. */
const NEAREST = "(?<! (?:en |par (?:l[ae] |l['’])))";
/** Words that open a remark in brackets, and no kind of thing. */
const NO_KIND =
  '(?:dans|comme|voir|appelée?s?|aussi|environ|autour|niveau|plus|moins|pour|avec|sous|entre|soit|sauf|tels?|telles?|celui|celle|souvent|surtout|\\p{L}{5,}ment|\\p{L}+(?:ant|ée?s?))';
/** Notes set a noun right behind another: "Adipocyte cellule qui stocke les lipides", unlike "Peintre allemand qui …". */
const KIND =
  '(?!(?:absolu|allemand|espagnol|(?:afric|améric|hum|rom|urb)ain|grec(?:que)?|russe|complexe|libre|rapide|simple|unique|vaste)e?s? |\\p{L}+(?:(?<!anim|can|crist|mét|minér|sign|végét)(?:ale?s?|aux)|iques?|ants?|ées?|és?|i[fv]e?s?|eu[xs]e?s?|el(?:le)?s?|aires?|[td]ernes?|ien(?:ne)?s?|[ao]ise?s?|[ai]bles?|er|ir|(?<!em)ent) |(?:de|qui|dans|pour|avec|sans|dont|sont|plus|près|beau|nouveau|noire?s?|petite?s?|grande?s?) )\\p{Ll}{4,}';
const NO_HEAD =
  '(?!(?:Pendant|Selon|Vers|Avant|Après|Premi\\p{L}+|Derni\\p{L}+|Meilleure?s?|Seule?s?|Longue?s?|Double|Grosse?s?|Site|Nombre|Donne|Cite|Deux|Trois|\\p{L}+(?:ée?s?|ue?s?|ez|er|ir)) )';
/** "Dans la mitochondrie, une protéine qui …": there the comma ends what opens the sentence. */
const NO_OPENING =
  '(?<!^(?:À|Aux?|Afin|Après|Avant|Avec|Chez|Comme|Contrairement|Dans|De|Depuis|Dès|Durant|En|Entre|Grâce|Lors|Malgré|Outre|Par|Parmi|Pendant|Pour|Sans|Selon|Sous|Sur|L[ea] même)(?: [^,]*)?, )';
/** Tells what the writer thinks of a thing, and nothing of the thing. */
const PRAISE =
  '(?:étonnante?s?|exceptionnel(?:le)?s?|extraordinaires?|fascinante?s?|formidables?|impressionnante?s?|incroyables?|mystérieu(?:x|ses?)|passionnante?s?|remarquables?)';

const FINITE =
  'est|sont|était|étaient|a|ont|avait|fut|furent|crée|créent|fait|font|peut|peuvent|(?:au|dev|pour|se)rait|doit|doivent|va|vont|\\p{L}+(?:aient|èrent)';
const RELATIVE = "(?:qu[ei] |qu['’]|dont |où |(?:l[ea]s?|au|du|des|aux)quel(?:le)?s? )";
/** Words about one thing, which are neither a list nor a clause of their own. */
const PHRASE = `(?:(?! (?:${FINITE}|ne|se) | s['’]| (?!(?:comme|contre|proche|toute|\\p{L}*(?:ment|[dit]re)) )\\p{Ll}{3,}(?:e|ent) (?:l[ea]s?|une?) (?!plus )| n['’]|, (?:l[ea]s?|des|une?) | (?:et|ou) (?:une?|l[ea]s?|des) |\\.\\.)[^():;])+?(?: ${RELATIVE}[^():;]+)?`;

/** Letters of a phrase without a verb of its own, as far as endings tell: "existent sous", "contient la" */
const VERBLESS = `(?:(?! (?:${FINITE}|se|ne) | (?!\\p{L}*ment )\\p{Ll}{3,}(?:ent|e|it) (?:l[ea]s? |l['’]|une? |sous |\\p{L}+ment ))[^,;:()])`;

const WE_CALL = "qu(?:e l)?['’]on (?:appelle|nomme)";

/** "… par une protéine élastique appelée titine": the participle tells which noun it goes with, as may the article. */
const CALLED_SO = [
  ['une', 'une', 'appelée|nommée|dénommée'],
  ['un', 'un', 'appelé|nommé|dénommé'],
  ['(?:des|les|plusieurs|deux|trois)', '(?:des|les|plusieurs|deux|trois|à partir de)', '(?:appel|nomm|dénomm)ée?s'],
  ['(?:une |la )', '(?:une?|l[ea](?! plus ))', `(?:appel|nomm|dénomm)ée?(?!s)|${WE_CALL}(?! un )`],
  ['(?:un |le )', '(?:une?|l[ea](?! plus ))', `(?:appel|nomm|dénomm)ée?(?!s)|${WE_CALL}(?! une )`],
  ["l['’]", '(?:une?|l[ea](?! plus ))', `(?:appel|nomm|dénomm)ée?(?!s)|${WE_CALL}`],
].map(
  ([article, other, called]) =>
    `(?<=^|[ ('’])(?<meaning>${article} ?(?:(?![ '’]${other} | ${IS} )[^,;:()])+?),? ${OFTEN}(?:${called}) ${OFTEN}${NAME}${NAME_END}`,
);

const DIFFERENCE = new RegExp(
  `(?<!\\p{L}|(?:ainsi|aussi|autant|même|moins|plus|tant) )(?:qu['’]|(?:${[
    'qui|que|dont|où|(?:le|la|les|au|du)quel\\p{L}*|pour \\p{L}+(?:er|ir|re)',
    'due?s? (?:à|aux?)|(?:issu|(?:accompagn|charg|compos|constitu|dériv|dot|entour|form|peupl|sépar)é)e?s? d(?:e|es|u)?',
    '\\p{L}+(?:(?<![ei]t)é|crit|duit|mis|nu|pris|truit)e?s? (?:à|aux?|dans|en|entre|par|pour|sur)',
    'pouvant|(?!avant|devant|durant|important|pendant|suffisant|suivant)\\p{L}{2,}ant (?:à|aux?|d(?:e|es|u)?|dans|en|par|sous|sur|une?|l[ea]s?|l|ni|plusieurs|\\d+)',
    "(?<=^(?:[ÉéEe]tude|(?:L['’]|La )?(?:[Aa]ptitude|[Cc]apacité|[Ee]nsemble|[Ff]aculté|[Pp]ossibilité|[Qq]uantité)) )d(?:e|es|u)?",
  ].join('|')})(?!\\p{L}))`,
  'u',
);

/** "Un mélange de deux gaz", "une dune en forme d'arc" */
const SAYS_ENOUGH =
  /^(?:une?|des|l[ea]|l['’]) ?(?:ensemble|étude|groupe|mélange|science|série|spécialiste|suite)s? | en forme d| par rapport /iu;
const MOST_WORDS_OF_BARE_KIND = 3;

/** "Un espace à deux dimensions", "la matrice osseuse" */
function saysLittle(meaning: string) {
  const words = contentWords(meaning.replace(/ \([^()]*\)/g, ''), FRENCH.smallWords).length;
  const most = /^(?:une?|des) /i.test(meaning) ? MOST_WORDS_OF_BARE_KIND : MOST_WORDS_OF_BARE_KIND - 1;
  return words <= most && !hasFormula(meaning) && !DIFFERENCE.test(meaning) && !SAYS_ENOUGH.test(meaning);
}

export const FRENCH_PATTERNS: Patterns = {
  pointing: anywhere('cet(?:te)?|ce(?:s|la)?|ils?|elles?|leurs?|ses|son|sa'),
  leaning: leaning(
    "\\p{L}{3,}ez|l[^\\p{L} ](?:une?|autre)|comme on|ne pas|cel(?:les?|ui)(?! qu)|ceux(?! qu)|pour (?:elles?|eux|lui)|voir|ils?(?! y a)|elles?|sa|son|ses|leurs?|c|mais|et|donc|ainsi|alors|par exemple|on (?:étudie|cherche|souhaite|veut)|soi(?:en)?t [^,]*$|(?:(?:comment|où|pourquoi|quand|que) )?(?:s[e'’] ?)?(?!y )\\p{L}+-(?:t-)?(?:ils?|elles?)(?! (?:d[e'’]|qu|\\p{L}+ (?:d[e'’]|que? )))",
    '(?<=^[^,]{1,30}, )(?:ils?(?! y a)|elles?)|ce(?! qu)|cet|cette|ces|cela|ceci|celui-ci|celle-ci|tu|toi|ici|ci-dessus|ci-dessous|nous|vous|je|figure|tableau|chapitre|doc(?:ument)?s? \\d+|est au tour|au contraire|(?<=^(?:(?!qu|dont |où )[^ ,]+ ){1,6}(?<!ant ))ainsi(?! (?:qu|appelé|nommé|dit))|une? telle?(?! qu)|de tel(?:le)?s(?! qu)',
  ),
  goesOn:
    /^(?:Il (?!apparaît|arrive|convient|en |est (?!(?:appelé|composé|constitué|formé|situé|un) )|existe|faut|importe|peut |reste|s[’']agit|semble|suffit|y )|Ils|Elles?|Son|Sa|Ses|Leurs?) /u,
  endsInTerm:
    /(?:appelée?s?|nommée?s?|dénommée?s?|sont|est|existe|(?:y|on) a|parle de) (?:(?:les?|la|une?|des) |l['’])?(?<term>\p{Ll}{4,}(?: \p{Ll}{4,})?)\.$/u,
  takesUp: [
    [/^Il s['’]agit /u, '# : il s’agit '],
    // "C'est pour cela que …" says nothing of what it takes up.
    [/^(?=C['’]est (?!ainsi |alors |donc |grâce |là |parce |pour |pourquoi )|Ce sont )/u, '# : '],
  ],
  isA: new RegExp(
    `${OPENING}${SUBJECT}(?:,| ?:+)? (?:${IS} (?!d['’]abord |parfois )${OFTEN}(?::+ )?|${STANDS_FOR} ${OFTEN}|il s['’]agit d(?:e |['’]))(?<meaning>${A_THING}.+?)${MEANING_END}`,
    'u',
  ),
  defining: patterns(
    // Le terme « fjord » désigne une baie.
    `${OPENING}${SUBJECT}(?: qui| ?:+ (?:ils?|elles?|cela))? ${OFTEN}(?:${MEANS})${THEN}(?<meaning>.+?)${MEANING_END}`,
    // On appelle fjord une baie.
    `(?:^|[ ,])(?:[Oo]n|[Nn]ous) (?:appel\\p{L}+|nomm\\p{L}+|(?:entend|désign)\\p{L}* par|(?:peu\\p{L}+ )?défini\\p{L}+) ${OFTEN}${NAME},?(?: comme(?: étant)?)?${THEN}(?<meaning>${A_THING}.+?)${MEANING_END}`,
    // Par fjord, on entend une baie.
    `(?:^|[ ,])[Pp]ar ${NAME},? (?:on|nous) (?:entend|désign|compren)\\p{L}*${THEN}(?<meaning>.+?)${MEANING_END}`,
    // On définit comme fjord une baie.
    `(?:^|[ ,])[Oo]n (?:peu\\p{L}+ )?(?:défini|désign)\\p{L}+ ${OFTEN}(?:comme|par) ${NAME} (?<meaning>${A_THING}.+?)${MEANING_END}`,
    // On parle d'inflation quand les prix montent.
    `(?:^|[ ,])[Oo]n parle(?:ra)? ${OFTEN}(?:de |d['’])${NAME},? (?:pour (?:désigner|parler de) )?(?<meaning>(?:${WHEN}|${A_THING}).+?)${MEANING_END}`,
    // Quand les prix montent, on parle d'inflation.
    `(?:^|[:;] )(?<meaning>${WHEN}[^;:]+?)(?:,| ?:) (?:(?:on|nous) parl\\p{L}+ ${OFTEN}(?:de |d['’])|c['’]est (?:ce qu(?:e l)?['’]on appelle )?(?=l[ea] |l['’]))${NAME}(?=[.,;])`,
    // Une baie aux parois raides s'appelle un fjord.
    `${OPENING}(?<meaning>(?:(?:[Uu]ne?|[Ll][ea]s?|[Dd]es|[Cc]haque|[Tt]oute?s?(?: les)?) |[Ll]['’])(?:(?! ${IS} )[^;:])+?(?<! qui)) (?:${IS} ${OFTEN}${CALLED}|s['’]appel\\p{L}+|se nomm\\p{L}+|port\\p{L}+ le nom de)${THEN}${NAME}${NAME_END}`,
    // … dans une baie appelée fjord
    ...CALLED_SO,
    // Une baie aux parois raides, appelée fjord, …
    `^(?=(?:[^ ,]+ ){4})(?<meaning>(?:(?:Une?|L[ea]s?|Des) |L['’])${VERBLESS}+?), ${OFTEN}${CALLED} ${OFTEN}${NAME}, `,
    // … le fjord, c'est-à-dire une baie aux parois raides
    `${NOUN},? ${THAT_IS},? (?<meaning>${A_THING}[^;:()]+?)(?=\\.$|[;:)]|, \\p{Ll}+ (?:les?|la|des?|une?|par|en|dans|à|aux?|pour|plus) )`,
    // … (fjord = baie aux parois raides)
    `(?<=\\(|: )${TERM} ?= (?<meaning>[^=()]+)(?=\\.$|\\))`,
    // … le fjord (= baie aux parois raides)
    `${NOUN} ?\\((?:= ?|${THAT_IS} )(?<meaning>[^()]+)\\)`,
    // Le fjord : baie aux parois raides.
    `^${ARTICLE}${TERM}${ASIDE} ?: (?<meaning>(?=\\p{Ll})(?!(?:${FINITE}|ne) )${PHRASE})\\.$`,
    // Fjord = baie aux parois raides.
    `^${ARTICLE}?${TERM}${ASIDE} = (?<meaning>[^=/→≠]+)\\.$`,
    // These only name their term: "… appelée fjord"
    ` ${CALLED} ${OFTEN}${NAME}${NAME_END}`,
    // … : c'est ce qu'on appelle le fjord.
    ` ?: c['’]est (?:ce qu(?:e l)?['’]on appelle )?(?:l[ea] |l['’])${TERM}\\.$`,
    // C'est ce qu'on appelle un fjord.
    `(?:[Cc]['’]est|[Cc]e sont) (?:ce )?qu(?:e l)?['’]on (?:appelle|nomme) ${OFTEN}${NAME}${NAME_END}`,
    // On appelle cela un fjord.
    `(?:^|[ (])[Oo]n (?:appelle|nomme) ${OFTEN}(?:cela|ça|ce(?:t|tte|s)? \\p{L}+) ${OFTEN}${NAME}${NAME_END}`,
    // … montent : on parle alors d'inflation.
    `(?:,| ?:| \\() ?on parle(?:ra)? ${OFTEN}(?:d['’]une? |du |de la |de l['’]|de |d['’])${NAME}(?=[.,;)])`,
    // Une suite est dite croissante si ses termes montent.
    `^(?:[^,:]{1,60}(?:,| ?:) )?(?:[Oo]n dit qu['’])?(?:[Uu]ne?|[Dd]es) [^,;:]{2,50} (?:est|sont) (?:dite?s? |en |considérée?s? comme )*${TERM} (?=${WHEN})`,
    // … sont dites croissantes, c'est-à-dire que …
    ` (?:est|sont) (?:dite?s? )?${OFTEN}${TERM},? (?:${THAT_IS}|(?<= dite?s? [^,.]{2,60}, )ce qui (?:veut dire|signifie)) qu`,
  ),
  explaining: patterns(
    // L'unité du rein est le néphron.
    `^(?<meaning>(?:Le |La |L['’])[^,]+ (?:du |de |des |d['’])[^,]+) est (?:le |la |l['’])(?<term>\\p{L}${WORD}(?: ${WORD})?)(?:\\.$|, (?:qui|dont|où) )`,
    // … le fjord (une baie aux parois raides)
    `${NOUN} \\(${SAME_NUMBER}(?<meaning>(?:une?|l[ea]s?|des|celle|celui) ${PHRASE}|l['’]${PHRASE})\\)`,
    // … le fjord (baie aux parois raides)
    `${NOUN} \\((?<meaning>(?!${NO_KIND} )\\p{Ll}{4,} (?:[^(),;: ]+ ){0,2}(?:de |du |des |d['’]|à |${RELATIVE})${PHRASE})\\)`,
    // … le fjord, qui est une baie aux parois raides
    `${NEAREST}${NOUN},? (?:qui ${IS} ${OFTEN}|il s['’]agit d(?:e |['’]))(?<meaning>${A_THING}[^,;:]+)(?=\\.$|[,;:])`,
    // … le fjord, qui désigne une baie aux parois raides
    `${NEAREST}${NOUN},? (?:(?:terme|mot|nom) (?:\\p{L}+ )?)?qui ${OFTEN}(?:${MEANS}) (?<meaning>${A_THING}[^,;:()]+)(?=\\.$|[,;:)])`,
    // Le fjord, baie aux parois raides, s'ouvre …
    `^(?:Les? |La |L['’])${TERM}${ASIDE}, (?<meaning>${KIND} (?:de |du |des |d['’]|${RELATIVE})${PHRASE}), \\p{Ll}+(?:e|it|nt) `,
    // Les fjords, baies aux parois raides.
    `^(?:(?:Il (?:existe|y a)|Ce sont|On (?:distingue|trouve)) ${OFTEN})?${ARTICLE}${TERM}${ASIDE}, (?<meaning>(?:à la fois |\\p{Ll}+(?:ée?s?|[ai]bles?) (?:à|en|de|dans|par|pour) |${KIND} (?:\\p{L}+ )*?(?:de |du |des |d['’]|dans |${RELATIVE}))[^,;:()]+(?: \\([^()]*\\))?)\\.$`,
    // Le néphron, l'unité du rein, est …
    `^(?:Les? |La |L['’])${TERM}${ASIDE}, ${SAME_NUMBER}(?<meaning>(?:l[ea]s? |l['’]|une? )[^,;:()]+), (?:est|sont|se|a|ont|\\p{Ll}+e(?:nt)?) `,
    // … le fjord, une baie aux parois raides
    `${NOUN}${ASIDE}, ${NO_OPENING}${SAME_NUMBER}(?<meaning>(?:${ONE}|des )${PHRASE})(?=\\.$|;|, (?:(?:est|sont|a|ont|se|qui|dont|où|pour) |s['’]))`,
    // … une baie aux parois raides, le fjord
    `(?<=^|[ '’])(?<meaning>[Uu]ne? (?!peu |fois )(?:(?! (?:${FINITE}|comme|notamment|tel(?:le)?s?) )[^,;:()])+)(?:,| ?:) (?:l[ea] |l['’])(?<term>\\p{L}${WORD}(?: (?!(?:${NO_NOUN}|${FINITE}) )${WORD}){0,3})(?=\\.$|, (?!(?:l[ea]s?|une?|des) |l['’]))`,
    // Fjord baie aux parois raides, as notes have it
    `^${NO_NAME}${NO_HEAD}(?<term>\\p{Lu}\\p{Ll}{3,}(?: (?:de |d['’])?\\p{Ll}+)??)${ASIDE} (?<meaning>(?:deux )?(?:${KIND} ){1,2}(?:\\p{L}+ )?(?:de |du |des |d['’]|${RELATIVE}|par |à )${PHRASE})\\.$`,
  ),
  does: new RegExp(
    `${OPENING}${ARTICLE}${TERM}${ASIDE} (?:(?:est|sont) (?=caractéris))?(?<meaning>(?:se )?(?:${DOES}|caractéris(?:e|ent|ée?s?) par) .+?)${MEANING_END}`,
    'u',
  ),
  runsOn: /(?<=.{4}) (?:\p{Ll}+(?:ient|enue?s?|ait)|(?:elles?|eux|lui)-mêmes?)$/u,
  connective: connective(
    "Cependant|Toutefois|Néanmoins|Pourtant|(?:Tout )?[Dd]['’]abord|D['’]ailleurs|Finalement|En résumé|En conclusion|Ainsi|Donc|En effet|Par ailleurs|De plus|En outre|Enfin|En fait|Or|Mais|Et|Car|Certes",
  ),
  byTheWay: new RegExp(
    `(?<! (?:est|sont|était|étaient|plus|reste|semble|si|aussi))(?:(?: et| mais|,)? (?:très )?${PRAISE}(?! et | mais |, )| (?:très )?${PRAISE}(?: et| mais|,))(?= )`,
    'gu',
  ),
  difference: DIFFERENCE,
  clause: /(?<!\p{L})(?:qu['’]|(?:qui|que|dont|où|lorsque|quand|(?:le|la|les|au|du)quel\p{L}*)(?!\p{L}))/u,
  incomplete: INCOMPLETE,
  saysLittle,
  breaksOff: BREAKS_OFF,
  asSubject,
  complement: /(?<= )(?:de|du|des|à|aux?|en|entre|pour|sous|sur|sans|avec|par|dans)(?= )| d['’]/u,
  acting:
    /^(?:permet|sert|consiste|dépend|agit|joue|résiste|se) |^\p{Ll}{3,}(?:er|ir|re) (?:l[ea]s? |une? |des |l['’])|^\p{Ll}{3,}(?:e|ent|it|t) (?:les?|la|une?)(?! plus) |(?<=\p{L}{3} )(?!contre|comme|proche|\p{L}*(?:ment|ant|[dit]re) )\p{Ll}{3,}(?:e|ent|it|t) (?:les?|la|une?|son|sa|ses|l['’]\p{L}+) |(?<=\p{L}{4} )\p{Ll}{3,}(?:[^aoiu]ise|ifie)(?:nt)? des /u,
  finite: wordsAnywhere(
    'est|sont|vaut|donne|obtient|permet|permettent|correspond|correspondent|consiste|consistent|dépend|dépendent|contient|contiennent|comprend|comprennent|devient|deviennent|existe|existent|était|étaient|(?<!il y )a|ont|avait|fut|furent|(?<!le )fait|font|peut|peuvent|doit|doivent|va|vont|\\p{L}+(?:aient|èrent)',
  ),
  vague:
    /^(?:\p{L}+ )?(?:exemples?|aspects?|raisons?|causes?|conséquences?|problèmes?|buts?|parties?|types?|avantages?|résultats?|cas|façons?|manières?|rôles?|composants?|fonctions?|caractéristiques?|différences?|enjeux?|objectifs?|remarques?)(?!\p{L})/u,
  judging:
    /^comme |^(?:\p{L}+ )?exemples?$|(?<!\p{L})(?:alliée?s?|atouts?|berceau|bon(?:ne)?s?|charnières?|défis?|émergente?s?|enjeux?|joyaux?|nouve(?:au|aux|lles?)|précieu(?:x|ses?)|prometteu(?:rs?|ses?)|puissante?s?|investissements?|occasions?|opportunités?|fruit|pilier|reflet|clés?|clefs?|(?:condition|élément|mécanisme|outil|phénomène|processus|ressource)s? (?:\p{L}+ et )?indispensables?|incontournables?|normale?s?|fréquente?s?|répandue?s?|importante?s?|essentiel(?:le)?s?|cruciale?s?|majeure?s?|célèbres?|similaires?|semblables?|principa(?:le?s?|ux)|(?:aspect|concept|élément|notion|outil|principe|rôle)s? fondamenta(?:le?s?|ux))(?!\p{L})|^(?:difficile|facile|identique|indispensable|nécessaire|utile)s?(?= à| pour|$)/iu,
  beforeNoun: beforeNoun('les?|la|une?|des|du|de|aux?|en|par|avec|entre|comme|certaine?s?|mot|l|d'),
  nouns: nounsAfter('les?|la|une?|des|du|aux?|l|d'),
  belongsToNoun:
    /^ (?:de (?!l[ae] |l['’])|d['’])\p{Ll}|^ \p{Ll}{2,}(?:ale|aux|aire|el|elle|if|ive|ique|euse|eux|ant|ante)s?(?!\p{L})/u,
  askTerm: (term) => `Que signifie « ${term} » ?`,
  askWhich: 'Quel terme correspond à cette description ?',
  askTopic: (topic) => `Que faut-il retenir de « ${topic} » ?`,
  askWho: (told) => `Qui ${told} ?`,
};
