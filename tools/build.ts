import { describeFirstLoad } from './lib/bundleSize.ts';
import { WEB_BUILD } from './lib/folders.ts';
import { ensureWebBuild } from './lib/webBuild.ts';

await ensureWebBuild({ report: false });
console.log(`The web app is in ${WEB_BUILD}.\n${describeFirstLoad(WEB_BUILD)}`);
