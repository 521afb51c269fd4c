import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { BaseButton } from '@/common/button/BaseButton';
import type { RewardRow } from '@/common/popup/reward/RewardRow';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { tr } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';

const CLAIMED = 3350;
const CLAIM = 3351;

/** How long a button rests after the channel has answered. */
const REST = 1000;
/** How long a player waits for that answer, in milliseconds. */
const PATIENCE = 5000;

/** Something that the player does at the channel, and the event that rewards it. */
interface Deed {
  activityId: number;
  request: RequestTaking<[]>;
  /** The channel's events: whether it is done, and the page where it is done. */
  check: string;
  /** What the channel has last said of it. */
  wasDone: () => boolean;
  goTo: string;
  goText: number;
}

const REAL_NAME: Deed = {
  activityId: ActivityIds.REALNAME,
  request: ProtoType.ACT_AUTH_AWARD_REQ,
  check: FireEventType.CHECKREALNAMEAUTH,
  wasDone: () => platform.getIsRealName(),
  goTo: FireEventType.GOTOBINGNAME,
  goText: 3352,
};
const PHONE: Deed = {
  activityId: ActivityIds.BIND,
  request: ProtoType.ACT_PHONE_AWARD_REQ,
  check: FireEventType.CHECKBINDPHONE,
  wasDone: () => platform.getIsBind(),
  goTo: FireEventType.GOTOBINDPHONE,
  goText: 3355,
};

/** The rewards for proving one's name and for binding a phone. The channel is asked anew each time. */
export class RealActView extends skinned(ActivityPage, 'RealActSkin') {
  readonly #resting = new Set<Deed>();

  override open(): void {
    super.open();
    // Names are proven and phones bound outside the game.
    this.listen(stage, 'resume', () => this.refreshSoon());
  }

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
    if (!button.label) showButton(deed, button, deed.wasDone());
    showButton(deed, button, await this.#isDone(deed));
    // The red dot goes by the channel's last answer.
    eventOf(deed)?.updateRed();
  }

  /** A channel that doesn't answer in time is taken at its last word. */
  #isDone({ check, wasDone }: Deed): Promise<unknown> {
    return Promise.race([platform.fireEvent(check), this.wait(PATIENCE).then(wasDone)]);
  }

  async #act(deed: Deed): Promise<void> {
    if (this.#resting.has(deed)) return;
    this.#resting.add(deed);
    const isDone = await this.#isDone(deed);
    const event = eventOf(deed);
    // An earlier tap's reward may have come while the channel was asked: nothing is left to do there then.
    if (!isDone) void platform.fireEvent(deed.goTo);
    else if (event && !event.state.alGet) void event.applyFunc(deed.request);
    const release = this.own(() => this.#resting.delete(deed));
    this.after(REST, release);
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
