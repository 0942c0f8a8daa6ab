import { holdFocus } from '@/platform/input/focusLayers.web';

const byId = (id: string) => document.getElementById(id) as HTMLElement;
const inertIds = () => [...document.querySelectorAll('[inert]')].map(({ id }) => id);

beforeEach(() => {
  document.body.innerHTML = `
    <div id="root">
      <div id="page"><button id="opener"></button></div>
      <div id="sheet"><input id="field" /></div>
      <div id="toasts" data-above-layers></div>
    </div>
    <div id="dialog"><button></button></div>
    <div id="closedModal"></div>`;
  byId('opener').focus();
});

test('only the top layer and what stays above layers can be used', () => {
  const releaseSheet = holdFocus(byId('sheet'));
  expect(inertIds()).toEqual(['page', 'dialog']);

  const releaseDialog = holdFocus(byId('dialog'));
  expect(inertIds()).toEqual(['page', 'sheet']);

  releaseDialog();
  expect(inertIds()).toEqual(['page', 'dialog']);
  expect(document.activeElement?.id).toBe('sheet');

  releaseSheet();
  expect(inertIds()).toEqual([]);
});

test('a field that took the focus early keeps it, and the opener still gets it back', () => {
  byId('field').focus();
  const release = holdFocus(byId('sheet'));
  expect(document.activeElement?.id).toBe('field');

  release();
  expect(document.activeElement?.id).toBe('opener');
});

test('a layer that closes beneath another hands its opener on', () => {
  const releaseSheet = holdFocus(byId('sheet'));
  const releaseDialog = holdFocus(byId('dialog'));

  releaseSheet();
  byId('sheet').remove();
  expect(document.activeElement?.id).toBe('dialog');

  releaseDialog();
  expect(document.activeElement?.id).toBe('opener');
});

test('the focus does not return to a field whose keyboard had been dismissed', () => {
  byId('field').focus();
  byId('field').blur();

  holdFocus(byId('dialog'))();

  expect(document.activeElement?.id).not.toBe('field');
});
