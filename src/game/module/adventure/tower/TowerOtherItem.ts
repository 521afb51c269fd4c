/*
 * Shows one tower's picture, opening days and possible rewards, and lets the player in on a tap.
 * The first tower opens directly; for the others the server is asked first, and its answer leads
 * either to the list of floors or to a toast with the tower's name.
 */
import { letsIn } from '@/common/hubs/letsIn';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { TeavenlyTowerConfig } from './TeavenlyTowerConfig';
import { Tower } from './TeavenlyTowerConst';

const NOT_OPEN = 1668;

export interface TowerEntry {
  type: number;
  txt: Rich;
  /** The ids of the items that it may yield. */
  reward: readonly number[];
}

/** The way into one tower. */
export class TowerOtherItem extends skinned(BaseCell<TowerEntry>, 'TowerOtherItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.bgImg, () => {
      const { type } = this.data;
      if (type === Tower.TDTower) App.ViewManager.open(ViewConst.TeavenlyTowerView, type);
      else void this.#enter(type);
    });
  }

  protected override dataChanged(): void {
    const { type, txt, reward } = this.data;
    this.bgImg.source = `tdt_img_${type}_png`;
    this.descLb.textFlow = txt;
    // The row tells which items may come, not how many, so the count is a mere 0 and its display
    // is switched off.
    this.rewardRow.show(reward.map((i) => ({ item: { i, c: 0 }, showNum: false })));
  }

  async #enter(type: number): Promise<void> {
    const answer = await letsIn(applyFunc(ProtoType.TOWER_QUERY_REQ, type));
    // Three outcomes: an open tower shows its floors, a closed one gives the toast, and without an
    // answer nothing more happens here.
    if (answer?.isOpen) App.ViewManager.open(ViewConst.TeavenlyTowerView, type);
    else if (answer)
      services.toast(formatTextFlow('{0}{1}', TeavenlyTowerConfig.getName(type), trRich(NOT_OPEN)));
  }
}
