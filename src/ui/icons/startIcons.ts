// The packs that the first screens draw from. The others are fetched later, together, as `iconMap.ts`.
import { indexIcons } from './iconFormat.ts';
import { actionsArt } from './packs/actions.ts';
import { methodsArt } from './packs/methods.ts';
import { momentsArt } from './packs/moments.ts';
import { navigationArt } from './packs/navigation.ts';
import { utilityArt } from './packs/utility.ts';

export const START_ICONS = indexIcons([navigationArt, methodsArt, momentsArt, actionsArt, utilityArt]);
