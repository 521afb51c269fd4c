/*
 * Draws one opponent in the drill's list and decides what his button does. One rank comparison
 * picks the button's text, its look and its action, so the three agree. A challenge asks the
 * server about that rank, and the controller opens the attack from the answer. A sweep first asks
 * whether to go once or often, then hands both clans and the number of sweeps to the sweep view.
 */
import { rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import { ClanBuildEnum } from '../ClanConst';
import { clanModel, drillModel, levelBadge } from '../clanScreens';
import { ClanarenaConfig } from './ClanarenaConfig';
import { ClanarenaConst } from './ClanarenaConst';
import type { Opponent } from './drillRecords';
import { scoreOf } from './teams';

const UNRANKED = 9181;
const SCORE = 12603;
const BONUS = 12980;
const CHALLENGE = 1506;
const SWEEP = { button: 869, title: 861, question: 870, once: 863, often: 864 };

/** An opponent. One who ranks above the player is challenged, any other is swept, such as one without a rank. */
export class ClanDrillItem extends skinned(BaseCell<Opponent>, 'ClanDrillItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Set up once while the cell's data can change, so the opponent is read from `this.data` at
    // the tap. The constant is a key that stays out of the request body; the controller compares
    // it to tell a challenge from a mere look.
    this.tap(this.fightBtn, () => {
      if (this.#isAbove)
        applyFunc(ProtoType.CLAN_ARENA_CHECK_REQ, this.data.r, ClanarenaConst.update_ClanPVPView);
      else offerSweep(this.data);
    });
  }

  protected override dataChanged(): void {
    const { r, isSelf, isNpc, cn, clv, scs, fs, exAttr, ywtlv } = this.data;
    const { clan } = clanModel();
    const hall = isSelf ? clan.getBuildLv(ClanBuildEnum.drill) : (ywtlv ?? 1);
    const bonus = (isNpc && !isSelf ? exAttr : ClanConfig.drillMap[hall]) ?? 0;
    // For others `||` is deliberate: a score of 0, like a missing one, falls back to the sum over
    // the defenders of all their teams.
    const score = isSelf
      ? (scs ?? 0) + drillModel().getDefenceScore()
      : scs || scoreOf(Object.values(fs ?? {}).flat());
    this.bgImg.source = isSelf ? 'zm_img_bmpm_png' : 'gf_img_xxct_png';
    this.rankLb.textFlow = r ? rich(r) : trRich(UNRANKED);
    this.lvImg.source = levelBadge((isSelf ? clan.lv : clv) || 1);
    this.nameLb.text = (isSelf ? clan.name : cn) ?? '';
    this.scoreLb.textFlow = trRich(SCORE, score);
    this.bonusLb.textFlow = trRich(BONUS, accMul(bonus, 100));
    this.fightBtn.visible = !isSelf;
    this.fightBtn.textId = this.#isAbove ? CHALLENGE : SWEEP.button;
    this.fightBtn.look = this.#isAbove ? 'gold' : 'jade';
  }

  get #isAbove(): boolean {
    const { myRank } = drillModel();
    // With rank 12, an opponent at 5 is above and one at 20 is not; one without a rank counts as
    // infinity, so 12 is not greater. A player without a rank gets 0 and may challenge everyone.
    return !myRank || myRank > (this.data.r || Number.POSITIVE_INFINITY);
  }
}

function offerSweep({ clv, cn }: Opponent): void {
  const sweep = (wanted: number) => {
    // Counted at the tap, not when the question opens, so challenges used meanwhile are taken into
    // account.
    const count = drillModel().getSweeps(wanted);
    const { lv, name } = clanModel().clan;
    if (count) App.ViewManager.open(ViewConst.ClanDrillSweepView, lv, name, clv, cn, count);
    else App.ViewManager.open(ViewConst.ClanDrillAddView);
  };
  App.ViewManager.open(ViewConst.CommonTipNewView, {
    title: tr(SWEEP.title),
    contStr: trRich(SWEEP.question),
    leftBtnStr: tr(SWEEP.once),
    leftBtnBgStr: 'com_btn_yellow_png',
    leftCallBack: () => sweep(1),
    rightBtnStr: tr(SWEEP.often),
    rightCallBack: () => sweep(ClanarenaConfig.getInitNumber('quickFight')),
  });
}
