import type { ToneName } from './palette';
import type { Random } from './random';
import type { PlaceName } from './settings';

/** What a drawing knows about the picture that is wanted. */
export interface Sketch {
  /** The resource name without its ending. */
  name: string;
  width: number;
  height: number;
  /** What is written on it; empty when nobody said. */
  text: string;
  /** Colouring asked for by a rule or a module, else what the name speaks of. */
  tone: ToneName | undefined;
  /** The name of the pictogram that it shows. */
  icon: string | undefined;
  /** The colour of what lies behind an item. */
  plate?: ToneName | undefined;
  place: PlaceName | undefined;
  /** Turned to the left, where a drawing has a side. */
  mirrored?: boolean | undefined;
  /** What somebody wears, where his name doesn't tell. */
  wears?: readonly string[] | undefined;
  random: Random;
}

export type Size = readonly [width: number, height: number];

/** One way of drawing, used by every picture whose name asks for it. */
export interface Kind {
  /** Natural size, fixed or by what is written on it. */
  size: Size | ((text: string, name: string) => Size);
  /** Corners that keep their size when the picture is stretched: "left,top,right,bottom". */
  grid?: string;
  /** What a module must say of such a picture; without it, it is a guess. */
  needs?: 'icon' | 'text';
  draw(sketch: Sketch): string;
  /** Names that show what the kind can do, for the contact sheet. */
  samples: readonly string[];
}
