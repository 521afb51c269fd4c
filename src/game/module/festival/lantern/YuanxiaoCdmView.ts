/*
 * Draws the riddles in the event's state onto the lanterns of the skin and lets a player open one
 * or ask for a new set. Slots and riddles are matched by place alone: the third child shows
 * `puzzles[2]`. Drawing and tapping both read the state afresh, so a new set needs no new tap
 * handlers.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { getMatchData, type LanternEvent } from './LanternEvent';
import { YuanxiaoConfig } from './YuanxiaoConfig';

const TEXTS = { free: 13847, refresh: 13848 };

/** Nine lanterns with a riddle each. One that is answered goes out. */
export class YuanxiaoCdmView extends skinned(ActivityPage<LanternEvent>, 'YuanxiaoCdmSkin') {
  override open(...args: unknown[]): void {
    super.open(...args);
    for (const [place, slot] of this.lanternGp.children.entries()) {
      this.tap(slot, () => {
        // Looked up at the tap, since a refresh can have replaced the riddles after the handlers
        // were set. A place without a riddle opens nothing.
        const riddle = this.event.state.puzzles[place];
        if (riddle) App.ViewManager.open(ViewConst.YuanxiaoCdmMidiView, riddle);
      });
    }
  }

  override refresh(): void {
    const { k, v } = toPair(YuanxiaoConfig.getInitValue('refreshCost'));
    this.numLb.textFlow = trRich(TEXTS.free, YuanxiaoConfig.getInitNumber('puzzleFree'));
    this.scope.redraw(() => this.#showLanterns());
    // Has to follow `#showLanterns`, which sets the visibility that is read here. The label
    // appears once all lanterns are hidden.
    this.emptyLb.visible = this.lanternGp.children.every((slot) => !slot.visible);
    this.btmBtn.data = {
      btnLb: tr(TEXTS.refresh),
      itemId: k,
      needNum: v,
      conWidth: 239,
      conHeight: 74,
      backcall: () => void this.#renew(),
    };
  }

  /** Who taps on hasn't seen the new riddles yet, and doesn't mean to pay for others. */
  async #renew(): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.YUANXIAO_REFRESH_REQ));
    // Guards the button only after a successful answer; after a failed one the old riddles still
    // stand and it can be tapped again at once.
    if (isDone) strayTaps.guard(this.btmBtn.btn);
  }

  /** A lantern whose kind stays keeps its effect running. */
  #showLanterns(): void {
    const { puzzles } = this.event.state;
    for (const [place, slot] of this.lanternGp.children.entries()) {
      const riddle = puzzles[place];
      const kind = riddle && getMatchData(this.event, riddle.id);
      // A list shorter than the slots hides the rest, and so does an answered riddle.
      slot.visible = riddle !== undefined && !riddle.guess;
      if (kind) this.clip(slot, kind.efficon);
    }
  }
}
