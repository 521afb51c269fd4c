/*
 * Runs the star tower: nine slots that are opened one by one or all the rest at once. A button
 * starts the Draw with a count, the reply fills `obtained`, and `#reveal` plays only the slots
 * that this draw opened. Two separate locks hold the buttons, the busy draw and a short rest after
 * each reply. A full round stays in view until its prize popup is closed, and only then are the
 * slots emptied.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { prizesOf, showDrawn } from '@/common/lottery/showDrawn';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { isRewardReceive, nextSlot, SLOTS, sortRoundReward, type ZhaixinglouEvent } from './ZhaixinglouEvent';

const TEXTS = { one: 12281, rest: 12282, free: 12131, help: 12285, skip: 12215, animation: 9237 };
/** How long the buttons rest after a draw. */
const REST = 1500;

/** The nine slots of a round, and the prizes that they hide. */
export class ZhaixinglouView extends skinned(ActivityPage<ZhaixinglouEvent>, 'ZhaixinglouSkin') {
  readonly slots = [
    this.item0,
    this.item1,
    this.item2,
    this.item3,
    this.item4,
    this.item5,
    this.item6,
    this.item7,
    this.item8,
  ];
  #isResting = false;
  /** The first slot of the draw that runs; a single draw has none. */
  #firstSlot: number | undefined;
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#reveal(scope),
  });

  override open(activityId?: number): void {
    super.open(activityId);
    // The flag outlives a closing of the view, so a rest that never ran out can't keep the buttons
    // disabled.
    this.#isResting = false;
    this.frame.setTitle('zxl_fonts_zxl_png');
    this.frame.setHelp(TEXTS.help);
    this.frame.setCloseHandler(() => this.closeSelf());
    this.frame.setModel(this.event);
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
  }

  override updateByModel(model: BaseModel, messageId?: number, ...args: unknown[]): void {
    super.updateByModel(model, messageId, ...args);
    // Other updates of the model don't start a rest.
    if (messageId !== ProtoType.STAR_DRAW_RES) return;
    this.#isResting = true;
    this.after(REST, () => {
      this.#isResting = false;
      // The buttons are enabled only in `refresh`, so clearing the flag alone would leave them
      // grey.
      this.refreshSoon();
    });
  }

  override refresh(): void {
    const { state, texts } = this.event;
    const { isBusy, isSkipped } = this.#draw;
    const { k, v } = texts.cost.price;
    // With 4 slots open this is 4, so the second button costs 5 draws and starts at slot 4. With
    // none open, or all nine, it is 0 and the button stands for a whole round of 9.
    const first = nextSlot(state);
    this.oneBtn.data = {
      btnLb: tr(TEXTS.one),
      itemId: k,
      needNum: v,
      freeStr: state.freeTimes ? trRich(TEXTS.free, state.freeTimes) : '',
      backcall: () => this.#start(1),
    };
    this.restBtn.data = {
      btnLb: tr(TEXTS.rest),
      itemId: k,
      needNum: v * (SLOTS - first),
      backcall: () => this.#start(SLOTS - first, first),
    };
    for (const button of [this.oneBtn, this.restBtn]) button.setBtnEnable(!isBusy && !this.#isResting);
    this.roundRow.show(strToCommIconRenderData(sortRoundReward(state.round)));
    this.skipBtn.data = { isShow: isSkipped, text: trRich(TEXTS.skip, trRich(TEXTS.animation)) };
    MCUtils.getInstance().setBtnEffect(this.rewardBtn, jyan_mc_tx, isRewardReceive(this.event), {
      scale: 0.7,
      y: 42,
    });
    // A draw reveals its slots itself.
    if (!isBusy) this.#showSlots();
  }

  #start(count: number, firstSlot?: number): void {
    if (this.#draw.isBusy) return;
    // Kept for the effect, which runs later and can't tell from `obtained` where the draw began.
    this.#firstSlot = firstSlot;
    this.#draw.start(count);
  }

  #showSlots(): void {
    const { obtained } = this.event.state;
    // A place beyond the end of `obtained` gives undefined, which puts the waiting star there.
    for (const [place, slot] of this.slots.entries()) slot.show(obtained[place]);
  }

  #reveal(scope: Scope): Promise<unknown> {
    const { length } = this.event.state.obtained;
    // All slots get their prizes first, because `showEff` pops what `show` has put there.
    this.#showSlots();
    // The draw of 5 from slot 4 ends with 9 obtained and plays slots 4 to 8. A single draw has no
    // first slot and plays the last one: with 5 obtained, only slot 4.
    return Promise.all(
      this.slots.slice(this.#firstSlot ?? length - 1, length).map((slot) => slot.showEff(scope)),
    );
  }

  /** A round whose slots are all open makes room for the next. */
  #clearRound(): void {
    const { event } = this;
    // Also reached after draws that leave the round unfinished, and those prizes must stay.
    if (event.state.obtained.length < SLOTS) return;
    event.state.obtained = [];
    event.notify();
  }

  #rules(): DrawRules {
    const { event } = this;
    return {
      // Whether the player can pay is left to the server.
      price: () => ({}),
      send: ({ count }) => event.applyFunc(ProtoType.STAR_DRAW_REQ, count),
      skipId: SettingIds.zhaixinglou,
      result: (body) => showDrawn(prizesOf(body), { closed: () => this.#clearRound() }),
    };
  }
}
