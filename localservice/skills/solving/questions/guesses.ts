// "2x + 3 = 11, is x = 5 right?" asks whether the student's own answer holds.
const VALUE = String.raw`((?:[a-z] ?(?:=|is|equals) ?)?-?\d+(?:[.,]\d+)?(?:\/\d+)?)`;
const VERDICT = String.raw`(?:[ ,]*(?:is (?:that|this|it) )?(?:right|correct|true|ok|am i right|isn't it|or not|a solution|the solution|the answer))?`;
const AFTER_PROBLEM = new RegExp(
  String.raw`^(.+?)(?:[,.;?]? (?:is|i (?:think|got|get|have)|my answer is|the answer is) (?:it )?|[,;.\n]\s*(?=[a-z] ?=[^=]*\?$))${VALUE}${VERDICT}[ ?!.]*$`,
  'i',
);
const BEFORE_PROBLEM = new RegExp(
  String.raw`^(?:is|my answer is|i (?:think|got|get|have)) ${VALUE} (?:(?:a|the|right|correct|solution|root|answer) ?)*(?:of|to|for|in) (.+?)[, ]*(?:is (?:that|this) )?(?:right|correct)?[ ?!.]*$`,
  'i',
);

/** A problem together with the student's own answer to it. */
export function claimWithProblem(question: string): { problem: string; claim: string } | undefined {
  const [, before, claimAfter] = AFTER_PROBLEM.exec(question.trim()) ?? [];
  const [, claimBefore, after] = BEFORE_PROBLEM.exec(question.trim()) ?? [];
  const [problem, claim] = before ? [before, claimAfter] : [after, claimBefore];
  const isClaim = claim !== undefined && (/^[a-z]/i.test(claim) || /right|correct|true/i.test(question));
  return problem && /[=\d]/.test(problem) && isClaim ? { problem, claim } : undefined;
}
