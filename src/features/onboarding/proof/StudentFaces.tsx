import { FaceRow } from '@/features/onboarding/proof/FaceRow';
import student1 from '@assets/onboarding/students/student1.webp';
import student2 from '@assets/onboarding/students/student2.webp';
import student3 from '@assets/onboarding/students/student3.webp';
import student4 from '@assets/onboarding/students/student4.webp';
import student5 from '@assets/onboarding/students/student5.webp';
import student6 from '@assets/onboarding/students/student6.webp';

const FACES = [student1, student2, student3, student4, student6, student5];

export function StudentFaces({ count, ...look }: { size: number; ringColor: string; count?: number }) {
  return <FaceRow faces={FACES.slice(0, count)} {...look} />;
}
