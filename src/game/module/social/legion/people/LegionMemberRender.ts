/*
 * Draws one member with the buttons that the player's job allows against him. Removal and
 * appointment go back through the callbacks in `MemberData` to whoever built the row, while
 * impeachment is asked and sent from here. `dataChanged` fills the row and leaves the impeachment
 * button and its countdown to `#showImpeachment`.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { LegionConfig } from '../LegionConfig';
import { LegionJob, LegionPower } from '../LegionConst';
import type { LegionVo } from '../LegionVo';
import type { Member } from '../members';
import { offlineText } from '../members';

const CONTRIBUTION = 957;
const IMPEACH = 10097;

export interface MemberData {
  vo: Member;
  guild: LegionVo;
  myJob: number;
  tickoutCB(): void;
  appointCB(): void;
}

/** A member. Who stands higher may remove or appoint him; a leader who stays away may be impeached. */
export class LegionMemberRender extends skinned(BaseCell<MemberData>, 'LegionMemberRenderSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.kickBtn, () => this.data.tickoutCB());
    this.tap(this.appointBtn, () => this.data.appointCB());
    this.tap(this.impeachBtn, () => this.#impeach());
  }

  protected override dataChanged(): void {
    const { vo, myJob } = this.data;
    const { n, l, isb, iss, isy, blv } = vo.avo;
    this.head.data = vo;
    this.nameLb.setMsg(n, isb, iss, isy, blv);
    this.realmLb.text = CultivationConfig.getBoundaryName(l);
    this.contributionLb.textFlow = trRich(CONTRIBUTION, vo.mc);
    this.offlineLb.textFlow = offlineText(vo.cd);
    // Both must hold: a strictly higher job, which is a smaller number, and the power itself. Two
    // members with job 2 fail the first test, so equals can't act on each other, nor the player on
    // himself.
    const may = (power: string) => myJob < vo.j && LegionConfig.getHasPower(myJob, power);
    setShown(this.kickBtn, may(LegionPower.kickout));
    setShown(this.appointBtn, may(LegionPower.appoint));
    this.#showImpeachment();
  }

  #showImpeachment(): void {
    const { vo, guild, myJob } = this.data;
    // `cd` is in seconds and the setting in minutes: a setting of 1440 would ask for 86400
    // seconds, a full day away.
    const isAway = vo.cd >= 60 * LegionConfig.getInitNumber('impeactOffline');
    const isImpeachable = vo.j === LegionJob.Leader && myJob !== LegionJob.Leader && isAway;
    // An impeachment with time left takes the button's place with its countdown; with none left
    // this is undefined and the button shows.
    const running = isImpeachable && guild.getIpsCd() > 0 ? guild.ipsCd : undefined;
    setShown(this.impeachBtn, isImpeachable && !running);
    setShown(this.impeachGp, running !== undefined);
    const onEnd = () => setShown(this.impeachGp, false);
    if (running) this.countdown(this.impeachLb, running, { format: 1, lowersFirst: true, onEnd });
  }

  async #impeach(): Promise<void> {
    // Seconds to whole minutes, rounded down: 7250 becomes 120.
    const length = Math.floor(LegionConfig.getInitNumber('impeachTime') / 60);
    const agrees = await confirm({ contStr: trRich(IMPEACH, this.data.guild.lava?.n ?? '', length) });
    if (agrees) void applyFunc(ProtoType.LEGION_IMPEACH_REQ);
  }
}
