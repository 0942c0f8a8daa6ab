import type { FolderColor } from '../../../src/contract/constants.ts';
import type { Database } from '../../ground/database/database.ts';
import { addSampleFolder, addSampleOnce, type Sample } from './addSample.ts';
import * as materials from './materials.ts';

const DAY = 24;

/** One set for every state that a library card can show, most recently viewed first. */
const SAMPLES = {
  allMethods: {
    name: 'Cell Biology: Structure and Division',
    material: materials.CELL_BIOLOGY,
    fileType: 'pdf',
    hoursAgo: { created: 12 * DAY, modified: 3 * DAY, viewed: DAY },
    methods: {
      flashcards: 'completed',
      quiz: 'completed',
      fillInTheBlank: 'completed',
      writtenTests: 'completed',
      personalTutor: 'completed',
      notes: 'completed',
      podcast: 'completed',
    },
    statuses: [
      'mastered',
      'learning',
      'familiar',
      'mastered',
      'unfamiliar',
      'familiar',
      'mastered',
      'learning',
      'familiar',
      'mastered',
    ],
  },
  mastered: {
    name: 'Spanish Irregular Verbs',
    material: materials.SPANISH_VERBS,
    fileType: 'text',
    hoursAgo: { created: 40 * DAY, modified: 30 * DAY, viewed: 2 * DAY },
    methods: { flashcards: 'completed', quiz: 'completed', fillInTheBlank: 'completed' },
    statuses: ['mastered'],
  },
  oneGenerating: {
    name: 'Psychology of Memory',
    material: materials.MEMORY,
    fileType: 'youtube',
    hoursAgo: { created: 5 * DAY, modified: 0.1, viewed: 3 * DAY },
    methods: { flashcards: 'completed', quiz: 'generating' },
    statuses: ['learning', 'unfamiliar', 'familiar'],
  },
  quizFailed: {
    name: "Microéconomie : l'offre et la demande",
    material: materials.SUPPLY_AND_DEMAND,
    fileType: 'pptx',
    hoursAgo: { created: 21 * DAY, viewed: 4 * DAY },
    methods: { quiz: 'failed', notes: 'completed' },
  },
  noMethods: {
    name: 'Inflation et politique monétaire',
    material: materials.MONETARY_POLICY,
    fileType: 'website',
    hoursAgo: { created: 7 * DAY, viewed: 6 * DAY },
  },
  failedWithMethods: {
    name: 'Le commerce international',
    material: materials.WORLD_TRADE,
    fileType: 'docx',
    hoursAgo: { created: 16 * DAY, modified: 10 * DAY, viewed: 9 * DAY },
    extraction: 'failed',
    methods: { flashcards: 'completed', notes: 'completed' },
    statuses: ['unfamiliar', 'learning'],
  },
  notesOnly: {
    name: 'The French Revolution from the Estates-General to the Directory: causes, turning points and consequences, with all the sources for the long essay exam',
    material: materials.FRENCH_REVOLUTION,
    fileType: 'audio',
    hoursAgo: { created: 60 * DAY, modified: 45 * DAY, viewed: 20 * DAY },
    methods: { notes: 'completed' },
  },
  extracting: {
    name: 'Organic Chemistry, Lecture 7',
    material: materials.ORGANIC_CHEMISTRY,
    fileType: 'pdf',
    hoursAgo: { created: 0.01 },
    extraction: 'extracting',
  },
  creating: {
    name: 'Linear Algebra: Eigenvalues',
    material: materials.LINEAR_ALGEBRA,
    fileType: 'pdf',
    hoursAgo: { created: 0.02 },
    methods: { flashcards: 'generating', quiz: 'generating', notes: 'generating' },
  },
  failed: {
    name: 'Whiteboard Photos, Thermodynamics',
    material: '',
    fileType: 'image',
    hoursAgo: { created: 8 * DAY },
    extraction: 'failed',
  },
} satisfies Record<string, Sample>;

type SampleKey = keyof typeof SAMPLES;

const IN_ECONOMICS: SampleKey[] = ['quizFailed', 'noMethods', 'failedWithMethods'];

export type SampleLibrary = {
  sets: Record<SampleKey, { id: string; name: string }>;
  folders: Record<'economics' | 'empty', { id: string; name: string }>;
};

/** Adds the samples that the user doesn't have. What they have made of the others is left alone. */
export function fillWithSamples(db: Database, userId: string): SampleLibrary {
  return db.transaction(() => {
    const folder = (key: string, name: string, color: FolderColor) => ({
      id: addSampleFolder(db, userId, key, { name, color }),
      name,
    });
    const folders = {
      empty: folder('empty', 'Next Semester', '#4ECDC4'),
      economics: folder('economics', 'Économie', '#6C5CE7'),
    };

    // Newcomers go to the top of the custom order, so the last is added first.
    const sets = (Object.keys(SAMPLES) as SampleKey[]).toReversed().map((sampleKey) => {
      const folderId = IN_ECONOMICS.includes(sampleKey) ? folders.economics.id : undefined;
      const sample = SAMPLES[sampleKey];
      return [
        sampleKey,
        { id: addSampleOnce(db, userId, sample, { sampleKey, folderId }), name: sample.name },
      ] as const;
    });
    return { sets: Object.fromEntries(sets) as SampleLibrary['sets'], folders };
  });
}
