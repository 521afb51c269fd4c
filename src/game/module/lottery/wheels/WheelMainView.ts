import type { Container } from 'pixi.js';
import { ItemConfig } from '@/common/config/ItemConfig';
import { CommDialBaseView } from '@/common/lottery/CommDialBaseView';
import type { RewardPreview } from '@/common/popup/reward/CommRewardPreviewView';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { Reward } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseController } from '@/framework/module/BaseController';
import { trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import type { Dial } from '@/game/module/lottery/shared/Dial';
import { rankPreview, recordLines } from '@/game/module/lottery/shared/prizes';
import type { WheelBody, WheelEvent } from './WheelEvent';

/** The screen of the fire wheel, the pets' and the treasures'. */
export class WheelMainView extends CommDialBaseView {
  #dial: Dial | undefined;

  constructor(controller: BaseController, parent: Container) {
    super(controller, parent, (controller.model as WheelEvent).look);
  }

  override updatePush(): void {
    super.updatePush();
    if (!this.#dial?.setRecord && App.ViewManager.isOpen(ViewConst.CommRecord)) this.onRecord();
  }

  protected override initView(): void {
    this.model = this.#event;
    this.helpId = Number(this.#event.actData?.param?.split(',').at(-1));
  }

  protected override updateView(): void {
    const { state, look, actData } = this.#event;
    const { dg, dc, lm } = state.gvo;
    this.tipsStr = trRich(look.tipText, `${dg.v}${ItemConfig.getItemName(dg.k)}`);
    this.setActTime(actData?.time.left() ?? 0);
    this.setCost(dc, state.lt);
    this.initLucky(state.lgs, lm);
    this.setLucky(state.lrIds, state.l);
    this.#dial?.show(state.ls);
    if (this.isDrawing) return;
    this.#dial?.setRecord?.(this.getRecordStr());
    this.#dial?.setPointer?.(this.#lastPlace);
  }

  protected override getDialView(): Dial {
    this.#dial = new this.#event.look.Dial();
    this.recordBtn.visible = !this.#dial.setRecord;
    return this.#dial;
  }

  protected override async showAction(_body: WheelBody, scope: Scope): Promise<void> {
    await this.#dial?.showAction(scope, this.#lastPlace);
  }

  protected override getReward(body: WheelBody): Reward | undefined {
    return body.rws;
  }

  protected override getRecordStr(): Rich {
    return recordLines(this.#event.state.rds, this.#event.look.recordText);
  }

  protected override getLuckyValue(): number {
    return this.#event.state.sc;
  }

  protected override getRewardData(): RewardPreview {
    return rankPreview(Object.entries(this.#event.state.rgs));
  }

  get #event(): WheelEvent {
    return this.controller.model as WheelEvent;
  }

  get #lastPlace(): number {
    return (this.#event.state.rids.at(-1) ?? 1) - 1;
  }
}
