import type { Container } from 'pixi.js';
import { resources } from '@/engine/loader/resources';
import { layOutNow } from '@/engine/ui/Box';
import { Image } from '@/engine/ui/Image';
import { pictures } from '@/engine/ui/pictures';
import type { LookFault } from '../TourPage';
import { nameOf } from './names';
import { partsOf } from './partsOf';
import { type Shown, shownIn } from './shown';
import { turn } from './time';

/** How far in points something may move before anyone minds. */
const TOLERANCE = 3;
/** The steps in which a picture reaches those who wait for it. */
const TURNS = 5;

/** Lets the pictures of a screen come when all else is there, to see what that moves. */
export class LatePictures {
  /** What was there when the player came home, as what all screens share must be. */
  #shared: ReadonlySet<string> | undefined;
  /** Hand out the pictures that have arrived and must wait. */
  #held: (() => void)[] | undefined;

  /** To be made before the client starts. */
  constructor() {
    const { get, load } = pictures;
    const isHeld = (name: string) => this.#held && !this.#shared?.has(name);
    pictures.get = (name) => {
      return isHeld(name) ? undefined : get(name);
    };
    pictures.load = async (name) => {
      const picture = await load(name);
      if (isHeld(name)) await new Promise<void>((come) => this.#held!.push(come));
      return picture;
    };
  }

  /** From now on no picture comes that wasn't there before. */
  hold(): void {
    this.#shared ??= new Set(resources.loaded);
    this.#held ??= [];
  }

  /** Hands out the pictures, and names what moves by that alone: no time passes meanwhile. */
  async release(screens: readonly Container[]): Promise<LookFault[]> {
    const look = () => {
      layOutNow();
      return new Map(screens.flatMap(shownIn).map((shown) => [shown.object as Container, shown]));
    };
    const before = look();
    const held = this.#held ?? [];
    this.#held = undefined;
    for (const come of held) come();
    for (let turns = 0; turns < TURNS; turns++) await turn();
    const after = look();
    const moved = [...before.keys()].filter((object) => hasMoved(before.get(object)!, after.get(object)));
    const isMoved = (object: Container) => moved.includes(object);
    const holders = moved.map((object) => holderOf(object, [...after.keys()], isMoved));
    return [...new Set(holders)].map((holder) => {
      const object = moved.find((part) => isWithin(part, holder))!;
      const late = [...after.keys()].filter((shown) => !before.has(shown) && isWithin(shown, holder.parent!));
      return {
        what: 'moves',
        example: wayOf(before.get(object)!, after.get(object)!, late),
        parts: partsOf(holder),
      };
    });
  }
}

function hasMoved({ area, lines }: Shown, after: Shown | undefined): boolean {
  if (!after) return false;
  const { left, top, right, bottom } = after.area;
  // A text that has moved behind an edge is still the same.
  return (
    lines.length === after.lines.length &&
    Math.max(
      Math.abs(left - area.left),
      Math.abs(top - area.top),
      Math.abs(right - area.right),
      Math.abs(bottom - area.bottom),
    ) > TOLERANCE
  );
}

/** The largest thing around an object of which all has moved with it. */
function holderOf(object: Container, shown: Container[], isMoved: (object: Container) => boolean): Container {
  let holder = object;
  for (let at = object.parent; at; at = at.parent) {
    const inner = shown.filter((other) => isWithin(other, at!));
    if (!inner.every(isMoved)) return holder;
    holder = at;
  }
  return holder;
}

function isWithin(object: Container, holder: Container): boolean {
  for (let at: Container | null = object; at; at = at.parent) if (at === holder) return true;
  return false;
}

/** How far it went, and the pictures that may have pushed it. */
function wayOf(before: Shown, after: Shown, late: Container[]): string {
  const way = [after.area.x - before.area.x, after.area.y - before.area.y].map(Math.round).join(',');
  const causes = late.filter((object): object is Image => object instanceof Image && !object.hasOwnWidth);
  const names = causes.slice(0, 2).map((image) => `${nameOf(image)} ${image.source}`.trim());
  return `by ${way}${names.length ? ` when ${names.join(' or ')} comes` : ''}`;
}
