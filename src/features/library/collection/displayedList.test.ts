import type { StudySet } from '@/contract/models/studySet';
import {
  changeDisplayedList,
  displayList,
  idsOf,
  restoreStudySetOrder,
  type ListEvent,
} from '@/features/library/collection/displayedList';

const sets = (letters: string) => [...letters].map((_id) => ({ _id }) as StudySet);
const after = (...events: ListEvent[]) => events.reduce(changeDisplayedList, displayList(sets('ABC')));

const received = (letters: string): ListEvent => ({ type: 'received', source: sets(letters) });
const removed = (letters: string): ListEvent => ({ type: 'removed', ids: [...letters] });
const reordered = (letters: string): ListEvent => ({ type: 'reordered', studySets: sets(letters) });
const orderRefused = (letters: string): ListEvent => ({ type: 'orderRefused', studySets: sets(letters) });
const removalRefused = (letters: string): ListEvent => ({ type: 'removalRefused', studySets: sets(letters) });
const deleteRefused: ListEvent = { type: 'deleteRefused', ids: ['A'], studySetsBefore: sets('ABC') };
const lift: ListEvent = { type: 'dragStarted' };
const drop: ListEvent = { type: 'dragEnded' };

test.each<[string, ListEvent[], string]>([
  ['a list that arrives during a removal does not bring the set back', [removed('B'), received('ABCD')], 'ACD'],
  ['a removal ends with the first list without its set', [removed('B'), received('AC'), received('ABC')], 'ABC'],
  ['a refused delete brings the list of the press back', [removed('A'), received('ABCD'), deleteRefused], 'ABC'],
  ['a refused delete leaves alone what a later one removes', [removed('A'), removed('B'), deleteRefused], 'AC'],
  ['after a refused delete, later lists show the set', [removed('A'), deleteRefused, received('CA')], 'CA'],
  ['a refused removal comes back at the end, once', [removed('AB'), removalRefused('AC')], 'CA'],
  ['the removals that went through stay pending', [removed('AB'), removalRefused('A'), received('ABC')], 'AC'],
  ['during a drag, only newcomers show, at the end', [removed('B'), lift, received('DCB'), received('EDC')], 'ACDE'],
  ['a drop in place catches up with the service', [lift, received('CBA'), drop], 'CBA'],
  ['a drop elsewhere is not undone by the list from before it', [lift, reordered('BAC'), drop], 'BAC'],
  ['the next list replaces a dropped order', [lift, reordered('BAC'), drop, received('BACD')], 'BACD'],
  ['a refused order is replaced by the confirmed one', [received('BAC'), orderRefused('ABC')], 'ABC'],
  ['a refusal during a drag moves no card', [received('BAC'), lift, orderRefused('ABC')], 'BAC'],
])('%s', (_, events, shown) => {
  expect(idsOf(after(...events).studySets).join('')).toBe(shown);
});

test('the confirmed order comes first and the other sets follow, without those that are gone', () => {
  const list = after(received('ECDBA'), removed('B'));
  expect(idsOf(restoreStudySetOrder(list, [...'ABXC'])).join('')).toBe('ACED');
});
