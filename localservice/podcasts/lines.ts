// All that the two say beyond the material. No line claims anything about the subject. "_" is a gap.
const LINES = {
  welcome: ["Hello, and welcome! I'm _, and I've got _ here with me.", "Welcome in! I'm _, and across the table is _."],
  subject: ["Today's subject is “_”.", "Today we're getting into “_”."],
  glad: ["Hi, _! I've been looking forward to this one.", 'Good to be here, _. I could talk about this all day.'],
  preview: ["We'll get to _.", "Along the way, we'll sort out _."],
  firstTopic: ["Then let's start with “_”.", "Let's dive in. First up: “_”."],
  noTopic: ["Then let's dive in.", "Let's start at the beginning."],
  nextTopic: [
    "Okay, I'm with you. Let's move on to “_”.",
    'Good. That brings us to “_”.',
    "Now for a part I'm curious about: “_”.",
    "Right, that's clearer now. Next up: “_”.",
    "I'm enjoying this. Let's turn to “_”.",
  ],
  unnamedTopic: ["Let's switch gears.", 'On to something else.', "Let's keep going."],
  lastTopic: ["We've got time for one more: “_”.", 'And that leaves “_”.'],
  heard: ['Got it.', '', 'Okay.', '', 'That makes sense.', '', 'Oh, I see.', 'Right.', '', 'I like that.'],
  askTerm: [
    'What do we mean by “_”?',
    'I keep running into the term “_”. What does it mean?',
    'How would you explain “_”?',
    'Help me out with “_”.',
    'What about “_”?',
    'Say the exam asks me about “_”. What do I write?',
  ],
  askMention: [
    'What have you got on “_”?',
    'Tell me about “_”.',
    'And what should I know about “_”?',
    'What about “_”?',
    'Next on my list is “_”.',
    'Help me out with “_”.',
  ],
  askPickedUp: ['You just said “_”. What does that mean?', 'Hold on, you mentioned “_”. Can you unpack that?'],
  askWhy: ['_ Why is that?', "Here's what I'm wondering. _ How come?"],
  askOpening: ["What's the big idea here?", 'What do I need to know?', 'Where do we begin?', 'Set the scene for me.'],
  // A list is often in notes' short form, such as "Occur in the chloroplasts".
  askNotes: [
    "What's in your notes on this?",
    'Run me through the points.',
    "What's on your list?",
    'Give me the short version.',
  ],
  askMore: [
    'What else should I know?',
    'Go on.',
    'Is there more to it?',
    'What else stood out to you?',
    'Tell me more.',
  ],
  answer: ['', 'Good question.', '', '', 'Sure.', '', 'Ah, I like this one.', '', '', 'Glad you asked.', ''],
  haveAGo: ['Let me try one myself: “_”.', 'Wait, I think I know “_”.', 'My turn. The next term is “_”.'],
  chipIn: ['Oh, I remember something here.', 'Let me add one from my notes.', "Here's a bit that stuck with me."],
  agree: ['Exactly.', "That's right.", 'Yes, well remembered.'],
  wrapUp: ["I think I've got it. Is that everything?", 'Are we done already?'],
  quiz: ["Almost! Now it's my turn to ask. If you're listening, see if you can beat _ to it."],
  whichTerm: ['Which term is this?', 'Next one.', 'And the last one.'],
  guess: ['That would be “_”.', 'I know this one: “_”!', 'Let me think. Is it “_”?'],
  praise: ["That's it!", 'Spot on.', 'You got it!'],
  thanks: ['That was fun. Thanks, _, and thanks to you for listening.', "That's our episode. Thank you, _!"],
  farewell: ['Any time. Good luck with your studying!', 'My pleasure. Happy studying, everyone!'],
};

export type Line = (kind: keyof typeof LINES, ...fillings: string[]) => string;

/** Gives each kind's lines in turn, so that none comes twice in a row. Each `take` of a talk begins elsewhere. */
export function createLines(take: number): Line {
  const uses = new Map<string, number>();
  return (kind, ...fillings) => {
    const used = uses.get(kind) ?? (kind === 'whichTerm' ? 0 : take);
    uses.set(kind, used + 1);
    return (LINES[kind][used % LINES[kind].length] ?? '').replaceAll('_', () => fillings.shift() ?? '');
  };
}
