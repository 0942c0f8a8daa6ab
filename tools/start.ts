import { builtApp } from '../localservice/web/builtApp.ts';
import { WEB_BUILD } from './lib/folders.ts';
import { serve } from './lib/serve.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

await ensureWebBuild();
const { KESTOVA_MODEL_URL, KESTOVA_MODEL, KESTOVA_MODEL_KEY } = process.env;
const { KESTOVA_RECOGNISER_URL, KESTOVA_RECOGNISER, KESTOVA_RECOGNISER_KEY } = process.env;
await serve({
  webApp: builtApp(WEB_BUILD),
  model: { url: KESTOVA_MODEL_URL, name: KESTOVA_MODEL, key: KESTOVA_MODEL_KEY },
  recogniser: { url: KESTOVA_RECOGNISER_URL, name: KESTOVA_RECOGNISER, key: KESTOVA_RECOGNISER_KEY },
});
