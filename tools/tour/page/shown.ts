import { Container, Matrix, Rectangle, Texture } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { alignOffset } from '@/engine/text/alignment';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { Pressable } from '@/engine/ui/Pressable';
import { Rect } from '@/engine/ui/Rect';
import { Scroller } from '@/engine/ui/Scroller';

/** The empty rim of a line above and below its characters, as a share of its height. */
const RIM = 0.15;

/** What the stage and scrollers let through, and whether the rest can be scrolled to. */
interface Window {
  area: Rectangle;
  scrollsAcross: boolean;
  scrollsDown: boolean;
}

/** A text, a picture or a plate as it is seen. */
export interface Shown {
  object: Label | Image | Rect;
  area: Rectangle;
  /** The lines of a text. */
  lines: Rectangle[];
  window: Window;
  /** The innermost thing to tap that holds it. */
  pressable: Container | undefined;
}

/** All texts and pictures below an object, in the order in which they are drawn. */
export function shownIn(screen: Container): Shown[] {
  const found: Shown[] = [];
  const visit = (object: Container, outer: Matrix, window: Window, holder: Container | undefined) => {
    if (!object.visible || !object.renderable || object.alpha < 0.1) return;
    object.updateLocalTransform();
    const place = outer.clone().append(object.localTransform);
    const isTapped =
      object instanceof Pressable || (object !== screen && object.listenerCount('pointertap') > 0);
    const pressable = isTapped ? object : holder;
    if (object instanceof Label && object.text.trim()) {
      const lines = linesOf(object).map((line) => moved(line, place));
      const area = lines.reduce((all, line) => all.enlarge(line), lines[0]!.clone());
      // What lies behind an edge meets nothing.
      for (const line of lines) line.fit(window.area);
      found.push({ object, area, lines, window, pressable });
    } else if (object instanceof Image && object.picture !== Texture.EMPTY && object.name !== 'thumb') {
      const { minX, minY, maxX, maxY } = object.visualBounds;
      const area = moved(new Rectangle(minX, minY, maxX - minX, maxY - minY), place).fit(window.area);
      found.push({ object, area, lines: [], window, pressable });
    }
    if (object instanceof Rect && object.fillAlpha > 0) {
      const area = moved(new Rectangle(0, 0, object.width, object.height), place).fit(window.area);
      found.push({ object, area, lines: [], window, pressable });
    }
    const inner = object instanceof Scroller ? seenThrough(object, place, window) : masked(object, window);
    for (const child of object.children) visit(child, place, inner, pressable);
  };
  const outer = new Matrix();
  for (let at = screen.parent; at && at !== stage; at = at.parent) {
    at.updateLocalTransform();
    outer.prepend(at.localTransform);
  }
  const area = new Rectangle(0, 0, stage.width, stage.height);
  visit(screen, outer, { area, scrollsAcross: false, scrollsDown: false }, undefined);
  return found;
}

function linesOf(label: Label): Rectangle[] {
  const { lines, width, height } = label;
  const room = Math.max(...lines.map((line) => line.x + line.width));
  const last = lines.at(-1)!;
  const x = alignOffset(label.textAlign, width - room);
  const y = alignOffset(label.verticalAlign, height - last.y - last.height);
  return lines.map((line) => {
    const rim = line.height * RIM;
    return new Rectangle(x + line.x, y + line.y + rim, line.width, line.height - 2 * rim);
  });
}

function moved(area: Rectangle, place: Matrix): Rectangle {
  const corners = [
    [area.left, area.top],
    [area.right, area.top],
    [area.left, area.bottom],
    [area.right, area.bottom],
  ].map(([x = 0, y = 0]) => place.apply({ x, y }));
  const left = Math.min(...corners.map(({ x }) => x));
  const top = Math.min(...corners.map(({ y }) => y));
  const right = Math.max(...corners.map(({ x }) => x));
  return new Rectangle(left, top, right - left, Math.max(...corners.map(({ y }) => y)) - top);
}

/** What the mask of an object shows, such as that of rolling digits. */
function masked({ mask }: Container, window: Window): Window {
  if (!(mask instanceof Container)) return window;
  const area = mask.getBounds().rectangle.clone().fit(window.area);
  return { area, scrollsAcross: true, scrollsDown: true };
}

function seenThrough(scroller: Scroller, place: Matrix, window: Window): Window {
  const { width, height, maxScrollX, maxScrollY } = scroller;
  return {
    area: moved(new Rectangle(0, 0, width, height), place).fit(window.area),
    scrollsAcross: window.scrollsAcross || maxScrollX > 0,
    scrollsDown: window.scrollsDown || maxScrollY > 0,
  };
}
