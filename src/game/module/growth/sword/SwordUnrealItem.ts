import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { BaseCell } from '@/framework/view/BaseCell';
import { swordModel } from './swordLooks';

/** A line of the list of skins: its heading, or a skin. */
export interface SkinEntry {
  isSub: boolean;
  id: number;
  name: string;
  /** The heading is open; the skin is the one shown. */
  isSelect: boolean;
}

/** The heading of the skins, or one of them. */
export class SwordUnrealItem extends skinned(BaseCell<SkinEntry>, 'SwordUnrealItemSkin') {
  protected override dataChanged(): void {
    const { isSub, id, name, isSelect } = this.data;
    const model = swordModel();
    this.currentState = isSub ? 'sub' : 'big';
    this.nameLb.text = name;
    this.arrowImg.scale.y = isSelect ? 1 : -1;
    this.selectImg.visible = isSub && isSelect;
    App.MCUtils.setLight(this.effectGp, isSub ? model.skinStep(id).ready : model.getUnrealRedPoint());
  }
}
