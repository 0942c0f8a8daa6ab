import { builtApp } from '../localservice/web/builtApp.ts';
import { WEB_BUILD } from './lib/folders.ts';
import { serve } from './lib/serve.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

await ensureWebBuild();
const { KESTOVA_MODEL_URL: url, KESTOVA_MODEL: name, KESTOVA_MODEL_KEY: key } = process.env;
await serve({ webApp: builtApp(WEB_BUILD), model: { url, name, key } });
