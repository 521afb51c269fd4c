import { palette } from '../palette';
import { pick, seeded } from '../random';
import { firstDress, type Outfit, outfits } from './outfits';

/** How somebody looks. Styles count from 0 and begin again after the last. */
export interface Person {
  woman: boolean;
  hair: string;
  hairStyle: number;
  eyes: number;
  brows: number;
  mouth: number;
  face: number;
  ornament: number;
  beard: number;
  outfit: Outfit;
  /** How far the sleeves are lifted, in degrees. */
  lift?: number;
  /** Holds a sword. */
  armed?: boolean;
}

/** Whether the figure of a picture is a person: its name ends like that. */
export const isPerson = (picture: string) => /(nan|nv)\d*$/.test(picture);

const WHITE = '#dfe5e2';
const hairColours = [palette.hair, '#3a2a26', '#2c2f45', '#4a2c20', WHITE, '#6b3f2c'] as const;

export const isOld = ({ hair }: Person) => hair === WHITE;

/**
 * Who is meant: "f" or "nv" is a woman, "m" or "nan" a man. A number at the end of the name chooses the style of what
 * is drawn, so that a table's first, second and third differ; all else follows from the name.
 */
export function personOf(name: string): Person {
  const random = seeded(name);
  const woman =
    /(^|_)(f|nv|girl)(_|\d|$)|nv$|woman|female/.test(name) ||
    (!/(^|_)(m|nan|boy)(_|\d|$)|nan$|man|male/.test(name) && random() < 0.5);
  const told = /(\d+)(?:_?[a-z]+)?$/.exec(name)?.[1];
  const number = Number(told ?? 1) - 1;
  const style = () => Math.max(0, number);
  return {
    woman,
    hair: hairColours[number % 5 === 4 ? 4 : number % 3] ?? pick(random, hairColours),
    hairStyle: style(),
    eyes: style(),
    brows: style(),
    mouth: style(),
    face: style(),
    ornament: style(),
    beard: style(),
    outfit: woman && !style() ? firstDress : outfits[style() % outfits.length]!,
  };
}
