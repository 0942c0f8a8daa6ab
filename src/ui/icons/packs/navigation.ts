import { glossyPack } from '../draw/pack.ts';

export const navigationArt = glossyPack({
  'back-arrow-graphite': () => [],
  'back-arrow-silver': () => [],
  'more-dots-graphite': () => [],
  'more-dots-silver': () => [],
  'study-sets': () => [],
  solve: () => [],
  lab: () => [],
  'paper-grader': () => [],
  'exam-prep': () => [],
  'exam-overview': () => [],
  'study-plan': () => [],
  topics: () => [],
  'get-app': () => [],
  'new-study-set': () => [],
});
