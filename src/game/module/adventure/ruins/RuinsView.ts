import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { letsIn } from '@/common/hubs/letsIn';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { FloorEntry } from './RuinsBtn';
import { RuinsConfig } from './RuinsConfig';
import type { RuinsModel } from './RuinsModel';

const ENERGY = 12326;
const ABANDON = '另一层的探索尚未结束，进入此层便会放弃其进度。确定进入吗？';

/** The way into the ruins: the floors, the energy that a run takes, ranking and shop. */
export class RuinsView extends skinned(BaseView<RuinsModel>, 'RuinsViewSkin') {
  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([undefined, undefined, RuinsConfig.getInitNumber('token_id')]);
    this.countdown(this.timeLb, () => this.model.nextCd, {
      onEnd: () => this.model.nextCd.value && this.#load(),
    });
    this.eachConnection(() => this.#load());
  }

  override refresh(): void {
    this.updateView();
  }

  /** The reply that ended a run may come when the player has left its map. */
  override updateByModel(): void {
    this.refreshSoon();
    if (!App.ViewManager.isOpen(ViewConst.RuinsMapView)) this.model.openResultView();
  }

  updateView(): void {
    const { model } = this;
    this.energyLb.textFlow = trRich(ENERGY, model.energy);
    setShown(this.timeGp, model.getRecoveryTime() > 0);
    setShown(this.boxBtn, model.rewardTimes > 0);
    this.floorList.items = RuinsConfig.floors.map(
      (fid): FloorEntry => ({ fid, enter: () => this.#enter(fid) }),
    );
  }

  #load(): void {
    void this.applyFunc(ProtoType.RUINS_LOAD_REQ);
  }

  /** A run that was left goes on where it stood, unless the server knows of none. Another floor takes its place. */
  async #enter(fid: number): Promise<void> {
    const isUnderWay = fid === this.model.fid;
    if (this.model.fid && !isUnderWay && !(await confirm({ contStr: ABANDON }))) return;
    const run = isUnderWay
      ? this.applyFunc(ProtoType.RUINS_RECORD_REQ)
      : this.applyFunc(ProtoType.RUINS_OPEN_REQ, fid);
    const isLetIn = await letsIn(run);
    const answer = await run;
    if (isLetIn) App.ViewManager.open(ViewConst.RuinsMapView);
    else if (isUnderWay && answer?.state && !answer.ok) {
      // The load leaves out what there is none of.
      this.model.fid = 0;
      this.#load();
    }
  }
}
