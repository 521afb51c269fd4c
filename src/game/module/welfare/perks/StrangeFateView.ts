/*
 * Shows a pool of possible items from the configuration, marks those the player has already won,
 * and offers an advert while gifts are left. The pool stays the same for everyone; only the marks,
 * the button and the line with the number left come from the model at each refresh.
 */
import { setList } from '@/common/list/setList';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { weightStrToPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { type AdvertGift, AdvertGiftView } from './AdvertGiftView';
import { QQProgramConfig } from './QQProgramConfig';

const GIFTS_LEFT = 12395;
const SOME = 10243;
const NONE = 10008;

/** One item out of a pool for each advert. */
export class StrangeFateView extends skinned(AdvertGiftView, 'StrangeFateViewSkin') {
  override refresh(): void {
    const { qyrw, strangeFatesLeft: left } = this.model;
    App.MCUtils.setLight(this.mainbtn, left > 0);
    this.mainbtn.setUsable(left > 0);
    const pool = weightStrToPairList(QQProgramConfig.getInitValue('qiyuanGift'));
    const cells = strToCommIconRenderData(pool).map((cell) => {
      // Id and amount must both agree, so the same item in another amount stays unmarked. Number
      // on both sides lets a value held as text match a numeric one.
      const isWon = qyrw.some(
        ({ k, v }) => Number(k) === Number(cell.item.i) && Number(v) === Number(cell.item.c),
      );
      // The key is set to undefined for items not won, so the cell carries no mark.
      return { ...cell, showImgSource: isWon ? 'fbzp_img_yhd_png' : undefined };
    });
    setList(this.mainList, cells);
    this.haveLb.textFlow = new Rich(`${trRich(GIFTS_LEFT)}${trRich(left > 0 ? SOME : NONE, left)}`);
  }

  protected override get gift(): AdvertGift {
    const left = this.model.strangeFatesLeft;
    return { scene: 5, request: ProtoType.QQ_QIYUANGIFT_REQ, reply: ProtoType.QQ_QIYUANGIFT_RES, left };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.mainbtn, () => this.watch());
  }
}
