/*
 * Shows the present grade beside the next one and leads to spirit injection and purgatory. All
 * three steps are asked of the model at each refresh, so the glow of the button and of both
 * entries follows the state. The grade is raised from here, while the other two only open their
 * own views.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { CircleConfig } from './CircleConfig';
import { CirclePage, PANEL } from './CirclePage';

/** The formation's grade, and the ways to spirit injection and purgatory. */
export class CircleUpgradeView extends CirclePage {
  override refresh(): void {
    const { model } = this;
    const next = model.gradeStep();
    this.showOwn();
    // circle.test opens these by index, injection as 0 and purgatory as 1, so the order matters
    // there. `glows` ends up as false or as the effect itself.
    this.showEntries([
      {
        item: CircleConfig.expItem.k,
        corner: trRich(14430, model.spLv),
        name: 14431,
        glows: model.injectStep().ready && jyan_mc_tx,
        open: () => App.ViewManager.open(ViewConst.CircleInjectView),
      },
      {
        item: CircleConfig.execriseItem.k,
        corner: String(model.gn),
        name: 14436,
        glows: model.purgatoryStep().ready && jyan_mc_tx,
        open: () => App.ViewManager.open(ViewConst.CirclePurgatoryView),
      },
    ]);
    // `gradeadd` is a fraction and is written times 100: 0.15 appears as 15. The multiplication
    // goes through accMul, since plain floating point can leave a tail, as in 0.07 * 100 =
    // 7.000000000000001.
    this.panel.show({
      ...PANEL,
      step: next,
      heading: trRich(13285, accMul(toNumber(CircleConfig.stageMap.get(model.clv)?.gradeadd), 100)),
      now: model.getLvAttr(),
      next: model.getLvAttr(model.g + 1),
      button: {
        label: 13290,
        glows: next.ready,
        run: () => celebrateStep(this, this.applyFunc(ProtoType.CIRCLE_GRADE_UP_REQ)),
      },
    });
  }
}
