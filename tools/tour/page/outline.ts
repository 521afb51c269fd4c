import type { Container } from 'pixi.js';

const SHOWN = ['currentState', 'text', 'source', 'scrollX', 'scrollY'];

/**
 * What is to be seen below an object, as a text that differs when that does. Places and scales are left out, and what
 * plays by itself: they change with every frame.
 */
export function outlineOf(object: Container, without?: Container): string {
  if (!object.visible || !('includeInLayout' in object)) return '';
  const [currentState, ...shown] = SHOWN.map((key) => Reflect.get(object, key));
  const own = [...shown, object.filters?.length, object.eventMode];
  const inner = object.children.map((child) => outlineOf(child, without));
  return `(${[...own, object === without ? '' : currentState, ...inner].join()})`;
}
