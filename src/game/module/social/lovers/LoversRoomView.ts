/*
 * Shows the residents as a list beside the details of the selected one, and sends the requests to
 * cultivate with him or to release him. A tap on a row only stores an id, resets the scroll and
 * calls `refresh`, which works out the rest again from the model: selection, texts, button and the
 * timer for the end of a rest. Both buttons take the id at the moment of the tap, before they wait
 * for anything.
 */
import { confirm } from '@/common/confirm';
import { say } from '@/common/growth/wording';
import { letsIn } from '@/common/hubs/letsIn';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LoversConfig } from './LoversConfig';
import type { Resident } from './LoversIconRander';
import type { LoversModel } from './LoversModel';

const CAPACITY = 78;
const LEFT = 56;
const RELEASE = 57;
const RESTING = 69;
/** Why a resident won't cultivate, by `mh`. */
const HINDRANCES: Readonly<Record<number, number>> = { 1: 68, 2: 70, 3: 71 };

/** The residence, where the player cultivates with one of those who live there. */
export class LoversRoomView extends skinned(BaseView<LoversModel>, 'LoversRoomViewSkin') {
  /** Who is selected, and where: when he leaves, the next one moves up there. */
  #npcId = 0;
  #index = 0;
  #stopWaiting: (() => void) | undefined;

  override refresh(): void {
    const residents = this.model.getLoversInRoomList();
    const place = residents.findIndex(({ id }) => id === this.#npcId);
    // When the selected id is gone, its index stays but is clamped to the list: with the last of 3
    // gone from index 2, it becomes 1. An empty list gives index 0 and id 0.
    this.#index = place < 0 ? Math.max(0, Math.min(this.#index, residents.length - 1)) : place;
    this.#npcId = residents[this.#index]?.id ?? 0;
    this.capacityLb.textFlow = trRich(CAPACITY, residents.length, LoversConfig.getInitValue('accommodate'));
    this.remainLb.textFlow = trRich(LEFT, this.model.ln);
    setList(
      this.list,
      residents.map((lover, index): Resident => ({ lover, isSelected: index === this.#index })),
    );
    // Drops the timer of the refresh before, so none is left running for somebody who is no longer
    // selected.
    this.#stopWaiting?.();
    const lover = residents[this.#index];
    // A running cooldown takes precedence over `mh`. An `mh` outside the table gives undefined,
    // which doesn't block the button.
    const status = lover && (lover.getMcd() ? RESTING : HINDRANCES[lover.mh]);
    say(this.statusLb, status);
    this.makeBtn.setUsable(lover !== undefined && !status && this.model.ln > 0);
    if (!lover) return;
    this.roleImg.source = lover.getImage();
    this.nameLb.text = lover.getName();
    this.descLb.text = LoversConfig.getLoversBase(lover.id)?.des;
    this.effectLb.textFlow = formatTextFlow(LoversConfig.getLoverEffectStr(lover.id));
    // The 1 on top makes the refresh come after the end of the rest, not right on it.
    if (lover.getMcd()) this.#stopWaiting = this.after(lover.getMcd() + 1, () => this.refresh());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<Resident>) => {
      this.#npcId = item.lover.id;
      this.descScr.scrollY = 0;
      this.refresh();
    });
    this.tap(this.makeBtn, () => void this.#cultivate());
    this.tap(this.releaseBtn, async () => {
      // Kept before the question, since a refresh while it stands open may move the selection to
      // another resident.
      const npcId = this.#npcId;
      if (await confirm({ contStr: trRich(RELEASE) })) void this.applyFunc(ProtoType.LOVER_FORGET_REQ, npcId);
    });
  }

  async #cultivate(): Promise<void> {
    const npcId = this.#npcId;
    const answer = await letsIn(this.applyFunc(ProtoType.LOVER_MAKE_REQ, npcId));
    if (answer?.suc === 1) App.ViewManager.open(ViewConst.LoversMakeLove, npcId);
  }
}
