import { RewardStrip } from '@/common/popup/reward/RewardStrip';
import { placesOf } from '@/common/rank/awards';
import type { RankRow } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import type { RankAward } from '@/framework/helpers/awards';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const PLACES = 10483;
const SCORE = 1670;

export interface HeldTier {
  award: RankAward;
  /** The picture that names the race. */
  title: string;
  /** What the board says of its first place, which may be listed without anybody on it. */
  holder: RankRow | undefined;
  /** The board has come: without a holder the place is vacant. */
  isKnown: boolean;
}

/** What some places of a race bring. A single place also shows who holds it. */
export class DuanzaoRankTabItemView extends skinned(BaseCell<HeldTier>, 'DuanzaoTabRankItemSkin') {
  readonly #rewards = new RewardStrip(this.rewardScr, this.rewardList);

  protected override dataChanged(): void {
    const { award, title, isKnown } = this.data;
    const isSingle = award.rank1 === award.rank2;
    const holder = isSingle && this.data.holder?.act ? this.data.holder : undefined;
    const score = holder?.xl ?? holder?.fbxl ?? holder?.lbzxl;
    this.titleImg.source = title;
    this.rankLb.textFlow = trRich(PLACES, placesOf(award));
    this.#rewards.show(strToCommIconRenderData(award.items));
    this.vacantLb.visible = isSingle && isKnown && !holder;
    this.headIcon.visible = holder !== undefined;
    if (holder) this.headIcon.update({ fvo: holder.act });
    this.nameLb.text = holder?.act?.n ?? '';
    this.scoreLb.textFlow = score === undefined ? '' : trRich(SCORE, score);
  }
}
