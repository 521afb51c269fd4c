/*
 * Shows the reward, the guild's record and the countdown, with one button that either signs the
 * guild up or enters. Messages refresh the whole page, while each second renews only the countdown
 * and the reason for which the button refuses. A successful sign-up goes on to the teams without
 * another tap.
 */
import type { Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { LegionPower } from '@/game/module/social/legion/LegionConst';
import { LegionDuelConfig } from '../LegionDuelConfig';
import { LegionDuelStateType } from '../LegionDuelConst';
import { standingLines } from '../wordings';
import { DuelPage } from './DuelPage';
import { signUpLine } from './phaseLines';

const ENTER = 14282;
const SIGN_UP = 14267;
const NOT_YET = 14340;
const GUILD_TOO_LOW = 14331;
const NO_RIGHT = 14330;
const NOT_NOW = 14343;

/** What there is to win, how the guild has fared, and the sign-up. */
export class LegionDuelSignPage extends skinned(DuelPage, 'LegionDuelSignPageSkin') {
  override hear(messageId?: number): void {
    this.refresh();
    // The answer to this request is what makes the main view open the team page.
    if (messageId === ProtoType.LEGIONDUEL_SIGN_RES) applyFunc(ProtoType.LEGIONDUEL_ENTERREADY_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.rewardRow.show(strToCommIconRenderData(LegionDuelConfig.getInitValue('reward'), false, false));
    // `ap` is read at the tap, so the button follows a sign-up that came after the page was built.
    this.tap(this.signBtn, () =>
      applyFunc(this.model.ap ? ProtoType.LEGIONDUEL_ENTERREADY_REQ : ProtoType.LEGIONDUEL_SIGN_REQ),
    );
  }

  protected override refresh(): void {
    const { s, ap } = this.model;
    [this.groupLb.textFlow, this.peakLb.textFlow] = standingLines(this.model);
    // While the contest is shut the button offers the sign-up, even if `ap` is still set.
    this.signBtn.textId = s !== LegionDuelStateType.shut && ap ? ENTER : SIGN_UP;
    this.tick();
  }

  protected override tick(): void {
    this.timeLb.textFlow = signUpLine(this.model);
    // Renewed each second because a countdown can run out without any message.
    this.signBtn.setRefusal(() => this.#refusal);
  }

  /** Why the player can neither sign his guild up nor enter. */
  get #refusal(): Wording | undefined {
    const { model } = this;
    const guild = App.ControllerManager.getControllerModel(ControllerConst.Legion);
    const need = Number(LegionDuelConfig.getInitValue('legionLv'));
    if (model.getReadyTime()) return NOT_YET;
    // A guild without a known level counts as level 1: with 3 needed, it is refused just like one
    // at level 2.
    if ((guild.legionVo?.lv || 1) < need) return trRich(GUILD_TOO_LOW, need);
    // Has to precede the check of rights: once the guild is signed up, members who may not sign it
    // up can still enter.
    if (model.ap) return undefined;
    if (!guild.hasPower(LegionPower.legwarsign)) return NO_RIGHT;
    // Reached only by those who may sign up; they can do so just while the sign-up's time runs.
    return model.getSignTime() ? undefined : NOT_NOW;
  }
}
