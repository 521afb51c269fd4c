import { AvatarUtil } from '@/common/AvatarUtil';
import type { FightArmy, FightReport } from '@/common/fight/FightReport';
import { resultLooks } from '@/common/popup/result/looks';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseView } from '@/framework/view/BaseView';

const FIELD = 'zd_bg_zdcj01_jpg';

/** Milliseconds until one side falls, and for which the result then stays. */
const FIGHTING = 1600;
const RESULT = 3000;

/** A battle: both sides, how it ends, and the way back by a tap or by itself. The player's side stands right. */
export class FightBattleView extends skinned(BaseView, 'FightBattleSkin') {
  #callBack: (() => void) | undefined;

  /** Shows a report; one without armies is over at once. The callback comes when the screen closes. */
  playReport(report: FightReport = {}, callBack?: () => void): void {
    this.#callBack = callBack;
    const { ws, aas = [], pas = [] } = report;
    if (ws && aas.length && pas.length) void this.#play(report, aas, pas);
    else this.closeSelf();
  }

  override close(): void {
    super.close();
    const callBack = this.#callBack;
    this.#callBack = undefined;
    callBack?.();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.bgImg, () => this.closeSelf());
  }

  async #play(report: FightReport, attackers: readonly FightArmy[], defenders: readonly FightArmy[]) {
    const isAttacker = !report.ais || report.ais.includes(Number(AvatarUtil.getAid()));
    const isWon = Boolean(report.v) === isAttacker;
    const [own, others] = isAttacker ? [attackers, defenders] : [defenders, attackers];
    this.bgImg.source = report.bgStr || FIELD;
    this.ownList.items = own[0]!.us;
    this.otherList.items = others[0]!.us;
    this.tween(this.ownList).set({ alpha: 0 }).to({ alpha: 1 }, 300);
    this.tween(this.otherList).set({ alpha: 0 }).to({ alpha: 1 }, 300);
    await this.wait(FIGHTING);
    setGray(isWon ? this.otherList : this.ownList, true);
    this.titleGp.data = isWon ? resultLooks.victory : resultLooks.defeat;
    await this.wait(RESULT);
    this.closeSelf();
  }
}
