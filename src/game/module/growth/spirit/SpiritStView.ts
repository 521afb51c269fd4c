/*
 * Shows the unlocking of a locked tool, and for an open one the feeding of its stars. A tap on
 * feed starts a timer that sends one request per tick, without waiting for replies, until the star
 * is complete, the step is no longer ready, a reply refuses or the player taps again. #stopTimer
 * doubles as the sign that a run is on, and #sent counts the requests still unanswered, so that no
 * more go out than the star can take.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { heldCount } from '@/common/growth/costText';
import { step } from '@/common/growth/step';
import { takeStep } from '@/common/growth/takeStep';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { say } from '@/common/growth/wording';
import { App } from '@/framework/App';
import { type AttributeMap, attributeRows } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { SpiritConfig } from './SpiritConfig';
import { SHORT, SpiritPage, usedAndHeld } from './SpiritPage';
import type { SpiritVo } from './SpiritVo';

const TEXTS = { title: 7012, tip: 7013, now: 7014, next: 7015, full: 7016, feed: 7017, stop: 7018 };
const LOCKED_TEXTS = { title: 7036, cost: 7046, unlock: 7047 };
const FEED_TIME = 200;

/** Unlocks a tool, then feeds its stars. One tap feeds on until the star is complete. */
export class SpiritStView extends SpiritPage {
  #stopTimer: (() => void) | undefined;
  /** How many feeds are on their way. */
  #sent = 0;

  /**
   * Each tick feeds whichever tool is chosen at that moment, so a run must not outlive a change of
   * tool.
   */
  protected override thingChanged(): void {
    this.#endFeed();
  }

  protected upgradeOf(tool: SpiritVo): Upgrade {
    say(this.tipLab, tool.isOpen ? TEXTS.tip : undefined);
    if (!tool.isOpen) return this.#unlocking(tool);
    const { starStep, e, eL } = tool;
    return {
      step: starStep,
      costText: usedAndHeld,
      heading: TEXTS.title,
      titles: [TEXTS.now, TEXTS.next],
      now: linesOf(tool.stAttr),
      next: linesOf(tool.nextAttr),
      bar: { value: e, maximum: eL, text: starStep.top ? TEXTS.full : `${e}/${eL}` },
      button: {
        label: this.#stopTimer ? TEXTS.stop : TEXTS.feed,
        // It stops what runs whatever is left.
        needs: this.#stopTimer ? step({}) : starStep,
        short: SHORT,
        // The star level at the time of drawing goes along as the limit of the run.
        run: () => this.#toggleFeed(tool.st),
      },
      top: { next: trRich(TEXTS.full), button: TEXTS.full },
    };
  }

  #unlocking(tool: SpiritVo): Upgrade {
    const item = toNumber(tool.row.open);
    const unlock = () => {
      // The request names the item's place in the bag, looked up at the tap and not when the page
      // was drawn, as the bag may have changed since.
      const place = App.ControllerManager.getControllerModel(ControllerConst.Pack).getIndex(item);
      void this.applyFunc(ProtoType.STOOLS_ACTIVE_REQ, item, 1, place);
    };
    return {
      step: tool.unlockStep,
      heading: LOCKED_TEXTS.title,
      costText: (price) => trRich(LOCKED_TEXTS.cost, ItemConfig.getItemName(item), heldCount(price)),
      button: { label: LOCKED_TEXTS.unlock, short: SHORT, run: unlock },
    };
  }

  #toggleFeed(level: number): void {
    if (this.#stopTimer) this.#endFeed();
    else {
      // The timer is set before the first feed, because that feed may already end the run; in the
      // other order the timer would start after the stop.
      this.#stopTimer = this.every(FEED_TIME, () => this.#feed(level));
      this.#feed(level);
    }
    // Switches the label between feed and stop.
    this.refresh();
  }

  /** It waits for replies only once what is on its way completes the star. */
  #feed(level: number): void {
    const tool = this.model.tool(this.chosen);
    // With 30 experience missing and 10 to a feed, three feeds suffice; once three are on their
    // way the tick passes. The test for a #sent above 0 matters: with nothing missing, 0 >= 0
    // would pass at every tick and the run would never end.
    if (tool && this.#sent && this.#sent >= SpiritConfig.feedsOf(tool.eL - tool.e)) return;
    // Once the star level has risen above the one at the tap, there is no next step and the run
    // rests, so one tap completes one star at most.
    const next = tool && tool.st <= level ? tool.starStep : undefined;
    if (next) takeStep(next, () => void this.#send(), SHORT);
    if (!next?.ready) this.#rest();
  }

  /** Who is refused once would be refused at every tick. */
  async #send(): Promise<void> {
    this.#sent++;
    const answer = await this.applyFunc(ProtoType.STOOLS_STARS_REQ, this.chosen);
    // Counted down before the answer is judged, so a refused feed no longer counts as on its way.
    this.#sent--;
    // The view may have closed during the wait, hence the look at isShow before it is redrawn.
    if (answer && !answer.ok && this.isShow()) this.#rest();
  }

  #rest(): void {
    this.#endFeed();
    this.refresh();
  }

  /**
   * Does no redraw, so a caller that wants the label to change must refresh. Calling it with no
   * run on does nothing.
   */
  #endFeed(): void {
    this.#stopTimer?.();
    this.#stopTimer = undefined;
  }
}

function linesOf(attributes: AttributeMap) {
  return attributeRows(attributes).map(({ k, v }) => ({
    name: AvatarConfig.getAttrNameById(k),
    value: `+${v}`,
  }));
}
