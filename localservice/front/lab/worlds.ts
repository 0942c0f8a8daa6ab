/*
 * Looks up the world to show by a lab app's id; an id added to `LabAppId` won't compile until it
 * has one.
 */
import type { LabAppId } from '../../../src/contract/messages/lab.ts';
import type { World } from './world.ts';
import { body } from './worlds/body.ts';
import { cell } from './worlds/cell.ts';
import { chemistry } from './worlds/chemistry.ts';
import { solarSystem } from './worlds/solarSystem.ts';

export const WORLDS: Record<LabAppId, World> = {
  'human-body-atlas': body,
  'cell-explorer': cell,
  'chemistry-explorer': chemistry,
  'solar-system': solarSystem,
};
