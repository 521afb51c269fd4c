/*
 * Shows one office with its name, holder and effects, and opens the choice of a disciple for it.
 * ClanAppointView prepares the data; the cell turns the lock into both the holder's line and the
 * refusal of the button.
 */
import { say } from '@/common/growth/wording';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { formatTextFlow } from '@/framework/helpers/format';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import type { ClanPositionRow } from '../clanRows';
import type { DiscipleVo } from '../DiscipleVo';

/**
 * A config row joined with the clan's present state. holder is undefined for a vacant office, and
 * isLocked means that the clan's level is below the row's unlock.
 */
export interface Office {
  row: ClanPositionRow;
  holder: DiscipleVo | undefined;
  isLocked: boolean;
}

const VACANT = 13381;
const LOCKED = 13382;
const NOT_YET = 13383;

/** An office with its holder and its effects. */
export class ClanAppointItem extends skinned(BaseCell<Office>, 'ClanAppointItemSkin') {
  constructor() {
    super();
    // Bound once for the life of the cell, but data is read at the tap, so a cell that was given
    // another office opens that one.
    this.tap(this.appointBtn, () => App.ViewManager.open(ViewConst.ClanAppointSelectView, this.data.row.id));
  }

  protected override dataChanged(): void {
    const { row, holder, isLocked } = this.data;
    this.nameLb.text = row.name;
    // The lock goes before the holder, and a vacant office falls back to a text id.
    say(this.holderLb, isLocked ? trRich(LOCKED, NumberToChinese(row.unlock)) : (holder?.name ?? VACANT));
    this.effectLb.textFlow = joinRich(
      ClanConfig.getEffects(row.addtion).map(({ desc }) => formatTextFlow(desc)),
    );
    this.icon.data = { discipleVo: holder, isHideName: true, hideAdd: true };
    this.appointBtn.setRefusal(() => (isLocked ? trRich(NOT_YET, NumberToChinese(row.unlock)) : undefined));
  }
}
