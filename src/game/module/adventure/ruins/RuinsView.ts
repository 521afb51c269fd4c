import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { FloorEntry } from './RuinsBtn';
import { RuinsConfig } from './RuinsConfig';
import type { RuinsModel } from './RuinsModel';

const ENERGY = 12326;

/** The way into the ruins: the floors, the energy that a run takes, ranking and shop. */
export class RuinsView extends skinned(BaseView<RuinsModel>, 'RuinsViewSkin') {
  static override readonly hears = [ControllerConst.Ruins];

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([undefined, undefined, RuinsConfig.getInitNumber('token_id')]);
    this.countdown(this.timeLb, () => this.model.nextCd, {
      onEnd: () => this.model.nextCd.value && this.#load(),
    });
    this.#load();
  }

  override comeBack(): void {
    this.#load();
  }

  override refresh(): void {
    this.updateView();
  }

  updateView(): void {
    const { model } = this;
    this.energyLb.textFlow = trRich(ENERGY, model.energy);
    this.timeGp.visible = model.getRecoveryTime() > 0;
    setShown(this.boxBtn, model.rewardTimes > 0);
    this.floorList.items = RuinsConfig.floors.map(
      (fid): FloorEntry => ({ fid, enter: () => this.#enter(fid) }),
    );
  }

  #load(): void {
    void this.applyFunc(ProtoType.RUINS_LOAD_REQ);
  }

  /** A run that was left goes on where it stood. */
  #enter(fid: number): void {
    if (fid === this.model.fid) void this.applyFunc(ProtoType.RUINS_RECORD_REQ);
    else void this.applyFunc(ProtoType.RUINS_OPEN_REQ, fid);
  }
}
