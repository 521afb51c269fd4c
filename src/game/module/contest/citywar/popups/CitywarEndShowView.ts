import type { Container } from 'pixi.js';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarConfig } from '../CitywarConfig';
import type { CitywarModel } from '../CitywarModel';

const LEADER = 1047;
const NOBODY = 1717;

/** The winning guild and the holders of all buildings. It lies over the main screen, and closes with that. */
export class CitywarEndShowView extends skinned(BaseView<CitywarModel>, 'CitywarEndShowSkin') {
  /** Shows a part of another screen, and gives it back when it closes. */
  addItem(item: Container, giveBack: () => void): void {
    if (item.parent === this.mainGp) return;
    this.mainGp.addChild(item);
    this.own(giveBack);
  }

  override refresh(): void {
    const winner = this.model.getLegion();
    this.legionLb.text = winner ? `S${winner.sid}.${winner.n}` : tr(NOBODY);
    this.nameLb.text = winner?.lava ? tr(LEADER, winner.lava.n) : '';
    this.avatarBody.visible = Boolean(winner?.lava);
    this.avatarBody.isHideTitle();
    this.avatarBody.updatePeople(winner?.lava);
    setList(this.itemList, CitywarConfig.holdings);
  }
}
