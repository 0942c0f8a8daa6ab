import { checked, route, wrapped } from '../contractBuilder.ts';
import { createStudySetBodySchema } from '../inputs/content.ts';

export const contentContract = {
  createStudySet: route('POST', '/content/studyset', { successStatus: 201 })
    .input(checked(() => createStudySetBodySchema))
    .output(wrapped<{ _id: string }>()),
};
