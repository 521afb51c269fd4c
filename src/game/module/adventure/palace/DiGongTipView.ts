import { setShown } from '@/common/display/setShown';
import { letsIn } from '@/common/hubs/letsIn';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { DiGongConfig } from './DiGongConfig';
import type { DiGongModel } from './DiGongModel';
import { enterMaze } from './enterMaze';

/** Tells of a palace: the player enters it, or has it swept once he has cleared it. */
export class DiGongTipView extends skinned(BaseView<DiGongModel>, 'DiGongTipViewSkin') {
  #chosen = 0;

  override open(type: number): void {
    super.open(type);
    this.#chosen = type;
    this.every(1000, () => this.#showSweep());
  }

  override refresh(): void {
    const { name = '', icom = '' } = DiGongConfig.base.get(this.#type) ?? {};
    this.commDlg.title = name;
    this.bannerImg.source = icom;
    this.layersLb.text = DiGongConfig.getMapConf(this.#type).length;
    const { i, c } = DiGongConfig.getMopUpCost(this.#type);
    this.costText.setCommCost(i, c);
    this.sweepBtn.setRefusal(() => shortOf(DiGongConfig.getMopUpCost(this.#type)));
    this.rewardRow.show(strToCommIconRenderData(this.model.isSwept(this.#type) ? this.model.swOb : []));
    this.#showSweep();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.enterBtn, () => void this.#enter());
    this.tap(this.unlockBtn, () => this.applyFunc(ProtoType.PALACE_UNLOCKSWEEP_REQ));
    this.tap(this.claimBtn, () => this.applyFunc(ProtoType.PALACE_SWEEPRW_REQ));
    this.sweepBtn.costs = true;
    this.tap(this.sweepBtn, () => void this.applyFunc(ProtoType.PALACE_SWEEP_REQ, this.#type));
  }

  /**
   * The palace that is told of. One that is being swept comes before the chosen one: the player may have outgrown it
   * since, and then finds its rewards nowhere else.
   */
  get #type(): number {
    const { sdc } = this.model;
    return sdc && this.model.isSwept(sdc) ? sdc : this.#chosen;
  }

  async #enter(): Promise<void> {
    if (await letsIn(this.applyFunc(ProtoType.PALACE_SEL_REQ, this.#type))) enterMaze();
  }

  #showSweep(): void {
    const { model } = this;
    const isSwept = model.isSwept(this.#type);
    const isCleared = model.digongVo.isCanMopUp(this.#type);
    const left = model.getMopUpTime();
    // A sweep is paid when it begins.
    setShown(this.costGp, !isSwept);
    setShown(this.timeGp, isSwept && left > 0);
    setShown(this.claimBtn, isSwept && left === 0);
    setShown(this.unlockBtn, isCleared && !isSwept && !model.ulsw);
    setShown(this.sweepBtn, isCleared && !isSwept && Boolean(model.ulsw));
    setShown(this.enterBtn, !isSwept);
    this.timeLb.text = formatByType(Math.max(0, left) * 1000, 3);
  }
}
