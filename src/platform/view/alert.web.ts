import { addBackHandler } from '@/platform/input/backButton.web';
import { holdFocus } from '@/platform/input/focusLayers.web';
import type { AlertButton, AlertOptions, ShowAlert } from '@/platform/view/alert.types';
import { ALERT_STYLES } from '@/platform/view/alertStyles.web';

type Alert = { title: string; message?: string; buttons: AlertButton[]; options: AlertOptions };

/** The first one is on screen. */
let queue: Alert[] = [];
let closeShown = () => {};

export const showAlert: ShowAlert = (title, message, buttons, options = {}) => {
  const alert = { title, message, buttons: buttons?.length ? buttons : [{ text: 'OK' }], options };
  // An alert that returns with every visit to the tab must not pile up behind itself.
  if (queue.some((waiting) => textOf(waiting) === textOf(alert)) && options.cancelable === false) return;
  if (queue.push(alert) === 1) present(alert);
};

/** Takes back the alerts that ask for a choice, without an answer. Notices stay. */
export function withdrawQuestions() {
  const isNotice = ({ buttons }: Alert) => buttons.length === 1;
  queue = queue.filter((alert, place) => place === 0 || isNotice(alert));
  if (queue[0] && !isNotice(queue[0])) closeShown();
}

function textOf({ title, message, buttons }: Alert) {
  return JSON.stringify([title, message, buttons.map(({ text }) => text)]);
}

function present(alert: Alert) {
  const { buttons, options } = alert;
  const { dialog, card, firstChoice } = draw(alert, ({ onPress }) => close(onPress));
  document.body.append(dialog);
  const releaseFocus = holdFocus(dialog);
  const removeBackHandler = addBackHandler(() => {
    goBack();
    return true;
  });
  dialog.showModal();
  firstChoice?.focus();
  closeShown = close;

  function close(then?: () => unknown) {
    if (queue[0] !== alert) return;
    removeBackHandler();
    dialog.remove();
    releaseFocus();
    queue.shift();
    if (queue[0]) present(queue[0]);
    then?.();
  }

  function goBack() {
    if (options.cancelable === false) return;
    if (options.cancelable) return close(options.onDismiss);
    const wayOut = buttons.length === 1 ? buttons[0] : buttons.find(({ style }) => style === 'cancel');
    if (wayOut && wayOut.style !== 'destructive') close(wayOut.onPress);
  }

  dialog.addEventListener('click', ({ target }) => {
    if (options.cancelable && !card.contains(target as Node)) close(options.onDismiss);
  });
  // A phone's browser turns the back gesture into these two, and closes on the second try whatever the page says.
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault();
    goBack();
  });
  dialog.addEventListener('close', () => {
    if (dialog.isConnected) dialog.showModal();
  });
}

function draw({ title, message, buttons }: Alert, onChoose: (button: AlertButton) => void) {
  const dialog = element('dialog', { class: 'alert', role: 'alertdialog', 'aria-modal': 'true', 'aria-label': title });
  dialog.dataset.aboveLayers = 'true';
  const card = element('div', { class: 'alert-card' });
  card.append(element('h2', { dir: 'auto' }, title));
  if (message) {
    card.append(element('p', { id: 'alert-message', dir: 'auto' }, message));
    dialog.setAttribute('aria-describedby', 'alert-message');
  }

  const cancels = buttons.filter(({ style }) => style === 'cancel');
  const actions = buttons.filter(({ style }) => style !== 'cancel');
  const isStacked = buttons.length > 2;
  const choices = (isStacked ? [...actions, ...cancels] : [...cancels, ...actions]).map((button) => {
    const choice = element('button', { type: 'button', 'data-style': button.style ?? 'default' }, button.text);
    choice.addEventListener('click', () => onChoose(button));
    return choice;
  });
  const row = element('div', { class: isStacked ? 'alert-choices stacked' : 'alert-choices' });
  row.append(...choices);
  card.append(row);
  dialog.append(element('style', {}, ALERT_STYLES), card);

  // A stray Enter must never destroy anything.
  const firstChoice = choices.find(({ dataset }) => dataset.style !== 'destructive');
  return { dialog, card, firstChoice };
}

function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, attributes: Record<string, string>, text = '') {
  const created = document.createElement(tag);
  for (const [name, value] of Object.entries(attributes)) created.setAttribute(name, value);
  created.textContent = text;
  return created;
}
