/*
 * Shows the outcome of two kinds of fight in one window, told apart by whether `pos` is given. A
 * march fills the grade, its stars and the gains; a fight for a seat shows, if won, who was beaten
 * and which seat it was. A loss also keeps `loseJump`, and leaving by the button or the cover then
 * calls `resultSources.comfort` before closing.
 */
import { setShown } from '@/common/display/setShown';
import type { FightReport } from '@/common/fight/FightReport';
import { resultSources } from '@/common/popup/result/resultSources';
import { Palette } from '@/engine/Palette';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Contestant } from '@/game/module/contest/shared/Contestant';
import { CrossmacthConfig } from './CrossmacthConfig';

const NAME = 711;
const BEATEN = 11652;
const SEAT = 11653;

/** A march with its gains, step and stars, or a fight for the seat `pos` against `cvo`. */
export interface MatchResult {
  rst: FightReport;
  ob?: ItemPair[];
  r?: number;
  exp?: number;
  cvo?: Contestant;
  pos?: number;
}

/** How a fight between servers ended. */
export class CrossmacthResultView extends skinned(BaseView, 'CrossmacthResultSkin') {
  override open(result: MatchResult): void {
    super.open(result);
    const { rst, ob, r = 0, exp, pos } = result;
    const isWon = Boolean(rst.v);
    // Compared with undefined, so that a `pos` of 0 is a seat too.
    const isOfSeat = pos !== undefined;
    this.bgImg.source = isWon ? 'jsjm_img_zdsl_png' : 'jsjm_img_tzsb_png';
    if (isWon) setShown(this.loseJump, false);
    else this.loseJump.initData(() => this.closeSelf());
    setShown(this.matchGp, !isOfSeat);
    // A lost fight for a seat shows neither group.
    setShown(this.seatGp, isOfSeat && isWon);
    if (isOfSeat) this.#showSeat(result);
    else {
      // Without `exp` the badge hides its stars; a step outside the table leaves its picture
      // empty.
      this.gradeIcon.data = { res: CrossmacthConfig.typeOfStep(r)?.icon, exp };
      this.rewardRow.show(strToCommIconRenderData(ob));
      this.showGainsLater(ob);
    }
    for (const part of [this.okBtn, this.coverRect]) {
      this.tap(part, () => {
        if (!isWon) resultSources.comfort();
        this.closeSelf();
      });
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_result');
  }

  #showSeat({ cvo, pos }: MatchResult): void {
    if (!cvo) return;
    const name = `${cvo.alias ?? ''}${cvo.n}`;
    this.headIcon.update({ cvo }, Palette.cream, trRich(NAME, name));
    this.seatLb.textFlow = joinRich([trRich(BEATEN, name), trRich(SEAT, pos)]);
  }
}
