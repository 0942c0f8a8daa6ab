import * as z from 'zod/mini';

/** A value kept as JSON text. Its schema is built when the key is first read or written, since most never are at a start. */
const json =
  <Schema extends z.ZodMiniType>(describe: () => Schema) =>
  () =>
    z.codec(z.string(), describe(), {
      decode: (text, context) => {
        try {
          return JSON.parse(text) as z.input<Schema>;
        } catch {
          context.issues.push({ code: 'invalid_format', format: 'json', input: text });
          return z.NEVER;
        }
      },
      encode: (value) => JSON.stringify(value),
    });

const text = () => z.string();

/** Set only by the exact text "true". */
const flag = () => z.codec(z.string(), z.boolean(), { decode: (stored) => stored === 'true', encode: String });

const capturedError = () =>
  z.object({
    timestamp: z.string(),
    kind: z.enum(['exception', 'rejection']),
    name: z.string(),
    message: z.optional(z.string()),
    stack: z.optional(z.string()),
    context: z.optional(z.record(z.string(), z.unknown())),
    isFatal: z.optional(z.boolean()),
  });

const pendingSharedLink = json(() => z.object({ id: z.string().check(z.minLength(1)), ts: z.number() }));

const heldRecording = () =>
  z.object({ userId: z.string(), recordedAudio: z.object({ uri: z.string(), duration: z.number() }) });

/** Everything the app keeps on the device. A key that ends in ":" is a family: an id follows it. */
export const STORAGE_KEYS = {
  // Shell
  'kestova.locale': text,
  kestova_language: text,
  has_completed_onboarding: flag,
  '@kestova.error_log': json(() => z.array(capturedError())),
  /** By place, the newest last. */
  unsent_texts: json(() => z.object({ userId: z.string(), texts: z.record(z.string(), z.string()) })),
  app_rating_shown: flag,
  first_study_set_generated: flag,
  first_answer_generated: flag,

  // Service
  'active-mobile-stream:': text,

  // Whatever takes photos
  awaited_photos: json(() =>
    z.object({
      since: z.number(),
      goal: z.union([
        z.object({ kind: z.enum(['newStudySet', 'solve', 'profile']) }),
        z.object({ kind: z.literal('chat'), studySetId: z.string() }),
      ]),
    }),
  ),

  // UI kit
  theme: json(() => z.looseObject({ id: z.enum(['system', 'light', 'dark']) })),
  'kestova-haptics-enabled': json(() => z.boolean()),

  // Account
  kestova_signed_out: flag,
  last_sign_in_method: () => z.enum(['google', 'apple', 'email']),
  kestova_user: json(() =>
    z.object({
      id: z.string(),
      email: z.string(),
      name: z.string(),
      photoUrl: z.nullish(z.string()),
      createdAt: z.string(),
    }),
  ),

  // Library
  pending_shared_folder: pendingSharedLink,
  pending_shared_study_set: pendingSharedLink,

  // Audio
  '@global_recording_state': json(() =>
    z.object({
      userId: z.string(),
      isRecording: z.boolean(),
      recordingId: z.string(),
      startTime: z.number(),
      duration: z.number(),
      recordingUri: z.string(),
      isPaused: z.optional(z.boolean()),
    }),
  ),
  '@recording_ui_state': json(() => {
    // Once there was only one.
    const only = z.pipe(
      heldRecording(),
      z.transform((held) => [held]),
    );
    return z.union([z.array(heldRecording()), only]);
  }),
  floating_playback_indicator_position: json(() => z.object({ side: z.enum(['left', 'right']), bottom: z.number() })),

  // Study modes
  'kestova-sound-enabled': json(() => z.boolean()),
  'kestova-sound-volume': json(() => z.number().check(z.minimum(0), z.maximum(1))),
  unsent_ratings: json(() =>
    z.array(
      z.object({
        userId: z.string(),
        ratedAt: z.number(),
        method: z.enum(['flashcards', 'quiz']),
        itemId: z.string(),
        /** The study set's. */
        id: z.string(),
        status: z.enum(['unfamiliar', 'learning', 'familiar', 'mastered']),
        currentIndex: z.number(),
      }),
    ),
  ),

  // Solve
  'pending-solve-chat:': json(() =>
    z.object({
      message: z.string(),
      previousTurns: z.array(z.object({ role: z.enum(['user', 'assistant']), content: z.string() })),
      startedAt: z.number(),
    }),
  ),

  // Lab
  lab_progress_labels: json(() => z.record(z.string(), z.unknown())),

  // Onboarding
  onboarding_language: text,
  onboarding_answers: text,
  /** The id of the account that the answers are still to reach. Empty while they belong to none. */
  onboarding_answers_owner: text,
  onboarding_first_study_set_pending: flag,
  onboarding_finished_at: json(() => z.number()),
} satisfies Record<string, () => z.ZodMiniType<unknown, string>>;
