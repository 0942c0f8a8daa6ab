import { FORMULA } from '../markup.ts';
import { anywhere, oneOf, patterns, type Patterns } from './pattern.ts';

const WORD = "[\\p{L}\\d][\\p{L}\\d'’/-]*";
const TERM = `["“]?(?<term>${WORD}(?: ${WORD}){0,4}?)["”]?`;
const ARTICLE =
  "(?:(?:[Aa]n?|[Tt]he) (?:(?:body|company|country|firm|group|individual|object|organism|person|society|star|student|substance)['’]s )?)?";
/** Code there names one of many: "The variable `s` refers to …" tells nothing of variables. */
const CODE = '\\u{f0060}';
/** "(plural: nuclei)", "of $f$" */
const ASIDE = `(?: \\([^()]*\\)|(?: of)? (?!${CODE})${FORMULA}| of an? [\\p{L}-]+)?`;
/** "The Amazon, called the Green Sea by its sailors, is …", "Anomie—literally, lawlessness—is …" */
const INSERTED = '(?:, (?!and |but )(?:(?!, and )[^;:.]){1,150}?, |—[^—;:.]{1,100}— ?| )';
/** "Glycogen, a chain of sugars, is …" has told what it is before its verb comes. */
const ADDED = INSERTED.replace('(?!and |but )', '(?!and |but |(?:which (?:is|are|was|were) )?(?:an?|the) )');
/** "In music, a rest is …" */
const SETTING =
  '(?<setting>In (?!(?:an?|the|some|many|most|other|both|this|that) )(?:[\\p{L}-]+ )?(?!(?:practice|general|reality|theory|principle|terms|words), )[\\p{L}-]+, )?';
/** "Also known as the Green Sea, the Amazon is …" */
const AHEAD =
  '(?:(?:Unlike|Like|For example|In \\p{Ll}+ terms|(?:(?:Also|Often|Sometimes) )?(?:[Cc]alled|[Kk]nown as|[Nn]amed (?:for|after)|[Rr]eferred to as))(?: [^,]{1,90})?, )?';
const OPENING = `^${AHEAD}${SETTING}${ARTICLE}`;
const OFTEN =
  '(?:(?:also|often|usually|commonly|generally|sometimes|simply|collectively|then|thus|now|typically|basically) )?';
const CALLED = '(?:called|known as|termed|referred to as)(?! (?:having|being) )';
const IS = '(?:is|are|was|were)';
/** "… refers to", "… is defined as", "… is the term for" */
const MEANS = [
  `${OFTEN}(?:refers? to(?!(?: \\S+){1,3} as )|means?|describes?|denotes?|represents?|involves?|relates? to|consists? (?:of|in)|comprises?)`,
  `(?:is|are|can be|may be) ${OFTEN}(?:(?:defined|described|characterized|understood|thought of) as|defined to be)`,
  '(?:is|are) used to (?:describe|denote|mean|refer to)',
  '(?:is|are) the (?:term|name|word) (?:for|given to|used (?:for|to describe))',
  `${OFTEN}(?:occurs?|happens?|arises?|exists?|takes? place|results?|(?:is|are) (?:achieved|created|formed|held|made|produced|reached))(?= (?:when|if) )`,
].join('|');
const TO_DESCRIBE = '(?:to (?:describe|refer to|mean|denote)|for)';
const LAW = `(?:${WORD} ){0,4}?(?:law|principle|theorem|theory|model|rule|hypothesis|postulate|\\p{L}{3,}ism)(?: of ${WORD}(?: ${WORD})?)?`;
/** "A letter that …", "Pain that …": one thing with what belongs to it, and no clause of its own. */
const THING = `(?:[Aa]n?|[Tt]he|Any|Anyone|Our|Those(?= who )|\\p{Lu}\\p{L}+s|(?!(?:Another|At|Because|By|Each|Every|For|From|If|In|It|On|Once|One|Some|Such|That|There|These|They|This|Those|Under|We|What|When|With|Within) )\\p{Lu}[\\p{L}-]+(?: (?!\\p{L}+ed )\\p{L}+){0,2} (?:between|from|in|made|of|that|used|which|who|with)) (?:(?!(?<! (?:that|where|which|who)(?: [\\p{L}-]+){0,2}) ${IS} )[^—;])+(?<! what)`;
/** "…, we call it X", "…, this is called X" */
const IS_NAMED = `(?:(?:we|\\p{L}+s) call (?:it|that|them|the result|this)|(?:that|the result|this) ${IS} ${OFTEN}${CALLED})`;
/** What follows the name, with which the first half of a sentence ends. */
const NAMED = '(?: \\([^()]*\\))?(?:[.;]|, (?:and|but|or|which) | and (?:are|can|has|have|is|was|were) )';
/** Verbs that tell what a thing is for, or what it consists of. */
const DOES = `(?:${oneOf(`allows? carr(?:y|ies) collects? combines? comprises? controls? converts?
  coordinates? defines? describes? determines? enables? encloses? ensures? focus(?:es)? generates? identif(?:y|ies) joins? links?
  measures? monitors? processes produces? protects? provides? pumps? regulates? releases? removes? repeats? represents?(?=\\sthe)
  secretes? seeks? separates? serves? specif(?:y|ies) stimulates? stores? studies suppl(?:y|ies) transfers? transforms?
  translates? transmits? transports?`)}|(?:is|are) (?:responsible for|used (?:to|for)|involved in|made up of|composed of|characterized by|derived from|designed to))`;
/** What follows a name in the midst of its sentence. */
const NAME_END = '(?=[.,;:—]| \\(| (?:and|or|that|which|because|in|is|are|when|if|to|with|by|for)\\b)';

/** "Regulates the …" */
export const OPENS_DEED = new RegExp(`^${DOES} `, 'u');

export const ENGLISH_PATTERNS: Patterns = {
  goesOn: /^(?:It|They|Its|Their) /,
  pointing: anywhere('(?:this|these|that|those|such)(?: an?)?|it|its|they|their|them|we|us|our'),
  isA: new RegExp(
    `${OPENING}(?:(?:name|term|word) )?${TERM}${ASIDE}${ADDED}${IS} (?:(?:actually|also|essentially|just|now|simply|then|thus),? )?(?<meaning>.+)\\.$`,
    'u',
  ),
  defining: patterns(
    `${OPENING}(?:(?:term|word) )?${TERM}${ASIDE}${INSERTED}(?:${MEANS}):? (?<meaning>.+)\\.$`,
    `^${ARTICLE}(?<term>${LAW}) (?:argues|asserts|claims|holds|predicts|proposes|says|states|suggests) that (?<meaning>.+)\\.$`,
    `${OPENING}${TERM}${ASIDE} is (?:given by|defined as):? (?<meaning>${FORMULA}).?$`,
    `^(?<meaning>${THING}) (?:is|are) ${OFTEN}(?:${CALLED}|said to be) (?:its |their )?${ARTICLE}${TERM}${NAMED}`,
    `^(?<meaning>(?:If|When) (?!(?:it|these|they|this|we|you) )[^;]+), ${IS_NAMED} ${ARTICLE}${TERM}${NAMED}`,
    `^The (?:term|word) ${TERM} [^;]{1,90} and (?:describes|means|refers to) (?<meaning>.+)\\.$`,
    `^[^,]{3,80}, ${OFTEN}${CALLED} ${ARTICLE}${TERM}, (?:is|are) (?<meaning>(?:an?|the) .+)\\.$`,
    // "In this context, X refers to …"
    `, (?:the (?:term|word) )?${TERM} (?:refers? to(?!(?: \\S+){1,3} as )|(?:is|are) used to (?:describe|denote|refer to)) (?<meaning>.+)\\.$`,
    `(?:^By|, by) ${ARTICLE}${TERM},? (?:we|I|\\p{L}+s) mean (?<meaning>.+)\\.$`,
    `\\buse the (?:term|word) ${ARTICLE}${TERM} ${TO_DESCRIBE} (?<meaning>.+)\\.$`,
    `\\bdefines? ${ARTICLE}${TERM} as (?<meaning>.+)\\.$`,
    `(?<!not |originally |once |formerly )\\b${CALLED} (?:simply )?${ARTICLE}${TERM}${NAME_END}`,
  ),
  does: new RegExp(`${OPENING}${TERM}${ASIDE}${INSERTED}(?<meaning>${DOES} .+)\\.$`, 'u'),
  runsOn:
    / (?!(?:and|for|in|of|on|to) )\S+ (?:an?|the) .*$| (?:normally|usually|generally|typically|often|also|basically|simply)$/,
  difference:
    /\b(?:that|which|who|whose|whom|where|when|whereby|(?:used|designed|meant|intended|made) (?:to|for|as|of)|\p{L}+(?:ed|ing) (?:by|in|to|from|on|with|for|between|around|at|through)|for \p{L}+ing)\b/u,
  complement:
    /(?<=\p{L}{3}\S* )(?:of|for|in|between|among|from|to|with|without|by|on|at|below|above|into|through|around|that|which|who|where|when|\p{L}{3,}(?:ing|ed))(?= )/iu,
  vague:
    /^\d+ \p{L}|^numbers? \d|^(?:another|other|remaining|best|first|second|third|final|last|next|following|aforementioned|former|latter|resulting|major|certain|such|two|three|four|good|possible|ultimate|particularly|(?:larg|small|old|high|low|long|short|great|bigg)est|(?:left|right)most|[\p{L}-]+['’]s \p{L}+(?:est|most)) |^(?:[\p{L}-]+ )?(?:answer|approach|aim|aspect|advantage|alternative|basis|benefit|case|catch|cause|challenge|choice|concern|conclusion|danger|consequence|difference|difficulty|disadvantage|drawback|effect|example|exception|explanation|fact|factor|feature|focus|function|goal|idea|importance|influence|issue|key|lesson|matter|name|one|opposite|option|origin|outcome|part|point|problem|purpose|question|reason|reference|reflection|requirement|result|role|solution|step|task|term|thing|subject|triumph|today|topic|type|use|way|word)s?$/iu,
  judging:
    /^(?:like|as if|not) |^(?:(?:still|yet) )?another |^new [\p{L}-]+$|^(?:mere|ongoing) |^(?:\p{L}+ )?examples?$|^(?:a |an )?(?:bit|little|lot) |^(?:(?:far|generally|less|more|much|often|quite|rather|sometimes|too|usually|very) )*(?:extremely|fairly|far|less|more|much|quite|rather|relatively|too|very) \p{L}|^(?:better|easier|worse) |\b(?:complex|complicated|dynamic|powerful) (?:[\p{L}-]+ ){0,3}(?:force|idea|ideal|issue|matter|means|mix|place|subject|tool|topic|way|weapon)s?$|\d-year-old|^(?:[\p{L}-]+ ){0,2}(?:concern|consequence|consideration|killer|milestone|mystery|occurrence|priority|sight)s?$|\b(?:big|difficult|large|major|serious) (?:burden|challenge|expense|responsibility|source|task|topic)s?$|\b(?:considerable|high|large|significant|small) (?:fraction|number|part|portion|proportion|share)s?$|\b(?:good|great|major|challenging|demanding|(?<!most |least |in )common(?! (?:ancestor|good|law|name|noun|stock))|widespread|critical|appropriate|controversial|important|crucial|vital|key|famous|well-known|current|(?<!most )recent(?:ly)?|similar|particularly|significant|useful|likely|essential(?! (?:amino|fatty|oil|nutrient))|especially)(?= \p{L})/iu,
  askTerm: (term) => `What is meant by “${term}”?`,
  askWhich: 'Which term fits this description?',
  askTopic: (topic) => `What are the key points of “${topic}”?`,
  askWho: (told) => `Who ${told}?`,
};
