/*
 * Fills one row of the board from the `rank` entry of its data. Defaults stand in for a missing
 * entry, so the labels are still written.
 */
import type { RankItem, RankRow } from '@/common/rank/RankModel';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const CHAPTER = 11361;

/** A player with his server and the chapter that he has reached. */
export class ShenmoRankItem extends skinned(BaseCell<RankItem>, 'ShenmoRankItemSkin') {
  protected override dataChanged(): void {
    const { r = 0, act, sid = '', smd }: Partial<RankRow> = this.data.rank ?? {};
    this.placeMark.place = r;
    // Without `act` the icon isn't updated.
    if (act) this.headIcon.update({ fvo: act });
    this.nameLb.text = act?.n ?? '';
    this.serverLb.text = `s.${sid}`;
    this.chapterLb.textFlow = trRich(CHAPTER, smd ?? 0);
  }
}
