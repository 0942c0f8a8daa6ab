import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import type { StudySet } from '@/contract/models/studySet';
import { NotesScreen, type NotesScreenProps } from '@/features/study/reading/NotesScreen';
import { thumbGeometry } from '@/features/study/reading/thumbGeometry';
import { TutorLessonScreen, type TutorLessonHandle } from '@/features/study/reading/TutorLessonScreen';
import { printToPdf } from '@/platform/otherApps/printing';
import { decodeApiErrorResponse } from '@/service/errors';
import { sent, waitingCall, type AnswerOf } from '@/service/testing/fakeService';
import { control, queryControl, renderWithKit } from '@/ui/testing/renderWithKit';

jest.mock('@/service/api');
jest.mock('@/platform/otherApps/printing', () => ({ printToPdf: jest.fn() }));
jest.mock('@/features/study/export/markdownHtml', () => ({ renderPDFMarkdown: (text: string) => text }));

const NOTES = 'studyMethods.notes.get';
const LESSON = 'studyMethods.tutor.getLesson';

const set = (fields: Partial<StudySet> = {}) => ({ _id: 'set', name: 'Genetics', ...fields }) as StudySet;
const settle = (happening: () => void) => act(() => Promise.resolve().then(happening));
const refusal = (status: number) =>
  decodeApiErrorResponse({ status: 'error', errorCode: 'NOT_FOUND', message: 'No' }, { status }) as Error;

describe('the notes', () => {
  const notes = (props: Partial<NotesScreenProps> = {}) => (
    <NotesScreen route={{ params: { studySetData: set() } }} embedded {...props} />
  );
  const arrive = (answer: AnswerOf<typeof NOTES>, skip = 0) => settle(() => waitingCall(NOTES, skip).answer(answer));

  test('show and report the later of two loads, whichever is answered last', async () => {
    const onNotesLoaded = jest.fn();
    const { rerender } = renderWithKit(notes({ onNotesLoaded }));
    rerender(notes({ onNotesLoaded, notesRefreshKey: 1 }));
    await arrive({ content: 'New', keypoints: ['Key'] }, 1);
    await arrive({ content: 'Old', keypoints: [] });
    screen.getByText('New');
    expect(onNotesLoaded.mock.calls).toEqual([
      ['', []],
      ['New', ['Key']],
    ]);

    rerender(notes({ onNotesLoaded, notesRefreshKey: 2 }));
    screen.getByText('Loading notes...');
    await settle(() => waitingCall(NOTES).fail(new Error('Offline')));
    expect(screen.getByRole('alert').textContent).toBe('Failed to load notes');
    expect(onNotesLoaded).toHaveBeenCalledTimes(2);
  });

  test.each(['', { type: 'doc' as const }])('without text (%j) offer no controls', async (content) => {
    renderWithKit(notes());
    await arrive({ content, keypoints: [] });
    screen.getByText('No notes content available');
    expect(queryControl('notes.content.copy_button')).toBeNull();
    expect(screen.queryByLabelText('Increase text size')).toBeNull();
  });

  test('of a set without an id are not asked for', () => {
    renderWithKit(notes({ route: { params: { studySetData: set({ _id: ' ' }) } } }));
    screen.getByText('Notes are not available for this study set.');
    expect(sent(NOTES)).toEqual([]);
  });

  test('grow and shrink in steps of two, between 11 and 32', async () => {
    renderWithKit(notes());
    await arrive({ content: 'Text', keypoints: [] });
    function sizesUntilDisabled(name: string) {
      const sizes = [];
      while (screen.getByLabelText(name).getAttribute('aria-disabled') !== 'true' && sizes.length < 20) {
        fireEvent.click(screen.getByLabelText(name));
        sizes.push(parseInt(screen.getByText('Text').style.fontSize));
      }
      return sizes;
    }
    expect(sizesUntilDisabled('Increase text size')).toEqual([17, 19, 21, 23, 25, 27, 29, 31, 32]);
    expect(sizesUntilDisabled('Decrease text size').slice(-3)).toEqual([14, 12, 11]);
  });

  test.each([
    [3000, 1200, { height: 120, top: 240 }],
    [40_000, 99_000, { height: 20, top: 580 }],
    [0, -5, { height: 20, top: 0 }],
  ])('of height %d, scrolled to %d, have the thumb %j', (contentHeight, offset, thumb) => {
    expect(thumbGeometry({ offset, contentHeight, viewportHeight: 600 })).toEqual(thumb);
  });
});

describe('the lesson', () => {
  test.each([
    [() => waitingCall(LESSON).fail(refusal(404)), 'No tutor lesson found for this study set.'],
    [() => waitingCall(LESSON).answer({ lesson: { content: '' } }), 'No tutor lesson found for this study set.'],
    [() => waitingCall(LESSON).fail(refusal(500)), 'Failed to load tutor lesson.'],
  ])('says why it is missing (%#), and can be tried again', async (outcome, message) => {
    renderWithKit(<TutorLessonScreen studySetData={set()} />);
    await settle(outcome);
    expect(screen.getByRole('alert').textContent).toBe(message);

    fireEvent.click(control('tutor.lesson.retry_button'));
    await settle(() => waitingCall(LESSON).answer({ lesson: { title: 'Genes', content: 'Text' } }));
    screen.getByText('Genes');
  });

  test('loads again after a rename, ignores the overtaken load, and exports only what it shows', async () => {
    const print = jest.mocked(printToPdf).mockResolvedValue({ kind: 'handedOver' });
    const handle = createRef<TutorLessonHandle>();
    const { rerender } = renderWithKit(<TutorLessonScreen studySetData={set()} ref={handle} />);
    rerender(<TutorLessonScreen studySetData={set({ name: 'Heredity' })} ref={handle} />);
    await settle(() => handle.current?.handleExportLesson());

    await settle(() => waitingCall(LESSON, 1).answer({ lesson: { title: '', content: 'New' } }));
    await settle(() => waitingCall(LESSON).fail(refusal(500)));
    screen.getByText('New');
    await settle(() => handle.current?.handleExportLesson());
    expect(print.mock.calls.map(([job]) => job.fileName)).toEqual(['Kestova AI - Heredity - Tutor Lesson.pdf']);
  });
});
