import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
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
    if (messageId === ProtoType.LEGIONDUEL_SIGN_RES) applyFunc(ProtoType.LEGIONDUEL_ENTERREADY_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.rewardRow.show(strToCommIconRenderData(LegionDuelConfig.getInitValue('reward'), false, false));
    this.tap(this.signBtn, () => this.#signUp());
  }

  protected override refresh(): void {
    const { s, ap } = this.model;
    [this.groupLb.textFlow, this.peakLb.textFlow] = standingLines(this.model);
    this.signBtn.textId = s !== LegionDuelStateType.shut && ap ? ENTER : SIGN_UP;
    this.tick();
  }

  protected override tick(): void {
    this.timeLb.textFlow = signUpLine(this.model);
    this.signBtn.setGrey(this.model.getReadyTime() > 0 || (!this.model.ap && !this.model.getSignTime()));
  }

  #signUp(): void {
    const { model } = this;
    const guild = App.ControllerManager.getControllerModel(ControllerConst.Legion);
    const need = Number(LegionDuelConfig.getInitValue('legionLv'));
    if (model.getReadyTime()) toast(NOT_YET);
    else if ((guild.legionVo?.lv || 1) < need) toast(GUILD_TOO_LOW, need);
    else if (model.ap) applyFunc(ProtoType.LEGIONDUEL_ENTERREADY_REQ);
    else if (!guild.hasPower(LegionPower.legwarsign)) toast(NO_RIGHT);
    else if (!model.getSignTime()) toast(NOT_NOW);
    else applyFunc(ProtoType.LEGIONDUEL_SIGN_REQ);
  }
}
