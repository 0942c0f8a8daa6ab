import type { StudyStatus } from '../constants.ts';
import { roundMood, summarizeRound, type RoundAnswer, type RoundItem } from './round.ts';

const answer = (correct: boolean, previousStatus: StudyStatus, nextStatus: StudyStatus, topic?: string) => ({
  correct,
  previousStatus,
  nextStatus,
  topic,
});
const right = (topic?: string) => answer(true, 'learning', 'familiar', topic);
const wrong = (topic?: string) => answer(false, 'familiar', 'learning', topic);
const mastering = (topic?: string) => answer(true, 'familiar', 'mastered', topic);
const starting = answer(true, 'unfamiliar', 'learning');
const mastered = (count: number, topic?: string) =>
  Array.from({ length: count }, () => ({ status: 'mastered', topic }));
const open = { status: 'learning' };

test('a round is counted as a whole and by topic, whatever the spelling of the topic', () => {
  const answers = [
    answer(true, 'learning', 'familiar', ' Cells '),
    mastering('cells'),
    wrong('DNA'),
    starting,
    right(' '),
  ];
  const items = [
    ...mastered(3, 'CELLS'),
    { status: 'learning', topic: 'dna' },
    open,
    { status: 'familiar', topic: 'Untouched' },
  ];
  const cells = {
    topic: 'Cells',
    right: 2,
    missed: 0,
    toLearning: 0,
    newlyMastered: 1,
    mastered: 3,
    total: 3,
    isNowMastered: true,
  };
  const dna = {
    topic: 'DNA',
    right: 0,
    missed: 1,
    toLearning: 0,
    newlyMastered: 0,
    mastered: 0,
    total: 1,
    isNowMastered: false,
  };

  expect(summarizeRound(answers, items)).toEqual({
    answered: 5,
    correct: 4,
    toLearning: 1,
    newlyMastered: 1,
    before: { unfamiliar: 1, learning: 2, familiar: 1, mastered: 2 },
    after: { unfamiliar: 0, learning: 2, familiar: 1, mastered: 3 },
    topics: [cells, dna],
    masteredTopics: [cells],
    revisitTopic: 'DNA',
    isMethodMastered: false,
  });
});

test.each([
  ['the most misses', [wrong('A'), wrong('B'), wrong('B'), right('B')], 'B'],
  ['then fewer right answers', [wrong('A'), right('A'), wrong('B')], 'B'],
  ['then the first answered', [wrong('A'), wrong('B')], 'A'],
  ['none without a missed topic', [right('A'), wrong()], null],
])('the topic to revisit: %s', (_, answers, topic) => {
  expect(summarizeRound(answers, []).revisitTopic).toBe(topic);
});

test.each<[string, RoundAnswer[], RoundItem[], string]>([
  ['the last item is mastered', [mastering()], mastered(1), 'celebrate'],
  ['a topic of three is mastered', [mastering('A')], [...mastered(3, 'A'), open], 'celebrate'],
  ['a topic of two is mastered', [mastering('A')], [...mastered(2, 'A'), open], 'trophy-polish'],
  ['all was mastered before', [answer(true, 'mastered', 'mastered', 'A')], mastered(3, 'A'), 'cheer'],
  ['a start with half right', [starting, wrong()], [open], 'cheer'],
  ['a start with less than half right', [starting, wrong(), wrong()], [open], 'point'],
  ['half right', [right(), wrong()], [open], 'point'],
  ['less than half right', [right(), wrong(), wrong()], [open], 'hang-in-there'],
  ['no answers', [], [open], 'point'],
])('mood: %s', (_, answers, items, mood) => {
  expect(roundMood(summarizeRound(answers, items))).toBe(mood);
});
