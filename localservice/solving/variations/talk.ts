// What pupils say around a change, in a hurry, and what tells nothing about it: "oops, I meant 5 squared", "pareil mais …".
import { fold } from '../../language/words.ts';
import { NAME } from '../notation/tokens.ts';
import { unitNamed } from '../quantities/units.ts';

/** Only who goes on says these. */
const CHANGES = [
  `(?:the first|the second)(?: equation)? (?:is|becomes)|now|oops|sorry|no wait|i meant?|let'?s say|say|suppose|assume|imagine|make it|do it|do|take|try|use|(?:the )?same(?! number| as| units?)(?: \\p{L}+)?(?: but| and|,)|the same|same|this time|today|
  (?:i|we|you) (?:only |just )?(?:need|want|buy|use|take)|(?:we|they)(?:'?re| are| were)|were|how about|what about`,
  `(?:die erste|die zweite)(?: gleichung)? (?:ist|lautet|wird)|jetzt|nun|ups|halt|heute|diesmal|mach(?: es| das)?|nimm|sagen wir|angenommen|(?:die |der |das )?(?:gleiche|selbe|dieselbe|derselbe)[nrs]?(?: \\p{L}+)?,? aber|das gleiche|das selbe|dasselbe|gleiche aufgabe|
  ich (?:nehme?|brauche?|will|meinte?|kaufe?)|wir sind|es (?:wären|waren)|sind'?s`,
  `la (?:premi[eè]re|deuxi[eè]me|seconde)(?: [eé]quation)? (?:devient|est)|maintenant|oups|pardon|d[eé]sol[eé]e?|(?:la |le )?m[eê]mes? \\p{L}+,? mais|pareil|la m[eê]me chose|m[eê]me question|prends|disons|imaginons|supposons(?: que)?|cette fois|
  j'en (?:prends|veux|ach[eè]te)|je (?:prends|veux|voulais dire)|on (?:est|sera|en a|prend)|il y en a|j'ai mal (?:recopi[eé]|lu)|celle|celui|(?:elle|il) roule (?=à \\d)`,
  `la (?:primera|segunda)(?: ecuaci[oó]n)? es|ahora|ups|perd[oó]na?|(?:la |el )?mism[oa] \\p{L}+,? pero|lo mismo|igual|toma|pon(?:gamos)?|digamos|sup[oó]n(?: que)?|esta vez|hoy|quiero|necesito|me llevo|compro|somos|seremos|va (?=a \\d)`,
];
/** They may stand before an answer too. */
const FILLERS = [
  "ok|okay|so|wait|no|actually|just|only|please|pls|but|then|and|there(?:'s| are| were)|it(?:'?s| is| was)|that(?:'?s| is)|what'?s",
  'ok|also|sorry|warte|eigentlich|nur|bloß|bloss|bitte|aber|doch|und|dann|mal|es (?:sind|ist)|sind|das (?:ist|sind|wären)|auch|da',
  "ok|alors|donc|attends|en fait|juste|seulement|plut[oô]t|mais|et|c'(?:est|[eé]tait)|ce (?:serait|sont)|il y a|ça donne quoi",
  'vale|ok|entonces|espera|en realidad|s[oó]lo|solamente|mejor|pero|y(?! ?[-+*/=^])|son|eran?|es|hay',
];
const BEHIND = [
  'now|actually|instead|please|pls|thanks|though|tho|then|this time',
  'bitte|jetzt|mal|statt ?dessen|doch|nun|dann|sind das|ist das|wären das|wäre das|eigentlich|macht das|steht|da steht',
  "maintenant|stp|svp|s'il te pla[iî]t|en fait|du coup|plut[oô]t|alors|ça (?:donne|fait)(?: quoi| combien)?|à la place",
  'ahora|por favor|porfa|nada m[aá]s|entonces|mejor|en su lugar|cu[aá]nto (?:me )?(?:queda|sale|da|es|ser[ií]a)',
];

const among = (phrases: string[]) => `(?:${phrases.join('|').replace(/\s*\n\s*/g, '')})`;
const ends = String.raw`(?![\p{L}'’])[ ,:!.…]*`;
const EDGES = new RegExp(
  `^(?:${among([...CHANGES, ...FILLERS])}${ends})+|(?:[ ,]*(?<!\\p{L})${among(BEHIND)})+$`,
  'giu',
);
export const GOES_ON = new RegExp(`^(?:${among(FILLERS)}${ends})*${among(CHANGES)}${ends}`, 'iu');

/** What is left of a message. */
export const withoutTalk = (message: string) =>
  message
    .trim()
    .replace(/[\s?.!]+$/, '')
    .replace(/^[¿¡\s]+/, '')
    // "And it lasts the same", and "4 is the diameter, not the radius"
    .replace(
      /,? (?:and|und|et|y) (?:it |es |ça |elle |il )?\p{L}+ (?:(?:just )?the same|gleich lang|pareil|autant|lo mismo|igual)$/iu,
      '',
    )
    .replace(
      /,? (?:and|und|et|y) (?:the same|bei gleiche[rnm]?|gleiche[rnm]?|la m[eê]me|le m[eê]me|la misma|el mismo) \p{L}+$/iu,
      '',
    )
    .replace(/(?<=\p{L}), (?:not|nicht|et pas|pas|no|y no) [^,\d]*$/iu, '')
    .replace(/(?<=\d \p{L}+) (?:turn|show)s? up$/iu, '')
    .replace(EDGES, '')
    .trim();

/** These words name nothing. */
export const SMALL_WORDS = new Set(
  `a an the until till of for with at to in on by from it its it's is was were be been are do does did he she they we i you his her
  their this that there and or if when only now as what how instead would could
  ein eine einen einem einer der die das den dem des von vom mit bei um zu zum auf fur in im aus an es sie er ich wir man ist sind war ware
  waren wird werden wurde und oder wenn nur jetzt als sein seine ihr ihre ab bis nach
  un una unos unas el la los las lo de del con a al en por para se es son era fuera fuese fueran y o si su sus cada que hay ha
  only just make makes my our here version take takes took lasts trip journey ride
  fahrt reise trajet voyage viaje trayecto
  dann also ok okay then so now alors donc du coup entonces vale ahora jetzt
  aber auch oder nur mal doch bloss bloß halt eben ja erst da mein meine unser unsere sinds braucht brauchte dauert
  pero tambien solo tarda tardo dura mi mis aqui
  mais aussi seulement juste met dure mon ma mes notre en on sera serait
  le les l' d' des du au aux avec pour dans sur il elle on ce c'est est sont etait et ou s' s'il s'ils qu' sa ses par y`.split(
    /\s+/,
  ),
);

const PERCENT = /^(?:per ?cent|prozent|pour ?cent|por ciento|fraction)/i;

/** Whether it is more than an amount or a formula, and so hardly an answer: "4 taps" or "take 10". */
export function saysMore(message: string) {
  const text = withoutTalk(message).replace(new RegExp(NAME, 'g'), '');
  const words = text.match(/\p{L}{3,}/gu) ?? [];
  return (
    GOES_ON.test(message) ||
    /\d(?:st|nd|rd|th)(?!\p{L})/iu.test(text) ||
    words.some((word) => !SMALL_WORDS.has(fold(word)) && !unitNamed(word) && !PERCENT.test(word))
  );
}
