/** Every colour of the stand-in art. */
export const palette = {
  ink: '#1d2b2f',
  inkSoft: '#33474a',
  mist: '#a9c3bd',
  mistLight: '#e6efe6',
  /** Behind a face, as in the game's palette. */
  portrait: '#b4cbc2',
  jade: '#3f8f7b',
  jadeLight: '#8fd0b6',
  jadeDark: '#1f5a4f',
  paper: '#f5ecd6',
  paperDark: '#e3d2ac',
  line: '#8a6a3a',
  gold: '#e2b04a',
  goldLight: '#fbe9b0',
  goldDark: '#a9711f',
  text: '#38332e',
  brown: '#833f03',
  cream: '#fef4cd',
  red: '#bf4949',
  redLight: '#ee9a82',
  redDark: '#7d2323',
  green: '#4c773a',
  grayDark: '#7c827c',
  hair: '#24201f',
  skin: '#fbe4d4',
  cloth: '#f1efe2',
  white: '#fffaf0',
} as const;

/** Quality colours, from common to the highest. */
export const qualities = [
  '#9aa3a0',
  '#5fae6a',
  '#4f8fd6',
  '#9b62cf',
  '#e28b32',
  '#d64b43',
  '#f0c64a',
] as const;

/** How a thing that is tapped or filled looks: its face, its edge and what is written on it. */
export interface Tone {
  fill: string;
  edge: string;
  text: string;
}

export const tones = {
  gold: { fill: 'url(#gold)', edge: palette.goldDark, text: palette.brown },
  jade: { fill: 'url(#jade)', edge: palette.jadeDark, text: palette.white },
  red: { fill: 'url(#red)', edge: palette.redDark, text: palette.white },
  // Light faces for dark labels.
  rose: { fill: 'url(#rose)', edge: palette.redDark, text: palette.text },
  mint: { fill: 'url(#mint)', edge: palette.jadeDark, text: palette.text },
  bronze: { fill: 'url(#bronze)', edge: palette.gold, text: palette.cream },
  gray: { fill: 'url(#gray)', edge: palette.grayDark, text: palette.inkSoft },
  ink: { fill: 'url(#ink)', edge: palette.gold, text: palette.cream },
  paper: { fill: 'url(#paper)', edge: palette.line, text: palette.text },
  blue: { fill: 'url(#blue)', edge: '#28507e', text: palette.white },
  purple: { fill: 'url(#purple)', edge: '#56317c', text: palette.white },
  orange: { fill: 'url(#orange)', edge: '#8a4a12', text: palette.white },
  amber: { fill: 'url(#tint-amber)', edge: '#8a4a12', text: palette.brown },
  green: { fill: 'url(#tint-green)', edge: '#2f5a28', text: palette.text },
  cyan: { fill: 'url(#tint-cyan)', edge: '#1c5866', text: palette.text },
  snow: { fill: 'url(#tint-snow)', edge: '#5a6a8c', text: palette.text },
  pink: { fill: 'url(#tint-pink)', edge: '#7d2c50', text: palette.text },
} satisfies Record<string, Tone>;

export type ToneName = keyof typeof tones;

/** Each tone as pictograms and lands wear it. */
export const hues: Record<ToneName, readonly [light: string, colour: string, deep: string]> = {
  gold: ['#fff6d8', '#e8b445', '#5e3d10'],
  jade: ['#dcf6e8', '#55b596', '#17453c'],
  red: ['#ffd2bc', '#e65a44', '#6e1d1f'],
  rose: ['#fff0e8', '#ee9a82', '#6e3430'],
  mint: ['#f2fbf2', '#9bd6b8', '#2a5648'],
  bronze: ['#f0d2a4', '#b0763a', '#46290f'],
  gray: ['#f6f8f4', '#a3b2ae', '#303c3c'],
  ink: ['#a9c3bd', '#4d676a', '#121d20'],
  paper: ['#fffdf6', '#dfc79a', '#54401f'],
  /** The white of fur and feathers, with blue in its shade. */
  snow: ['#ffffff', '#dbe4f2', '#46587e'],
  blue: ['#dcf0fd', '#58a2e4', '#1a3660'],
  purple: ['#f0e0fc', '#a877d6', '#3a2060'],
  orange: ['#ffdfb0', '#f08a2e', '#6a300c'],
  amber: ['#fff6e6', '#f2a55a', '#643814'],
  green: ['#e8f8cc', '#7cbc58', '#24461e'],
  cyan: ['#f0fcfc', '#62cce0', '#124452'],
  pink: ['#ffe8f0', '#ea7cac', '#64203f'],
};

const channel = (colour: string, at: number) => Number.parseInt(colour.slice(at, at + 2), 16);

/** How light a "#rrggbb" looks, from 0 to 1. */
export const lightness = (colour: string): number =>
  (0.3 * channel(colour, 1) + 0.59 * channel(colour, 3) + 0.11 * channel(colour, 5)) / 255;

/** The colour that lies so far on the way from one "#rrggbb" to another. */
export function mix(from: string, to: string, share: number): string {
  const mixed = [1, 3, 5].map((at) => Math.round(channel(from, at) * (1 - share) + channel(to, at) * share));
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

/** The same colour, as light as this. */
export function asLight(colour: string, wanted: number): string {
  const light = lightness(colour);
  return light > wanted
    ? mix(colour, '#000000', 1 - wanted / light)
    : mix(colour, '#ffffff', (wanted - light) / (1 - light));
}

const toneWords: [ToneName, RegExp][] = [
  ['gold', /yellow|huang|gold|jin(?!g)/],
  ['jade', /green|jade|lv|ganlv|jiu/],
  ['red', /red|hong|huo/],
  ['gray', /gray|grey|hui|(^|_)an\d*$/],
  ['blue', /blue|lan/],
  ['purple', /purple|zi(?!y)/],
  ['orange', /orange|cheng|chneg/],
  ['ink', /ink|hei|dark/],
  ['paper', /paper|bai/],
];

/** The tone that a name speaks of, if any. */
export function toneOf(name: string): ToneName | undefined {
  return toneWords.find(([, words]) => words.test(name))?.[0];
}

/** The quality (0 to 6) that a name speaks of by colour, or by the number at its end. */
export function qualityOf(name: string): number | undefined {
  const words = [
    /bai|white/,
    /lv|green/,
    /lan|blue/,
    /zi(?!y)|purple/,
    /cheng|chneg|orange/,
    /hong|red/,
    /jin|gold|yellow|yh/,
  ];
  const found = words.findIndex((word) => word.test(name));
  if (found >= 0) return found;
  const number = /(\d+)$/.exec(name)?.[1];
  return number ? Math.max(0, Math.min(qualities.length, Number(number)) - 1) : undefined;
}
