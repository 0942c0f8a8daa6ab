import { randomBytes } from 'node:crypto';
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { SolveLink } from '../../src/contract/models/solve.ts';
import { connect, openDatabase, type Database } from '../ground/database/database.ts';
import { migrate } from '../ground/database/migrate.ts';
import { openJobs, type Jobs } from '../ground/jobs/jobs.ts';
import { openUploads, type Uploads } from '../ground/storage/uploads.ts';
import { understands } from '../models/languageModel/understanding.ts';
import { openModels, type Models, type ModelSetting } from '../models/models.ts';
import { openOwnModels, type OwnModels, type OwnModelsSetting } from '../models/ownModels/ownModels.ts';
import { readsClosely } from '../skills/solving/withModel/closeReading.ts';
import { createAccounts, type Accounts } from './accounts/accounts.ts';
import { createReplyGates, type ReplyGates } from './chat/replyGates.ts';
import { finishInterruptedReplies, replyingJob } from './chat/replyingJob.ts';
import { introducingJob } from './library/introducingJob.ts';
import { readingJob, readUnheard } from './library/readingJob.ts';
import { writingJob } from './library/writingJob.ts';
import { openPodcasts, type Podcasts } from './podcasts/podcasts.ts';
import { speakingJob } from './podcasts/speakingJob.ts';
import { openRecordings, type Recordings } from './recordings/recordings.ts';
import { sweepFailedSolves } from './solves/solves.ts';
import { finishInterruptedSolves, solvingJob } from './solves/solvingJob.ts';
import { createStreams, type Streams } from './streams/streams.ts';
import { eraseOverdueAccounts, eraseUserData } from './users/erasure.ts';

const SWEEP_EVERY_MS = 60 * 60_000;

export type ServiceSetting = {
  /** Where the service is reached: "http://localhost:3000". */
  origin: string;
  dataFolder: string;
  /** Opens the switches under /local/test, with which tests make users and faults. */
  testMode: boolean;
  /** Where the language model is; empty, if the service is to look for one itself. Without it, there is none. */
  model?: ModelSetting;
  /** Where the speech recogniser is, unless the language model's server has one. */
  recogniser?: ModelSetting;
  /** Where the models that hear and speak on this machine come from. Without it there are none, and nothing is fetched. */
  ownModels?: OwnModelsSetting;
  /** Where videos and their captions are. A test has a stand-in. */
  videoSite?: string;
  /** Where the encyclopaedia is, with a star for the language. A test has a stand-in. */
  encyclopaedia?: string;
};

/** What every route of the service works with. */
export type Service = Omit<ServiceSetting, 'model' | 'recogniser' | 'ownModels'> & {
  models: Models;
  ownModels: OwnModels;
  db: Database;
  accounts: Accounts;
  uploads: Uploads;
  podcasts: Podcasts;
  recordings: Recordings;
  streams: Streams;
  jobs: Jobs;
  replyGates: ReplyGates;
  /** By user: what a test adds to the links of their solves, since the service finds no videos. */
  extraSolveLinks: Map<string, SolveLink[]>;
  /** Signs sessions and upload addresses. Made on the first start, and kept in the data folder. */
  secret: string;
  close(): Promise<void>;
};

export async function openService({
  model,
  recogniser,
  ownModels: modelsSetting,
  ...setting
}: ServiceSetting): Promise<Service> {
  const { origin, dataFolder } = setting;
  const secret = readSecret(join(dataFolder, 'secret'));

  const db = openDatabase(join(dataFolder, 'kestova.db'));
  migrate(db);

  const ownModels = openOwnModels(modelsSetting, dataFolder);
  const models = openModels(model, recogniser, ownModels);
  const streams = createStreams();
  const uploads = openUploads({ db, origin, dataFolder, secret });
  const podcasts = openPodcasts({ db, models, ownModels, origin, dataFolder, secret });
  const recordings = openRecordings({ db, uploads, origin, dataFolder, secret });

  // Accounts have a file of their own. Their library keeps transactions open while it waits,
  // and a study write that landed inside one would be acknowledged before it is safe.
  const connection = connect(join(dataFolder, 'accounts.db'));
  const accounts = await createAccounts({
    connection,
    db,
    origin,
    secret,
    onDeleted: (user) => eraseUserData({ db, uploads, recordings, streams, podcasts }, user),
  });

  async function sweep() {
    await eraseOverdueAccounts({ db, uploads, recordings, streams, podcasts, accounts });
    sweepFailedSolves(db);
    uploads.sweep();
    recordings.sweep();
    podcasts.sweep();
  }
  await sweep();
  const sweeping = setInterval(() => void sweep().catch(console.error), SWEEP_EVERY_MS).unref();

  tryModels(models, ownModels);
  const jobs = openJobs(db);
  finishInterruptedSolves(db, jobs);
  finishInterruptedReplies(db, jobs);
  jobs.start({
    reading: readingJob({ ...setting, db, uploads, jobs, models, ownModels }, 3),
    hearing: readingJob({ ...setting, db, uploads, jobs, models, ownModels }, 1),
    introducing: introducingJob({ db, models }),
    writing: writingJob({ db, models }),
    speaking: speakingJob(db, podcasts),
    replying: replyingJob({ db, uploads, models }),
    solving: solvingJob({ db, uploads, models }),
  });
  readUnheard({ db, uploads, jobs, models, ownModels }).catch(console.error);

  return {
    ...setting,
    models,
    ownModels,
    db,
    accounts,
    uploads,
    podcasts,
    recordings,
    streams,
    jobs,
    replyGates: createReplyGates(),
    extraSolveLinks: new Map(),
    secret,
    async close() {
      clearInterval(sweeping);
      jobs.stop();
      ownModels.close();
      await streams.stopAll();
      // Not sooner, since rules would take over its replies.
      models.close();
      db.close();
      connection.close();
    },
  };
}

/** A new language model is tried while nobody waits for it: at the start, and when it has arrived. */
function tryModels(models: Models, ownModels: OwnModels) {
  async function tryModel() {
    const model = await models.inUse();
    if (!model || !(await understands(model))) return;
    // A named server is quick enough to be tried in the rest when that is first needed.
    if (model.pace) await readsClosely(model);
  }
  const tell = () => void tryModel().catch(() => {});
  ownModels.onLanguageModel(tell);
  tell();
}

function readSecret(file: string) {
  if (!existsSync(file)) {
    writeFileSync(`${file}.new`, randomBytes(32).toString('hex'), { mode: 0o600, flush: true });
    renameSync(`${file}.new`, file);
  }
  return readFileSync(file, 'utf8');
}
