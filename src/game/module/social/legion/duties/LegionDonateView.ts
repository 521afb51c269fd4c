/*
 * Draws the reward boxes and one cell for each way to donate, both worked out afresh from the
 * model and the configuration whenever `refresh` runs. A tap in a cell comes back through
 * `donateCB` to `#donate`, which checks the price and sends the request. The answer leads to
 * `#show` once more, this time with the critical factor for the cell that was used.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { setList } from '@/common/list/setList';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { ProtoType } from '@/framework/ids/ProtoType';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import type { DonateData } from './LegionDonateRender';

/** The ways to donate, and the boxes that the day's activity opens. */
export class LegionDonateView extends skinned(GuildScreen, 'LegionDonateViewSkin') {
  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.Spirit, ItemIds.wood, ItemIds.iron]);
  }

  override refresh(): void {
    this.#show();
  }

  #show(luckyId?: Numeric, critical = 0): void {
    const { act, ars, dns } = this.model;
    this.activityLb.text = act;
    const boxes = LegionConfig.getDonateReward().map(({ score, ob }) => ({
      num: score,
      reward: ob,
      isReceive: ars.includes(score),
      claim: () => this.applyFunc(ProtoType.LEGION_ACTREWARD_REQ, score),
    }));
    this.boxBar.show(boxes, act);
    const kinds = LegionConfig.getDonateList().map((donateConf): DonateData => {
      // The list holds one price per donation, so its length is also the limit. With a cost of
      // "10;20;30" and one donation made, the next costs 20; after three, `isOver` is true and the
      // price falls back to 0.
      const prices = splitMuilt(donateConf.cost, ';').map(Number);
      const donateNum = dns[donateConf.id] ?? 0;
      return {
        donateConf,
        donateNum,
        donateNumMax: prices.length,
        isOver: donateNum >= prices.length,
        costNum: prices[donateNum] ?? 0,
        showBj: donateConf.id === luckyId ? critical : 0,
        donateCB: (kind) => this.#donate(kind),
      };
    });
    setList(this.list, kinds);
  }

  async #donate({ donateConf: { id, costtype }, costNum }: DonateData): Promise<void> {
    if (!canPay({ k: Number(costtype), v: costNum }, helps())) return;
    const body = await this.answerTo(this.applyFunc(ProtoType.LEGION_CONTRIBUTE_REQ, id));
    // An ordinary refresh passes no id, so every `showBj` is 0 and nothing is announced.
    if (body) this.#show(id, body.crit);
  }
}
