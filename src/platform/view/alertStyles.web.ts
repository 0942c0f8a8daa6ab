/** Alerts are drawn outside the app's tree, so that they work before it stands. The colours repeat its palette. */
export const ALERT_STYLES = `
.alert {
  width: min(360px, 100vw - 48px); max-width: none; max-height: calc(100dvh - 48px); padding: 0;
  border: 1px solid light-dark(#ECE5E0, #2C2C2C); border-radius: 24px; outline: none;
  background: light-dark(#FFFFFF, #1C1C1C); color: light-dark(#1E1822, #F6F2EF);
  box-shadow: 0 16px 48px rgba(0, 0, 0, 0.24);
  font: 15px/1.45 -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif;
}
.alert::backdrop { background: light-dark(rgba(0, 0, 0, 0.5), rgba(0, 0, 0, 0.7)); }
.alert-card { padding: 24px 20px 20px; text-align: center; overflow-wrap: anywhere; }
.alert h2 { margin: 0; font-size: 20px; line-height: 1.3; font-weight: 700; }
.alert p { margin: 8px 0 0; white-space: pre-line; color: light-dark(#6B6070, #A39EA0); }
.alert-choices { display: flex; flex-wrap: wrap; gap: 8px; margin-top: 20px; }
.alert-choices.stacked { flex-direction: column; }
.alert-choices:not(.stacked) button { flex: 1 0 calc(50% - 4px); min-width: fit-content; }
.alert button {
  min-height: 48px; padding: 8px 16px; border: 0; border-radius: 24px; cursor: pointer;
  font: inherit; font-size: 16px; font-weight: 600; background: #1754D8; color: #FFFFFF;
  -webkit-tap-highlight-color: transparent;
}
.alert button[data-style="destructive"] { background: #DC2626; }
.alert button[data-style="cancel"] { background: light-dark(#F5F0EC, #2C2C2C); color: inherit; }
.alert button:active { filter: brightness(0.88); }
.alert button:focus-visible { outline: 2px solid light-dark(#1754D8, #7AA2FF); outline-offset: 2px; }
@media (hover: hover) { .alert button:hover { filter: brightness(0.94); } }
@media (prefers-reduced-motion: no-preference) {
  .alert { animation: alert-grow 180ms cubic-bezier(0.2, 0.9, 0.3, 1.15); }
  .alert::backdrop { animation: alert-fade 180ms ease-out; }
}
@keyframes alert-grow { from { transform: scale(0.92); } }
@keyframes alert-fade { from { opacity: 0; } }
`;
