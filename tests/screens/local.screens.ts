import { screen } from '../support/screen.ts';

screen('local-start-page', (app) => app.open('/local'));
