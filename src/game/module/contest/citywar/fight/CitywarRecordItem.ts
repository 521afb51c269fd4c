/*
 * Turns a fight told as attacker and defender into left and right as the player sees it, and hands
 * each half to its own cell.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { skinned } from '@/engine/ui/Component';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Fighter, FightRecord } from '../citywarRecords';
import { PUPPET_MARK } from './fights';

/**
 * Puppet figures win over his own when they aren't 0: a puppet at 30 after -30 gives 30, -30 and
 * the mark.
 */
const sideOf = (vo: Fighter, troops = 0, change = 0, puppet = 0, puppetChange = 0) => ({
  vo,
  troop: puppet || troops,
  value: puppetChange || change,
  str: puppet || puppetChange ? trRich(PUPPET_MARK) : '',
});

/** A fight, with the player's side on the left. */
export class CitywarRecordItem extends skinned(BaseCell<FightRecord>, 'CitywarRecordItemSkin') {
  protected override dataChanged(): void {
    const { a, d, ab, abc, apb, apbc, db, dbc, dpb, dpbc, isAtkWin } = withoutNulls(this.data);
    const attacker = sideOf(a, ab, abc, apb, apbc);
    const defender = sideOf(d, db, dbc, dpb, dpbc);
    const hasAttacked = AvatarUtil.isMe(a.aid);
    this.leftItem.data = { ...(hasAttacked ? attacker : defender), state: 'left' };
    this.rightItem.data = { ...(hasAttacked ? defender : attacker), state: 'right' };
    // Equal means that the player won: he attacked and the attacker won, or he defended and the
    // attacker didn't.
    this.resultImg.source = Boolean(isAtkWin) === hasAttacked ? 'dw_fonts_sheng_png' : 'dw_fonts_bai_png';
  }
}
