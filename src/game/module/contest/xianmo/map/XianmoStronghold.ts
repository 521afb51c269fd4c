import type { GridPos } from '@/common/map/GridPos';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import type { Label } from '@/engine/ui/Label';
import { XianmoConfig } from '../XianmoConfig';
import { STRONGHOLDS } from '../XianmoConst';
import { xianmoModel } from '../xianmoAccess';
import type { StrongholdRecord } from '../xianmoRecords';
import { FramePart } from './FramePart';

/** The end of the immortals, the middle, and the end of the demons. */
const MIN_X = 45;
const CORE_X = 328;
const MAX_X = 611;

/** The bar on which a stronghold swings between the camps, for the one that the player stands in. */
export class XianmoStronghold extends skinned(FramePart, 'XianmoStrongholdSkin') {
  /** A division stands for one unit of the hold value. */
  divisionNum = 1;
  /** The signs move from the first report of the strongholds on, until the boss is there. */
  isRefresh = false;
  isCreateBoss = false;

  constructor() {
    super();
    const marks = XianmoConfig.getInitList('scoreCount', '|').map(parseFloat);
    this.divisionNum = 2 * (marks.at(-1) ?? 0) || 1;
    marks.forEach((mark, index) => {
      for (const name of index ? [`labLeft${index}`, `labRight${index}`] : ['labCore']) {
        const label = this.part<Label>(name);
        if (label) label.text = mark;
      }
    });
  }

  initPoint(): void {
    for (const { i, c = 0 } of xianmoModel().data.avo) {
      const sign = this.#sign(i);
      if (sign) sign.x = CORE_X - this.#division * c;
    }
  }

  pointRefreshPush(): void {
    this.isRefresh = true;
  }

  /** Gets the player's cell. */
  setSignVisible(cell: GridPos): void {
    const here = XianmoConfig.getCellValue(cell);
    this.visible = !this.isCreateBoss && STRONGHOLDS.includes(here);
    for (const id of STRONGHOLDS) {
      const sign = this.#sign(id);
      if (sign) sign.visible = id === here;
    }
  }

  override update(ms: number): void {
    if (!this.isRefresh || this.isCreateBoss) return;
    for (const stronghold of xianmoModel().data.avo) {
      const sign = this.#sign(stronghold.i);
      if (!sign) continue;
      const x = moved(sign.x, stronghold, (this.#division * ms) / 1000);
      sign.x = Math.min(MAX_X, Math.max(MIN_X, x));
    }
  }

  get #division(): number {
    return (MAX_X - MIN_X) / this.divisionNum;
  }

  #sign(id: number): Image | undefined {
    return this.part<Image>(`imgSign${id}`);
  }
}

/** A sign that nobody pushes drifts back towards the middle and past it, until its stronghold is nobody's. */
function moved(x: number, { c, h, n = 0 }: StrongholdRecord, step: number): number {
  if (h === 1) return x - n * step;
  return c ? x + Math.sign(c) * step : CORE_X;
}
