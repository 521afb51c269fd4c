/*
 * Draws the guild's card from the model and sends the player's orders about it. `refresh` redraws
 * everything, including the controls that depend on his powers, while the handlers are attached
 * once in `childrenCreated`. The guild's place comes from the ranking model, which is asked to
 * load its board when the list would be. Orders change nothing on the card themselves; it follows
 * the model.
 */
import type { BaseButton } from '@/common/button/BaseButton';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import { LegionJob, LegionPower } from '../LegionConst';
import type { LegionVo } from '../LegionVo';

const NAME = 1098;
const LEADER = 948;
const MEMBERS = 929;
const LEVEL = 930;
const PLACE = 1099;
const UNRANKED = 1335;
const TOP_LEVEL = 984;
const NO_RIGHT = 14218;
const RECRUIT_TITLE = 990;
const RECRUIT = 991;
const QUIT = 998;
const LEADER_STAYS = 999;

/** The guild's card, and all that the player's job lets him do with the guild. */
export class LegionManagerView extends skinned(GuildScreen, 'LegionManagerViewSkin') {
  /**
   * This screen has no list of its own, so the request for one is replaced by that for the board
   * behind `#showPlace`.
   */
  protected override askForList(): void {
    void this.applyControllerFunc(ControllerConst.Rank, RankConst.openBoard, RankIds.LEAGUE);
  }

  override refresh(): void {
    const { model } = this;
    const guild = model.legionVo;
    // The guild may be gone while the screen still stands; there is nothing to draw then.
    if (!guild) return;
    this.nameLb.textFlow = trRich(NAME, guild.n);
    this.leaderLb.textFlow = trRich(LEADER, guild.lava?.n ?? '');
    this.membersLb.textFlow = trRich(MEMBERS, guild.ms, LegionConfig.getMemberMax(guild.lv));
    this.levelLb.textFlow = trRich(LEVEL, guild.lv);
    this.flagImg.source = LegionConfig.getFlagImgStr(guild.fid);
    this.#showExperience(guild);
    // A redraw during the writing would wipe out what the player has typed so far.
    if (!this.noticeInput.isFocused) this.noticeInput.text = guild.nt;
    this.editBtn.visible = model.hasPower(LegionPower.changenotice);
    setShown(this.renameBtn, model.hasPower(LegionPower.changename));
    setShown(this.flagLb, model.hasPower(LegionPower.changeflag));
    this.#showRecruiting();
    this.#showPlace();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_legionManager');
    this.#tapWith(this.applyBtn, LegionPower.auditing, () => App.ViewManager.open(ViewConst.LegionApply));
    this.#tapWith(this.setBtn, LegionPower.setJoin, () => App.ViewManager.open(ViewConst.LegionSet));
    this.#tapWith(this.recruitBtn, LegionPower.recruit, () => this.#recruit());
    this.tap(this.flagLb, () => this.#changeFlag());
    this.tap(this.lvUpBtn, () => this.applyFunc(ProtoType.LEGION_LVUP_REQ));
    this.tap(this.quitBtn, () => this.#quit());

    const { noticeInput, editBtn } = this;
    noticeInput.maxChars = LegionConfig.getLeagueNoticeMax();
    // The field ignores taps, so writing begins only through the edit button, which is shown only
    // to those with the power.
    noticeInput.eventMode = 'none';
    this.tap(editBtn, () => {
      editBtn.enabled = false;
      noticeInput.focus();
    });
    this.listen(noticeInput, 'blur', () => {
      // Who ends the writing with a tap on the button doesn't want to begin anew.
      this.after(1, () => {
        editBtn.enabled = true;
      });
      // The focus can also be lost when the guild is; no notice is sent then.
      if (this.model.getHasLegion())
        void this.applyFunc(ProtoType.LEGION_UPDATENOTICE_REQ, noticeInput.text.trim());
    });
  }

  /**
   * Tests the power at the tap rather than when the card is drawn, so the button can stay in view
   * and explain the refusal.
   */
  #tapWith(button: BaseButton, power: string, call: () => void): void {
    this.tap(button, () => (this.model.hasPower(power) ? call() : toast(NO_RIGHT)));
  }

  #showExperience({ lv, e }: LegionVo): void {
    // Zero means that no further level exists. The bar then shows 100 of 100 with its own text,
    // and the button can't be used. With a need of 200 and `e` at 150 it shows "150/200", and the
    // button waits for 200.
    const need = LegionConfig.getLvUpExpMax(lv);
    this.expBar.textFor = () => (need ? `${e}/${need}` : tr(TOP_LEVEL));
    this.expBar.maximum = need || 100;
    this.expBar.value = need ? e : 100;
    this.lvUpBtn.setUsable(need > 0 && e >= need && this.model.hasPower(LegionPower.upgradelv));
  }

  #showRecruiting(): void {
    // Only those who may recruit see the pause. For others the button stays usable, so that a tap
    // tells them that they lack the right.
    const waits = this.model.hasPower(LegionPower.recruit) && this.model.getInviteCD() > 0;
    this.inviteGp.visible = waits;
    this.recruitBtn.setUsable(!waits);
    if (waits)
      this.countdown(this.inviteLb, this.model.icd, { format: 3, onEnd: () => this.#showRecruiting() });
  }

  #showPlace(): void {
    const ranking = App.ControllerManager.getControllerModel(ControllerConst.Rank);
    // The ranking model holds one board at a time, and a place on another board would be wrong
    // here.
    if (ranking.tp === RankIds.LEAGUE)
      this.placeLb.textFlow = trRich(PLACE, ranking.getRankByRankId(trRich(UNRANKED)));
  }

  async #recruit(): Promise<void> {
    const agrees = await confirm({ title: tr(RECRUIT_TITLE), contStr: trRich(RECRUIT) });
    if (agrees) void this.applyFunc(ProtoType.LEGION_RECRUIT_REQ);
  }

  #changeFlag(): void {
    // Kept from the opening, not read again at saving: if 4 was held, 5 arrives meanwhile and 4
    // comes back, nothing is sent.
    const held = this.model.legionVo?.fid;
    App.ViewManager.open(ViewConst.LegionFlag, held, (flagId: number) => {
      // Who has chosen none leaves alone the one that somebody else has given the guild meanwhile.
      if (flagId !== held) void this.applyFunc(ProtoType.LEGION_UPDATEFLAG_REQ, flagId);
    });
  }

  /** The leader goes last. */
  async #quit(): Promise<void> {
    // A leader with `ms` of 3 is stopped by a toast, one with 1 leaves without a question, and
    // anybody else is asked first.
    const { mj, legionVo } = this.model;
    const leads = mj === LegionJob.Leader;
    if (leads && (legionVo?.ms ?? 0) > 1) toast(LEADER_STAYS);
    else if (leads || (await confirm({ contStr: trRich(QUIT) })))
      void this.applyFunc(ProtoType.LEGION_QUIT_REQ);
  }
}
