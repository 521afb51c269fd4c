import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { BaseButton } from '@/common/button/BaseButton';
import type { RewardRow } from '@/common/popup/reward/RewardRow';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { tr } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';

const CLAIMED = 3350;
const CLAIM = 3351;

/** Milliseconds in which several taps lead somewhere once. */
const REST = 1000;

/** Something that the player does at the channel, and the event that rewards it. */
interface Deed {
  activityId: number;
  request: RequestTaking<[]>;
  /** The channel's events: whether it is done, and the page where it is done. */
  check: string;
  goTo: string;
  goText: number;
  guard: TapGuard;
}

const REAL_NAME: Deed = {
  activityId: ActivityIds.REALNAME,
  request: ProtoType.ACT_AUTH_AWARD_REQ,
  check: FireEventType.CHECKREALNAMEAUTH,
  goTo: FireEventType.GOTOBINGNAME,
  goText: 3352,
  guard: new TapGuard(),
};
const PHONE: Deed = {
  activityId: ActivityIds.BIND,
  request: ProtoType.ACT_PHONE_AWARD_REQ,
  check: FireEventType.CHECKBINDPHONE,
  goTo: FireEventType.GOTOBINDPHONE,
  goText: 3355,
  guard: new TapGuard(),
};

/** The rewards for proving one's name and for binding a phone. The channel is asked anew each time. */
export class RealActView extends skinned(ActivityPage, 'RealActSkin') {
  override refresh(): void {
    void this.#fill(REAL_NAME, this.verifyRow, this.verifyBtn);
    void this.#fill(PHONE, this.bindRow, this.bindBtn);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_realAct');
    this.tap(this.verifyBtn, () => void this.#act(REAL_NAME));
    this.tap(this.bindBtn, () => void this.#act(PHONE));
  }

  async #fill(deed: Deed, row: RewardRow, button: BaseButton): Promise<void> {
    const rewards = eventOf(deed)?.state.rewards;
    row.show(strToCommIconRenderData(Array.isArray(rewards) ? rewards : []));
    showButton(deed, button, await platform.fireEvent(deed.check));
    // The red dot goes by the channel's last answer.
    eventOf(deed)?.updateRed();
  }

  /** Each tap asks anew: one that the channel doesn't answer does nothing, and can be repeated. */
  async #act(deed: Deed): Promise<void> {
    const isDone = await platform.fireEvent(deed.check);
    if (!this.isShow() || !deed.guard.isGreaterThan(REST)) return;
    const event = eventOf(deed);
    // An earlier tap's reward may have come while the channel was asked: nothing is left to do there then.
    if (!isDone) void platform.fireEvent(deed.goTo);
    else if (event && !event.state.alGet) void event.applyFunc(deed.request);
  }
}

function showButton(deed: Deed, button: BaseButton, isDone: unknown): void {
  const isClaimed = Boolean(isDone && eventOf(deed)?.state.alGet);
  button.label = tr(isDone ? (isClaimed ? CLAIMED : CLAIM) : deed.goText);
  button.look = isDone ? 'gold' : 'jade';
  button.setUsable(!isClaimed);
}

function eventOf({ activityId }: Deed) {
  return ActivityUtil.getActivityModelById(activityId);
}
