import { builtApp } from '../localservice/front/web/builtApp.ts';
import { WEB_BUILD } from './lib/folders.ts';
import { serve } from './lib/serve.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

await ensureWebBuild();
await serve({ webApp: builtApp(WEB_BUILD) });
