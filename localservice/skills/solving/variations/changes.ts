// "And for 30%?" names what is to change, after words that only say that the question goes on.

const BEFORE =
  /^[¿¡\s]*(?:(?:ok(?:ay)?|oh|ah|so|then|now|but|aber|dann|jetzt|also|oye|pero|mais|alors|du coup|pis|euh|bah|bon)(?!\p{L})[ ,]*)*/iu;
const AND = String.raw`(?:(?:and|und|et)(?!\p{L})|[ye](?![\p{L}'’]| ?[-+*/=^]))[ ,]*`;
const ASKS = [
  String.raw`(?:the )?same (?:question |thing |distance |time |speed |price |number )?but(?= )|(?:the )?same(?: question| thing)?(?= )|(?:wh?at|how) about|what would(?= .* be\W*$)`,
  String.raw`what (?:is it|happens)|what(?= if)|how much (?:is|are)(?: it)?`,
  String.raw`was (?:ist|wäre?|passiert)(?: es)?(?: mit|,? (?=wenn))?|wie viel (?:ist|sind|wäre|wären)(?: es)?`,
  String.raw`wie (?:ist|wäre|sieht) (?:es|das)(?: aus)?(?: (?:mit|bei))?`,
  String.raw`qu[eé] (?:tal|pasa|pasar[ií]a)(?: con)?|cu[aá]nto (?:ser[ií]a|es|son)`,
  String.raw`combien (?:font|fait)|qu'en est-il (?:de |d')?`,
].join('|');
const OPENING = new RegExp(`^(?:${AND})?(?:${ASKS})?[ ,]*`, 'iu');
const CONDITION =
  /^(?:(?:if|when|wenn['’]?s?|falls|si)(?!\p{L})|s'(?=ils? ))\s*(?:(?:it|that)(?: (?:was|were|is)|['’]s)(?= [\d(€£$<>≤≥-]| [a-z\d]+ ?[-+*/^=])|fueran?(?= )|c(?:'était|'est)? )?\s*/iu;
/** A question may also go on without "and". */
const GOES_ON =
  /^(?:for|with|without|if|für|mit|ohne|bei|wenn|para|con|sin|si|pour|avec|sans|in|as|als|en|to|replace|change)(?!\p{L})|^at x\b|^(?:of|at|dans|les|de|du|von|aus|durch|pendant|durante|during|à|a) (?=\d)(?!\d+ ?[:h]\s?\d)|(?<!\p{L})(?:instead(?: of)?|in place of|rather than|(?:an)?statt|stattdessen|en (?:vez|lugar) de|au lieu de)(?!\p{L})/iu;
const LONGEST = 100;

export const withoutOpening = (message: string) =>
  message
    .trim()
    .replace(BEFORE, '')
    .replace(new RegExp(`^${AND}`, 'iu'), '');

/** What is to change, or nothing, if the message doesn't go on from the question. */
export function changeIn(message: string): string | undefined {
  const asked = message.trim().replace(BEFORE, '');
  const opening = OPENING.exec(asked)?.[0];
  if (asked.length > LONGEST || (!opening && !GOES_ON.test(asked))) return undefined;
  return asked
    .replace(OPENING, '')
    .replace(CONDITION, '')
    .replace(/(?: (?:instead|stattdessen|then|be))?[\s?.!]*$/i, '')
    .trim();
}

/** "What's its area?" or "Wie groß ist der Umfang?" asks for another quantity of the same thing. */
const OF_IT =
  /^(?:what['’]?s|what is|how (?:long|big|large|wide|high|tall) is|(?:was|wie (?:gro(?:ß|ss)|lang|hoch)) ist|quel(?:le)? est|cu[aá]l es) (?:its|the|der|die|das|sein\w*|ihr\w*|le|la|l['’]|el|su|son|sa) *(.+?)[\s?.!]*$/iu;

export const askedOfIt = (message: string) =>
  message.length > LONGEST ? undefined : OF_IT.exec(withoutOpening(message).replace(/^[¿\s]+/, ''))?.[1];
