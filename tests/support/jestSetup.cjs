// What every browser has and jsdom lacks.
const { TextDecoder, TextEncoder } = require('node:util');

globalThis.TextEncoder ??= TextEncoder;
globalThis.TextDecoder ??= TextDecoder;
for (const name of ['Headers', 'Request', 'Response', 'ReadableStream', 'TransformStream']) {
  globalThis[name] ??= require('node:vm').runInThisContext(name);
}
globalThis.fetch ??= () => Promise.reject(new Error('Network request failed'));

if (typeof window !== 'undefined') {
  // Node's requests refuse the signals of jsdom.
  const NodeRequest = Request;
  globalThis.Request = class extends NodeRequest {
    constructor(input, { signal, ...init } = {}) {
      super(input, init);
      if (signal) Object.defineProperty(this, 'signal', { value: signal });
    }
  };

  // Code that loads on demand is compiled on the spot, which on a busy machine takes longer than the usual second.
  require('@testing-library/dom').configure({ asyncUtilTimeout: 15_000 });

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
