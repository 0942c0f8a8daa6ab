import { z } from 'zod';
import { storage } from '@/platform/storage/storage';

const answersSchema = z.looseObject({ name: z.string().optional() });

/** The questionnaire's answers as the device keeps them; none when they can't be read. */
export async function loadOnboardingAnswers(): Promise<z.infer<typeof answersSchema>> {
  try {
    return answersSchema.parse(JSON.parse((await storage.get('onboarding_answers')) ?? '{}'));
  } catch {
    return {};
  }
}
