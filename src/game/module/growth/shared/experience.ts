import type { Container } from 'pixi.js';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { addAttr, attributeRows } from '@/framework/helpers/attributes';
import type { BaseView } from '@/framework/view/BaseView';

/** A level, and the experience towards the next. */
export interface Progress {
  lv: number;
  exp: number;
}

/** The experience between two states. `needFor` tells how much leads to a level from the one below. */
export function experienceGained(from: Progress, to: Progress, needFor: (lv: number) => number): number {
  let gained = to.exp - from.exp;
  for (let lv = from.lv + 1; lv <= to.lv; lv++) gained += needFor(lv);
  return gained;
}

/**
 * The attributes of a level, and of what the next one adds the share that its experience is gathered. Before the first
 * level they are zeros.
 */
export function attributesBetween(
  now: { attr: string } | undefined,
  next: { attr: string; exp: number } | undefined,
  exp: number,
): AttributeRow[] {
  const held = addAttr({}, now?.attr);
  if (!next || (now && !exp)) return attributeRows(held);
  // By rising id like those above, so that columns side by side have the same lines.
  return attributeRows(addAttr({}, next.attr)).map(({ k, v }) => {
    const from = held[k] ?? 0;
    const gain = ((v - from) * exp) / next.exp;
    return { k, v: from + (Number.isInteger(v) ? Math.floor(gain) : gain) };
  });
}

/** The sparks of experience that was gained. */
export function playStateUp(owner: Pick<BaseView, 'clip'>, group: Container): void {
  owner.clip(group, 'stateUp', { x: -252.5, y: -112, playNum: 1 });
}

/** The fireworks of a new level. */
export function playFire(owner: Pick<BaseView, 'skeleton'>, group: Container): void {
  owner.skeleton(group, 'lq_db_gx_001', { playNum: 1 });
}
