import type { KeyboardEvent } from 'react';

const CHOICE_ROLES = ['radio', 'checkbox', 'switch', 'tab', 'menuitem'];

function pressOnSpace(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== ' ' || event.target !== event.currentTarget) return;
  event.preventDefault();
  if (!event.repeat) event.currentTarget.click();
}

/** The toolkit lets the space bar press only buttons, though it is the key that people use on choices. */
export function spaceKeyProps(role: string | undefined): object {
  return role && CHOICE_ROLES.includes(role) ? { onKeyDown: pressOnSpace } : {};
}
