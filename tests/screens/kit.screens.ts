import type { App } from '../support/app.ts';
import { screen } from '../support/screen.ts';

const GERMAN_AND_LARGE = ['frame.german_toggle', 'frame.large_text_toggle'];

function kitScreen(name: string, section: string, ...taps: string[]) {
  screen(`kit-${name}`, async (app: App) => {
    await app.open(`/kit/${section}`);
    await app.expectScreen('Kit');
    await app.control('kit.frame.dark_toggle').waitFor();
    for (const label of taps) await app.tap(`kit.${label}`);
  });
}

kitScreen('index', 'index');
kitScreen('palette', 'palette');
kitScreen('buttons', 'buttons');
kitScreen('buttons-large', 'buttons', ...GERMAN_AND_LARGE);
kitScreen('header', 'header');
kitScreen('header-large', 'header', ...GERMAN_AND_LARGE);
kitScreen('mascot', 'mascot');
kitScreen('error', 'errors', 'errors.break_button');
kitScreen('error-large', 'errors', ...GERMAN_AND_LARGE, 'errors.break_button');
kitScreen('dialog', 'dialogs', 'dialogs.standard_button');
kitScreen('dialog-toast', 'dialogs', 'dialogs.row_button', 'dialog.next_button');
kitScreen('dialog-field', 'dialogs', 'dialogs.keyboard_button');
kitScreen('dialog-recording', 'dialogs', 'dialogs.recording_button');
kitScreen('dialog-large', 'dialogs', ...GERMAN_AND_LARGE, 'dialogs.long_button');
kitScreen('image-viewer', 'dialogs', 'dialogs.image_button');
kitScreen('toast', 'toasts', 'toasts.success_button');
kitScreen('toast-long', 'toasts', 'toasts.long_button');
kitScreen('toast-large', 'toasts', ...GERMAN_AND_LARGE, 'toasts.action_button');
