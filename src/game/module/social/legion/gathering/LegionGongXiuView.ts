/*
 * Shows the group cultivation in its three phases: not opened, running with a countdown and the
 * participants, and over with a reward to claim. `refresh` draws the phase from the guild's `cs`,
 * and `#button` picks the label and whether it can be tapped. `#act` reads `cs` again at the tap
 * to choose between the requests to open, join and claim, so the two must agree on what each state
 * means.
 */
import { TipsHelpID } from '@/common/config/TipsHelpID';
import { GameUtils } from '@/common/GameUtils';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { GuildScreen } from '../GuildScreen';
import { GatheringState } from '../LegionConst';
import { gatheringReward } from './gatheringReward';

const OPEN = 705;
const JOIN = 104;
const JOINED = 258;
const CLAIM = 1029;
const CLAIMED = 3321;
const EVENT_OVER = 9123;
const NOT_OPENED = 1046;
const TIME_LEFT = 1045;
const PARTICIPANTS = 1044;
const OVER = 9256;
const LEADER = 1047;

/** The group cultivation: members gather around their leader, and the more they are, the more each gets. */
export class LegionGongXiuView extends skinned(GuildScreen, 'LegionGongXiuSkin') {
  #stopCountdown: (() => void) | undefined;

  override refresh(): void {
    if (!this.model.legionVo) return;
    const { cs, cCd, cMbs, lava } = this.model.legionVo;
    // Comes before the label is written, since a countdown left over from an earlier refresh would
    // go on writing into it.
    this.#stopCountdown?.();
    this.timeLb.textFlow = cs === GatheringState.closed ? trRich(NOT_OPENED) : '';
    if (cs === GatheringState.running) {
      const options = { textId: TIME_LEFT, format: 1, lowersFirst: true, endText: '' } as const;
      this.#stopCountdown = this.countdown(this.timeLb, cCd, options);
      // Only a running cultivation fills the list. In the other states the rows of the last
      // filling stay, which is why the check for the empty state asks the list and not `cMbs`.
      setList(this.list, cMbs);
    }
    this.currentState = this.list.items.length ? '' : 'empty';
    const [label, isUsable] = this.#button(cs);
    this.actBtn.label = label;
    this.actBtn.setUsable(isUsable);
    this.countLb.textFlow = cs === GatheringState.over ? trRich(OVER) : trRich(PARTICIPANTS, cMbs.length);
    this.leaderBody.updatePeople(lava);
    this.leaderLb.textFlow = trRich(LEADER, lava?.n ?? '');
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_gongxiu');
    this.fullDlg.helpId = TipsHelpID.LegionGongXiu;
    this.leaderBody.meditate();
    this.tap(this.actBtn, () => this.#act());
  }

  #button(state: number): [label: string, isUsable: boolean] {
    const { cmed, cmg } = this.model;
    // Whoever has joined sees that on a button that can't be tapped.
    if (state === GatheringState.running) return [tr(cmed ? JOINED : JOIN), !cmed];
    if (state !== GatheringState.over) return [tr(OPEN), true];
    // The text begins with two characters for "the event".
    return cmed ? [tr(cmg ? CLAIMED : CLAIM), !cmg] : [tr(EVENT_OVER).slice(2), false];
  }

  #act(): void {
    const guild = this.model.legionVo;
    if (guild?.cs === GatheringState.closed) void this.applyFunc(ProtoType.LEGION_CULOPEN_REQ);
    else if (guild?.cs === GatheringState.running) void this.applyFunc(ProtoType.LEGION_CULJOIN_REQ);
    else if (guild) {
      const reward = gatheringReward(guild);
      // A full bag holds the claim back only if there is a reward to put into it; without one the
      // request goes out regardless.
      if (!reward || !GameUtils.isFullBag(reward)) void this.applyFunc(ProtoType.LEGION_CULREWARD_REQ);
    }
  }
}
