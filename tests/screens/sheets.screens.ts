import type { App } from '../support/app.ts';
import { screen } from '../support/screen.ts';
import { answerFolders, openKitSection } from '../support/sheets.ts';

const GERMAN_AND_LARGE = ['kit.frame.german_toggle', 'kit.frame.large_text_toggle'];
const FAILS = 'kit.sheets.fails_toggle';
const WAITS = 'kit.sheets.waits_toggle';
const open = (sheet: string) => `kit.sheets.${sheet}_button`;

async function tapThrough(app: App, section: string, taps: string[]) {
  await openKitSection(app, section);
  for (const label of taps) await app.tap(label);
}

function sheetScreen(name: string, ...taps: string[]) {
  screen(`sheets-${name}`, (app) => tapThrough(app, 'sheets', taps));
}

const AS_THEY_OPEN = [
  'rename',
  'delete',
  'reset',
  'nothing_to_reset',
  'email_prompt',
  'new_folder',
  'edit_folder',
  'remove_many',
  'select',
  'search',
  'topics',
  'no_topics',
  'fitted',
  'three_quarters',
  'page',
];
for (const sheet of AS_THEY_OPEN) sheetScreen(sheet.replaceAll('_', '-'), open(sheet));

sheetScreen('delete-failed', FAILS, open('delete_many'), 'sheets.delete_sheet.confirm_button');
sheetScreen('reset-busy', WAITS, open('reset'), 'sheets.reset_sheet.confirm_button');
sheetScreen('folder-large', ...GERMAN_AND_LARGE, open('edit_folder'));
sheetScreen('topics-large', ...GERMAN_AND_LARGE, open('topics'));

for (const [name, folders, sheet] of [
  ['move', 4, 'move'],
  ['move-many', 60, 'move_long_name'],
  ['move-loading', 'never', 'move'],
  ['move-empty', 0, 'move'],
] as const) {
  screen(`sheets-${name}`, async (app) => {
    await answerFolders(app.page, folders);
    await tapThrough(app, 'sheets', [open(sheet)]);
  });
}

for (const menu of ['header', 'sort', 'low']) {
  screen(`sheets-menu-${menu}`, (app) => tapThrough(app, 'menus', [`kit.${menu}_menu.trigger_button`]));
}
screen('sheets-side-panel', (app) => tapThrough(app, 'side-panel', ['kit.side_panel.open_button']));
