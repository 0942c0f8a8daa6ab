/** Answers what it was asked before from memory. Once that holds too much, it begins anew. */
export function remembering<Answer extends object | string | number, Question = string>(
  find: (question: Question) => Answer,
  most: number,
) {
  const known = new Map<Question, Answer>();
  return (question: Question) => {
    const remembered = known.get(question);
    if (remembered !== undefined) return remembered;
    const answer = find(question);
    if (known.size >= most) known.clear();
    known.set(question, answer);
    return answer;
  };
}
