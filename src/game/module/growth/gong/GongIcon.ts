import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { gongModel } from './arts';
import { MethodConfig } from './MethodConfig';

const GIVES = 6057;

/** A type of method: how many are learned, those in the slots too, and what they give. A tap lists its collection. */
export class GongIcon extends skinned(BasePart, 'GongIconSkin') {
  #type = 0;

  updateGongData(type: number): void {
    this.#type = type;
    const { name, value } = gongModel().getAllAttr(type);
    const learned = gongModel().getGongDataByType(type);
    this.iconImg.source = MethodConfig.getSkillIcon(type);
    this.countLb.text = `${learned.length}/${MethodConfig.getCollection(type).length}`;
    this.attrLb.textFlow = trRich(GIVES, name, value);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => App.ViewManager.open(ViewConst.GongView, this.#type));
  }
}
