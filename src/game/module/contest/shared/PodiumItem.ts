import type { Look } from '@/common/figure/look';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

interface Place {
  r: number;
  vo?: Look;
  /** His points, and the id of a text of its own for them. */
  s?: number;
  params?: number;
}

/** One of the three best players at the end of a contest. */
export abstract class PodiumItem extends skinned(BaseCell<Place>, 'WarfareRankFinalItemSkin') {
  /** What the contest calls its points. */
  protected abstract readonly pointsTextId: number;

  protected override dataChanged(): void {
    const { r, vo, s = 0, params } = this.data;
    this.iconImg.source = `sjfz_img_bfph${r}_png`;
    this.avatarIcon.update({ fvo: vo });
    this.nameLb.text = vo?.n ?? '';
    this.qyLb.textFlow = params ? trRich(params, s) : new Rich(`${trRich(this.pointsTextId)}：${s}`);
  }
}
