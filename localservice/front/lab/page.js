// Runs in every Lab page: a tour of the drawing's parts, a quiz about them, and the messages to the app.
const QUESTIONS = 5;
/**
 * Counts the right answer, so three wrong names stand beside it.
 */
const OPTIONS = 4;

const world = JSON.parse(document.querySelector('main').dataset.world);
const { parts } = world;
const element = (id) => document.getElementById(id);
const write = (id, text) => (element(id).textContent = text);
/**
 * Does nothing in an ordinary browser, which has no ReactNativeWebView.
 */
const post = (message) => window.ReactNativeWebView?.postMessage(JSON.stringify(message));

/**
 * Holds part indexes, so visiting a part twice counts once.
 */
const explored = new Set();
/** The part that the tour stands at, or null before it has begun. */
let current = null;
/** Null during the tour. */
let quiz = null;
/**
 * Null until a quiz is finished, which keeps a score of 0 apart from no score.
 */
let bestScore = null;

function shuffled(items) {
  // Draws from a copy, so the caller's list keeps its order. Each pick is taken out of the copy
  // and can't come up twice.
  const rest = [...items];
  return items.map(() => rest.splice(Math.floor(Math.random() * rest.length), 1)[0]);
}

/** The page has no storage, so it can only speak of this visit. */
function reportProgress() {
  const tour = explored.size > 0 && `${explored.size} of ${parts.length} explored`;
  const score = bestScore !== null && `quiz ${bestScore}/${QUESTIONS}`;
  // Pieces that don't apply are dropped: 3 of 8 parts and a best score of 4 give "Last visit: 3 of
  // 8 explored, quiz 4/5", and with neither the label is null.
  const line = [tour, score].filter(Boolean).join(', ');
  post({ type: 'progress', app: world.app, label: line ? `Last visit: ${line}` : null });
}

function spotlight(lit) {
  document.body.classList.toggle('has-spotlight', lit !== null);
  for (const node of document.querySelectorAll('[data-part]')) {
    // Parts, pins and chips share these indexes and light up together. Null equals no index, so it
    // puts them all out.
    const index = Number(node.dataset.part);
    node.classList.toggle('lit', index === lit);
    node.classList.toggle('explored', explored.has(index));
    if (node.matches('button')) node.setAttribute('aria-pressed', index === lit);
  }
}

function showMode(mode) {
  document.body.dataset.mode = mode;
  for (const each of ['tour', 'quiz']) {
    element(each).hidden = each !== mode;
    element(`show-${each}`).setAttribute('aria-pressed', each === mode);
  }
}

/**
 * Seeing the last part isn't enough: a student who jumped there with others unexplored still gets
 * Next, which wraps round to the first.
 */
const isTourOver = () => explored.size === parts.length && current === parts.length - 1;

function showTour() {
  quiz = null;
  showMode('tour');
  spotlight(current);
  // Undefined before the tour begins, which brings in the topic, the introduction and the notice
  // below.
  const part = parts[current];
  write('name', part?.name ?? world.topic);
  write(
    'meaning',
    part?.meaning ?? `There are ${parts.length} things to find. Tap a dot in the drawing, or take the tour.`,
  );
  write('more', part?.more ?? world.notice);
  write('count', `${explored.size} of ${parts.length} explored`);
  write('next', !part ? 'Start the tour' : isTourOver() ? 'Take the quiz' : 'Next');
  element('previous').hidden = !part;
}

function visit(index) {
  // Wraps at both ends: with 6 parts, -1 becomes 5 and 6 becomes 0.
  current = (index + parts.length) % parts.length;
  explored.add(current);
  showTour();
  reportProgress();
}

function startQuiz() {
  // Picks different parts for the questions, so a world needs at least QUESTIONS parts.
  quiz = { answers: shuffled([...parts.keys()]).slice(0, QUESTIONS), round: 0, missed: [] };
  showMode('quiz');
  ask();
}

/**
 * Whatever a caller leaves out is cleared, so no verdict, option or button stays from the card
 * before.
 */
function showCard({ round, question, options = [], verdict = '', action = '' }) {
  write('round', round);
  write('question', question);
  write('verdict', verdict);
  write('continue', action);
  element('continue').hidden = !action;
  element('options').replaceChildren(...options);
  element('question').focus({ preventScroll: true });
}

function partButton(index, onclick) {
  return Object.assign(document.createElement('button'), { textContent: parts[index].name, value: index, onclick });
}

/** Every other question shows its part in the drawing, beside the clue. */
function ask() {
  const right = quiz.answers[quiz.round];
  const rivals = shuffled([...parts.keys()].filter((index) => index !== right)).slice(0, OPTIONS - 1);
  // Rounds count from 0, so the first, third and fifth questions light their part.
  spotlight(quiz.round % 2 === 0 ? right : null);
  showCard({
    round: `Question ${quiz.round + 1} of ${QUESTIONS}`,
    question: parts[right].meaning,
    options: shuffled([right, ...rivals]).map((index) => partButton(index, () => answer(index))),
  });
}

function answer(chosen) {
  const right = quiz.answers[quiz.round];
  if (chosen !== right) quiz.missed.push(right);
  for (const option of element('options').children) {
    const index = Number(option.value);
    // Disabled at once, so a question can be answered, and missed, only once.
    option.disabled = true;
    option.className = index === right ? 'right' : index === chosen ? 'wrong' : '';
  }
  spotlight(right);
  write('verdict', chosen === right ? 'Correct!' : `The answer: ${parts[right].name}`);
  write('continue', quiz.round + 1 < QUESTIONS ? 'Continue' : 'See my score');
  element('continue').hidden = false;
  element('continue').focus();
}

function finishQuiz() {
  const score = QUESTIONS - quiz.missed.length;
  bestScore = Math.max(bestScore ?? 0, score);
  reportProgress();
  spotlight(null);
  const revisit = (index) =>
    partButton(index, () => {
      // Going through visit also ends the quiz. The focus is moved because the button just pressed
      // is now hidden.
      visit(index);
      element('next').focus();
    });
  showCard({
    round: 'Your score',
    question: `${score} of ${QUESTIONS} right. ${quiz.missed.length > 0 ? 'Worth another look:' : 'Full marks!'}`,
    options: quiz.missed.map(revisit),
    action: 'Play again',
  });
}

const ACTIONS = {
  close: () => post({ type: 'close' }),
  share: () => post({ type: 'share', title: world.title, url: document.baseURI }),
  'make-study-set': () => post({ type: 'make_study_set', text: world.studyText }),
  'show-tour': showTour,
  'show-quiz': () => quiz ?? startQuiz(),
  previous: () => visit(current - 1),
  // Before the tour, null counts as -1, so the first press visits part 0.
  next: () => (isTourOver() ? startQuiz() : visit((current ?? -1) + 1)),
  continue() {
    // The round also counts the score card: after the fifth answer it becomes 5 and shows the
    // score, and the next press makes it 6 and starts a new quiz.
    quiz.round += 1;
    if (quiz.round < QUESTIONS) ask();
    else if (quiz.round === QUESTIONS) finishQuiz();
    else startQuiz();
  },
  'start-over'() {
    explored.clear();
    current = bestScore = null;
    showTour();
    reportProgress();
  },
};
for (const [id, action] of Object.entries(ACTIONS)) element(id).addEventListener('click', action);

document.addEventListener('click', ({ target }) => {
  // During a quiz the drawing is just a clue, and a tap on it must not leave the question.
  if (quiz) return;
  const part = target.closest('[data-part]');
  if (part) {
    visit(Number(part.dataset.part));
    if (part.matches('button')) document.querySelector('.stage').scrollIntoView({ block: 'nearest' });
  } else if (target.closest('.stage')) {
    // A tap beside the parts returns to the introduction but keeps what was explored.
    current = null;
    showTour();
  }
});

/** Within the app, a phone's web view may run the app's script only after the page's. */
async function findHost() {
  const isHosted = 'ReactNativeWebView' in window;
  // Waits at most 200 times 10 ms, about two seconds, and not at all in an ordinary browser.
  for (let tries = 0; isHosted && !window[world.hostGlobal] && tries < 200; tries++)
    await new Promise((resolve) => setTimeout(resolve, 10));
  return window[world.hostGlobal];
}

addEventListener('load', async () => {
  document.body.classList.toggle('is-hosted', 'ReactNativeWebView' in window);
  const host = await findHost();
  if (host) document.documentElement.style.colorScheme = host.theme;
  // Sent even if no host was found, so the app isn't left waiting for it.
  post({ type: 'ready' });
});

showTour();
