/*
 * Draws a practice room as occupied, free, on sale or waiting for a higher level. Row data decides
 * between the last three, while the disciple is looked up in the clan by uid. An occupied room
 * gets its countdown, pace and multiplier from #showPractice, which also keeps watch for their
 * end; a free one opens the selection of disciples, and one on sale leads to the unlocking view
 * unless the limit of purchases is reached.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import { clanModel } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import { canMultiply, type RoomRow } from './roomRows';

export const ClanProtectMultipleImg = (multiple: number) => `zm_fonts_bs${multiple}_png`;

const NEEDS_LEVEL = 12459;
const FREE = 12460;
const PRACTISING = 12461;
const PACE = 12462;
const NO_MORE_ROOMS = 12633;

/** A protection room. */
export class ClanProtectItem extends skinned(BaseCell<RoomRow>, 'ClanProtectItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.lockBtn, () => {
      if (clanModel().clan.bn >= ClanConfig.getInitNumber('buyNum')) toast(NO_MORE_ROOMS);
      else App.ViewManager.open(ViewConst.ClanPTUnlockView);
    });
  }

  protected override dataChanged(): void {
    const { id, uid, level, isCanUnlock = false } = this.data;
    const disciple = clanModel().clan.getDiscipleVo(uid);
    // Rooms on sale carry isCanUnlock and those to come carry a level, so an owned room has
    // neither and is not locked.
    const isLocked = isCanUnlock || !!level;
    const choose = () => App.ViewManager.open(ViewConst.ClanPTTSelectView, ViewConst.ClanProtectView, id);
    this.lockImg.visible = isLocked;
    this.lockBtn.visible = isCanUnlock;
    this.lockLb.textFlow = level ? trRich(NEEDS_LEVEL, level) : '';
    // An occupied room bears the disciple's name, a locked one no name, and only an open, empty
    // one the text for free.
    this.nameLb.textFlow = disciple || isLocked ? disciple?.getName() : trRich(FREE);
    this.timeLb.visible = this.addGp.visible = this.multipleImg.visible = !!disciple;
    if (disciple) this.#showPractice(disciple);
    else this.headIcon.data = isLocked ? { hideAdd: true } : { isEffect: true, callBack: choose };
  }

  #showPractice(disciple: DiscipleVo): void {
    // The setting holds the interval before the comma and the experience after it.
    const { k: interval, v: exp } = toPair(ClanConfig.getInitValue('practiceBase'), ',');
    this.headIcon.data = { discipleVo: disciple, isHideName: true, callBack: () => toast(PRACTISING) };
    this.multipleImg.source = disciple.r ? ClanProtectMultipleImg(disciple.r) : '';
    setShown(this.addBtn, canMultiply(disciple));
    this.addBtn.viewData = [ViewConst.ClanProtectAddView, this.data.id, disciple];
    this.countdown(this.timeLb, disciple.elt, { format: 1 });

    const isMultiplied = disciple.getDoubleTime() > 0;
    // Overrides the visibility set in dataChanged: being occupied is not enough, the multiplier
    // must still have time left.
    this.multipleImg.visible = isMultiplied;
    // The factor is 1 unless a multiplier is running, so an experience of 10 reads 20 with r = 2
    // and 10 without it.
    this.expLb.textFlow = trRich(PACE, accMul(exp, (isMultiplied && disciple.r) || 1), interval);
    // When the practice is over there is nothing to animate or to wait for.
    if (!disciple.getProtectTime()) return;
    const room = this.data;
    this.clip(this.effectGp, isMultiplied ? 'zm_mc_lgftx2' : 'zm_mc_lgftx');
    // Looks each second whether the practice, or a multiplier that ran when this was drawn, has
    // ended, and then assigns the same row again to draw the new state.
    this.every(1000, () => {
      if (!disciple.getProtectTime() || (isMultiplied && !disciple.getDoubleTime())) this.data = room;
    });
  }
}
