import type { Container, Rectangle } from 'pixi.js';
import { AvatarBody } from '@/common/figure/AvatarBody';
import { StretchImage } from '@/common/frame/StretchImage';
import { isBox, layOutNow } from '@/engine/ui/Box';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { PlainButton } from '@/engine/ui/PlainButton';
import { Rect } from '@/engine/ui/Rect';
import type { LookFault } from '../TourPage';
import { partsOf } from './partsOf';
import { type Shown, shownIn } from './shown';

/** How far in points a text may reach over an edge, or into another text, before anyone minds. */
const TOLERANCE = 4;

/** How many times higher than a text a plate for it is at the most, if it doesn't stretch. */
const STRIP = 3;

/** Names the texts of a screen that are cut, reach out of their frame or the stage, or lie on another or under a picture. */
export function textFaultsIn(screen: Container): LookFault[] {
  layOutNow();
  const sights = shownIn(screen);
  return sights.flatMap((sight, index) => {
    if (!(sight.object instanceof Label)) return [];
    const [what, where = ''] =
      faultOf(sight, sight.object, sights.slice(0, index)) ?? coverOf(sight, sights.slice(index + 1)) ?? [];
    if (!what) return [];
    const example = `${JSON.stringify(sight.object.text)} ${where}`.trim();
    return [{ what, example, parts: partsOf(sight.object) }];
  });
}

/** What is wrong with a text, and what it has met. */
function faultOf(sight: Shown, label: Label, below: Shown[]): [what: string, where?: string] | undefined {
  const { area, window, pressable } = sight;
  // A name may be cut where a tap shows the whole.
  if (label.isCut && (!pressable || pressable instanceof PlainButton)) return ['is cut'];
  const seen = area.clone().fit(window.area);
  // It comes in later, or can be scrolled to.
  if (!seen.width || !seen.height) return undefined;
  if (seen.width < area.width - TOLERANCE) return window.scrollsAcross ? undefined : ['is cut at the edge'];
  if (seen.height < area.height - TOLERANCE) return window.scrollsDown ? undefined : ['is cut at the edge'];
  const plate = plateLeftBy(area, below);
  if (plate && !walkFreely(label, plate.object)) {
    return pressable instanceof PlainButton && partsOf(plate.object)[0]?.skin === pressable.skinName
      ? ['leaves its button']
      : ['leaves its frame', nameOfPicture(plate.object)];
  }
  const other = below.findLast(({ object, lines }) => object instanceof Label && meet(lines, sight.lines));
  if (!other || isCovered(other, sight, below) || walkFreely(label, other.object)) return undefined;
  return ['lies on another', JSON.stringify((other.object as Label).text)];
}

/** What hides a part of a text and not all of it, such as a picture beside it that was drawn later. */
function coverOf({ object, lines, area }: Shown, above: Shown[]): [what: string, where: string] | undefined {
  // What moves freely may pass others, such as people on a map, cards that turn and the arrows of a list.
  if (around(object).some(isFree)) return undefined;
  const cover = above.find(
    ({ object: other, area: covered }) =>
      !(other instanceof Label) &&
      !isFree(other) &&
      // Each picture of a figure is as large as all of it, and mostly clear.
      !around(other).some((part) => part instanceof AvatarBody) &&
      !reaches(covered, area) &&
      lines.some((line) => {
        const common = line.clone().fit(covered);
        return common.width > line.height / 2 && common.height > line.height / 2;
      }),
  );
  return cover && ['lies under a picture', nameOfPicture(cover.object)];
}

/**
 * The plate that a text leaves: the last one below it that holds its middle and was made to hold something, which figures
 * and icons were not. None where a picture above that holds all of it.
 */
function plateLeftBy(text: Rectangle, below: Shown[]): Shown | undefined {
  const x = text.x + text.width / 2;
  const found = below.findLast(
    ({ object, area }) =>
      !(object instanceof Label) &&
      area.left < x &&
      area.right > x &&
      area.top < text.top + TOLERANCE &&
      area.bottom > text.bottom - TOLERANCE &&
      (reaches(area, text) || isPlate(object, area.height / text.height)),
  );
  return found && !reaches(found.area, text) ? found : undefined;
}

function isPlate(object: Container, timesHigher: number): boolean {
  if (!(object instanceof Image)) return object instanceof Rect;
  return Boolean(object.grid) || object instanceof StretchImage || timesHigher < STRIP;
}

function reaches(outer: Rectangle, inner: Rectangle): boolean {
  return outer.left <= inner.left + TOLERANCE && outer.right >= inner.right - TOLERANCE;
}

function meet(lines: Rectangle[], others: Rectangle[]): boolean {
  return lines.some((line) =>
    others.some((other) => {
      const common = line.clone().fit(other);
      return common.width > TOLERANCE && common.height > TOLERANCE;
    }),
  );
}

/** Whether a picture between the two hides the lower one. */
function isCovered(lower: Shown, upper: Shown, below: Shown[]): boolean {
  const between = below.slice(below.indexOf(lower) + 1);
  const common = lower.area.clone().fit(upper.area);
  return between.some(({ object, area }) => !(object instanceof Label) && area.containsRect(common));
}

/** Whether the two belong to figures on a map, where people meet and pass what stands there. */
function walkFreely(label: Container, other: Container): boolean {
  const others = around(other);
  const figure = around(label).find(({ parent }) => parent && others.includes(parent));
  const met = others.find(({ parent }) => parent === figure?.parent);
  return isFree(figure) && isFree(met);
}

/** An object with all that holds it, from the inside out. */
function around(object: Container): Container[] {
  return object.parent ? [object, ...around(object.parent)] : [object];
}

function isFree(object?: Container): boolean {
  return Boolean(object && isBox(object) && !object.includeInLayout);
}

function nameOfPicture(object: Container): string {
  return object instanceof Image && typeof object.source === 'string' ? object.source : '';
}
