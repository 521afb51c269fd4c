/*
 * Shows the player's guild with its leader and camp, and hands three team panels their number and
 * the guild's record. A tap changes nothing here: it sends a request, and the page is drawn from
 * the model in `refresh`. Team numbers count from 1, in the panels as in the requests. `tick`
 * redraws the time line alone.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { LegionConfig } from '@/game/module/social/legion/LegionConfig';
import { LegionDuelStateType, LegionDuelTeamType } from '../LegionDuelConst';
import { DuelPage } from './DuelPage';
import { teamLine } from './phaseLines';

const LEADER = 14269;
const CAMP = 14270;
const IMMORTAL = 14297;
const DEMON = 14298;

/** The guild's three teams, which all but the leader may join until the fights begin. */
export class LegionDuelTeamPage extends skinned(DuelPage, 'LegionDuelTeamPageSkin') {
  readonly #teams = [this.team1, this.team2, this.team3];

  override enter(): void {
    for (const team of this.#teams) team.scroller.scrollY = 0;
    super.enter();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.joinBtn, () => void applyFunc(ProtoType.LEGIONDUEL_ENTERACTIVITY_REQ));
    // Listing the panels here doesn't depend on `#teams`, which is set only once the base
    // constructor has returned.
    for (const [index, { teamBtn }] of [this.team1, this.team2, this.team3].entries()) {
      this.tap(teamBtn, () => this.#joinOrLeave(index + 1));
    }
  }

  protected override refresh(): void {
    const { s, cvo = {} } = this.model;
    const camp = trRich(cvo.type === LegionDuelTeamType.immortal ? IMMORTAL : DEMON);
    this.flagImg.source = LegionConfig.getFlagImgStr(cvo.flagId);
    this.nameLb.text = cvo.legName;
    this.leaderLb.textFlow = trRich(LEADER, cvo.leaderName ?? '');
    this.campLb.textFlow = trRich(CAMP, camp);
    const isTime = s === LegionDuelStateType.sign || s === LegionDuelStateType.ready;
    // The leader gets `false` even in the sign and ready states.
    const mayChoose = isTime && !AvatarUtil.isMe(cvo.leaderAid);
    for (const [index, team] of this.#teams.entries()) team.show(index + 1, cvo, mayChoose);
    this.tick();
  }

  protected override tick(): void {
    this.timeLb.textFlow = teamLine(this.model);
  }

  #joinOrLeave(team: number): void {
    // The team is read at the moment of the tap: with `myTeam` 2, button 2 leaves and buttons 1
    // and 3 ask to join.
    if (this.model.cvo?.myTeam === team) void applyFunc(ProtoType.LEGIONDUEL_QUITTEAM_REQ);
    else void applyFunc(ProtoType.LEGIONDUEL_JOINTEAM_REQ, team);
  }
}
