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
  nose: number;
  mouth: number;
  face: number;
  ornament: number;
  beard: number;
  outfit: Outfit;
  /** How somebody holds the hands at ease, and what is in them: see `carried.ts`. */
  pose: number;
  /** The years show in the face. */
  aged?: boolean;
  /** Knits the brows, as generals do and whoever is angry. */
  stern?: boolean;
  /** How far the sleeves are lifted, in degrees. */
  lift?: number;
  /** Holds a sword. */
  armed?: boolean;
}

/** Whether the figure of a picture is a person: its name ends like that. */
export const isPerson = (picture: string) => /(nan|nv)\d*$/.test(picture);

const WHITE = '#d5dee0';
const hairColours = [palette.hair, '#3a2a26', '#2c2f45', '#4a2c20', WHITE, '#6b3f2c'] as const;

export const hasWhiteHair = ({ hair }: Person) => hair === WHITE;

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
  // Else all whose numbers lie a round apart, such as those with white hair, would share a face.
  const isPlayer = /^(yf|tz|cj)_/.test(name);
  const varied = () => (isPlayer ? style() : style() + Math.floor(style() / 5));
  const outfit = woman && !style() ? firstDress : outfits[style() % outfits.length]!;
  const crown = name.startsWith('yf_') ? outfit.crown : undefined;
  const hair =
    crown === undefined
      ? (hairColours[number % 5 === 4 ? 4 : number % 3] ?? pick(random, hairColours))
      : hairColours[0];
  return {
    woman,
    hair,
    // Players are young whatever colour their hair has.
    aged: hair === WHITE && !woman && !/^(yf|tz)_/.test(name),
    hairStyle: crown ?? varied(),
    eyes: varied(),
    brows: style(),
    nose: style(),
    mouth: varied(),
    face: style(),
    ornament: style(),
    beard: varied(),
    pose: style(),
    outfit,
  };
}
