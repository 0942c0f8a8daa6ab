// What every browser has and jsdom lacks.
const { TextDecoder, TextEncoder } = require('node:util');

globalThis.TextEncoder ??= TextEncoder;
globalThis.TextDecoder ??= TextDecoder;
for (const name of ['Headers', 'Request', 'Response', 'ReadableStream', 'TransformStream']) {
  globalThis[name] ??= require('node:vm').runInThisContext(name);
}
globalThis.fetch ??= () => Promise.reject(new Error('Network request failed'));

if (typeof window !== 'undefined') {
  HTMLDialogElement.prototype.showModal ??= function () {
    this.open = true;
  };
  window.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };
  window.matchMedia ??= (media) => ({ media, matches: false, addEventListener() {}, removeEventListener() {} });
}
