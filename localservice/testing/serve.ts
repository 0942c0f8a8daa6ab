// The service as a process of its own, for tests that kill it or can't load it.
import { builtApp } from '../front/web/builtApp.ts';
import { startServer } from '../server.ts';
import type { ProcessSetting } from './serviceProcess.ts';
import { NOWHERE } from './testSite.ts';

const [dataFolder, setting = '{}'] = process.argv.slice(2);
if (!dataFolder) throw new Error('Name the data folder.');
const { port = 0, testMode = true, webBuild } = JSON.parse(setting) as ProcessSetting;

const webApp = webBuild ? builtApp(webBuild) : undefined;
const apart = { videoSite: NOWHERE, encyclopaedia: NOWHERE };
const { origin } = await startServer({ port, dataFolder, testMode, ...apart, webApp });
console.log(origin);
