import type { Container } from 'pixi.js';
import { isBox } from '@/engine/ui/Box';

/** As many names as it takes to find something in a screen. */
const ENOUGH = 4;

/** The name of a part; PixiJS's own objects have none. */
export function nameOf(object: Container): string {
  return isBox(object) ? object.name : '';
}

/** An object and what holds it, the outermost first, each by its name or kind. */
export function wayTo(object: Container): string {
  const names: string[] = [];
  for (let at: Container | null = object; at && names.length < ENOUGH; at = at.parent) {
    names.unshift(nameOf(at) || at.constructor.name);
  }
  return names.join('/');
}
