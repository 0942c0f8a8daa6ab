import { beginMode, holdFocus } from '@/platform/input/focusLayers.web';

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

const button = (label: string, id: string) =>
  `<button data-ph-label="${label}" data-ph-capture-attribute-set_id="${id}">`;
const focusedLabel = () =>
  [document.activeElement, document.activeElement?.closest('li')].map((each) => each?.id).join();

describe('when what opened a layer has gone', () => {
  beforeEach(() => {
    byId('page').innerHTML =
      '<ul><li id="a"><button id="more"></button></li><li id="b"><button id="next"></button></li></ul>';
    byId('more').focus();
  });

  test('the focus goes to the same control if that was drawn anew, wherever it now stands', () => {
    byId('page').innerHTML = button('more', 'A') + button('more', 'B');
    document.querySelector<HTMLElement>('[data-ph-capture-attribute-set_id="B"]')!.focus();
    const release = holdFocus(byId('sheet'));
    byId('page').innerHTML = button('open', 'B') + button('more', 'B') + button('more', 'A');

    release();
    expect(document.activeElement).toBe(byId('page').children[1]);
  });

  test('it stays close by: first in what is left around the control, then beside that', () => {
    const release = holdFocus(byId('sheet'));
    byId('a').innerHTML = '<button id="card"></button>';
    release();
    expect(focusedLabel()).toBe('card,a');

    const releaseAgain = holdFocus(byId('sheet'));
    byId('a').remove();
    releaseAgain();
    expect(focusedLabel()).toBe('next,b');
  });

  test('a mode that has ended meanwhile leads back to what began it', () => {
    const endMode = beginMode();
    byId('b').innerHTML = '<button id="delete"></button>';
    byId('delete').focus();
    const release = holdFocus(byId('sheet'));
    endMode();
    byId('delete').remove();

    release();
    expect(focusedLabel()).toBe('more,a');
  });
});
