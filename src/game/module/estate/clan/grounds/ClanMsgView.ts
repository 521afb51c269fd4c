/*
 * Shows the clan's name, level and progress, and below them every configured level. All of it is
 * drawn anew from the model and the config on each refresh.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import { showBar } from '../showBar';

const LEVEL = 12415;
const AT_TOP = 700;

/** The clan's name and experience, and all its levels. */
export class ClanMsgView extends skinned(BaseView<ClanModel>, 'ClanMsgViewSkin') {
  override refresh(): void {
    const { name, lv, exp, levelRow } = this.model.clan;
    const need = toNumber(levelRow?.exp);
    this.nameLb.text = name;
    this.lvLb.textFlow = trRich(LEVEL, lv);
    // A need below 1 marks the top level: the bar is drawn full, as 1 of 1, with a text in place
    // of the figures.
    if (need < 1) showBar(this.expBar, 1, 1, AT_TOP);
    else showBar(this.expBar, exp, need, `${exp}/${need}`);
    // Each row is copied before it gets the flag, so the shared config stays unchanged.
    setList(
      this.list,
      ClanConfig.clanLv.rows.map((row) => ({ ...row, isCurrent: row.id === lv })),
    );
  }
}
