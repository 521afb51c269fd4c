/*
 * Shows the festival's ring of prizes and lets the player fill it and pay for turns. The state's
 * slot ids say which prize lies in which cell, and a refresh copies them into the cells, the label
 * and the buttons. A turn goes out through the shared Draw, whose effect runs a light round the
 * ring to the cell that holds the won slot. While that draw is busy, both refreshing and choosing
 * are held back, so the cells keep the prizes that the light is looking for.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { setShown } from '@/common/display/setShown';
import { openItemDetail } from '@/common/item/openItemDetail';
import { Draw } from '@/common/lottery/Draw';
import { runOnto } from '@/common/lottery/drawEffects';
import { perDraw } from '@/common/lottery/drawPrice';
import { pointOnRing } from '@/common/lottery/pointOnRing';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Scope } from '@/framework/view/Scope';
import { MAXNUM, slotsOf } from './slots';
import type { YuandanEvent } from './YuandanEvent';
import { YuandanTurntableItem } from './YuandanTurntableItem';

const RADIUS = 186;

/** From the light's last step to the result. */
const REST = 400;

/** The turntable. Each prize on it is won once; until the first is, the player may choose others. */
export class YuandanTurntableView extends skinned(ActivityPage<YuandanEvent>, 'YuandanTurntableSkin') {
  /**
   * The initialiser already adds the cells to ringGp, so the skin's parts must exist once the base
   * constructor is done.
   */
  readonly cells = Array.from({ length: MAXNUM }, (_, place) => this.#addCell(place));

  readonly #draw = new Draw(this, {
    rules: () => ({
      price: perDraw(this.event.texts.param.ticket),
      send: ({ count }) => this.applyFunc(ProtoType.ACT_NYDRAWSEL_REQ, count),
      label: () => '转动一次',
      glows: ({ isEnough }) => isEnough,
    }),
    effect: ({ slot }, scope) => this.#runLight(Number(slot), scope),
    buttons: [this.drawBtn.btn],
  });

  override refresh(): void {
    // The reply tells what is won before the light has got there.
    if (this.#draw.isBusy) return;
    const { state, texts } = this.event;
    const all = slotsOf(texts.reward);
    const isSet = state.slots.length > 0;
    for (const [place, cell] of this.cells.entries()) {
      // Slot ids count from 1, so id 3 reads all[2]. A place without a choice gets id 0, and
      // all[-1] is undefined, which leaves the cell empty.
      const id = state.slots[place] ?? 0;
      cell.show(all[id - 1], state.drawn.includes(id));
    }
    this.leftLb.text = isSet ? `还剩 ${state.slots.length - state.drawn.length} 份` : '先选奖励';
    this.selectBtn.label = isSet ? '重选奖励' : '选择奖励';
    this.selectBtn.look = isSet ? 'jade' : 'gold';
    // Once anything has been drawn, the choice is fixed and its button goes.
    setShown(this.selectBtn, !state.drawn.length);
    setShown(this.drawBtn, isSet);
    this.drawBtn.data = this.#draw.button(1);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.selectBtn, () => this.#choose());
  }

  #addCell(place: number): YuandanTurntableItem {
    const cell = this.ringGp.addChild(new YuandanTurntableItem());
    const { x, y } = pointOnRing(place / MAXNUM, RADIUS);
    cell.includeInLayout = false;
    // The ring's point is meant for the middle of the cell, hence half its size is taken off.
    cell.position.set(x - cell.width / 2, y - cell.height / 2);
    this.tap(cell, () => (cell.slot ? openItemDetail(cell.slot.item) : this.#choose()));
    return cell;
  }

  #choose(): void {
    if (!this.#draw.isBusy) App.ViewManager.open(ViewConst.YuandanSelectView);
  }

  #runLight(won: number, scope: Scope): Promise<unknown> {
    const place = this.cells.findIndex(({ slot }) => slot?.id === won);
    const steps = scope.tween({});
    // The steps count on over the laps and the remainder folds them back onto the ring: with 8
    // cells, step 9 lights cell 1.
    for (const [step, time] of runOnto(place, MAXNUM).entries())
      steps.call(() => this.cells[step % MAXNUM]?.updateEff()).wait(time);
    return steps.wait(REST).finished;
  }
}
