import { join } from 'node:path';
import { Readable } from 'node:stream';
import type { StudyMethodOptions } from '../../../src/contract/inputs/studySets.ts';
import type { Podcast, PodcastTurn } from '../../../src/contract/models/podcast.ts';
import { resolvePodcastLength } from '../../../src/contract/rules/studyMethods.ts';
import type { Database } from '../../ground/database/database.ts';
import { failure, notFound } from '../../ground/failures.ts';
import { inChild } from '../../ground/jobs/inChild.ts';
import { signedQueries, STORAGE_PATH, type SignedQuery } from '../../ground/storage/addresses.ts';
import { newFileKey, openFileFolder } from '../../ground/storage/fileFolder.ts';
import { sweepFiles } from '../../ground/storage/sweepFiles.ts';
import type { Ask } from '../../models/languageModel/inTime.ts';
import type { Models } from '../../models/models.ts';
import type { OwnModels } from '../../models/ownModels/ownModels.ts';
import type { SpokenLanguage } from '../../skills/speaking/spokenLanguages.ts';
import { chosenMethod, type MethodRow } from '../library/generation.ts';
import { findStudySet, materialOf, type StudySetRow } from '../library/studySets.ts';
import { writeInTurn } from '../library/writeInTurn.ts';
import { castOf } from './cast.ts';
import { addEpisode, findEpisode, type EpisodeRow } from './episodes.ts';
import type * as Studio from './studio.ts';
import { writeTalkWithModel } from './withModel/writeTalkWithModel.ts';

/** Longer than anybody listens in one sitting: a player reads on from the same address. */
export const AUDIO_ADDRESS_MS = 6 * 60 * 60_000;

const studio = inChild<typeof Studio>(new URL('studio.ts', import.meta.url));
const BOUNDS = { seconds: 600, megabytes: 1536 };
/** Twenty minutes of talk take a slow machine that long. */
const SPEAKING_BOUNDS = { seconds: 2400, megabytes: 2048 };

type Stores = { db: Database; models: Models };

/** Who speaks, and what they say. */
async function writeTalk(stores: Stores, set: StudySetRow, method: MethodRow, signal: AbortSignal) {
  const { podcast } = JSON.parse(method.options) as StudyMethodOptions;
  const cast = castOf({ podcast });
  const brief = { cast, length: resolvePodcastLength(podcast?.length), take: method.regenerations };
  const material = {
    /** As it is when it's said: the set may be renamed while the talk is written. */
    get name() {
      return findStudySet(stores.db, set.id)?.name ?? set.name;
    },
    text: materialOf(stores.db, set.id),
  };
  const wish = { ...brief, language: method.language ?? undefined, customInstructions: podcast?.customInstructions };
  const ways = {
    byModel: (ask: Ask) => writeTalkWithModel(material, wish, ask, signal),
    byRules: () => studio('writeScript', [material, brief], { ...BOUNDS, signal }),
  };
  return { cast, script: await writeInTurn(stores, set.id, method, ways, signal) };
}

/** By the names of their files. Episodes of earlier versions are kept as they are. */
const CONTENT_TYPES: Record<EpisodeRow['format'], string> = { mp3: 'audio/mpeg', wav: 'audio/wav' };
const fileOf = ({ file_key, format }: EpisodeRow) => `${file_key}.${format}`;

export type Podcasts = ReturnType<typeof openPodcasts>;

/** The episodes and their audio. */
export function openPodcasts(setting: {
  db: Database;
  models: Models;
  ownModels: OwnModels;
  origin: string;
  dataFolder: string;
  secret: string;
}) {
  const { db, origin, ownModels } = setting;
  const folder = openFileFolder(join(setting.dataFolder, 'podcasts'));
  const queries = signedQueries(setting.secret);
  const catchingUp = new Map<string, Promise<void>>();

  /** English is spoken also without it. Any other language waits until it has arrived. */
  const voiceFor = (language: SpokenLanguage, signal: AbortSignal) =>
    language === 'en' ? ownModels.folderOf('voice') : ownModels.arrivalOf('voice', signal);

  async function produce(set: StudySetRow, method: MethodRow, signal: AbortSignal) {
    const { cast, script } = await writeTalk(setting, set, method, signal);
    const voice = await voiceFor(script.language, signal);
    const bounds = { ...SPEAKING_BOUNDS, signal };
    const { audio, durationMs, conversation } = await studio('speakTalk', [script, cast, voice], bounds);

    const key = newFileKey();
    await folder.write(key, Readable.from([audio]), audio.length);
    const episode: EpisodeRow = {
      study_set_id: set.id,
      file_key: key,
      format: 'mp3',
      size: audio.length,
      duration_ms: durationMs,
      speaker1: cast.host,
      speaker2: cast.guest,
      conversation: JSON.stringify(conversation),
    };
    return episode;
  }

  /**
   * Samples come with their methods completed. Their episode is spoken when somebody first asks for it, who wouldn't wait
   * for a language model.
   */
  async function catchUp(set: StudySetRow) {
    const owedBy = () => {
      const method = chosenMethod(db, set.id, 'podcast');
      return method?.status === 'completed' && !findEpisode(db, set.id) ? method : undefined;
    };
    const method = owedBy();
    const leftToRules = method && { ...method, is_left_to_rules: 1 as const };
    // The app shows a missing episode as failed. Its "Try again" runs the job, which tells the reason.
    const episode =
      leftToRules && (await produce(set, leftToRules, new AbortController().signal).catch(() => undefined));
    if (episode && owedBy()) addEpisode(db, episode);
  }

  return {
    produce,

    /** Somebody wants an episode. Refuses unfit speakers here, and lets their voice come while the talk is written. */
    prepare(options: StudyMethodOptions | null | undefined) {
      castOf(options);
      void ownModels.folderOf('voice');
    },

    /** The set's episode, with an address that is good from now on. */
    async read(set: StudySetRow): Promise<Podcast | undefined> {
      if (!catchingUp.has(set.id))
        catchingUp.set(
          set.id,
          catchUp(set).finally(() => catchingUp.delete(set.id)),
        );
      await catchingUp.get(set.id);

      const episode = findEpisode(db, set.id);
      if (!episode) return undefined;
      const name = fileOf(episode);
      const query = queries.sign(['podcast', set.id, name], AUDIO_ADDRESS_MS);
      return {
        audioUrl: `${origin}${STORAGE_PATH}/podcasts/${set.id}/${name}?${query}`,
        duration: episode.duration_ms,
        speaker1: episode.speaker1,
        speaker2: episode.speaker2,
        conversation: JSON.parse(episode.conversation) as PodcastTurn[],
      };
    },

    /** The file behind an address that `read` gave out. */
    audioAt(setId: string, name: string, query: SignedQuery) {
      if (!queries.allows(['podcast', setId, name], query)) {
        throw failure(403, 'FORBIDDEN', 'This address is wrong or has expired');
      }
      const episode = findEpisode(db, setId);
      if (!episode || fileOf(episode) !== name) throw notFound('File', 'FILE_NOT_FOUND');
      return { path: folder.pathOf(episode.file_key), size: episode.size, contentType: CONTENT_TYPES[episode.format] };
    },

    /** Deletes the audio that no set has any more. */
    sweep: (now?: number) => sweepFiles(db, folder, 'podcasts', now),
  };
}
