import { rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { TopPlayer } from '../warfareRecords';

const POINTS = 11076;

/** One of the three best players. */
export class WarfareRankFinalItem extends skinned(BaseCell<TopPlayer>, 'WarfareRankFinalItemSkin') {
  protected override dataChanged(): void {
    const { r, vo, s, params } = this.data;
    this.iconImg.source = `sjfz_img_bfph${r}_png`;
    this.avatarIcon.update({ fvo: vo });
    this.nameLb.text = vo?.n ?? '';
    this.qyLb.textFlow = params ? trRich(params, s) : rich(`${tr(POINTS)}：${s}`);
  }
}
