import { NpcConfig } from '@/common/config/NpcConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';

/** Somebody in the hall, by his id. A tap on his card meets him alone. */
export class SectHallItemRender extends skinned(BaseCell<number>, 'SectHallItemSkin') {
  constructor() {
    super();
    this.tap(this.npc, () => App.ViewManager.open(ViewConst.SectNpcView, this.data));
  }

  protected override dataChanged(): void {
    this.npc.setNpcId(this.data);
    this.labDesc.text = NpcConfig.getNpcDesc(this.data);
    this.grpBtn.setNpcId(this.data);
  }
}
