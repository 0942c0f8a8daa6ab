// "I got 3.33, is that right?" says 3.33. The words around a pupil's own answer say nothing more about it.
import { languageOfCode } from '../../../ground/language/languageOf.ts';
import { withAllFigures } from '../../../ground/language/numberWords.ts';
import { fold } from '../../../ground/language/words.ts';
import { unitNamed } from '../quantities/units.ts';

/** In English, German, Spanish and French. */
const AROUND = new Set(
  [
    `so then but and or put wrote homework was were we hmm hm um ok okay well oh wait actually maybe perhaps is it its it's that's thats that this i
    i'm im i've ive i'd think thought believe guess say got get gets have had found find calculated ended up
    with came out to come my me answer answers result solution solutions the a an check please pls can could
    would should be equal equals right correct true yes yeah only just for did keep getting after in work works
    fits thanks thank do does gives give gave about around approximately roughly exactly teacher friend says
    book calculator said put guessed reckon make written down are there now even write`,
    `also dann aber und oder ist es das die der ein eine mein meine meiner ergebnis antwort losung losungen ich habe
    hab bekomme bekam erhalte erhielt komme kam auf denke glaube rechne heraus raus kommt stimmt stimmt's
    stimmts nach mit konnte richtig korrekt wahr ja ware waren sind ergibt gibt da hier dabei gleich etwa
    ungefahr circa ca rund lautet so mir kann sein uberprufe prufe bitte doch nur sagt buch lehrer
    hatte wurde gesagt sagen gesetzt geschrieben aufgeschrieben hingeschrieben eingetragen mussten musste sei gibt meinte
    getippt muss glaub einzige herausbekommen rausbekommen herausgekommen ausgerechnet bei bin passt geht steht ja`,
    `entonces solo yo pero y o es son la el lo mi respuesta resultado solucion soluciones creo pienso que me da dan
    sale salen salio dio obtengo obtuve he obtenido tengo esta bien correcto correcta verdad cierto seria serian
    sera a asi eso igual unos aproximadamente ha salido puede ser si comprueba puesto puse escrito escribi diria habria hubiera dicho hay unica salen las los en despues funciona
    parece osea`,
    `alors donc on nous seulement juste mais et ou c'est c est ce ca le la un une ma mon reponse resultat solution solutions
    je j'ai j ai trouve trouver obtiens j'obtiens obtenu pense crois dirais que qu est-ce correct correcte exact
    exacte vrai bon bien serait ferait egal a fait donne environ tombe sur sont ont moi oui peut-etre verifie serait-ce mis ecrit aurais j'aurais avais j'avais dit dirais marque note il y en seule
    les dans apres marche passe plutot jai cest bah ben`,
  ].flatMap((words) => words.split(/\s+/)),
);

/** Here a "not" turns nothing round. */
const TAGS =
  /(?:[\s,]*(?:\bmore or less|\bgeht das auch|\by ya est[aá]|\bmehr oder weniger|\bplus ou moins|\bm[aá]s o menos|\bdu coup|\bor not|\bis ?n['’]?t (?:it|that)|\boder(?: nicht| doch)?|\bnicht wahr|\bn['’]est[- ]ce pas|\bnon|\bnan|\bno|\bo no|\bverdad|\bright|\bwrong or right))+[\s?!.¿¡]*$/i;

const FIRST_WORD = /^(\p{L}[\p{L}'’-]*)(?![\p{L}\p{N}])(\s*[-+*/×·^=<>≤≥²³(])?/u;
const LAST_WORD = /(?<=^|[\s\d%°)€£$²³])(\p{L}[\p{L}'’-]*)$/u;
const EDGES = /^[\s,;:.?!¿¡"“”„]+(?!\d)|^[\s,;:?!¿¡"“”„]+|[\s,;:.?!¿¡"“”„]+$/g;

const isAround = (word: string) => AROUND.has(fold(word));

/** "I have no solution yet" says more than that there is none. */
export const saysNothingBut = (saying: RegExp, claim: string) =>
  saying.test(claim) && (claim.replace(saying, ' ').match(/\p{L}{3,}|\d+/gu) ?? []).every(isAround);

/** These tell a claim from "And 10?", which asks for something else. */
const CLAIMS =
  /(?<!\p{L})(?:is it|isn't it|it'?s|i (?:get|got|have|think|found)|answer|right|correct|ist es|ich|mir|stimmt|richtig|ergebnis|c'est|est-ce|je|j'(?:ai|obtiens)|juste|me da|me sale|creo|tengo|correcto|respuesta)(?!\p{L})|^[¿\s]*es /iu;
const SUPPOSES = /(?<!\p{L})(?:if|wenn|falls|si|s'(?=ils? )|about)(?!\p{L})/iu;
export const isClaim = (message: string) => CLAIMS.test(message) && !SUPPOSES.test(message);

/** "X is 4" */
const IS =
  /(?<!\p{L})([a-z]) (?:is(?: equal to)?|equals|would be|ist(?: gleich)?|w(?:ä|ae)re|gleich|est(?: [eé]gal [aà])?|vaut|es(?: igual a)?|vale|ser[ií]a)(?= [-\d√±(])/giu;
/** "Isn't it 5?" asks for nothing else than "Is it 5?" */
const ISNT_IT = new RegExp(
  String.raw`(?<!\p{L})(?:${[
    "(?:is|should|would|could)n['’]?t (?:it|that)",
    String.raw`(?<=^\s*)(?:(?:is|should|would|could)n['’]?t|(?:ist?|sind|wäre|kommt) (?:es|das|da) nicht?)`,
    String.raw`(?:is (?:it|that) not|(?:ist|sind|wäre) (?:es|das) nicht|(?:ce |ça )?n(?:e |['’])(?:serait|est|sont|fait)(?:[- ]ce)? pas|c(?:['’]est)? pas|(?<=^\s*)[cç]a (?:serait|fait|fera(?:it)?) pas|(?<=^\s*)no (?:es|son|ser[ií]an?|da))(?= .*\?\s*$)`,
  ].join('|')})(?!\p{L})`,
  'iu',
);
/** "0.666..." and "3,3 periode" */
const RECURRING =
  /(?<=\d[.,]\d+)(?:\.{2,}|…| ?(?:recurring|repeating|period(?:e|isch\w*|ic\w*)?|p[eé]riodique|peri[oó]dico)(?!\p{L}))/giu;
const ALL = ['solutions?|answers?|roots?', 'l(?:ö|oe)sung(?:en)?', 'soluci[oó]n(?:es)?', 'r[eé]ponses?|racines?'].join(
  '|',
);
const COUNT = '(?:one|two|three|eine|zwei|drei|una?|dos|tres|une|deux|trois)';
/** "There are two, -2 and 2" */
const COUNTED = new RegExp(
  String.raw`(?<!\p{L})(?:(?:there (?:are|is)|es gibt|(?:il )?(?:n['’]|ne )?y (?:en )?a(?: qu['’]| que)?|hay|son|sont|es sind)(?: only| nur| seulement| solo)? ?${COUNT}(?: (?:${ALL}))?|(?:${COUNT}|\d) (?:${ALL}))[,:]? ?(?:c['’]est |it['’]?s |es ist |es )?(?=[-±(]*(?:\d|[a-z] ?=))`,
  'iu',
);
const PLUS_MINUS = /(?<!\p{L})(?:plus (?:or )?minus|plus oder minus|plusminus|m[aá]s menos) ?(?=\d)/iu;
/** With one answer, it is "about". */
const PLUS_OR_MINUS = /(?<!\p{L})(?:plus ou moins|m[aá]s o menos) ?(?=\d)/iu;
const ABOUT =
  /(?<!\p{L})(?:about|around|approximately|roughly|etwa|ungef(?:ä|ae)hr|circa|ca\.?|rund|environ|unos|unas|aproximadamente) ?(?=[-€£$]?\d)/iu;
const ONLY =
  /(?<!\p{L})(?:that['’]?s (?:it|all)|das war['’]?s|c['’]est tout|qu['’]une?|y ya est[aá]|only|just|nur|einzige|seulement|seule?|s[oó]lo|[uú]nica)(?!\p{L})/iu;
/** Who says that there is no other answer. */
export const saysOnly = (message: string) => ONLY.test(message);

/** "L = {-4; 2}" */
const SET = /^(?:[LS] ?= ?)?\{([^{}]*)\}$/;

const IN_WORDS = ['en', 'de', 'es', 'fr'].map(languageOfCode);

/** "Seven eighths" */
function inFigures(text: string) {
  const ways = IN_WORDS.map((language) => withAllFigures(text, language));
  return ways.find((way) => /^\(?-?\d[\d\s./()]*(?:\s\p{L}+)?$/u.test(way));
}

/** What is left without those words. `isSaidSo` tells that some of them, or a question mark, make it a claim. */
export function claimIn(message: string): { text: string; isSaidSo: boolean } {
  const whole = message
    .replace(/\$([^$]*[^$\d\s.,][^$]*)\$/g, '$1')
    .replace(/[¿¡✓✔]|[:;]-?[)(DP]|\p{Extended_Pictographic}(?<!\d)/gu, ' ')
    .replace(ISNT_IT, ' ')
    .replace(COUNTED, '')
    .replace(PLUS_MINUS, '±')
    .replace(PLUS_OR_MINUS, '∓')
    .replace(ABOUT, '≈')
    .replace(IS, '$1 =')
    .replace(RECURRING, '…')
    .replace(/(?<!\p{L})(?:minus|moins|menos) (?=\d[^-+*/]*$)/iu, '-')
    // "450 + 90 = 540"
    .replace(/(?<!\p{L} ?)[\d.,]+(?: ?[-+*/×÷:·] ?[\d.,]+)+ ?= ?(?=-?[\d.,]+\W*$)/u, '')
    .trim();
  let text = whole.replace(TAGS, '').replace(EDGES, '');
  let isBeforeWord = false;
  for (let isStart = true; ; isStart = false) {
    const [, first, sign] = FIRST_WORD.exec(text) ?? [];
    // The letters of "a = 5", "is y 2" and "2b + a" are none of the words.
    const isLetter = first?.length === 1 && (sign !== undefined || (first === 'y' && !isStart));
    const last = LAST_WORD.exec(text)?.[1];
    const before = text.slice(0, -(last?.length ?? 0)).trimEnd();
    // "8 i think" and "8 c juste"
    const isPronoun = last === 'I' || (isBeforeWord && / [ic]$/.test(text));
    const isTerm = last?.length === 1 && !isPronoun && /[-+*/×·^=<>≤≥(\d]$/.test(before);
    const isUnit = last !== undefined && !isPronoun && /\d$/.test(before) && unitNamed(last) !== undefined;
    let rest = text;
    if (first && !isLetter && isAround(first)) rest = text.slice(first.length);
    else if (last && !isTerm && !isUnit && isAround(last)) {
      rest = before;
      isBeforeWord = true;
    }
    rest = rest.replace(EDGES, '');
    if (rest === text) break;
    text = rest;
  }
  const all = whole.replace(EDGES, '');
  // "No solution" and "yes" consist of nothing else.
  if (!/[\d=<>≤≥+*/^π∞²³]/.test(text)) text = inFigures(text) ?? inFigures(all) ?? all;
  text = text.replace(SET, '$1').replace(/^([a-z]) (?=-?\d)/i, '$1 = ');
  return { text, isSaidSo: /\?\s*$/.test(whole) || text !== all };
}
