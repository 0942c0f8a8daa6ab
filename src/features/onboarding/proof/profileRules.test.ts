import { translate } from '@/core/localisation/translate';
import type { OnboardingAnswers } from '@/features/onboarding/answers/onboardingAnswers';
import { planRows, profileDescription, reviewsFor } from '@/features/onboarding/proof/profileRules';
import { STORE_REVIEWS } from '@/features/onboarding/proof/sampleContent';

test.each<[OnboardingAnswers, string]>([
  [{}, 'Student'],
  [{ role: 'other' }, 'Learner'],
  [{ role: 'teacher' }, 'Teacher'],
  [{ role: 'student', schoolLevel: 'high_school' }, 'Secondary school'],
  [{ role: 'parent', schoolLevel: 'high_school', schoolYear: 10 }, 'Parent · Secondary school · Grade 10'],
  [{ role: 'student', schoolLevel: 'elementary', schoolYear: 0 }, 'Elementary school · Kindergarten'],
])('%j is described as "%s"', (answers, description) => {
  expect(profileDescription(translate, answers)).toBe(description);
});

test('the plan names the subject and the daily time only where they were answered', () => {
  const afterGoal = (answers: OnboardingAnswers) => planRows(translate, answers).slice(1);

  expect(afterGoal({ subject: '  ' })).toEqual([{ icon: 'study-sets', label: 'Focus', value: 'Student' }]);
  expect(afterGoal({ subject: 'Latin', dailyMinutes: 60 })).toMatchObject([
    { label: 'Focus', value: 'Latin', detail: 'Student' },
    { label: 'Daily study', value: '60+ min a day' },
  ]);
});

test.each<[OnboardingAnswers, number[]]>([
  [{}, [0, 1, 2, 3, 4]],
  [{ worry: 'exam_stress', goal: 'better_grades' }, [3, 0, 1, 2, 4]],
  [{ worry: 'exam_stress', goal: 'ace_exams' }, [3, 0, 1, 2, 4]],
  [{ worry: 'where_to_start', goal: 'homework_faster' }, [6, 7, 8, 4, 5]],
  [{ goal: 'understand_subject' }, [4, 5, 0, 1, 2]],
])('%j is shown the reviews %j', (answers, places) => {
  expect(reviewsFor(answers).map((review) => STORE_REVIEWS.indexOf(review))).toEqual(places);
});
