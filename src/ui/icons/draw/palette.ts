/** Each face colour with the shade that lies under it. */
const PAIRS = {
  orange: ['#FF7A26', '#C93D08'],
  vermilion: ['#FF5A24', '#B42A06'],
  flameRed: ['#FF5420', '#8E1A04'],
  red: ['#F5473B', '#A81E14'],
  dangerRed: ['#EF4444', '#A81B1B'],
  crimson: ['#F2335A', '#9A0C2E'],
  brick: ['#A0322E', '#5E1A17'],
  brown: ['#A8572B', '#5C2810'],
  bronze: ['#D9894A', '#8A4518'],
  tan: ['#E9B26A', '#A3651F'],
  amber: ['#F29A1A', '#CC7A00'],
  gold: ['#FFBA2E', '#CC7A00'],
  trophyGold: ['#FFC22E', '#C06F00'],
  paleGold: ['#FFE9A6', '#C06F00'],
  cream: ['#FFE7C9', '#E2A96F'],
  wax: ['#FFF8F0', '#F3CB9B'],
  leaf: ['#5DBE3F', '#2E7A1E'],
  green: ['#2BAE4E', '#15702F'],
  mint: ['#1CC688', '#087A50'],
  jade: ['#18C982', '#06784B'],
  emerald: ['#0FA36C', '#06623F'],
  teal: ['#16B5A6', '#0A6B61'],
  ice: ['#E2F7FF', '#5FA6CF'],
  frost: ['#C6E8F7', '#5B8FB2'],
  sky: ['#2CA8F6', '#0B65AA'],
  brightBlue: ['#3384FF', '#1543B0'],
  blue: ['#3D82F5', '#1747AB'],
  royalBlue: ['#2E6BEB', '#123F9E'],
  indigo: ['#4B3AA8', '#241766'],
  purple: ['#7C5CFF', '#4526C2'],
  violet: ['#A863FF', '#5A22B8'],
  magenta: ['#F45BA6', '#B8236B'],
  deepPink: ['#E04497', '#B01F6E'],
  pink: ['#FF6FB5', '#B01F6E'],
  rose: ['#FF7F9A', '#C2405E'],
  slate: ['#56627E', '#323B52'],
  graphite: ['#5E585F', '#3B363C'],
  paleGrey: ['#E6E1E3', '#3B363C'],
  silver: ['#D2CDCF', '#8F898C'],
  ringSilver: ['#D9E2EC', '#7E8DA0'],
} as const;

/** Colours of marks that never stand on a shade. */
const DETAILS = {
  white: '#FFFFFF',
  ink: '#5B1616',
  sand: '#EBC090',
  paleSand: '#F6CFA2',
  ivory: '#FFF1DA',
  glint: '#FFF4DE',
  starlight: '#FFF4D6',
  goldTip: '#FFF6D6',
  paleGlow: '#FFF3BF',
  beam: '#FFF0BD',
  yellow: '#FFE27A',
  glow: '#FFD873',
  deepGold: '#F09A00',
  lightBronze: '#F4B57E',
  wicker: '#C9753F',
  ember: '#D63A0E',
  lightBrick: '#C24A42',
  deepBrick: '#8A2925',
  paleRed: '#FFB4AA',
  ruby: '#C41A42',
  lightCrimson: '#FF8FA6',
  crimsonTip: '#FFE4EA',
  paleLeaf: '#C9F0B4',
  paleMint: '#8AF2C6',
  snow: '#F2FBFF',
  blueTip: '#E4F2FF',
  paleSky: '#BFE4FF',
  paleBlue: '#B9D3FF',
  lightBlue: '#9CCBFF',
  lightPurple: '#A08BFF',
  paleViolet: '#DABAFF',
  potion: '#B65CEB',
  deepViolet: '#7F3BEA',
  smoke: '#B9AAA0',
} as const;

export type FaceColor = keyof typeof PAIRS;
export type ArtColor = FaceColor | `${FaceColor}Shade` | keyof typeof DETAILS;

export const ART_COLORS = {
  ...Object.fromEntries(
    Object.entries(PAIRS).flatMap(([name, [face, shade]]) => [
      [name, face],
      [`${name}Shade`, shade],
    ]),
  ),
  ...DETAILS,
} as Record<ArtColor, string>;

export const ON_COLOR = { shade: '#3A0E00', mainFace: '#FFF7EF', lightFace: '#F6E3D4', detail: '#4A1608' } as const;

/** Whether the colour's relative luminance is 0.5 or more. */
export function isLight(color: ArtColor) {
  const linear = (at: number) => {
    const value = parseInt(ART_COLORS[color].slice(at, at + 2), 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * linear(1) + 0.7152 * linear(3) + 0.0722 * linear(5) >= 0.5;
}
