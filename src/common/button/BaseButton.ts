import type { FederatedPointerEvent } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { PlainButton } from '@/engine/ui/PlainButton';
import { App } from '@/framework/App';
import { type Cost, costToPairs, type Numeric } from '@/framework/helpers/rewards';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { services } from '@/framework/services';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { tr } from '@/framework/tr';
import { ItemConfig } from '../config/ItemConfig';
import { setNewImg } from '../display/marks';
import { enter } from '../gates';
import { richOf, type Wording } from '../growth/wording';
import { ItemUtils } from '../ItemUtils';
import { canPay, helps } from '../shortage';
import { bars, buttonLooks, type StateLook, stateLooks } from './ButtonType';
import { Shrink } from './Shrink';

const NOT_ENOUGH = 409;

/**
 * The button of all screens. It sounds, refuses taps in quick succession, and can open a screen or call a module's
 * function by itself; then the screen's own listeners follow.
 */
export class BaseButton extends skinned(PlainButton, 'BaseButtonSkin', {
  bgStr: 'com_btn_yellow_png',
  colour: Palette.brown as number | string,
  /** Sets picture and colour together. */
  look: '' as StateLook | '',
  size: '26' as number | string,
  labelX: '0' as number | string,
  labelY: '0' as number | string,
  labelLeft: 'null' as number | string,
  isItalic: false,
  imgScaleX: 1,
  /** A picture before the label, such as that of a currency, and its scale. */
  imgRes: '',
  resScaX: '0.5' as number | string,
  resScaY: '0.5' as number | string,
  /** The text id of the label; 0 where the label is given directly. */
  textId: 0,
  /** The screen that a tap opens, if the way to it is open; a toast says why not. */
  opens: '' as ViewName | '',
  /** Every tap counts, however quickly they follow: the keys of a pad, the steps of a count. */
  repeats: false,
}) {
  /** What a tap costs, in any form. A player who can't pay learns where to get what is missing, and no more happens. */
  costData: Cost | undefined;
  /** A screen that a tap opens with arguments, after its view id. */
  viewData: readonly [viewId: number, ...args: unknown[]] | undefined;
  /** A module function that a tap calls: controller id, function id and arguments. */
  resData: readonly [controllerId: number, request: RequestTaking<[id: Numeric]>, id: Numeric] | undefined;
  readonly #guard = new TapGuard();
  #shrink: Shrink | undefined;
  #isGrey = false;
  #refusal: (() => Wording | undefined) | undefined;

  constructor() {
    super();
    // Before any listener of a screen, so that a refused tap reaches none.
    this.on('pointertap', this.#tapped, this);
  }

  /** Whether more than the interval has passed since the last accepted tap; true counts as accepted. */
  isGreaterThan(milliseconds?: number): boolean {
    return this.#guard.isGreaterThan(milliseconds);
  }

  /** Gives the button one of the looks of `ButtonType`. */
  setButtonType(type: number): void {
    Object.assign(this, buttonLooks[type]);
  }

  /** Shows the first item of a cost, on gold in red when the player has too little of it. An empty one takes that away again. */
  setCost(cost: Cost | undefined): void {
    const [{ k, v } = { k: 0, v: 0 }] = costToPairs(cost);
    this.imgRes = k ? ItemConfig.getItemIcon(k) : '';
    this.label = String(v);
    this.costs = v > 0;
    const { bgStr, colour } = stateLooks.gold;
    if (this.bgStr === bgStr) this.colour = ItemUtils.isItemEnough(k, v) ? colour : Palette.red;
  }

  /** What can't be used is grey and takes no taps. */
  setUsable(isUsable: boolean): void {
    this.enabled = isUsable;
    this.setGrey(!isUsable);
  }

  /**
   * Says why a tap would be in vain, while it would: then the button is grey and a tap only tells that, the `tap` of the
   * screen doesn't hear of it. Each tap asks again, so `refusal` reads the state as it is.
   */
  setRefusal(refusal: () => Wording | undefined): void {
    this.#refusal = refusal;
    this.setGrey(refusal() !== undefined);
  }

  /**
   * Looks like what can't be used, and takes taps as before, as where the server says why. One that leads to what is
   * missing isn't grey.
   */
  setGrey(isGrey: boolean): void {
    if (isGrey === this.#isGrey) return;
    this.#isGrey = isGrey;
    this.#showGrey();
  }

  /** Shows a mark at the corner while the value is above 0. */
  setRedPoint(value: number): void {
    setNewImg(value > 0, this);
  }

  protected override propertyChanged(key: string): void {
    super.propertyChanged(key);
    if (key === 'textId' && this.textId) this.label = tr(this.textId);
    if (key === 'look' && this.look) Object.assign(this, stateLooks[this.look]);
    if (key === 'bgStr' && this.#isGrey) this.#showGrey();
    if (key === 'imgRes' && this.resImg) this.resImg.includeInLayout = this.imgRes !== '';
  }

  protected override updateState(): void {
    super.updateState();
    if (this.hasState('down') || !this.face) return;
    if (this.isDown) {
      this.#shrink ??= new Shrink(this.face);
      this.#shrink.press();
    } else this.#shrink?.release();
  }

  protected override stateFor(down: boolean): string {
    return this.#isGrey && this.#hasGreyBar ? 'grey' : super.stateFor(down);
  }

  protected override skinChanged(): void {
    super.skinChanged();
    this.#shrink = undefined;
    if (this.#isGrey) this.#showGrey();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#shrink?.reset();
    this.costData = undefined;
  }

  /** There is one grey bar for bars of all colours. */
  get #hasGreyBar(): boolean {
    return bars.has(this.bgStr) && this.hasState('grey');
  }

  /** A picture has no other one for it, so it loses its colours. */
  #showGrey(): void {
    this.updateState();
    setGray(this, this.#isGrey && !this.#hasGreyBar);
  }

  #tapped(event: FederatedPointerEvent): void {
    SoundManager.getInstance().playEffect(SoundConst.button);
    const isTooQuick = !this.repeats && !this.isGreaterThan();
    if (isTooQuick || !canPay(this.costData, helps(NOT_ENOUGH))) {
      event.stopImmediatePropagation();
      return;
    }
    const refusal = this.#refusal?.();
    if (refusal !== undefined) {
      // The `tap` of screens heeds that.
      event.preventDefault();
      services.toast(richOf(refusal));
      return;
    }
    if (this.opens) enter(ViewConst[this.opens]);
    if (this.viewData) App.ViewManager.open(...this.viewData);
    if (this.resData) App.ControllerManager.applyFunc(...this.resData);
  }
}

ObjectPool.register('com.BaseButton', () => new BaseButton());
