import { FORMULA } from '../markup.ts';
import {
  anywhere,
  beforeNoun,
  connective,
  leaning,
  nounsAfter,
  oneOf,
  patterns,
  wordsAnywhere,
  type Patterns,
} from './pattern.ts';
import { ABOUT_LABEL, asSubject, BREAKS_OFF, INCOMPLETE, LEAD_IN, MANY_THINGS } from './spanishForms.ts';

const WORD =
  "(?!(?:[Cc]uál(?:es)?|cual(?:es)?|cuán|[Cc]ómo|[Qq]ué|decir|deben?|donde|dónde|hay|indican?|no|pueden?|que|se|tienen?|través)(?!\\p{L}))[\\p{L}\\d][\\p{L}\\d'’/-]*";
const TERM = `[«“"]?(?<term>${WORD}(?: ${WORD}){0,4}?)[»”"]?`;
const THE = '(?:[Ee]l|[Ll]as?|[Ll]os)';
const ANY_ARTICLE = `(?:${THE}|[Uu]n(?:[ao]s?)?)`;
const ARTICLE = `(?:${ANY_ARTICLE} )?`;
/** "(en plural: …)", "de una sustancia" */
const ASIDE = `(?: \\([^()]*\\)|(?: (?:de )?${FORMULA})?(?: de una? [^ ,]+(?: (?!se )[^ ,]+)??)?)`;
/** "… ciclo hidrológico o ciclo del agua" */
const OR = `(?: [ou] ${WORD}(?: ${WORD}){0,3}?)?`;
/** "La patata, llamada también papa, es …" */
const INSERTED = '(?:, (?!(?:pero|y) )[^;:]{1,150}?,|[,:])?';
/** "En biología, un tejido es …" */
const SETTING =
  '(?<setting>En (?!(?:ambos|cambio|conclusión|conjunto|consecuencia|definitiva|efecto|es[aeo]s?|est[aeo]s?|general|otr[ao]s|particular|principio|realidad|resumen|tod[ao]s?|una?|(?:el|la) (?:actualidad|caso|ejemplo|figura|práctica|sección|tabla)|\\p{L}+ (?:lugar|palabras))[ ,])[\\p{L} ]{3,40}, )?';
/** Without its article, a noun opens a sentence in notes, and a name in any text. */
const OPENING = `^(?:${SETTING}(?:(?:${ANY_ARTICLE}|Cada) (?:(?:término|concepto|noción|palabra|llamad[ao]s?|denominad[ao]s?) (?:de )?)?|(?!(?:Algun[ao]s?|Ambos|Aquí|Aunque|Cada|Como|Cuando|Dado|Dich[ao]s?|Donde|Dos|Much[ao]s?|Nuestr[ao]s?|Es[aeo]s?|[EÉ]st[aeo]s?|Lo|Otr[ao]s?|Para|Por|Quien|Si|S[oó]lo|Sus?|Tod[ao]s?) )(?=\\p{Lu}))|[^,;:]{1,120}, (?:el|las?|los|una?) )`;
/** What happens, and no thing that comes of it */
const PROCESS = '\\p{L}+(?:ci[oó]n|si[oó]n|miento|sis|aje|ncia)(?!\\p{L})';
/** "Tres etapas." */
const SOME_PARTS =
  '(?:dos|tres|cuatro|cinco|seis|siete|vari[ao]s|much[ao]s|diferentes|distint[ao]s|divers[ao]s) \\p{L}+(?: \\p{L}+)?\\.';
const OFTEN =
  '(?:(?:\\p{L}+mente|también|así|entonces|a (?:menudo|veces)|(?:por lo|en) general|por (?:lo )?tanto|pues),? )?';
const ONE =
  '(?:un(?:[ao]s?)?|(?:el|las?|los)(?! cual)|lo que|aquel(?:l[ao]s?|lo)?|cualquier|tod[ao]|tod[ao]s (?=l[ao]s )|cada|cuando|(?:en )?donde|algo|alguien|quien(?:es)?|dos|tres) ';
const MANY = `(?<=(?:son|eran|fueron) )${MANY_THINGS}`;
/** A pair of brackets is never torn. */
const WHOLE = '(?:\\([^()]*\\)|[^()])+?';
const UP_TO_SIGN = '(?:\\([^()]*\\)|[^,;:()])+';
/** What follows tells the reason or a contrast, no longer what a thing is. */
const AFTERTHOUGHT =
  '(?:(?::|, lo (?:cual|que) |, debido a |,? (?:(?:así que|aunque|pero|por lo (?:que|tanto)|pues|sin embargo|ya que)(?!\\p{L})|y, |y (?:es|existen?|hay|no|ocurren?|por (?:ello|eso|lo tanto|tanto)|se|son|sus? [^,;]{3,40} (?:es|son|están?|tienen?)|tienen?) |, en cambio,? |, y (?:el|las?|los) [^,;]{3,60} (?:es|son) )) ?.*)?\\.$';
const NAMED =
  '(?: (?:\\p{L}+mente|también|ahora|hoy|a (?:menudo|veces)))*(?: como| de| con el nombre de)? (?!(?:a|ahora|así|con|cuando|en|mediante|para|por|según) |antemano|telefónic)';
const CALLED = `(?<!(?<!\\p{L})ha(?:n|bía|bían)? )(?:llamad|denominad|conocid|designad)[ao]s?:?${NAMED}`;
const IS_CALLED = `(?:(?:es|son) (?:lo|l[ao]s?) que (?:\\p{L}+mente )?)?(?:se (?:l[aeo]s? )?(?:suelen? |pueden? )?(?:denomina|llama|conoce|define|designa)[nr]?|suelen? (?:denominar|llamar|conocer)se|reciben? el nombre|(?:es|son|está|están) (?:llamad|denominad|conocid)[ao]s?|l[aeo]s? (?:llamamos|denominamos))${NAMED}`;
/** What laws do */
const STATES = '(?:afirma|dice|enuncia|establece|postula|predice|sostiene)';
/** Verbs that tell what a thing is for, or what it consists of. */
const DOES = `${oneOf(`almacena busca combina comprende controla convierte ejecuta estudia identifica mide permite produce protege regula
  representa separa transforma transporta`)}n?`;
const NAME_ENDS =
  '(?=[.,;:—]|$| [(（]| (?:al?|con|cuando|debido|donde|en|es|o|para|por|porque|que|se|si|son|u|y|ya)[ ,:])';
const VERB =
  '(?:comienzan?|deben?|dependen?|era|eran|es|está|están|fue|fueron|hacen?|han?|hay|no|ocurren?|permiten?|pueden?|se|son|suceden?|tienen?|vienen?|(?!sílaba)\\p{L}{3,}(?:aban?|aron|ieron))';
/** The words around one noun. Only a clause that tells of it may bring a verb. */
const wordsWithin = (signs: string) =>
  `(?! ${VERB} (?<!(?<!\\p{L})(?:que|cual(?:es)?|[Cc]uando|cuy[ao]s?|donde|quien(?:es)?|[Ss]i) ${signs}*))${signs}`;
const PHRASE = `(?:${wordsWithin('[^;:]')})+?`;
/** The same in passing: "un proceso que …", "la suma que …" */
const thing = (links: string) =>
  `(?:una? (?!vez |\\p{L}+ (?:\\p{L}+ )?[oy] un[ao]?s? )|aquell?[ao]?s? (?=[^,]*que )|algo (?=que )(?!que quizás? )|(?:el|la) (?!cual |existencia |presencia |que |\\p{L}+ [oy] )(?=[^,]+ (?:${links}) )(?![^,;:]+ (?:el|las?|los) [^,;:]+, llamad))(?: \\([^()]*\\)|(?! [oy] (?:el|las?|los) )${wordsWithin('[^,;:—()]')})+`;
const THING = thing('cuando|donde|más|para|que');
/** "el mecanismo de división nuclear", "sacos de enzimas" */
const NOUN_OF =
  '(?:(?:el|la|una?) \\p{L}+(?: \\p{L}+)?|(?<!\\p{L})(?!\\p{L}+as [^,]*dos )(?!\\p{L}+os [^,]*das )(?:\\p{L}{3,}[aeo]s ){1,2}(?=[^,]+ \\p{L}+d[ao]s )) ?del? \\p{L}+(?: \\p{L}+)?(?= \\p{L}+d[ao]s? )';
/** "(orgánulo que contiene …)": in brackets, a noun needs no article. */
const BARE =
  '(?<=\\()(?!(?:aunque|como|cuando|desde|donde|entre|hasta|parte|porque|según|sobre|también|\\p{L}+[ai]d[ao]s?|\\p{L}+mente) )\\p{Ll}{4,}(?: \\p{Ll}+){0,2}? (?:cuy[ao]s?|que) [^;:()]+';
/** In the midst of a sentence, a term begins where something leads to a noun. */
const NOUN_WORD = `(?!(?:al?|con|decir|como|el|en|entre|es|est[aeo]s?|l[aeo]s?|más|muy|no|o|para|por|que|se|sobre|son|sus?|un[ao]?s?|y|(?:conocid|denominad|llamad)[ao]s?)(?!\\p{L}))${WORD}`;
const NOUN = `(?<=(?:^|[ (])(?:${ANY_ARTICLE}|al?|cada|como|con|del?|en|entre|es|mediante|o|por|son|sus?|y|(?:denomina|llama)(?:n|d[ao]s?)?) )(?:(?:concepto|noción|término) (?:de )?)?[«“"]?(?<term>${NOUN_WORD}(?: ${NOUN_WORD}){0,3}?)[»”"]?`;
/** "En la célula, una proteína …": there the comma ends what opens the clause. */
const NOT_OPENING =
  '(?<!(?:^|[,;:] |(?<!\\p{L})(?:donde|pero|porque|que|y) )(?:\\p{L}+mente|[Ee]l \\d+|[Aa]l?|[Aa]nte|[Aa]unque|[Cc]omo|[Cc]on|[Cc]uando|[Dd]ad[ao]s?|[Dd]e(?! (?:ah|aqu)í)|[Dd]ebido|[Dd]esde|[Dd]espués|[Dd]urante|[Ee]n|[Ee]ntre|[Mm]ediante|[Pp]ara|[Pp]or|[Ss]egún|[Ss]i|[Ss]in|[Ss]obre|[Tt]ras|[Uu]na vez) [^,;:]*)';

export const SPANISH_PATTERNS: Patterns = {
  pointing: anywhere('est[aeo]s?|es[aeo]s?|ell[ao]s?|sus?|les?'),
  leaning: leaning(
    '\\p{L}{3,}[aei]mos|recién|(?:el|l[ao]s?) mism[ao]s?|por (?:otro|un lado)|(?:utilice|seleccione|haga|deje|observe|calcule|defina|use|considere|supong\\p{L}+)|\\p{L}{2,}(?:an|en|aron|ieron)|él|ella|ellos|ést[aeo]s?|sus?|es|son|están?|se(?! (?:denomina|llama|conoce|define))|pero|y|así|asimismo|además|igualmente|finalmente|entonces|por ejemplo',
    '(?<=^[^,]{1,30}, )es(?! decir)|est[aeo]|est[ao]s|es[aeo]|es[ao]s|aquí|dich[ao]s?|resultantes|(?:anterior|precedente)(?:es|s)?|siguientes?|usted|te|tus?|yo|mis?|me|soy|eres|tengo|puedo|puedes|ves|recuerda|haz|nosotros|nuestr[oa]s?(?! (?:comportamiento|conducta|cuerpo|entorno|galaxia|mente|organismo|pensamiento|planeta|sociedad|vida))|hemos|debemos|vamos|podemos|tenemos|estamos|\\p{L}+[aei]remos|(?:figura|tabla|capítulo|apartado|ecuación|expresión|fórmula|problema) ?\\(?\\d|(?:en|muestra|ver|véase) (?:el|la) (?:figura|tabla|capítulo)(?! (?:de|periódica))',
  ),
  goesOn:
    /^(?=(?:Busca|Consiste|Contiene|Implica|Incluye|Mide|Ocurre|Permite|Produce|Representa|Sirve|Tiene)n? |Se (?:basa|caracteriza|compone|emplea|encarga|encuentra|expresa|mide|origina|produce|usa|utiliza)n? |Sus? |(?:Es|Son) (?:una?|el|la|l[ao]s) )/u,
  endsInTerm:
    /(?:(?:llamad[ao]s?|denominad[ao]s?|conocid[ao]s? como|existen?|hay) (?:una? )?|(?<!\p{L})(?:son|es) )(?:(?:el|las?|los) )?(?<term>(?!una? )\p{Ll}{4,}(?: \p{Ll}{4,})?)\.$/u,
  takesUp: [
    [/^Se trata de (?=una? |el |la |los |las )/u, '# es '],
    [new RegExp(`^Es (?=${ONE})`, 'u'), '# es '],
    [/^Son (?=\p{L}{3,}s )(?!(?:\p{L}+ ){1,3}l[ao]s que )/u, '# son '],
    [/^Consiste(?=n? en )/u, '# consiste'],
    [/^El (?:concepto|término) (?=designa |hace referencia |se (?:define|refiere) |significa )/u, '# '],
    [/^Se (?=(?:definen?|entienden?) como |refieren? al? )/u, '# se '],
  ],
  subject: new RegExp(
    `^(?<subject>${ANY_ARTICLE} ${WORD}(?: ${WORD}){0,4}?)${ASIDE}${INSERTED} (?:es|son|está|están|consisten?|se (?:definen?|refieren?|llaman?|denominan?|conocen?)) `,
    'u',
  ),
  isA: new RegExp(
    `${OPENING}${TERM}${ASIDE}${OR}${INSERTED} (?:es|son|era|eran|fue|fueron) ${OFTEN}(?<meaning>(?!${THE} \\p{L}+[,.])(?:${ONE}|${MANY})${WHOLE})${AFTERTHOUGHT}`,
    'u',
  ),
  defining: patterns(
    // El fiordo se define como una bahía.
    `(?!Cada )${OPENING}${TERM}${ASIDE}${OR}${INSERTED} ${OFTEN}(?:consiste en(?! una? [^,]{3,60}, una? )|(?:(?:se|pueden?|suelen?|es|ser|son|está|están|viene) )+(?:defin|entend|entiend|describ|interpret)\\p{L}+(?: \\p{L}+mente)? como|(?:significan?|quieren? decir)(?: simplemente)?(?: que)?|(?:se refieren?|hacen? (?:alusión|mención|referencia)|aluden?|equivalen?) al?|designan?|denotan?|constituyen? (?=una? )|(?:ocurren?|suceden?|se dan?|(?<=${PROCESS}[^,;]{0,40} )se producen?|tienen? lugar)(?= cuando )):? (?!(?:a|al menos|alrededor|apenas|aproximadamente|cada|casi|cerca|lugar(?<=${PROCESS}[^,;]{0,60}lugar)|(?:el |un )?\\d+|hasta|que|como|con|en|est[aeo]s?|hay|más|mediante|muy|no|podr\\p{L}+|por|pueden?|se|si) )(?<meaning>${WHOLE})${AFTERTHOUGHT}`,
    // La célula está formada por un núcleo y …
    `(?!Cada )${OPENING}${TERM}${ASIDE}${OR}${INSERTED} ${OFTEN}(?:están? )?(?<meaning>(?:consisten en|consiste en(?= una? [^,]{3,60}, una? )|constan? de|(?<=^(?:El|L[ao]s?|Una?) (?!(?:área|curva|diagrama|flecha|línea|signo|vector)(?: \\p{L}+)? (?:descr|repr)).*)(?:describen?|representan?)|se componen? de|(?<=están? )(?:compuest|constituid|formad|integrad)[ao]s? por) (?!(?:con|cada|ciert[ao]s?|como|en|est[aeo]s?|hay|muy|no|que) |${SOME_PARTS})${WHOLE})${AFTERTHOUGHT}`,
    // La ley de Ohm afirma que la corriente crece con la tensión.
    `^(?:El |Las? |Los )?(?!Est[ae] )(?<term>(?:${WORD} ){0,3}?(?:[Hh]ipótesis|[Ll]ey|[Mm]odelo|[Pp]ostulado|[Pp]rincipio|[Rr]egla|[Tt]eorema|[Tt]eoría)(?: (?!${STATES} )${WORD}){0,5}?)${ASIDE}(?:, [^,]+,)?(?: nos)? (?:${STATES}n?|consiste en) que (?<meaning>.+)\\.$`,
    // Se llama fiordo a una bahía.
    `(?:^|, |: )(?:[Ss]e (?:l[ae]s? )?(?:denominan?|llaman?|conocen?|designan?|definen?)(?: como)?|[Ll]lamamos|[Ll]lamaremos|[Dd]enominamos|[Dd]efinimos) ${ARTICLE}(?!con )${TERM}${ASIDE}${OR} (?:(?:al?|como):? (?!est|partir |través |(?<= al )\\p{L}{3,}[aei]r )|(?=(?:el|la) ))(?<meaning>.+)\\.$`,
    // Los geógrafos definen el fiordo como una bahía.
    `(?<!\\p{L})(?:(?:[Dd]efin(?:en?|imos|ió|ieron)|[Ee]ntienden?) (?:al|(?:a )?${THE})|[Nn]os referimos (?:al?|a ${THE})) ${TERM}${ASIDE}${OR} como (?<meaning>${ONE}.+)\\.$`,
    // Se entiende por fiordo una bahía.
    `(?:^|, )(?:[Ss]e entiende|[Ee]ntendemos|[Ss]e conoce) por ${ARTICLE}${TERM}${ASIDE}:? (?:al? |como )?(?<meaning>(?:${ONE}|(?!del? |(?!\\p{L}+[aei]r )\\p{L}+ (?:\\([^()]*\\) )?(?:[ou] \\p{L}+,? )?(?:al?|el|las?|los|una?) )\\p{L}+ ).+)\\.$`,
    // Se habla de inflación cuando los precios suben.
    `(?:^|, )(?:(?:[Ss]e habla|[Hh]ablamos|[Ss]e trata) de|[Ee]xisten?|[Hh]ay|[Oo]curren?|[Ss]e dan?) ${ARTICLE}${TERM}${ASIDE},? (?<meaning>cuando .+)\\.$`,
    // Se usa el término fiordo para designar una bahía.
    `(?<!\\p{L})(?:[Uu]sa|[Uu]tiliza|[Ee]mplea)\\p{L}* (?:el término|el concepto|la palabra|la expresión) ${TERM} para (?:describir|designar|indicar|nombrar|referir(?:nos|se) al?) (?<meaning>.+)\\.$`,
    // Por fiordo se entiende una bahía.
    `(?:^|, )[Pp]or ${ARTICLE}${TERM}${ASIDE} (?:se entiende|entendemos):? (?:al? |como )?(?<meaning>.+)\\.$`,
    // Una bahía de paredes altas se llama fiordo.
    `(?:^${SETTING}|^[^,]{1,60}, |[;:] |, (?:y|mientras que) )(?:Al? )?(?<meaning>(?:(?<=Al )|(?:${ANY_ARTICLE}|[Cc]ualquier|Cuando|Si|[Tt]od[ao]s?) )${PHRASE})(?<! que)(?<!^(?:Cuando|Si) .*, (?:entonces )?(?:el|las?|los|una?) [^,]+),?(?: y| también| a veces| a menudo)* ${IS_CALLED}${ARTICLE}${TERM}${NAME_ENDS}`,
    // Se dice que una bahía que tiene paredes altas es un fiordo.
    `^Se dice que (?=(?:(?! (?:es|son) )[^,])* (?:que|cuy[ao]s?|con) )(?<meaning>${PHRASE}) (?:es|son|está|están en) ${ARTICLE}${TERM}${NAME_ENDS}`,
    // Cuando los precios suben, se habla de inflación.
    `^(?<meaning>(?:Cuando|Si) [^;:]+?), (?:(?:se dice que )?(?:es|son)|se (?:habla|trata) de|hablamos de|se (?:da|produce)(?= (?:(?:el|la|una?) )?${PROCESS})) (?:(?:el|la|una?) )?${TERM}(?=[.,;])`,
    // … en una bahía que tiene paredes altas, llamada fiordo
    `(?<!\\p{L})(?<meaning>${THING}|${NOUN_OF})(?<! (?:que (?:es|son)|al?|con|de|del|en|el|l[ao]s|por|una?))(?: que (?:es|son))?,? (?:${CALLED}|que se (?:conoce|denomina|llama)n?${NAMED})${ARTICLE}${TERM}(?<rest>,? (?:que|en (?:el|la|los|las) que|cuy[ao]s?|donde|entre|para) [^,;:]+)?${NAME_ENDS}`,
    // Dos rectas son paralelas si nunca se cortan.
    `^(?:Dos|Una?) [^,;:]{3,50}? (?:es|son) (?<term>\\p{L}+) (?<meaning>(?:cuando|si) .+)\\.$`,
    // This one only names its term: "… llamada fiordo"
    `(?:${CALLED}|${IS_CALLED})${ARTICLE}${TERM}${NAME_ENDS}`,
  ),
  explaining: patterns(
    // La unidad del riñón es la nefrona.
    `^(?<meaning>${THE} (?=[^,]+ (?:que|del?) )${PHRASE}) (?:es|son) (?:${THE}|su) ${TERM}(?: \\([^()]*\\))?(?=;|\\.$|, (?:que|donde|cuy[ao]s?|una?) )`,
    // La nefrona, la unidad del riñón, filtra …
    `^${ANY_ARTICLE} ${TERM}${ASIDE}, (?<meaning>(?:el|la|una?) (?!(?:\\p{L}+ ){1,3}y (?:el|las?|los|una?) )(?=[^,]+ (?:del?|más|para|que) )[^,;:]+), (?=${VERB} |\\p{L}+(?:[ae]n?|ó|aron|ieron) )`,
    // Los fiordos, bahías de paredes altas, son …
    `^(?:Los|Las) ${TERM}${ASIDE}, (?<meaning>(?!com?o |pues )(?:\\p{L}{3,}[oae]s ){1,2}?(?:con|de|del|que) [^,;:]+), (?=${VERB} |\\p{L}+(?:[ae]n|aron|ieron) )`,
    // … el fiordo, una bahía que tiene paredes altas
    `${NOUN}${ASIDE}${NOT_OPENING}(?:, | — ?|—| – )(?:que (?:es|son|consisten? en|se (?:define|entiende)n? como) |definid[ao]s? como )?(?<meaning>${THING}|(?<=que son )${MANY_THINGS}[^,;:]+)(?=[,;:.]|$)`,
    // … el fiordo, que es una bahía de paredes altas
    `${NOUN}${ASIDE}(?:, que|,? (?:el|las?|los) cual(?:es)?) (?:es|son|era|eran) (?<meaning>(?:(?!${THE} \\p{L}+[,.])${ONE}|${MANY})${UP_TO_SIGN})(?=[,;:.]|$)`,
    // … los sufijos, pequeñas piezas que cambian una palabra.
    `${NOUN}${NOT_OPENING}, (?<meaning>(?:\\p{L}{3,}[aeo]s ){1,2}que [^,;:]+)\\.$`,
    // … el fiordo, es decir, una bahía de paredes altas
    `${NOUN}(?:, (?:es decir|o sea|esto es),? (?:(?:al?|con|de|en|por) )?| \\((?:es decir, |o sea, )?)(?<meaning>${thing('cuando|del?|donde|más|para|que')}|${BARE})(?=[,;:.)]|$)`,
    // …; el fiordo es una bahía.
    `(?:; |, (?:y|mientras que|pero|donde) )(?:el|las?|los|una?) (?!cual)${NOUN}${ASIDE} (?:es|son) ${OFTEN}(?<meaning>(?:${ONE}|${MANY})[^;]+)(?=;|\\.$)`,
  ),
  besideMarked: patterns(
    // … **fiordos**, que son bahías de paredes altas
    `^${ASIDE},? (?:que|(?:el|las?|los) cual(?:es)?) (?:es|son) (?<meaning>(?:${ONE}|\\p{L}{3,}s )${UP_TO_SIGN})(?=[,;:.]|$)`,
    // … la **deriva**, o el lento transporte de la arena
    `^${ASIDE}, (?:o|u|es decir,|o sea,|esto es,) (?<meaning>(?:el|la|una?) (?=[^,]+ (?:del?|en|por|que) )[^,;:]+)(?=[,;:.]|$)`,
    // … la **ley de Ohm**, que afirma que la corriente crece con la tensión
    `^${ASIDE}, (?:que|(?:el|la) cual) ${STATES} que (?<meaning>[^;:]+)\\.$`,
    // … la **deriva** (mover la arena a lo largo de la playa)
    '^ \\((?<meaning>\\p{L}+[aei]r(?:se)? [^()]{15,})\\)',
  ),
  runsOn: / (?:aún|les?|nos|ocurren?|siempre|todavía|s[oó]lo|también|ya|\p{L}{3,}mente)$/u,
  does: new RegExp(`${OPENING}${TERM}${ASIDE} (?<meaning>${DOES} (?!cada )${WHOLE})${AFTERTHOUGHT}`, 'u'),
  connective: connective(
    'Por su parte|Sin embargo|Además|Así|Así pues|Por (?:lo )?tanto|Por (?:el contrario|otr[ao] (?:lado|parte)|ende)|En (?:cambio|(?:otras|pocas) palabras|resumen|definitiva|conclusión)|Finalmente|Básicamente|Entonces|Luego|De hecho|Es decir|Pero|Y|(?:Recordemos|Recuerde|Recuerda|Sabemos|Observe|Notemos|Decimos) que',
  ),
  // "…, como su nombre indica,", and a label without a sign: "Clima El clima es …"
  byTheWay:
    /,? (?:tal )?como (?:su (?:propio )?nombre (?:lo |ya )?(?:dice|indica|sugiere)|(?:ya )?(?:(?:hemos|se ha) (?:dicho|explicado|mencionado|visto)(?: antes| anteriormente)?|dijimos|sabemos|vimos)),|^\p{Lu}\p{Ll}+(?: \p{Ll}+){0,2} (?=(?:El|L[ao]s?|Un[ao]?s?) \p{Ll}{3,} )/gu,
  difference:
    /(?<!\p{L})(?:(?:(?:a(?: través de)?|con|de|en|mediante|para|por|sobre) )?(?:el|las?|los) (?:cual(?:es)?|que)|que|cuy[oa]s?|donde|cuando|para \p{L}+r|\p{L}+[ai]d[oa]s? (?:al?|del?|en|entre|por)|(?:capa(?:z|ces)|necesari[oa]s?|propi[oa]s?|relativ[oa]s?|susceptibles?) (?:al?|del?|para))(?!\p{L})/u,
  vague:
    /^(?:citad|mencionad)[ao]s? |(?:^| )(?:dad|descrit|formad|mencionad|obtenid|propuest|usad|utilizad)[ao]s?$|(?:^| )resultantes?$|^(?:concepto|mayoría|palabra|término)s?$|^año \d|^elementos? en común|^(?:cantidad|factor|valor)(?: \p{L}+ (?:conocida|relevante))?$|^expresión |^(?:anterior(?:es)?|últim[oa]s?) | (?:en sí|restantes|y\/o)$|^(?:ejercicio|enunciado|nota)(?!\p{L})|^(?:(?:buen|mism|nuev|otr|propi|vari)[oa]s?|\p{L}+[aei]rl[aeo]s?$|mayor(?:es)?|menor(?:es)?|siguientes?|dos|tres|cuatro|cinco) |^(?:primer[oa]?|segund[oa]|tercer[oa]?) (?:caso|etapa|fase|grupo|paso|propiedad|punto|vez)(?!\p{L})|^(?:\p{L}+ )?(?:ejemplos?|aspectos?|razón|razones|causas?|consecuencias?|problemas?|objetivos?|alcances?|importancia|partes?|tipos?|ventajas?|resultados?|bases?|casos?|formas?|maneras?|funci(?:ón|ones)|papel|características?|diferencias?)(?!\p{L})/u,
  judging:
    /^(?:más|menos|muy|poco) (?!de )|^como |(?<!\p{L})(?:bastante|(?:decisiv|destacad)[oa]s?|muy popular(?:es)?)(?!\p{L})|^responsables?$|^únic[ao]s? |(?<!\p{L})más (?:com(?:ún|unes)|difícil|empleado|extendid[oa]|fácil|frecuente|popular|sencill[oa]|simple|usad[oa]|utilizad[oa])(?!\p{L})|^(?:\p{L}+ )?ejemplos?$|^(?:mejor|peor|primer[ao]|últim[ao])e?s?$|(?<!\p{L})(?:buen[oa]?s?|frecuentes?|habitual(?:es)?|importantes?|esencial(?:es)?|crucial(?:es)?|famos[oa]s?|poderos[oa]s?|potentes?|similar(?:es)?|parecid[oa]s?|útil(?:es)?|valios[oa]s?|principal(?:es)?|clave|(?:aspecto|concepto|elemento|herramienta|idea|papel|parte|pieza|proceso|recurso)s? (?:básic[oa]|crític[oa]|fundamental(?:e)?|indispensable|vital(?:e)?)s?)(?!\p{L})/iu,
  complement: /(?<= )(?:de|del|a|al|en|entre|para|sobre|con|sin|por)(?= )/u,
  acting:
    /^(?:permiten?|sirven?|consisten?|dependen?|se) |^(?!(?:entre|sobre|durante|mediante|hacia|para|contra|ante|desde|parte|frente|toda) )\p{Ll}{3,}(?:an?|en?) (?:el|las?|los|una?)(?! más) |(?<=\p{L}{3} )(?!(?:entre|sobre|desde|durante|mediante|hacia|para|contra|ante|\p{L}+mente) |\p{L}+(?:[ai]d|ci|ur)a al )\p{Ll}{3,}(?:an?|en?) (?:el|las?|los|una?|sus?|al) /u,
  finite: wordsAnywhere(
    'es|son|era|eran|fue|fueron|está|están|ha|han|había|hay|deben?|suelen?|hacen?|tienen?|puede|pueden|se \\p{L}+|\\p{L}+(?:aban|aron|ieron|ían)|\\p{L}{2,}ó',
  ),
  asSubject,
  incomplete: INCOMPLETE,
  leadIn: LEAD_IN,
  aboutLabel: ABOUT_LABEL,
  breaksOff: BREAKS_OFF,
  beforeNoun: beforeNoun('el|los?|las?|una?|unos|unas|del?|al|en|por|con|entre|cada|como|ciert[oa]s?|palabra'),
  nouns: nounsAfter('el|la|los|las|una?|del|al'),
  askTerm: (term) => `¿Qué significa «${term}»?`,
  askWhich: '¿Qué término corresponde a esta descripción?',
  askTopic: (topic) => `¿Cuáles son las ideas clave de «${topic}»?`,
  askWho: (told) => `¿Quién ${told}?`,
};
