import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';
import type { RankItem, RankRow } from './RankModel';
import { rankValue } from './rankValue';

/** A place in a ranking, and what it brings where the record says so. */
export interface RankLine extends RankItem {
  reward?: readonly CommIconData[];
}

/** A place in a ranking on a line: place, name, value and reward. */
export class CommRankItem2 extends skinned(BaseCell<RankLine>, 'WorldBossRankItemSkin') {
  protected override dataChanged(): void {
    const { rank, rankLbHor, reward } = this.data;
    const { r = 0, act, n }: Partial<RankRow> = rank ?? {};
    this.currentState = reward ? 'rewards' : '';
    this.bgImg.visible = r % 2 === 0;
    this.placeMark.place = r;
    if (rankLbHor !== undefined) this.placeMark.horizontalCenter = rankLbHor;
    this.nameLb.text = act?.n ?? String(n ?? '');
    this.valueLb.text = rankValue(this.data);
    this.rewardList.items = reward ?? [];
  }
}
