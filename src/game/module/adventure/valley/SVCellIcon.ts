import type { PointData } from 'pixi.js';
import { ItemConfig } from '@/common/config/ItemConfig';
import { clock } from '@/engine/clock';
import { removeTweens } from '@/engine/motion/tween';
import { Image } from '@/engine/ui/Image';
import type { Scope } from '@/framework/view/Scope';
import { SwordValleyConfig } from './SwordValleyConfig';
import { CellKind } from './SwordValleyConst';
import type { ValleyCell } from './SwordValleyModel';

export const SITE = { width: 208, height: 104 };

/** The setting that names the picture of a kind, and its size. A pickup shows its item. */
const LOOKS: Readonly<Record<number, readonly [setting: string, size: number]>> = {
  [CellKind.box]: ['boxIcon', 100],
  [CellKind.key]: ['keyIcon', 100],
  [CellKind.guess]: ['fingerIcon', 90],
  [CellKind.buff]: ['buffIcon', 90],
  [CellKind.shop]: ['shopIcon', 80],
  [CellKind.event]: ['eventIcon', 90],
  [CellKind.casting]: ['castIcon', 90],
};

/** Milliseconds after the first tap in which others don't count. */
const TAP_GAP = 200;

/** The flight to the bag: how far each leg leads, and how the icon looks by then. */
const LEGS = [
  { share: 0.5, scale: 0.8, alpha: 1 },
  { share: 0.85, scale: 0.6, alpha: 1 },
  { share: 1, scale: 0.4, alpha: 0 },
];
const LEG_TIME = 350;

/** What a cell holds, bobbing over its site for as long as the scope lasts. */
export class SVCellIcon extends Image {
  readonly #scope: Scope;
  #firstTap: number | undefined;

  constructor({ id, t, iId }: ValleyCell, chapterId: number, site: PointData, scope: Scope) {
    const [setting, size = 100] = LOOKS[t] ?? [];
    super(
      setting
        ? SwordValleyConfig.getInitValue(setting)
        : ItemConfig.getItemIcon(SwordValleyConfig.getGridItemID(chapterId, iId)),
    );
    const y = site.y + (SITE.height - size) / 2;
    this.#scope = scope;
    this.name = `prop${id}`;
    this.width = this.height = size;
    this.includeInLayout = false;
    this.position.set(site.x + (SITE.width - size) / 2, y);
    scope.own(() => this.removeFromParent());
    scope
      .tween<Image>(this, { loop: true })
      .to({ y: y - 10 }, 800)
      .to({ y }, 700);
  }

  /** Whether a tap counts; only those right after the first one don't. */
  takesTap(): boolean {
    if (this.#firstTap !== undefined) return clock.now() - this.#firstTap > TAP_GAP;
    this.#firstTap = clock.now();
    return true;
  }

  flyTo(target: PointData): void {
    const { x, y } = this;
    removeTweens(this);
    this.eventMode = 'none';
    const flight = this.#scope.tween<Image>(this);
    for (const { share, scale, alpha } of LEGS)
      flight.to({ x: x + (target.x - x) * share, y: y + (target.y - y) * share, scale, alpha }, LEG_TIME);
    flight.call(() => this.removeFromParent());
  }
}
