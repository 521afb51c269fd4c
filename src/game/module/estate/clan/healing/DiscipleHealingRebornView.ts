/*
 * Offers the revival of one disciple at the configured price and, once that can be paid, sends the
 * request and closes.
 */
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { askAndClose, SHORT_OF } from '../clanScreens';
import { DiscipleScreen } from '../disciples/DiscipleScreen';

const REVIVE = 1440;
const COST = 9045;

/** Brings a dead disciple back. */
export class DiscipleHealingRebornView extends skinned(DiscipleScreen, 'DiscipleHealingRebornViewSkin') {
  override refresh(): void {
    const cost = ClanConfig.getInitCost('deadCost');
    // The price is checked at the time of the tap, not of the refresh, and the request goes out
    // only if that check passes.
    const backcall = () =>
      canPay(cost, helps(SHORT_OF)) && askAndClose(this, ProtoType.CLAN_REBORN_REQ, this.disciple.uid);
    this.icon.data = { discipleVo: this.disciple };
    this.sureBtn.data = {
      btnLb: tr(REVIVE),
      itemId: cost.k,
      needNum: cost.v,
      i18id1: COST,
      i18id2: COST,
      backcall,
    };
  }
}
