/*
 * Shows how many workers are idle, lists the houses and hires further workers. The rows send the
 * requests of their own houses, so only hiring is handled here. Each model update asks for a
 * refresh, and the result of a cycle also starts the flying lines.
 */
import { type Step, step } from '@/common/growth/step';
import { takeStep } from '@/common/growth/takeStep';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { CaveModel } from './CaveModel';
import { ResourceConfig } from './ResourceConfig';

/** Hires workers, sends them to the four houses and enlarges those. */
export class DepotView extends skinned(BaseView<CaveModel>, 'DepotViewSkin') {
  override open(): void {
    super.open();
    this.countdown(this.timeLb, () => this.model.cd, { format: 3 });
  }

  override refresh(): void {
    const { hvs, idleWorker, workers } = this.model;
    const { top, cost } = this.#hiring;
    const [price] = cost;
    this.idleLb.text = `${idleWorker} / ${workers}`;
    setList(this.houseList, hvs);
    this.hireBtn.setUsable(!top);
    this.hireCost.visible = price !== undefined;
    if (price) this.hireCost.setNamedCost(price);
  }

  override updateByModel(_model: BaseModel, id?: number, changes: readonly ItemPair[] = []): void {
    this.refreshSoon();
    if (id === ProtoType.RESOURCE_PRURES_RES) this.resFly.initData(changes);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.hireBtn, () => takeStep(this.#hiring, () => this.applyFunc(ProtoType.RESOURCE_HIRE_REQ)));
  }

  get #hiring(): Step {
    // Rows count hired workers from 1: with 3 hired, row 4 prices the next. Granted workers (ha)
    // are left out, so they don't raise the price. A missing row means that nobody more can be
    // hired, which disables the button.
    const next = ResourceConfig.getHireData(this.model.ht + 1);
    return step({ top: !next, cost: next?.cost });
  }
}
