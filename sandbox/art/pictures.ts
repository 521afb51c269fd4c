import type { Kind, Size } from './Kind';
import type { ToneName } from './palette';
import { seeded } from './random';
import { type Choice, chooseKind, type KindName, kinds } from './rules';

/** What a module says about one of its pictures where the name alone doesn't tell. */
export interface PictureWish {
  kind?: KindName;
  text?: string;
  tone?: ToneName;
  size?: Size;
}

export interface Picture {
  kind: KindName;
  width: number;
  height: number;
  /** Corners that keep their size when the picture is stretched: "left,top,right,bottom". */
  grid: string | undefined;
  /** The drawing without the file around it. */
  body(): string;
}

const longest = 4096;
const side = (wanted: number) => Math.max(1, Math.min(longest, Math.round(wanted)));

/** The stand-in for a picture, chosen by its resource name ("com_btn_yellow_png"). The same name always gives the same. */
export function pictureOf(resource: string, wish: PictureWish = {}): Picture {
  const [, name = resource, ending = 'png'] = /^(.*)[._](png|jpg)$/.exec(resource) ?? [];
  const text = wish.text ?? '';
  // What nobody knows is the sign of an item, or a plate that carries its text.
  const unknown: Choice = { kind: [...text].length > 1 ? 'plate' : 'item' };
  const choice: Choice = wish.kind ? { kind: wish.kind } : (chooseKind(name, ending) ?? unknown);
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
    body: () => kind.draw({ name, width, height, text, tone, random: seeded(name) }),
  };
}
