import { type Container, Rectangle } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType } from '../BattlefieldConst';
import type { MapObject } from '../battlefieldRecords';
import { pointOf } from './cells';

/** The points of the pictures that lie on the middle of the cell. */
export const TRAP_ANCHOR = { x: 77, y: 73 };
const ITEM_ANCHOR = { x: 50, y: 50 };

/** How far the name stands above the picture. */
const NAME_RISE = 30;
/** Who taps beside the picture or on the name wants the thing, not a walk onto its cell. */
const TOUCH_WIDTH = 88;

/**
 * Where players hide the name of a thing: how far beside it, and how far below it to above it they stand. Their own name
 * and health are broader than they are.
 */
const COVERS = [
  { aside: 84, from: 10, to: 86 },
  { aside: 60, from: -40, to: 10 },
] as const;

/** Something to pick up, with its name, or a trap, which is hidden at first. */
export class BattlefieldGroundItem extends skinned(BasePart, 'BattlefieldGroundItemSkin') {
  vo!: MapObject;
  #tapped: (() => void) | undefined;

  constructor() {
    super();
    this.tap(this.iconImg, () => this.#tapped?.());
  }

  open(vo: MapObject, tapped: () => void): void {
    this.vo = vo;
    this.#tapped = tapped;
    const isTrap = vo.t === BattlefieldItemType.trap;
    const scale = BattlefieldConfig.getInitNumber(isTrap ? 'trapSize' : 'itemSize');
    this.position.copyFrom(pointOf(vo));
    this.iconImg.source = BattlefieldConfig.getItemSource(vo.t, vo.tid);
    this.iconImg.pivot.copyFrom(isTrap ? TRAP_ANCHOR : ITEM_ANCHOR);
    this.iconImg.scale.set(scale);
    this.iconImg.eventMode = isTrap ? 'none' : 'static';
    const [width, rise] = [TOUCH_WIDTH / scale, NAME_RISE / scale];
    this.iconImg.hitArea = new Rectangle(ITEM_ANCHOR.x - width / 2, -rise, width, 2 * ITEM_ANCHOR.y + rise);
    this.iconImg.visible = this.nameLb.visible = !isTrap;
    this.nameLb.textFlow = BattlefieldConfig.getItemName(vo.t, vo.tid, true);
    this.nameLb.y = -ITEM_ANCHOR.y * scale - NAME_RISE;
  }

  /** Its name isn't shown where a player or his name would lie on it. */
  giveWay(players: readonly Container[]): void {
    this.nameLb.renderable = !players.some(({ x, y, visible }) => {
      const [beside, below] = [Math.abs(x - this.x), y - this.y];
      return visible && COVERS.some(({ aside, from, to }) => beside < aside && below >= from && below < to);
    });
  }

  close(): void {
    this.beginScope();
    this.#tapped = undefined;
  }
}
