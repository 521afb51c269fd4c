/*
 * Runs the cricket game from the choice of mode through the watching to the pick. The model's
 * `qqVo` holds the state of the game: while it has a `qvo`, a choice is under way and `#show`
 * resumes it, otherwise the start is drawn. Server replies come back through `updateByModel`,
 * which picks the part to redraw. Timers run just while the player watches, and `#stopWatching`
 * ends them together before another phase begins.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { setShown } from '@/common/display/setShown';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { QuQuItem } from './QuQuItem';
import { PlayMode, ShopConst } from './ShopConst';
import type { ShopModel } from './ShopModel';
import { StoreConfig } from './StoreConfig';

const RULES = 3430;
const TIP = 3436;
const MODES = { [PlayMode.OBSERVE]: 3431, [PlayMode.QUICK]: 3432 };
const COST = 3433;
const PLAYS_LEFT = 3434;
const TIME_LEFT = 3435;
const TIME_OVER = 3437;
const CHOOSE_MODE = 3449;
const CHOOSE_CRICKET = 3450;
const NO_PLAYS = 3451;

const SLOTS = [0, 1, 2, 3, 4, 5];
const HINT_INTERVAL = 2000;
/** The bar of the time left moves this often, in milliseconds. */
const PACE = 50;
/** How many hidden crickets give themselves away at once. */
const HINTS = 2;

/** Crickets fight: the player watches six hidden ones and picks the strongest, or leaves the choice to luck. */
export class QuQuView extends skinned(BaseView<ShopModel>, 'QuQuViewSkin') {
  /** The slots that haven't given themselves away in this round. */
  #hidden: number[] = [];
  /**
   * True from `#watch` until a pick is sent or the start is drawn again; running out of time
   * doesn't clear it.
   */
  #canPick = false;
  /** Stops what runs while the player watches. */
  #stopWatching: (() => void) | undefined;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([undefined, undefined, ItemIds.stone]);
    this.#show();
  }

  override close(): void {
    super.close();
    this.#hidden = [];
    for (const slot of this.#slots) slot.removeAnimation();
  }

  override updateByModel(_model: BaseModel, message?: number): void {
    // A reply to a play carries a `qvo` when there is something to watch. Without one just the
    // number of plays is redrawn here, and `#play` itself shows the quick fight.
    const hasBegun = message === ProtoType.STORE_PALYQQ_RES && this.model.qqVo.qvo !== undefined;
    if (message === ShopConst.PLAYQQ_AGAIN) this.#begin();
    else if (message === ProtoType.STORE_LOAD_RES || hasBegun) this.#show();
    else this.#showPlaysLeft();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_ququ');
    this.infoLb.textFlow = trRich(RULES);
    this.bottomTipLb.textFlow = trRich(TIP);
    this.observeBtn.label = tr(MODES[PlayMode.OBSERVE]);
    this.quickBtn.label = tr(MODES[PlayMode.QUICK]);
    this.tap(this.observeBtn, () => this.#play(PlayMode.OBSERVE));
    this.tap(this.quickBtn, () => this.#play(PlayMode.QUICK));
    for (const [index, slot] of this.#slots.entries()) this.tap(slot, () => this.#pick(index));
  }

  get #slots(): QuQuItem[] {
    // The skin must have parts named `slot0` to `slot5`, as the assertion lets a missing one
    // through.
    return SLOTS.map((index) => this.part<QuQuItem>(`slot${index}`)!);
  }

  /** Where the player is in the game: a choice that was begun goes on. */
  #show(): void {
    if (this.model.qqVo.qvo) this.#watch();
    else this.#begin();
  }

  #begin(): void {
    // The old clock must end first, or its ticks would go on writing into the hidden watch group.
    this.#stopWatching?.();
    this.#canPick = false;
    this.#setPlayable(true);
    this.topTipLb.textFlow = trRich(CHOOSE_MODE);
    for (const [label, mode] of [
      [this.observeCost, PlayMode.OBSERVE],
      [this.quickCost, PlayMode.QUICK],
    ] as const) {
      const { k, v } = costOf(mode);
      label.data = { itemId: k, i18Id: COST, showNum: v };
    }
    for (const slot of [this.npcSlot, ...this.#slots]) slot.setData(false);
    setShown(this.startGp, true);
    setShown(this.watchGp, false);
    this.#showPlaysLeft();
  }

  #setPlayable(isPlayable: boolean): void {
    this.observeBtn.setUsable(isPlayable);
    this.quickBtn.setUsable(isPlayable);
  }

  #showPlaysLeft(): void {
    this.playsLb.textFlow = trRich(PLAYS_LEFT, this.model.getQuQuLeftNum());
  }

  async #play(mode: number): Promise<void> {
    const cost = costOf(mode);
    if (!this.model.getQuQuLeftNum()) toast(NO_PLAYS);
    else if (canPay(cost, says())) {
      // Both buttons are blocked before the wait, so a second tap can't send another play. They
      // are freed here if the play fails; after a success `#begin` frees them for the next game.
      this.#setPlayable(false);
      const answer = await this.applyFunc(ProtoType.STORE_PALYQQ_REQ, mode);
      if (!answer?.ok) this.#setPlayable(true);
      else if (mode === PlayMode.QUICK) this.#showFight();
      if (answer?.lost) this.#askAnew();
    }
  }

  #showFight(): void {
    const { npcQq, avaQq } = this.model.qqVo;
    this.npcSlot.setData(true, npcQq);
    // The slot is random for show alone, since in this mode the player points at none; the cricket
    // in it comes from the model.
    this.#slots[Math.floor(Math.random() * SLOTS.length)]!.setData(true, avaQq);
  }

  #watch(): void {
    const { qvo } = this.model.qqVo;
    if (!qvo) return;
    setShown(this.startGp, false);
    setShown(this.watchGp, true);
    this.topTipLb.textFlow = trRich(CHOOSE_CRICKET);
    this.npcSlot.setData(true, qvo.npcQq);
    for (const slot of this.#slots) slot.setData(false);
    this.#canPick = true;
    this.#stopWatching?.();
    // With `qt` set the watching is already over, so no clock starts, but `#canPick` stays true.
    if (qvo.qt) this.#timeOver();
    else this.#runClock();
  }

  #runClock(): void {
    const seconds = this.model.getObserveCd();
    setShown(this.watchBar, true);
    // The configured seconds become milliseconds, the unit in which the bar's value has to come
    // from `watch.left()`: 10 seconds make 10000.
    this.watchBar.maximum = StoreConfig.getInitNumber('time') * 1000;
    const showLeft = () => {
      this.watchBar.value = this.model.watch.left();
    };
    showLeft();
    this.watchLb.textFlow = trRich(TIME_LEFT, seconds);
    this.#hidden = [...SLOTS];
    if (seconds > 0) this.#hint();
    // One pair of hints plays at once if time is left. Further pairs follow every 2000 ms only
    // from 2 seconds up; with 1 second left there is no time for another.
    const running = seconds >= 2 ? [this.every(HINT_INTERVAL, () => this.#hint())] : [];
    running.push(
      this.every(1000, () => this.#tick()),
      this.every(PACE, showLeft),
    );
    this.#stopWatching = () => {
      for (const stop of running) stop();
      // Clearing the field makes a second stop harmless, for instance when a pick follows the end
      // of the time.
      this.#stopWatching = undefined;
    };
  }

  #tick(): void {
    const seconds = this.model.getObserveCd();
    if (seconds > 0) this.watchLb.textFlow = trRich(TIME_LEFT, seconds);
    else this.#timeOver();
  }

  /** The crickets keep still from now on, but the player may still pick one. */
  #timeOver(): void {
    this.#stopWatching?.();
    this.watchLb.textFlow = trRich(TIME_OVER);
    setShown(this.watchBar, false);
    for (const slot of this.#slots) slot.removeAnimation();
  }

  #hint(): void {
    // Two of six are taken each time, 6 to 4 to 2 to 0, so three hints show every slot once and
    // the fourth starts over. `HINTS` must divide the number of slots, or `splice` would run dry
    // within the loop.
    if (!this.#hidden.length) this.#hidden = [...SLOTS];
    for (let count = 0; count < HINTS; count++) {
      const [index] = this.#hidden.splice(Math.floor(Math.random() * this.#hidden.length), 1);
      this.#slots[index!]!.playAnimation(this.model.qqVo.qvo?.qqs[index!]);
    }
  }

  async #pick(index: number): Promise<void> {
    const kind = this.model.qqVo.qvo?.qqs[index];
    if (!this.#canPick || kind === undefined) return;
    this.#canPick = false;
    // This must be known before `#timeOver` writes that the time has run out; after a pick in time
    // that text is emptied again.
    const isInTime = !this.model.qqVo.qvo?.qt && this.model.getObserveCd() > 0;
    this.#timeOver();
    if (isInTime) this.watchLb.text = '';
    // The cricket is revealed before the server answers. If the pick fails, `#watch` empties the
    // slots and allows another.
    this.#slots[index]!.setData(true, kind);
    const answer = await this.applyFunc(ProtoType.STORE_SELECTQQ_REQ, index);
    // Refused or lost, nothing has been picked.
    if (!answer?.ok && this.isShow() && this.model.qqVo.qvo) this.#watch();
    if (answer?.lost) this.#askAnew();
  }

  /** The server may have taken a request whose reply was lost, and then refuses the next one. */
  #askAnew(): void {
    void this.applyFunc(ProtoType.STORE_LOAD_REQ);
  }
}

function costOf(mode: number) {
  // The key is built from the mode, so mode 1 reads `cost1`; each mode needs its own entry in the
  // configuration.
  return toPair(StoreConfig.getInitValue(`cost${mode}`));
}
