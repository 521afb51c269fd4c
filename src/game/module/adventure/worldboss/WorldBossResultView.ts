/*
 * Shows the damage and rewards of one battle and closes itself once the countdown on its OK button
 * runs out. Opening stores the result, draws it and starts a one-second timer; a tap on the
 * background or the button closes it sooner. Either way close() does the follow-up: a toast with
 * the damage, the delayed gains, and the damage animation on the boss screen if that is open.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { shortDamage } from '@/game/module/adventure/shared/bossLines';
import { BossHit } from './WorldBossConst';
import type { WorldBossModel } from './WorldBossModel';
import { WorldBossView } from './WorldBossView';

const CONFIRM = 312;
const DAMAGE = 10324;
const DEALT = 10415;
/** Seconds until it goes by itself. */
const STAY = 5;
/** Milliseconds from then until the gains fly. */
const GAINS_DELAY = 1800;

/** For the gains, which come after the popup has gone. */
const afterwards = new ModuleScope();

export interface WorldBossResult {
  total: number;
  ob?: readonly ItemPair[];
}

/** The damage and the rewards of a battle against the boss. */
export class WorldBossResultView extends skinned(BaseView<WorldBossModel>, 'WorldBossResultSkin') {
  result: WorldBossResult = { total: 0 };
  leftTime = STAY;

  override open(result: WorldBossResult): void {
    super.open(result);
    this.result = result;
    // Set again at each opening, because the field initialiser runs once per instance.
    this.leftTime = STAY;
    this.lbTip.textFlow = trRich(DAMAGE, shortDamage(result.total));
    this.dgRewards.show(strToCommIconRenderData(result.ob));
    this.#countDown();
    this.every(1000, () => {
      if (this.leftTime > 0) this.#countDown();
      else this.closeSelf();
    });
  }

  override close(): void {
    super.close();
    const { ob } = this.result;
    toast(DEALT, shortDamage(this.model.hurt));
    // The callback holds this local ob, so opening the popup again with another result doesn't
    // change the gains already under way.
    if (ob) afterwards.every(GAINS_DELAY, () => services.showItems(ob), 1);
    const screen = App.ViewManager.getOpenView(ViewConst.WorldBossView);
    // No gains are passed along, since they were scheduled just above.
    if (screen instanceof WorldBossView) screen.startLoad(BossHit.NORMAL);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_result');
    for (const part of [this.rectBg, this.btnOk]) this.tap(part, () => this.closeSelf());
  }

  /**
   * Decrements before it writes: the label starts at 4, shows 0 after four seconds, and the tick
   * at five seconds closes the view.
   */
  #countDown(): void {
    this.btnOk.label = tr(CONFIRM, --this.leftTime);
  }
}
