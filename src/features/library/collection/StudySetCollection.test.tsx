import { answer, cache, page, perform, refuse, sent, wait } from '@/features/library/data/testing/renderLibraryHook';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, screen } from '@testing-library/react';
import type { StudySetCollectionItemProps } from '@/features/library/card/StudySetCollectionItem';
import { StudySetCollection, type StudySetCollectionProps } from '@/features/library/collection/StudySetCollection';
import type { StudySetGridProps } from '@/features/library/collection/StudySetGrid';
import type { ModalProps, ModalType } from '@/ui/sheets/modalTypes';
import { control, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';

const mockDrawCard = jest.fn<void, [StudySetCollectionItemProps]>();
const mockDrawGrid = jest.fn<void, [StudySetGridProps]>();
const mockModals = { showModal: jest.fn<void, [ModalType, unknown]>() };

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock('@/ui/sheets/useModal', () => ({ useModalActions: () => mockModals }));
jest.mock('@/features/library/card/StudySetCollectionItem', () => ({
  StudySetCollectionItem(props: StudySetCollectionItemProps) {
    mockDrawCard(props);
    return <p data-testid="card">{props.studySet.name}</p>;
  },
}));
jest.mock('@/features/library/collection/LazyStudySetGrid', () => ({
  LazyStudySetGrid(props: StudySetGridProps) {
    mockDrawGrid(props);
    return props.studySets.map(props.renderCard);
  },
}));

// Room for all three cards.
Object.defineProperty(document.documentElement, 'clientHeight', { value: 1400 });

const shown = () => screen.queryAllByTestId('card').reduce((names, card) => names + card.textContent, '');
const card = (id: string) => mockDrawCard.mock.calls.findLast(([props]) => props.studySet._id === id)![0];
const grid = () => mockDrawGrid.mock.lastCall![0];
const press = (button: string) => perform(() => fireEvent.click(control(`library.selection_bar.${button}_button`)));

function sheet<Type extends ModalType>(type: Type) {
  const [openedType, props] = mockModals.showModal.mock.lastCall ?? [];
  expect(openedType).toBe(type);
  return props as ModalProps<Type>;
}

function mount(initial: Partial<StudySetCollectionProps> = {}) {
  const host = { onOrderChange: jest.fn(), onOrderingBusyChange: jest.fn(), onSelectionModeChange: jest.fn() };
  const { studySets } = page('ABC');
  const draw = (props: Partial<StudySetCollectionProps>) => (
    <QueryClientProvider client={cache}>
      <StudySetCollection studySets={studySets} {...host} {...initial} {...props} />
    </QueryClientProvider>
  );
  const { rerender, unmount } = renderWithKit(draw({}));
  const update = (props: Partial<StudySetCollectionProps>) => perform(() => rerender(draw(props)));
  return { ...host, studySets, unmount, update };
}

async function selectAandB(entry: 'onEnterSelectionMode' | 'onEnterMoveMode' | 'onEnterRemoveMode') {
  await perform(() => card('A')[entry]('A'));
  await perform(() => card('B').onSelect?.('B'));
}

async function dragAtoEnd() {
  await perform(() => grid().onLift());
  await perform(() => grid().onDrop('A', 2));
}

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

test('with nothing selected the mode stays on and its button off; cancelling ends both', async () => {
  const { onSelectionModeChange } = mount();
  await perform(() => card('A').onEnterSelectionMode('A'));
  await perform(() => card('A').onSelect?.('A'));
  screen.getByText('0 Selected');
  await press('delete');
  expect(mockModals.showModal).not.toHaveBeenCalled();

  await wait(2000);
  await press('cancel');
  expect(onSelectionModeChange.mock.calls).toEqual([[true], [false]]);
  expect(queryControl('library.selection_bar.delete_button')).not.toBeNull();
  await wait(2000);
  expect(queryControl('library.selection_bar.delete_button')).toBeNull();
});

test('a refused bulk delete brings the sets back and fails in the sheet', async () => {
  mount();
  await selectAandB('onEnterSelectionMode');
  await press('delete');
  const onFailure = jest.fn();
  await perform(() => Promise.resolve(sheet('delete').onDelete()).catch(onFailure));
  expect(shown()).toBe('C');
  expect(sent('studySets.removeMany')).toEqual([{ studySetIds: ['A', 'B'] }]);

  await refuse('studySets.removeMany');
  expect(shown()).toBe('ABC');
  expect(onFailure).toHaveBeenCalledTimes(1);
});

test.each([
  ['a move', 'onEnterMoveMode', 'move', () => sheet('moveToFolder').onMoveToFolder('other'), /^Failed to move/],
  [
    'a removal',
    'onEnterRemoveMode',
    'remove_from_folder',
    () => sheet('removeFromFolder').onRemove(),
    /^Failed to rem/,
  ],
] as const)('after %s out of a folder, only the refused set returns', async (_, entry, button, confirm, toast) => {
  mount({ currentFolderId: 'folder' });
  await selectAandB(entry);
  await press(button);
  await perform(confirm);
  expect(shown()).toBe('C');

  await refuse('folders.moveStudySet');
  await answer('folders.moveStudySet');
  expect(shown()).toBe('CA');
  expect(screen.getByTestId('notification-banner').textContent).toMatch(toast);
});

test('among all study sets a moved card stays, and a refused one gets its folder back', async () => {
  mount();
  await selectAandB('onEnterMoveMode');
  await press('move');
  expect(sheet('moveToFolder').studySetName).toBe('2 study sets');
  await perform(() => sheet('moveToFolder').onMoveToFolder('exams'));
  const folders = () => [...'ABC'].map((id) => card(id).studySet.folderId);
  expect(folders()).toEqual(['exams', 'exams', null]);

  await refuse('folders.moveStudySet');
  await answer('folders.moveStudySet');
  expect(folders()).toEqual([null, 'exams', null]);
});

test('a refused rename fails in the sheet; a done one shows on the card', async () => {
  mount();
  await perform(() => card('B').onRename(card('B').studySet));
  const onFailure = jest.fn();
  const rename = () => Promise.resolve(sheet('rename').onRename('X')).catch(onFailure);
  await perform(rename);
  await refuse('studySets.rename');
  expect(shown()).toBe('ABC');

  await perform(rename);
  await answer('studySets.rename');
  expect(shown()).toBe('AXC');
  expect(onFailure).toHaveBeenCalledTimes(1);
});

test('a drop applies to the list with the page that came during the drag, and a refusal undoes it', async () => {
  const { update, onOrderChange, onOrderingBusyChange } = mount({ customOrder: true });
  await perform(() => grid().onLift());
  await update({ studySets: page('DABC').studySets });
  await perform(() => grid().onDrop('A', 3));
  expect(shown()).toBe('BCDA');
  expect(sent('studySets.reorder')).toEqual([{ id: 'A', targetId: 'D', position: 'after', folderId: null }]);

  await refuse('studySets.reorder');
  expect(shown()).toBe('ABCD');
  expect(onOrderChange.mock.calls).toEqual([[page('BCDA').studySets], [page('ABCD').studySets]]);
  expect(onOrderingBusyChange.mock.calls).toEqual([[true], [false]]);
});

test('no card lifts during a refresh, with a menu open or in selection mode', async () => {
  const { update } = mount({ customOrder: true, refreshing: true });
  const steps = [
    () => update({ refreshing: false }),
    () => perform(() => card('A').globalClickHandler('A', true)),
    () => perform(() => card('A').globalClickHandler('A', false)),
    () => selectAandB('onEnterMoveMode'),
  ];
  const canLift = [grid().canLift];
  for (const step of steps) canLift.push(await step().then(() => grid().canLift));
  expect(canLift).toEqual([false, true, false, true, false]);
});

test.each([
  ['in selection mode', () => selectAandB('onEnterMoveMode'), 'onSelectionModeChange'],
  ['during an order save', dragAtoEnd, 'onOrderingBusyChange'],
] as const)('a collection that goes away %s tells its host of the end', async (_, reach, flag) => {
  const host = mount({ customOrder: true });
  await reach();
  expect(host[flag].mock.calls).toEqual([[true]]);
  host.unmount();
  expect(host[flag].mock.calls).toEqual([[true], [false]]);
});

test('only the cards that have changed are drawn again', async () => {
  const { update, studySets } = mount();
  async function drawnBy(action: () => unknown) {
    const before = mockDrawCard.mock.calls.length;
    await perform(action);
    return mockDrawCard.mock.calls.slice(before).map(([props]) => props.studySet._id);
  }

  expect(await drawnBy(() => card('B').globalClickHandler('B', true))).toEqual(['B']);
  await perform(() => card('A').onEnterSelectionMode('A'));
  expect(await drawnBy(() => card('C').onSelect?.('C'))).toEqual(['C']);

  mockDrawCard.mockClear();
  await update({
    studySets: studySets.map((set) => (set._id === 'A' ? { ...set, name: 'X' } : set)),
    refreshing: true,
  });
  expect(mockDrawCard.mock.calls.map(([props]) => props.studySet.name)).toEqual(['X']);
});
