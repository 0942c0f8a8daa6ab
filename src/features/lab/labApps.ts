import type { LabAppId } from '@/contract/messages/lab';
import { msg, type MessageKey } from '@/core/localisation/translate';

export type LabAppCopy = { title: MessageKey; summary: MessageKey; loading: MessageKey; subject: string };

export const LAB_APP_COPY: Record<LabAppId, LabAppCopy> = {
  'human-body-atlas': {
    title: msg('Human Body Atlas'),
    summary: msg('Turn, peel and take apart the body in 3D, then test yourself.'),
    loading: msg('Laying out every bone and organ…'),
    subject: 'biology',
  },
  'cell-explorer': {
    title: msg('Cell Explorer'),
    summary: msg('Cut open seven kinds of cell and a virus in 3D, then test yourself.'),
    loading: msg('Putting the cells under the microscope…'),
    subject: 'biology',
  },
  'chemistry-explorer': {
    title: msg('Chemistry Explorer'),
    summary: msg('Periodic trends, atoms, orbitals and 3D molecules, plus four labs.'),
    loading: msg('Setting out the periodic table…'),
    subject: 'chemistry',
  },
  'solar-system': {
    title: msg('Solar System Explorer'),
    summary: msg('Fly past the Sun, planets and moons, placed where they really are on any date.'),
    loading: msg('Lining up the planets…'),
    subject: 'physics',
  },
};
