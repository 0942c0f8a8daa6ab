const SLICE_MS = 30;

/** Hundreds of formulas take seconds to set. This lets the screen answer touches in between. */
export async function writeInSlices<Part>(parts: readonly Part[], write: (part: Part, index: number) => string) {
  let html = '';
  let sliceStart = Date.now();
  for (const [index, part] of parts.entries()) {
    if (Date.now() - sliceStart > SLICE_MS) {
      await new Promise<void>((resolve) => setTimeout(resolve));
      sliceStart = Date.now();
    }
    html += write(part, index);
  }
  return html;
}
