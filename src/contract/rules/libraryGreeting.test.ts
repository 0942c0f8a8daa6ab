import { chooseLibraryGreeting, timeSlotAt } from './libraryGreeting.ts';

const monday = new Date(2026, 5, 8, 8, 30);
const tuesday = new Date(2026, 5, 9, 22, 0);
const hoursAgo = (hours: number) => new Date(monday.getTime() - hours * 3_600_000).toISOString();

test.each([
  [{ hasStudySets: false, lastViewedAt: hoursAgo(999) }, { kind: 'firstStudySet' }],
  [{ lastViewedAt: hoursAgo(168) }, { kind: 'welcomeBack' }],
  [{ lastViewedAt: hoursAgo(167) }, { kind: 'weekday', weekday: 'monday' }],
  [{ rolls: { weekday: 1 / 3, variant: 0.5 } }, { kind: 'timeOfDay', slot: 'earlyMorning', variant: 1 }],
  [{ now: tuesday }, { kind: 'timeOfDay', slot: 'lateNight', variant: 0 }],
])('%j is greeted with %j', (facts, greeting) => {
  const usual = { now: monday, rolls: { weekday: 0.2, variant: 0.4 }, hasStudySets: true };
  expect(chooseLibraryGreeting({ ...usual, ...facts })).toEqual(greeting);
});

test.each([
  [5, 8, 'earlyMorning'],
  [9, 11, 'morning'],
  [12, 16, 'afternoon'],
  [17, 21, 'evening'],
  [22, 4, 'lateNight'],
])('hours %d to %d are %s', (first, last, slot) => {
  expect([first, last].map(timeSlotAt)).toEqual([slot, slot]);
});
