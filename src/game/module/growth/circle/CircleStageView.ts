/*
 * Draws the stage tab, whose button sends one of two requests: for the next eye while some are
 * lacking, for the formation itself once `hasAllEyes` holds. Only the latter goes on after its
 * reply, by opening a comparison of the formation before and after.
 */
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { CircleConfig } from './CircleConfig';
import { CirclePage, PANEL } from './CirclePage';

/** The formation's stage: its eyes are condensed one by one, then the formation itself. */
export class CircleStageView extends CirclePage {
  override refresh(): void {
    const { model } = this;
    const { clv, ce, hasAllEyes } = model;
    const eyes = toNumber(CircleConfig.stageMap.get(clv)?.eyes);
    const next = model.stageStep();
    this.showOwn();
    this.showEntries([
      {
        icon: 'fz_img_preview_png',
        name: 13280,
        open: () => App.ViewManager.open(ViewConst.CircleStageLookView, this.model.t),
      },
    ]);
    const stage = `${NumberToChinese(clv)}阶`;
    // The preview matches what the button will do. At stage 1 with 1 of 3 eyes it shows stage 1
    // with 2 eyes; with all eyes it shows stage 2 with 0.
    this.panel.show({
      ...PANEL,
      step: next,
      now: model.getStageAttr(),
      next: hasAllEyes ? model.getStageAttr(clv + 1, 0) : model.getStageAttr(clv, ce + 1),
      bar: { value: ce, maximum: eyes, text: next.top ? stage : `${stage} · 阵眼 ${ce}/${eyes}` },
      button: hasAllEyes
        ? { label: '凝阵', run: () => void this.#condense() }
        : { label: '凝聚阵眼', run: () => this.applyFunc(ProtoType.CIRCLE_EYE_CONDENSED_REQ) },
    });
  }

  async #condense(): Promise<void> {
    const state = () => [this.model.t, this.model.clv, this.model.getStageAttr()] as const;
    // Has to be read before the request is sent, as the reply changes the model.
    const before = state();
    // Without an answer nothing opens. The second call of `state` reads the model after the reply,
    // and the two spreads fill the six positions of CircleStageShowView.open in order.
    if (await this.answerTo(this.applyFunc(ProtoType.CIRCLE_CONDENSED_REQ)))
      App.ViewManager.open(ViewConst.CircleStageShowView, ...before, ...state());
  }
}
