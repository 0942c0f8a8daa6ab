import { act, fireEvent, screen, within } from '@testing-library/react';

/** Lets every promise that is ready run, and the renders that follow. */
export function settle() {
  return act(() => new Promise((resolve) => setTimeout(resolve)));
}

/** A call whose answer the test gives when it wants to. */
export function deferred<Value>() {
  let resolve: (value: Value) => void = () => {};
  const promise = new Promise<Value>((settle) => (resolve = settle));
  return { promise, answer: (value: Value) => act(() => Promise.resolve(resolve(value))) };
}

/** Presses a button of the alert that is due, and answers what it said. */
export async function answerAlert(button = 'OK') {
  await settle();
  const alert = screen.getByRole('alertdialog');
  const text = [...alert.querySelectorAll('h2, p')].map(({ textContent }) => textContent).join(': ');
  fireEvent.click(within(alert).getByText(button, { selector: 'button' }));
  await settle();
  return text;
}

export function silenceErrors() {
  return jest.spyOn(console, 'error').mockImplementation(() => {});
}
