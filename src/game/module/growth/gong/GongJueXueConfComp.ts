/*
 * Draws the slot of one round and lets the player tap it or drag it onto another. A drag runs
 * through dragStart, dragMove and dragEnd; the last may ask the server to swap two rounds, then
 * calls update to put the slot back in its own place. They share #held: while it is set, update
 * leaves the position alone, so a refresh in the middle of a drag does not pull the slot from the
 * finger.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { type Draggable, makeDraggable } from '@/engine/ui/drag';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { gongModel } from './arts';
import { GongJueXuePosition } from './GongConst';
import { MethodConfig } from './MethodConfig';
import { slotLock, VACANT } from './slotLock';

const NONE_TO_PUT = 12774;
const NONE_TO_CHANGE = 12775;
const FILL_IN_ORDER = 12749;
const NOTHING_TO_SWAP = 12785;

/**
 * Side of the square by which overlap is measured. Places lie 143 apart across and 150 down, so
 * slots at rest share no area.
 */
const SIDE = 94;
/** How far its corner can be dragged. */
const REACH = { x: 380, y: 284 };

/** The slot of one round. A tap chooses its skill; dropped on another, the two change places. */
export class GongJueXueConfComp
  extends skinned(BasePart, 'GongJueXueConfCompSkin', { round: 0 })
  implements Draggable
{
  /** Where the finger would have it, while it is dragged. */
  #held: { x: number; y: number } | undefined;

  update(): void {
    const lock = slotLock(MethodConfig.jxLock[this.round]);
    // A locked round shows no skill, even if mArr names one for it.
    const [skill] = lock ? [] : MethodConfig.getSkillDataByJxid(this.#jxid ?? 0);
    this.iconImg.source = skill?.icon ?? '';
    this.lockImg.visible = Boolean(lock);
    this.plusImg.visible = !lock && !skill;
    this.roundLb.text = this.round;
    say(this.nameLb, lock ?? skill?.name ?? VACANT);
    const place = GongJueXuePosition[this.round - 1];
    if (place && !this.#held) this.position.set(place.x, place.y);
  }

  takes(): boolean {
    return this.#jxid !== undefined;
  }

  dragStart(): void {
    this.#held = { x: this.x, y: this.y };
    this.zIndex = 1;
  }

  dragMove(dx: number, dy: number): void {
    if (!this.#held) return;
    // The sum stays unclamped and only the shown position is limited. If the finger runs to 430,
    // the slot stops at 380; after 30 back the sum is 400 and the slot still waits at the edge,
    // until the finger is over it again.
    this.#held = { x: this.#held.x + dx, y: this.#held.y + dy };
    const within = (axis: 'x' | 'y') => Math.max(0, Math.min(REACH[axis], this.#held?.[axis] ?? 0));
    this.position.set(within('x'), within('y'));
  }

  /** It stays where it was dropped until the server has answered, in whatever way. */
  async dragEnd(): Promise<void> {
    this.#held = undefined;
    const target = this.#mostCovered();
    // Only two filled rounds can change places. Dropped where it touches no other, the slot simply
    // goes back.
    if (target && gongModel().mArr[target])
      await applyFunc(ProtoType.METHOD_ARR_CHANGE_REQ, this.round, target);
    else if (target) toast(NOTHING_TO_SWAP);
    // The view may have been destroyed while the request was under way.
    if (this.destroyed) return;
    this.zIndex = 0;
    this.update();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    makeDraggable(this, this);
    this.tap(this, () => this.#choose());
  }

  get #jxid(): number | undefined {
    return gongModel().mArr[this.round];
  }

  #choose(): void {
    const model = gongModel();
    const lock = slotLock(MethodConfig.jxLock[this.round]);
    // The lock is a finished text, while the other refusals are text ids, hence the two toast
    // functions. An empty round also needs the one before it filled; a filled round can be changed
    // regardless.
    if (lock) services.toast(lock);
    else if (!model.getArrangeable().length) toast(this.#jxid ? NONE_TO_CHANGE : NONE_TO_PUT);
    else if (!this.#jxid && this.round > 1 && !model.mArr[this.round - 1]) toast(FILL_IN_ORDER);
    else App.ViewManager.open(ViewConst.GongJueXueSelectView, this.round);
  }

  /** The other round whose place it covers most, if it touches any. */
  #mostCovered(): number | undefined {
    // Length shared along one axis. Dragged to x 100, y 0, round 1 shares 94 - 43 = 51 across and
    // 94 down with round 2, an area of 4794, and nothing with the others.
    const shared = (a: number, b: number) => Math.max(0, SIDE - Math.abs(a - b));
    const [most] = GongJueXuePosition.filter(({ round }) => round !== this.round)
      .map(({ round, x, y }) => ({ round, area: shared(x, this.x) * shared(y, this.y) }))
      .sort((a, b) => b.area - a.area);
    // Sorting yields a first entry even when all areas are 0, so the area decides whether anything
    // was touched.
    return most?.area ? most.round : undefined;
  }
}
