/*
 * Lets a caller steer a user's jobs: each POST stores a wish in memory, and the lookup handed to
 * `jobs` turns a job's newest matching wish into an override.
 */
import { Hono } from 'hono';
import type { StudyMethod } from '../../src/contract/constants.ts';
import type { Job, Override } from '../ground/jobs/jobs.ts';
import type { Service } from '../student/service.ts';

const OVERRIDES = {
  pending: 'wait',
  working: 'stall',
  failed: 'fail',
  released: undefined,
} satisfies Record<string, Override | undefined>;

export type JobPart = 'reading' | StudyMethod;
export type JobsWish = { userId: string; state: keyof typeof OVERRIDES; only?: JobPart };

/** A wish holds for the user's present and future jobs, until another replaces it. */
export function jobSwitches({ jobs }: Service) {
  const wishes = new Map<string, JobsWish[]>();

  function overrideOf({ userId, part }: Job) {
    // A wish without `only` matches any part, as the default is the job's own. After `failed` for
    // all, `working` for `reading` stalls reading alone.
    const wish = wishes.get(userId)?.findLast(({ only = part }) => only === part);
    return wish && OVERRIDES[wish.state];
  }

  return new Hono().post('/', async (c) => {
    const wish = await c.req.json<JobsWish>();
    wishes.set(wish.userId, [...(wishes.get(wish.userId) ?? []), wish]);
    jobs.override(overrideOf);
    return c.body(null, 204);
  });
}
