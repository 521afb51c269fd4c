/*
 * Shows one of the player's outings and sends the request that ends it early. Only the team's
 * number is kept from open; refresh fetches the team by it each time, so a team that was taken
 * away is no longer found and showOuting closes the popup.
 */
import { setShown } from '@/common/display/setShown';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BeastActConfig } from '../BeastActConfig';
import { workshop } from '../beastModels';
import type { BattleArrayVo } from './BattleArrayVo';
import { OutingPopup } from './OutingPopup';

const RECALL = 7114;
const TIP = 7116;

/** A team of the player's that is out; he may call it back. */
export class BeastTeamView2 extends OutingPopup {
  #teamId = 0;

  override open(team: Pick<BattleArrayVo, 't'>): void {
    super.open(team);
    this.#teamId = team.t;
    this.commDlg.title = tr(RECALL);
    this.btn.textId = RECALL;
    this.tipLab.textFlow = trRich(TIP, BeastActConfig.getInitValue('stopReward'));
    setShown(this.addGrp, false);
    this.tap(this.btn, () => {
      void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_STOP_REQ, team.t, true);
      this.closeSelf();
    });
  }

  override refresh(): void {
    const { sjyVo } = this.model;
    const team = sjyVo.getTeamVo(this.#teamId);
    // The bar takes getBlood, the share last told, without the healing that getDownBlood would
    // add.
    this.showOuting(team, (pos) => {
      const uid = team?.sm[pos] ?? '';
      return { beastVo: workshop().getBeastVo(uid), bar: sjyVo.getBlood(uid) };
    });
  }

  /**
   * A bought snatch changes only the count, so beasts and countdown are not built anew for it.
   */
  override updateByModel(_model: BaseModel, id?: number): void {
    if (id === ProtoType.MACHINEPLAY_EXPLORE_BUY_RES) this.showSnatches();
    else this.refreshSoon();
  }
}
