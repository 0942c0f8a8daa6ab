import { ART_COLORS, ON_COLOR } from './draw/palette.ts';
import type { IconNode, IconPack } from './iconFormat.ts';
import { ICON_PACKS, KESTOVA_ICON_NAMES } from './iconMap.ts';

const NAMES = {
  navigation: `
    back-arrow-graphite back-arrow-silver more-dots-graphite more-dots-silver study-sets solve lab paper-grader
    exam-prep exam-overview study-plan topics get-app new-study-set`,
  methods: `
    flashcards quiz fill-in-the-blank written-test tutor-lesson notes live-tutor podcast`,
  moments: `
    correct incorrect incorrect-muted mastered streak generating error`,
  streakState: `
    streak-unlit streak-frozen`,
  trophiesUncommon: `
    trophy-firefly-jar trophy-bronze-medal trophy-balloon trophy-lighthouse trophy-compass`,
  trophiesRare: `
    trophy-sun trophy-comet trophy-snow-globe`,
  trophiesEpic: `
    trophy-ringed-planet trophy-half-year-shield trophy-aurora`,
  trophiesLegendary: `
    trophy-phoenix trophy-golden-dragon`,
  trophiesUnlimited: `
    trophy-gold-flame trophy-gold-lantern trophy-gold-comet trophy-gold-crown`,
  exam: `
    exam-date goal milestone short-on-time locked warm-up tip lesson-day review-round wind-down`,
  inputs: `
    upload paste-link paste-text record-lecture from-library take-photo google-drive`,
  materials: `
    pdf word powerpoint image audio video youtube website text epub file files-and-photos`,
  account: `
    account preferences billing data uploads settings settings-graphite settings-silver log-out-graphite
    log-out-silver theme-dark theme-light theme-system theme-system-graphite theme-system-silver
    keyboard-keys-graphite keyboard-keys-silver contact people phone-call eye-hide eye-show guarantee-shield
    laptop-computer world-globe`,
  subjects: `
    physics math biology chemistry psychology languages economics literature history general`,
  roles: `
    role-student role-parent role-teacher role-other`,
  actions: `
    add subtract done done-badge trash pen-edit play-button pause-button stop-button skip-back-button
    skip-forward-button speaker add-picture alarm-clock alert-badge bullseye calendar-page chat-bubble compute-chip
    copy-pages download-tray file-folder filter-funnel gold-star guide hint lightning-bolt love-heart
    minimize-arrows move-to-folder new-chat pale-star raised-hand recent-clock regenerate-loop remove-from-folder
    reset-loop rotate-turn save-disk search-glass share-out share-tray-blue skip-back-blue skip-forward-blue
    sort-arrows sparkles speaker-muted water-drops list-rows home-house`,
  utility: `
    close plus chevron-left chevron-right chevron-up chevron-down menu search edit delete play pause check more
    share download filter sort shuffle regenerate volume settings-gear alert warning info star star-filled sparkle
    check-circle x-circle circle-dashed circle-dot spinner copy save compose quote link unlink drag-handle home
    recent reset panel-left-open panel-left-close panel-right-open panel-right-close view-grid view-list
    external-link arrow-up-right arrow-left arrow-right arrow-up arrow-down arrows-swap exit minimize minus
    fullscreen fullscreen-exit stop skip-back skip-forward volume-off zoom-in zoom-out rotate flip send mail chat
    raise-hand phone eye eye-off clock calendar keyboard folder folder-open folder-move folder-remove file-text
    file-search picture picture-add camera mic mic-off lock user users globe laptop smartphone monitor sun moon
    sunrise map-pin plane plane-takeoff book heart gift shield-check cpu flame target recenter trophy leaf droplets
    wind zap cursor layers upload-arrow`,
  editor: `
    bold italic underline strikethrough highlighter palette align-left align-center align-right align-justify
    list-bullet list-ordered list-todo code quote-block horizontal-rule sigma undo redo`,
  scenes: `
    empty-desk flashcard-stack exam-calendar podcast-mic trophy-shelf study-plan-path`,
};

const ATTRIBUTES = {
  path: 'd fill opacity stroke strokeWidth strokeLinecap strokeLinejoin strokeDasharray clipPath'.split(' '),
  g: ['clipPath'],
  defs: [] as string[],
  clipPath: ['id'],
};
const FLAT_ICON = /^(back-arrow|more-dots)-/;
const PALETTE: string[] = [...Object.values(ART_COLORS), ...Object.values(ON_COLOR)];

const descend = (nodes: readonly IconNode[]): IconNode[] => nodes.flatMap((node) => [node, ...descend(node[2] ?? [])]);

function attributeFaults([tag, attributes]: IconNode, colors: string[]) {
  return Object.entries(attributes).flatMap(([name, value]) => {
    if (!ATTRIBUTES[tag].includes(name)) return `<${tag}> has ${name}`;
    if (typeof value !== 'string') return `${name} is no text`;
    if (name === 'd' && !/^M[MLHVCSQAZ\d .,-]+$/.test(value)) return `path data is not absolute: ${value}`;
    if (name === 'd' && /\.\d{4}/.test(value)) return `path data is not rounded: ${value}`;
    if ((name === 'fill' || name === 'stroke') && value !== 'none' && !colors.includes(value)) return `colour ${value}`;
    return [];
  });
}

/** The clips' ids, each as defined and as used by the node right after its definition. */
function clipPairs(nodes: readonly IconNode[]): [defined?: string, used?: string][] {
  return nodes.flatMap(([tag, { clipPath }, children = []], index) => {
    if (tag === 'defs') return [[`url(#${children[0]?.[1].id})`, nodes[index + 1]?.[1].clipPath]];
    const undefinedUse: [undefined, string][] =
      clipPath && nodes[index - 1]?.[0] !== 'defs' ? [[undefined, clipPath]] : [];
    return [...undefinedUse, ...clipPairs(children)];
  });
}

function drawingFaults(name: string, nodes: readonly IconNode[], isLineArt: boolean) {
  if (!nodes.length) return ['draws nothing'];
  const faults = descend(nodes).flatMap((node) => attributeFaults(node, isLineArt ? ['currentColor'] : PALETTE));
  const clips = clipPairs(nodes);
  if (clips.some(([defined, used]) => defined !== used)) faults.push('a clip is not defined right before its use');
  if (new Set(clips.map(([defined]) => defined)).size < clips.length) faults.push('two clips share a name');
  const glosses = clips.filter(([defined]) => defined === 'url(#{{id}}-gloss)').length;
  if (glosses !== (isLineArt || FLAT_ICON.test(name) ? 0 : 1)) faults.push(`has ${glosses} glosses`);
  return faults;
}

test('the map holds every name once, in pack order', () => {
  const names = Object.values(NAMES).flatMap((text) => text.trim().split(/\s+/));
  expect(KESTOVA_ICON_NAMES).toEqual(names);
  expect(Object.values(ICON_PACKS).flatMap(({ icons }) => Object.keys(icons))).toEqual(names);
});

test.each(Object.entries<IconPack>(ICON_PACKS))('the %s pack keeps to the format and the palette', (pack, art) => {
  const faults = Object.entries(art.icons).flatMap(([name, { full, small, onColor }]) => {
    const drawings = [full, small, onColor?.full, onColor?.small];
    const found = drawings.flatMap((nodes) => (nodes ? drawingFaults(name, nodes, art.viewBox === 24) : []));
    if (/^(trophies|streakState)/.test(pack) && !small) found.push('has no small drawing');
    return [...new Set(found)].map((fault) => `${name}: ${fault}`);
  });
  expect(faults).toEqual([]);
});
