import type { BetterAuthClientPlugin } from 'better-auth/client';

/** The browser keeps the session cookie out of a script's reach and sends it by itself. */
export const sessionPlugin = {
  id: 'browser-session',
  getActions: () => ({ getCookie: () => Promise.resolve('') }),
} satisfies BetterAuthClientPlugin;

export const requestCredentials: RequestCredentials = 'same-origin';
