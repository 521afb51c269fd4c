/*
 * Draws one fight as a list cell, with a title, a time and a card for each side, and asks for its
 * report on a tap. The tap reads `data` at that moment, so it follows whichever fight the cell
 * holds then. Whether both fighters are present decides both the replay and the marks.
 */
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LEADER_BOUT } from '../LegionDuelConst';
import type { SideCard } from '../LegionDuelSide';
import { SMALL_MARKS } from '../LegionDuelSide';
import type { LegionDuelBoutVo, LegionDuelFighterVo } from '../records';
import { present } from '../records';

const GAME = 14320;
const TEAM = 14274;
const TIME = 14325;
const POWER = 14326;
const WINS = 14327;
const NO_REPORT = 14345;

/** One fight of a bout; a tap replays it. */
export class LegionDuelBoutItem extends skinned(BaseCell<LegionDuelBoutVo>, 'LegionDuelBoutItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => {
      // With a side missing only the toast answers, and no request goes out.
      if (!this.#hasBoth) toast(NO_REPORT);
      else void applyFunc(ProtoType.LEGIONDUEL_REPORT_REQ, this.data.rid);
    });
  }

  protected override dataChanged(): void {
    const { idx = 0, bout, date, left, right, lwn, rwn } = this.data;
    this.titleLb.textFlow = trRich(bout === LEADER_BOUT ? GAME : TEAM, NumberToChinese(idx));
    this.timeLb.textFlow = trRich(TIME, ...DateUtils.getTimeStr(date));
    this.leftCard.show(this.#cardOf(left, lwn));
    this.rightCard.show(this.#cardOf(right, rwn));
  }

  get #hasBoth(): boolean {
    return Boolean(present(this.data.left) && present(this.data.right));
  }

  /**
   * A side without a `vo` yields no card data at all, and a fighter without a count of wins is
   * shown with 0.
   */
  #cardOf(fighter: LegionDuelFighterVo | undefined, wins = 0): SideCard | undefined {
    if (!fighter?.vo) return undefined;
    const { vo, s = 0 } = fighter;
    const { win } = this.data;
    // A mark needs a winner and two fighters. With `win` 20, fighter 20 gets the first of the
    // marks and fighter 10 the second; without an opponent neither side gets one.
    const mark = win && this.#hasBoth ? SMALL_MARKS[vo.aid === win ? 0 : 1] : '';
    return {
      fighter: vo,
      name: vo.n,
      lines: [trRich(POWER, getResourcesStr(s, 0.1)), trRich(WINS, wins)],
      mark,
    };
  }
}
