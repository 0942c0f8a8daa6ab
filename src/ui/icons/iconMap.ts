import { indexIcons } from './iconFormat.ts';
import { accountArt } from './packs/account.ts';
import { actionsArt } from './packs/actions.ts';
import { editorArt } from './packs/editor.ts';
import { examArt } from './packs/exam.ts';
import { inputsArt } from './packs/inputs.ts';
import { materialsArt } from './packs/materials.ts';
import { methodsArt } from './packs/methods.ts';
import { momentsArt } from './packs/moments.ts';
import { navigationArt } from './packs/navigation.ts';
import { rolesArt } from './packs/roles.ts';
import { scenesArt } from './packs/scenes.ts';
import { streakStateArt } from './packs/streakState.ts';
import { subjectsArt } from './packs/subjects.ts';
import { trophiesEpicArt } from './packs/trophiesEpic.ts';
import { trophiesLegendaryArt } from './packs/trophiesLegendary.ts';
import { trophiesRareArt } from './packs/trophiesRare.ts';
import { trophiesUncommonArt } from './packs/trophiesUncommon.ts';
import { trophiesUnlimitedArt } from './packs/trophiesUnlimited.ts';
import { utilityArt } from './packs/utility.ts';

export const ICON_PACKS = {
  navigation: navigationArt,
  methods: methodsArt,
  moments: momentsArt,
  streakState: streakStateArt,
  trophiesUncommon: trophiesUncommonArt,
  trophiesRare: trophiesRareArt,
  trophiesEpic: trophiesEpicArt,
  trophiesLegendary: trophiesLegendaryArt,
  trophiesUnlimited: trophiesUnlimitedArt,
  exam: examArt,
  inputs: inputsArt,
  materials: materialsArt,
  account: accountArt,
  subjects: subjectsArt,
  roles: rolesArt,
  actions: actionsArt,
  utility: utilityArt,
  editor: editorArt,
  scenes: scenesArt,
};

export type PackName = keyof typeof ICON_PACKS;

export type IconName = { [Pack in PackName]: keyof (typeof ICON_PACKS)[Pack]['icons'] }[PackName];

export const ICON_MAP = indexIcons(Object.values(ICON_PACKS));

export const KESTOVA_ICON_NAMES = [...ICON_MAP.keys()] as readonly IconName[];
