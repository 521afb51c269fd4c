/*
 * Draws one house as a row of the depot and sends the requests of its buttons. What depends on the
 * level comes from ResourceConfig, and what depends on the workers of several houses comes from
 * the cave's model. A tap changes nothing here by itself; the row is redrawn when its data is set
 * again. Both drawing and raising read #raising, so the button and the price follow one rule.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { type Step, step } from '@/common/growth/step';
import { takeStep } from '@/common/growth/takeStep';
import { ItemUtils } from '@/common/ItemUtils';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { WorkerOpt } from './CaveConst';
import type { HouseVo } from './CaveModel';
import { ResourceConfig } from './ResourceConfig';

const cave = () => App.ControllerManager.getControllerModel(ControllerConst.Cave);

/** A house: its store, what it yields in a cycle, its workers and its next level. */
export class DepotItem extends skinned(BaseCell<HouseVo>, 'DepotItemSkin') {
  protected override dataChanged(): void {
    const { id, lv, num } = this.data;
    const item = ResourceConfig.getCreateIdByHouse(id) ?? 0;
    // For the fields this is the net yield: 10 grown less 2 eaten shows "+8". It drops below zero
    // when the others eat more than is grown, and then the number brings its own minus sign and
    // the colour of a shortage.
    const output = cave().getResInOneTime(id);
    const places = ResourceConfig.getWorkerMaxByHouse(id, lv);
    const store = [ItemUtils.getItemCount(item), ResourceConfig.getCapacityByHouse(id, lv)];
    const eaten = cave().foodEaten(id);
    const { top, cost } = this.#raising;
    this.itemIcon.update({ i: item, c: 0 });
    this.nameLb.text = ItemConfig.getItemName(item);
    this.lvLb.text = String(lv);
    this.storeLb.text = store.join(' / ');
    this.outputLb.text = output < 0 ? String(output) : `+${output}`;
    this.outputLb.color = output < 0 ? Palette.short : Palette.enough;
    this.eatenGp.visible = eaten > 0;
    this.eatenLb.text = String(eaten);
    this.workerLb.text = `${num}/${places}`;
    this.subBtn.setUsable(num > 0);
    // Takes both a free place in this house and an idle worker in the cave.
    this.addBtn.setUsable(num < places && cave().idleWorker > 0);
    this.upBtn.visible = this.upCost.visible = this.raisedGp.visible = !top;
    this.raisedStoreLb.text = String(ResourceConfig.getCapacityByHouse(id, lv + 1));
    this.raisedPlacesLb.text = String(ResourceConfig.getWorkerMaxByHouse(id, lv + 1));
    this.maxLb.visible = top;
    const [price] = cost;
    if (price) this.upCost.setCommCost(price.k, price.v);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The id is read at the moment of the tap, so handlers attached once stay right when the cell
    // is given another house.
    this.tap(this.subBtn, () => applyFunc(ProtoType.RESOURCE_OPTHIRE_REQ, this.data.id, WorkerOpt.REMOVE));
    this.tap(this.addBtn, () => applyFunc(ProtoType.RESOURCE_OPTHIRE_REQ, this.data.id, WorkerOpt.ADD));
    this.tap(this.upBtn, () =>
      takeStep(this.#raising, () => applyFunc(ProtoType.RESOURCE_UPLV_REQ, this.data.id)),
    );
  }

  /**
   * The row of the present level holds the wood for the next one, so the cost is looked up with lv
   * and not lv + 1.
   */
  get #raising(): Step {
    const { id, lv } = this.data;
    const cost = { k: ItemIds.wood, v: ResourceConfig.getWoodCostByUpLv(id, lv) };
    return step({ top: ResourceConfig.getIsHouseMaxLv(id, lv), cost });
  }
}
