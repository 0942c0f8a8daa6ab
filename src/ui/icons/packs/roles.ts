import { glossyPack } from '../draw/pack.ts';

export const rolesArt = glossyPack({
  'role-student': () => [],
  'role-parent': () => [],
  'role-teacher': () => [],
  'role-other': () => [],
});
