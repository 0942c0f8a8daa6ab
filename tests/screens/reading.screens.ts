import { openNotesRoute } from '../support/reading.ts';
import { screen } from '../support/screen.ts';

screen('notes', openNotesRoute);
