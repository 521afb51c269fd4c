import type { Kind, Size } from './Kind';
import type { ToneName } from './palette';
import { seeded } from './random';
import { type Choice, chooseKind, type KindName, kinds } from './rules';
import type { PlaceName } from './settings';

/** What a module says about one of its pictures where the name alone doesn't tell. */
export interface PictureWish {
  kind?: KindName;
  /** A pictogram by its name; `npm run icons -- fox` finds names. */
  icon?: string | undefined;
  text?: string | undefined;
  tone?: ToneName | undefined;
  /** Of an item: the colour of a soft plate behind it. */
  plate?: ToneName;
  /** The season, hour or place of a background, a banner or a map. */
  place?: PlaceName | undefined;
  size?: Size;
  /** For a figure whose pictogram looks to the left: figures strike to the right. Of a bubble: who speaks stands left. */
  mirrored?: boolean;
  /** For the portrait and the clips of a person: the pictures of the dress and the parts of the face that he wears. */
  wears?: readonly string[];
  /** How a clip moves, where its name misleads: its `icon` bobs or spins, or it is one of the effects. */
  motion?: 'bob' | 'spin' | 'burst' | 'halo' | 'rising' | 'ripples' | 'splash' | 'mist' | 'peek' | 'strike';
}

export interface Picture {
  kind: KindName;
  width: number;
  height: number;
  /** Corners that keep their size when the picture is stretched: "left,top,right,bottom". */
  grid: string | undefined;
  /** What nobody said of it, when it is a guess. */
  lacks: string | undefined;
  /** The drawing without the file around it. */
  body(): string;
}

const longest = 4096;
const side = (wanted: number) => Math.max(1, Math.min(longest, Math.round(wanted)));

/** The stand-in for a picture, chosen by its resource name ("com_btn_yellow_png"). The same name always gives the same. */
export function pictureOf(resource: string, wish: PictureWish = {}): Picture {
  const [, name = resource, ending = 'png'] = /^(.*)[._](png|jpg)$/.exec(resource) ?? [];
  const { text = '', icon, plate, place, mirrored, wears } = wish;
  const known = wish.kind ? { kind: wish.kind } : fitting(chooseKind(name, ending), wish);
  // What nobody knows is an item, or a plate that carries its text.
  const choice: Choice = known ?? { kind: [...text].length > 1 ? 'plate' : 'item' };
  const kind: Kind = kinds[choice.kind];
  const [width, height] = (
    wish.size ?? (typeof kind.size === 'function' ? kind.size(text, name) : kind.size)
  ).map(side) as [number, number];
  const tone = wish.tone ?? choice.tone;
  return {
    kind: choice.kind,
    width,
    height,
    grid: kind.grid,
    lacks: known ? lackOf(kind, wish) : 'kind',
    body: () =>
      kind.draw({
        name,
        width,
        height,
        text,
        tone,
        icon,
        plate,
        place,
        mirrored,
        wears,
        random: seeded(name),
      }),
  };
}

/** A place makes up for a hero. */
const lackOf = ({ needs }: Kind, wish: PictureWish) =>
  needs && !wish[needs] && !wish.place ? needs : undefined;

const lands: readonly KindName[] = ['scene', 'backdrop', 'road', 'banner', 'ground', 'tile', 'path', 'wall'];
const bearers: readonly KindName[] = [
  ...lands,
  ...([
    'hero',
    'skill',
    'token',
    'foe',
    'coin',
    'card',
    'badge',
    'menu',
    'tab',
    'seal',
    'building',
    'beast',
    'portrait',
  ] as const),
];

/** The kind that a name asks for gives way when it has no room for the icon or the place that is wished. */
function fitting(choice: Choice | undefined, { icon, place }: PictureWish): Choice | undefined {
  if (place) return choice && lands.includes(choice.kind) ? choice : { kind: 'backdrop' };
  if (icon) return choice && bearers.includes(choice.kind) ? choice : { kind: 'item' };
  return choice;
}
