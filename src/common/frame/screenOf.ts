import type { Container } from 'pixi.js';
import { BaseView } from '@/framework/view/BaseView';

/** The screen that a part is on. */
export function screenOf(part: Container): BaseView | undefined {
  for (let at = part.parent; at; at = at.parent) if (at instanceof BaseView) return at;
  return undefined;
}
