/*
 * Draws one cell in three guises: a team that can be joined, a member of the player's own team, or
 * a free place with a button to recruit. The shape of the data decides which, and each guise sets
 * its skin state before it fills in its parts. Taps send requests and change nothing here.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { TrialTeamNum } from './TrialConst';
import type { TrialMember, TrialTeam } from './TrialModel';
import { trialModel } from './trialAccess';

const BAG_FULL = 10532;
const POWER = 10617;
const MEMBERS = 10768;
const RECRUIT = 10775;

/** A place of the player's team; a free one has no member. */
export interface TrialPlace {
  /**
   * The leader's `aid`, to be compared with that of the member.
   */
  leader: number;
  fvo: TrialMember | undefined;
}

/** A team that can be joined, or a place of the player's own. */
export class TrialPlayerItem extends skinned(BaseCell<TrialTeam | TrialPlace>, 'TrialPlayerItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.closeBtn, () => this.#remove());
    this.tap(this.joinBtn, () => this.#join());
    this.tap(this.zhaomuBtn, () => void applyFunc(ProtoType.TRIAL_RECRUIT_REQ));
  }

  protected override dataChanged(): void {
    const { data } = this;
    // Only a team has a `uid`, so its presence tells the two shapes apart; a place without `fvo`
    // is free.
    if ('uid' in data) this.#showTeam(data);
    else if (data.fvo) this.#showMember(data.fvo, data.leader);
    else this.#showFreePlace();
  }

  #showTeam({ leader, vos }: TrialTeam): void {
    // The leader stands for the whole team; if he isn't among its members, the name stays blank.
    const fvo = vos.find(({ aid }) => aid === leader);
    this.currentState = 'join';
    this.headIcon.update({ fvo });
    this.nameLb.text = fvo?.n ?? '';
    this.numLb.textFlow = trRich(MEMBERS, vos.length, TrialTeamNum);
  }

  #showMember(fvo: TrialMember, leader: number): void {
    this.currentState = fvo.aid === leader ? 'captain' : 'team';
    // The leader sees the button on every member, himself included; the others see it just on
    // their own place.
    this.closeBtn.visible = AvatarUtil.isMe(leader) || AvatarUtil.isMe(fvo.aid);
    this.headIcon.update({ fvo });
    this.nameLb.text = fvo.n;
    this.lvLb.textFlow = CultivationConfig.getBoundaryName(fvo.l);
    this.powerLb.textFlow = trRich(POWER, fvo.sc);
  }

  #showFreePlace(): void {
    this.currentState = 'recruit';
    const show = () => {
      const left = trialModel().getCd();
      // The label runs one second behind the countdown: 60 left reads 59s and 1 left reads 0s,
      // still locked. At 0 the wording returns and the button can be used.
      this.zhaomuBtn.label = left > 0 ? `${left - 1}s` : tr(RECRUIT);
      this.zhaomuBtn.setUsable(left <= 0);
    };
    show();
    // The first call has drawn the current state already; the timer is needed only while time is
    // left.
    if (trialModel().getCd() > 0) this.every(1000, show);
  }

  /** The leader sends others away; anybody may leave. */
  #remove(): void {
    const { data } = this;
    if ('uid' in data || !data.fvo) return;
    // A leader who taps his own place falls through to the request to quit, as any member does.
    if (AvatarUtil.isMe(data.leader) && !AvatarUtil.isMe(data.fvo.aid))
      applyFunc(ProtoType.TRIAL_KICK_REQ, data.fvo.aid);
    else applyFunc(ProtoType.TRIAL_QUIT_REQ);
  }

  #join(): void {
    const { data } = this;
    // Space in the bag is checked first, so without a free slot no request to join is sent.
    if (!ItemUtils.getHasOneSpace()) toast(BAG_FULL);
    else if ('uid' in data) applyFunc(ProtoType.TRIAL_JOIN_REQ, data.cid, data.uid);
  }
}
