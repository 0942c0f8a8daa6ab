import { openReading } from '../support/reading.ts';
import { screen } from '../support/screen.ts';

screen('notes', (app) => openReading(app, 'notes'));
screen('tutor-lesson', (app) => openReading(app, 'tutorLesson'));
