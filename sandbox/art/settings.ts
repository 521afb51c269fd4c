/*
 * Holds the colours, scenery and air of every place that a picture can be set in, and picks one of
 * them for a sketch. Most places are built by spreading a base and overriding some fields, so a
 * change to a base runs on into whatever doesn't override it. settingOf prefers the wished place,
 * then a word in the name, then the mountains. A tone finally recolours a copy, while the shapes
 * of the place stay as they are.
 */
import type { Leaf } from './foreground';
import type { Sketch } from './Kind';
import type { Look } from './look';
import { hues, mix, palette, type ToneName } from './palette';
import { hall, library, market, smithy } from './views/indoors';
import { blades, crater, garden, gorge, grove, palace, pillars, stairs, stars } from './views/outdoors';
import type { View } from './views/View';
import { pool } from './views/waters';

/** The colours and the scenery of a season, an hour or a place. */
export interface Setting {
  /** From the top down. */
  sky: readonly [string, string, string, string];
  /** From far to near. */
  ridges: readonly [string, string, string];
  /** The moon or the sun; none under a roof. */
  light?: string;
  /**
   * The colour of the haze. Under a tone it is replaced by one close to the middle colour of that
   * tone.
   */
  mist: string;
  /** How high the land rises; 1 is mountains. */
  relief: number;
  /** Pictograms that stand in the land. */
  scenery: readonly string[];
  /** What grows on a map instead. */
  growth?: readonly string[];
  /** What a battle there is fought before, and what stands at the sides of its ground. */
  sights: readonly [far: Look, near: Look];
  /** What hangs into the picture from above, and the colour that light gives it. */
  hanging?: Leaf | 'eaves' | 'stalactites';
  /**
   * May be set without `hanging`: winter gives only the colour and keeps the pine that it inherits
   * from mountains through day. A tone doesn't change it.
   */
  leaf?: string;
  /** No light falls aslant through its air. */
  isStill?: boolean;
  /** Above the clouds, which close the picture below. */
  isAloft?: boolean;
  /** Composes the place by itself, where it is more than ranges in mist. */
  view?: View;
  /** The tone that everything painted wears there. */
  coat?: ToneName;
  /** What drifts through the air, and its colour. */
  air?: readonly [shape: 'petal' | 'mote', colour: string];
  /** The ground seen from above, and the marks on it. */
  ground: readonly [base: string, marks: string];
  /** The water that stands on it. */
  pools?: string;
}

/**
 * The root of the table: every other setting except cave spreads it, directly or through day, dusk
 * or night. It has to fill each required field, since the others rely on it for what they leave
 * out. Its empty scenery is inherited as well, so a place without a list of its own, such as
 * gorge, has none. It is also what settingOf falls back to.
 */
const mountains: Setting = {
  sky: ['#20383d', '#53797a', '#b9cdbf', '#e9e4cc'],
  ridges: ['#6f9290', '#47696a', '#2c4a4c'],
  light: '#fdf6dc',
  mist: '#eef4ea',
  relief: 1,
  scenery: [],
  hanging: 'pine',
  sights: ['temple-gate amber', 'bamboo green'],
  ground: ['#9dbb8c', '#6f9668'],
};
/**
 * Leaves relief, the hanging pine and the ground to mountains. Garden, which overrides none of
 * these, thus has full relief and the ground '#9dbb8c'.
 */
const day: Setting = {
  ...mountains,
  sky: ['#6fa39e', '#a9c9bd', '#dfe9da', '#f5ecd6'],
  ridges: ['#8fb5a8', '#5f9082', '#3f6f63'],
  light: '#fffaf0',
  mist: '#ffffff',
  sights: ['pavilion jade', 'willow-tree green'],
};
/**
 * Brings its own mist and ground but takes light and sights from mountains. Pillars sets only sky,
 * ridges and view, so its mist '#fbe9b0' comes from here and its light '#fdf6dc' from mountains.
 */
const dusk: Setting = {
  ...mountains,
  sky: ['#3b4a4d', '#96796b', '#ee9a82', '#fbe9b0'],
  ridges: ['#a8796a', '#6b5352', '#3a3d40'],
  mist: '#fbe9b0',
  ground: ['#c4ad74', '#9a7f48'],
};
/**
 * The only one of the four bases with something in the air. A place built on it has these motes
 * unless it names its own: stars keeps them, tarn and pond replace them.
 */
const night: Setting = {
  ...mountains,
  sky: ['#0f1a1d', '#1d2b2f', '#33474a', '#6f9290'],
  ridges: ['#33474a', '#263a3e', '#17262a'],
  mist: '#7d9792',
  air: ['mote', palette.cream],
  ground: ['#4d6a62', '#35504b'],
};

/**
 * The spread comes first in each entry so that the fields after it win. Lists are replaced whole,
 * never merged: a new sky needs all four colours. An inherited field goes away only when it is set
 * to undefined, as desert does with `hanging`, which would otherwise be the pine of mountains.
 * `satisfies` checks each entry against Setting and still keeps the exact keys for PlaceName.
 * Scenery must consist of names that shapeOf knows; the tests go through every entry.
 */
export const settings = {
  mountains,
  day,
  dusk,
  night,
  spring: {
    ...day,
    hanging: 'blossom',
    leaf: '#f9bccb',
    sky: ['#5f9a94', '#b4cfc0', '#f3dcd8', '#f5ecd6'],
    relief: 0.6,
    scenery: ['willow-tree', 'fruit-tree'],
    growth: ['oak', 'willow-tree', 'fruit-tree'],
    air: ['petal', '#f7bcc8'],
    sights: ['pavilion jade', 'oak pink'],
  },
  summer: {
    ...day,
    hanging: 'bamboo',
    leaf: '#7fbf74',
    relief: 0.5,
    scenery: ['bamboo', 'pavilion', 'willow-tree'],
    ground: ['#86b478', '#568a54'],
    sights: ['pavilion jade', 'bamboo green'],
  },
  marsh: {
    ...day,
    hanging: 'bamboo',
    relief: 0.3,
    scenery: ['reed', 'willow-tree', 'reed', 'huts-village'],
    ground: ['#8fb293', '#547f68'],
    pools: '#86bcc4',
    sights: ['huts-village amber', 'willow-tree green'],
  },
  autumn: {
    ...dusk,
    hanging: 'maple',
    leaf: '#f08a3c',
    scenery: ['oak', 'oak', 'mountain-shrine'],
    coat: 'orange',
    growth: ['oak'],
    air: ['petal', '#e8873a'],
    sights: ['mountain-shrine gold', 'oak orange'],
  },
  winter: {
    ...day,
    leaf: '#f6fbff',
    sky: ['#4a6c78', '#9dbdbd', '#dbe8e2', '#fbf5e4'],
    ridges: ['#b9cfcb', '#8aa9aa', '#5d7f86'],
    scenery: ['pine-tree'],
    air: ['mote', '#ffffff'],
    ground: ['#d9e7ea', '#93b3bb'],
    sights: ['mountain-shrine gold', 'pine-tree cyan'],
  },
  forest: {
    ...mountains,
    hanging: 'maple',
    leaf: '#8cc46c',
    sky: ['#15302a', '#2f5f4a', '#86b088', '#cfe0b0'],
    ridges: ['#4f8062', '#2f5c46', '#1a3a2e'],
    mist: '#bcd8b0',
    relief: 0.35,
    scenery: ['holy-oak', 'bamboo', 'oak', 'willow-tree'],
    // Painted, a fir has snow on its branches.
    growth: ['holy-oak', 'bamboo', 'oak', 'willow-tree'],
    air: ['mote', '#e6f5a8'],
    ground: ['#6f9a68', '#47724a'],
    sights: ['holy-oak green', 'bamboo green'],
  },
  sea: {
    ...day,
    hanging: undefined,
    sky: ['#24506e', '#6fa6c0', '#cfe6e4', '#e6efe6'],
    ridges: ['#5f9db8', '#3c7a9c', '#235474'],
    relief: 0.14,
    scenery: ['island', 'sailboat'],
    growth: ['lotus', 'island'],
    ground: ['#7fb5c2', '#5893a6'],
    sights: ['pavilion jade', 'willow-tree green'],
  },
  desert: {
    ...dusk,
    hanging: undefined,
    sky: ['#6b5a52', '#c99a68', '#f2d09a', '#fbe9b0'],
    ridges: ['#d6a868', '#b07f48', '#7d5630'],
    relief: 0.35,
    scenery: ['stone-pile', 'ruined-hall'],
    ground: ['#e3cd9c', '#c0a068'],
    sights: ['ruined-hall amber', 'stone-pile bronze'],
  },
  ruins: {
    ...dusk,
    hanging: undefined,
    sky: ['#4f4a44', '#a08a6a', '#d8bf92', '#f0dfb6'],
    ridges: ['#a8987a', '#857557', '#5c4f3a'],
    relief: 0.3,
    scenery: ['ruined-hall', 'stone-pile', 'tombstone', 'stone-pile'],
    ground: ['#c2b38c', '#94855f'],
    sights: ['ruined-hall amber', 'tombstone gray'],
  },
  cave: {
    sky: ['#12121f', '#26264a', '#474a7a', '#2a2c48'],
    ridges: ['#3c3e68', '#2a2b4c', '#181930'],
    mist: '#7478b8',
    hanging: 'stalactites',
    relief: 1.3,
    scenery: ['crystal-cluster', 'crystal-growth'],
    air: ['mote', '#a8e0f0'],
    ground: ['#6a6c86', '#4a4c66'],
    pools: '#4f8fae',
    sights: ['crystal-shrine purple', 'crystal-cluster purple'],
  },
  volcano: {
    ...mountains,
    hanging: undefined,
    sky: ['#231517', '#5c2222', '#bf4949', '#ee9a82'],
    ridges: ['#8a3a36', '#5a2424', '#2b1517'],
    mist: '#ee9a82',
    // The fire of the pictogram of a volcano ends in a straight line, as if cut off.
    scenery: ['dead-wood', 'stone-pile'],
    air: ['mote', '#ffc070'],
    ground: ['#7a4038', '#4e2624'],
    pools: '#e07a34',
    sights: ['fire-shrine red', 'stone-pile bronze'],
  },
  town: {
    ...dusk,
    hanging: 'eaves',
    relief: 0.3,
    scenery: ['pagoda', 'great-hall', 'willow-tree'],
    air: ['mote', '#ffd98a'],
    ground: ['#b9b6a6', '#8f8c7c'],
    sights: ['city-gate orange', 'great-hall amber'],
  },
  heaven: {
    ...day,
    hanging: 'blossom',
    leaf: '#ffd7cf',
    isAloft: true,
    sky: ['#56748c', '#a9a6b4', '#ecc3a6', '#fdf3dc'],
    ridges: ['#d8c4c0', '#b59fab', '#8a7a94'],
    relief: 0.7,
    scenery: ['pagoda', 'great-hall'],
    growth: ['fruit-tree', 'holy-oak'],
    air: ['mote', '#fff0c0'],
    ground: ['#c3c4e0', '#8580b4'],
    sights: ['heaven-gate gold', 'pagoda jade'],
  },
  battlefield: {
    ...dusk,
    hanging: undefined,
    sky: ['#26262a', '#5a4a46', '#a8795e', '#c9a880'],
    ridges: ['#75605a', '#4e4040', '#2b2628'],
    mist: '#c9a880',
    relief: 0.4,
    scenery: ['watch-post', 'war-tent', 'war-tent'],
    air: ['mote', '#f0a46a'],
    ground: ['#a08c6c', '#77654a'],
    sights: ['watch-post bronze', 'war-tent red'],
  },
  crater: {
    ...mountains,
    sky: ['#1c1216', '#4c2024', '#a8483c', '#f09a6a'],
    ridges: ['#8a4a40', '#5a2c2a', '#2b1719'],
    mist: '#ee9a72',
    view: crater,
    isStill: true,
    air: ['mote', '#ffc070'],
    ground: ['#7a4038', '#4e2624'],
    sights: ['fire-shrine red', 'stone-pile bronze'],
  },
  gorge: { ...mountains, view: gorge, sights: ['pavilion jade', 'holy-oak green'] },
  palace: {
    ...day,
    sky: ['#3f6a92', '#8fa8bc', '#f2c9a0', '#fde6b8'],
    ridges: ['#c9b8c0', '#7f8db4', '#4a5078'],
    mist: '#fff0d0',
    view: palace,
    isStill: true,
    air: ['mote', '#fff0c0'],
    ground: ['#c3c4e0', '#8580b4'],
    sights: ['heaven-gate gold', 'pagoda jade'],
  },
  pillars: {
    ...dusk,
    sky: ['#35586a', '#7d9aa0', '#e8c9a8', '#fbe9c8'],
    ridges: ['#8fa09c', '#5d7474', '#34494d'],
    view: pillars,
  },
  stairs: {
    ...mountains,
    sky: ['#2b4a44', '#6d9480', '#d8dcb4', '#f5ecd0'],
    ridges: ['#86a284', '#55765e', '#2f4a3e'],
    view: stairs,
  },
  grove: {
    ...mountains,
    sky: ['#2c5a44', '#6fa070', '#cfe0a8', '#e8f0c8'],
    ridges: ['#8cb878', '#4f8a5c', '#24503c'],
    mist: '#e4f0c8',
    view: grove,
    growth: ['bamboo'],
    ground: ['#86b478', '#568a54'],
    sights: ['pavilion jade', 'bamboo green'],
  },
  garden: { ...day, view: garden, air: ['petal', '#f7bcc8'], sights: ['pavilion jade', 'willow-tree green'] },
  blades: {
    ...dusk,
    sky: ['#2a2a3a', '#6a4f58', '#d08a6c', '#f6d8a0'],
    ridges: ['#94707a', '#5c4654', '#2c2634'],
    view: blades,
    air: ['mote', '#ffc88a'],
    sights: ['watch-post bronze', 'dead-wood bronze'],
  },
  stars: {
    ...night,
    sky: ['#0a1026', '#18244a', '#31427a', '#6a78a8'],
    ridges: ['#44548a', '#2a3766', '#161f40'],
    mist: '#8fa4d8',
    view: stars,
    isStill: true,
  },
  /** A cold pool in the mountains, on whose ground a bell lies. */
  tarn: {
    ...night,
    sky: ['#0b1a26', '#17384a', '#3c7080', '#86b0b2'],
    ridges: ['#5f9aa4', '#2f5f70', '#173642'],
    light: '#eafaff',
    mist: '#a8d4d8',
    view: pool,
    isStill: true,
    scenery: ['ringing-bell'],
    air: ['mote', '#c8f4ff'],
    sights: ['stone-pile gray', 'pine-tree cyan'],
  },
  pond: {
    ...night,
    hanging: 'blossom',
    leaf: '#f9bccb',
    sky: ['#1c1c3c', '#4a3a68', '#a8688a', '#f2b8a0'],
    ridges: ['#a07a9c', '#5f4a78', '#2e2a50'],
    light: '#fff3d6',
    mist: '#e8b8c4',
    view: pool,
    isStill: true,
    air: ['petal', '#f7bcc8'],
    sights: ['pavilion rose', 'oak pink'],
  },
  hall: { ...dusk, view: hall, air: ['mote', '#ffd98a'], sights: ['great-hall amber', 'great-hall amber'] },
  library: {
    ...dusk,
    ridges: ['#a08a6a', '#6a5a48', '#33302c'],
    view: library,
    air: ['mote', '#ffe8b0'],
    sights: ['great-hall amber', 'great-hall amber'],
  },
  smithy: {
    ...dusk,
    ridges: ['#a88a78', '#6a5048', '#2e2422'],
    view: smithy,
    air: ['mote', '#ffb45a'],
    sights: ['great-hall amber', 'great-hall amber'],
  },
  market: {
    ...dusk,
    sky: ['#26304e', '#6a5674', '#e08a74', '#fbd79a'],
    view: market,
    air: ['mote', '#ffd98a'],
    ground: ['#b9b6a6', '#8f8c7c'],
    sights: ['city-gate orange', 'great-hall amber'],
  },
} satisfies Record<string, Setting>;

/**
 * Follows the keys above, so renaming a place makes the compiler point at each typed use of the
 * old name, the word list below included.
 */
export type PlaceName = keyof typeof settings;

/**
 * The first match wins, and a word may stand anywhere in the name unless its pattern ends in "$".
 * "zd_bg_xue2" reaches winter, but "zd_bg_xueye" is night, because "ye" is tried before "xue". The
 * lookaheads keep "yellow" from counting as night and "xian" as day. Only the seven places listed
 * can be reached by a word; the others, apart from the fallback, have to be wished for.
 */
const placeWords: [RegExp, PlaceName][] = [
  [/night|ye(?!l)|anye|hei|shen/, 'night'],
  [/dusk|xiyang|huanghun|qiu|zyjj/, 'dusk'],
  [/day|bai|chun|xia(?!n)|ri\d*$/, 'day'],
  [/fire|huo|mo\d*$|yaom|emo|lava/, 'volcano'],
  [/snow|xue|bing|dong/, 'winter'],
  [/water|shui|river/, 'sea'],
  [/sand/, 'desert'],
];

/** The place that was wished for or that the name speaks of, in the colours of the tone if there is one. */
export function settingOf({ name, place, tone }: Pick<Sketch, 'name' | 'place' | 'tone'>): Setting {
  // A wished place ends the search before the name is read: with the place "sea", a name that
  // contains "fire" still gives the sea.
  const setting = settings[place ?? placeWords.find(([words]) => words.test(name))?.[1] ?? 'mountains'];
  // Without a tone this is the very object from the table, shared by all pictures of that place,
  // so it must only be read. The tone may come from a rule as well as from the wish.
  return tone ? tinted(setting, tone) : setting;
}

/**
 * Recolours sky, ridges, mist and ground and sets the coat, which replaces one that the place
 * already has, such as the orange of autumn. Light, leaf, air, pools and sights keep their own
 * colours, and scenery, relief and view stay too. The copy is shallow: the lists that aren't
 * replaced still belong to the table.
 */
function tinted(setting: Setting, tone: ToneName): Setting {
  const [light, colour, deep] = hues[tone];
  // From the deep colour at 0 to the middle one at 1. For jade, 0.6 between '#17453c' and
  // '#55b596' gives '#3c8872'.
  const shade = (share: number) => mix(deep, colour, share);
  // Runs the other way: a larger share is darker, from the deep colour towards a near black. For
  // jade, 0.5 gives '#122c28'.
  const dark = (share: number) => mix(deep, '#0d1214', share);
  // The spread must come first, or the old colours would overwrite the new ones. The sky is
  // brightest in its third band and sinks again at the bottom, the ridges darken from far to near,
  // and the mist at 0.7 lies nearer to the middle colour than any of them, so it stands out
  // against both. The ground alone uses the light colour: its base for jade is '#77c5ab', under
  // marks of '#3c8872'.
  return {
    ...setting,
    coat: tone,
    sky: [dark(0.2), shade(0.35), shade(0.6), shade(0.2)],
    ridges: [shade(0.22), dark(0.1), dark(0.5)],
    mist: shade(0.7),
    ground: [mix(colour, light, 0.25), shade(0.6)],
  };
}
