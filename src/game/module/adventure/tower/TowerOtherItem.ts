import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { Tower } from './TeavenlyTowerConst';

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
      else void applyFunc(ProtoType.TOWER_QUERY_REQ, type);
    });
  }

  protected override dataChanged(): void {
    const { type, txt, reward } = this.data;
    this.bgImg.source = `tdt_img_${type}_png`;
    this.descLb.textFlow = txt;
    this.rewardRow.show(reward.map((i) => ({ item: { i, c: 0 }, showNum: false })));
  }
}
