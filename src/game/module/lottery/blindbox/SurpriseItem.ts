/*
 * Fills a cell for one pool with its pictures and its items, each item named by its odds. Pictures
 * are numbered from one, so the first cell takes those ending in 1.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { oddsIn, type Pool } from './BlindBoxEvent';

const JACKPOT = { isShowJiaoBiao: true, jiaoBiaoSource: 'jxmh_fonts_xy_png' };

/** What a pool holds, with the odds: first its jackpots. */
export class SurpriseItem extends skinned(BaseCell<Pool>, 'SurpriseItemSkin') {
  protected override dataChanged(): void {
    const { jp, pt } = this.data.items;
    this.bgImg.source = `jxmh_img_jz${this.itemIndex + 1}_png`;
    this.boxImg.source = `jxmh_img_dt${this.itemIndex + 1}_png`;
    // The mark depends on the jackpots standing first: with two of them, places 0 and 1 get it.
    // For later places the spread value is `false`, which adds no fields.
    this.list.items = [...jp, ...pt].map(
      ({ item, w }, place): CommIconData => ({
        item: { i: item.k, c: item.v },
        showName: true,
        newName: oddsIn(this.data, w),
        ...(place < jp.length && JACKPOT),
      }),
    );
  }
}
