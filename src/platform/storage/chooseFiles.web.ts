type Choice = { accept: string; multiple?: boolean; capture?: 'user' | 'environment' };

/** Opens the browser's file chooser. Empty when the user cancels; rejects when no tap came just before. */
export async function chooseFiles({ accept, multiple = false, capture }: Choice): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple, hidden: true });
  if (capture) input.setAttribute('capture', capture);
  // Some browsers report nothing from an input that isn't in the page.
  document.body.append(input);
  try {
    return await new Promise((resolve) => {
      input.onchange = input.oncancel = () => resolve([...(input.files ?? [])]);
      // Unlike `click`, this throws when the browser refuses, so nobody waits for a chooser that never opened.
      input.showPicker();
    });
  } finally {
    input.remove();
  }
}
