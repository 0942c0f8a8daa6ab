// What `inWriter.ts` calls in a child process.
export { chatSuggestions } from './chatSuggestions.ts';
export { subjectOf } from './subject.ts';
export { cutPassages, makeItems, makeLesson, makeNotes } from './withModel/tasks.ts';
export { writeMethod } from './writeMethod.ts';
