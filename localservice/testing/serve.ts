// The service as a process of its own, for tests that kill it or can't load it: `node serve.ts DATA_FOLDER`.
import { startServer } from '../server.ts';

const [dataFolder] = process.argv.slice(2);
if (!dataFolder) throw new Error('Name the data folder.');

const { origin } = await startServer({ port: 0, dataFolder, testMode: true });
console.log(origin);
