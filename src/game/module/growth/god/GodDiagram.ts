/*
 * Draws six triangles around a shared middle, with a slot in each, and reports taps by position.
 * The slots and the mark are made once, when the children are created; each `show` then redraws
 * the triangles, hands the slots new data and turns the mark. Taps on a triangle and on its slot
 * end in the same event.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import type { SlotData } from '@/common/growth/SlotIcon';
import { SlotIcon } from '@/common/growth/SlotIcon';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Shape } from '@/engine/ui/Shape';
import { App } from '@/framework/App';
import { BasePart } from '@/framework/view/BasePart';
import { GodPieceNum, GodPieceParam } from './GodConst';

const SLOT_SIZE = 100;
const GLOW = 2000;

/**
 * Flattened once for drawing, placing and hit testing, so all three use the same corners.
 */
const triangles = Array.from({ length: GodPieceNum }, (_, index) => index + 1).flatMap((position) => {
  const param = GodPieceParam[position];
  if (!param) return [];
  const [rotation, ...corners] = param;
  return [{ position, rotation, corners }];
});

/** The pieces of a deity, each in its triangle. Emits `pick` with the position that was tapped. */
export class GodDiagram extends skinned(BasePart, 'GodDiagramSkin') {
  readonly #faces = new Shape();
  readonly #mark = new Shape();
  readonly #slots = new Map<number, SlotIcon>();

  /** Without a selected position the mark is hidden. */
  show(slotAt: (position: number) => SlotData, selected?: number): void {
    // All triangles are drawn into one shape; without clearing it, each refresh would pile new
    // ones onto the old.
    this.#faces.clear();
    this.#mark.visible = selected !== undefined;
    for (const { position, rotation, corners } of triangles) {
      const data = slotAt(position);
      const slot = this.#slots.get(position);
      if (slot) slot.data = data;
      const color = data.isGray ? Palette.night : Palette.jadeDark;
      this.#faces
        .poly(corners)
        .fill({ color, alpha: 0.85 })
        .stroke({ color: Palette.bronze, width: 2, join: 'round' });
      // The mark is only turned, never redrawn: position 3 turns it by 120 degrees.
      if (position === selected) this.#mark.angle = rotation;
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.activeGp.addChild(this.#faces, this.#mark);
    // The slots are added to the diagram itself, not to this group, so they need a tap of their
    // own below.
    this.listen(this.activeGp, 'pointertap', (event: FederatedPointerEvent) => this.#tapped(event));
    for (const { position, corners } of triangles) {
      const [ax, ay, bx, by, cx, cy] = corners;
      // The slot is centred on the mean of the corners. For position 1, x is (210 + 105 + 315) / 3
      // - 50 = 160, and y is 182 / 3 - 50, about 10.7.
      const place = { x: (ax + bx + cx) / 3 - SLOT_SIZE / 2, y: (ay + by + cy) / 3 - SLOT_SIZE / 2 };
      const slot = this.addChild(Object.assign(new SlotIcon(), place));
      this.#slots.set(position, slot);
      this.tap(slot, () => this.emit('pick', position));
      if (position > 1) continue;
      // The mark is the first triangle, turned about the middle that all of them share.
      this.#mark
        .poly(corners)
        .fill(Palette.goldDark)
        .stroke({ color: Palette.title, width: 4, join: 'round' });
      this.#mark.includeInLayout = false;
      // The first corner, at 210, 182, is the middle. Turned about any other point, the mark would
      // miss the other triangles.
      this.#mark.origin.set(ax, ay);
    }
  }

  protected override enterStage(): void {
    super.enterStage();
    this.tween(this.shineImg, { loop: true }).to({ alpha: 0.3 }, GLOW).to({ alpha: 0.8 }, GLOW);
  }

  #tapped({ global }: FederatedPointerEvent): void {
    const { x, y } = this.activeGp.toLocal(global);
    // The tap is compared in the group's own coordinates, in which the corners are given; outside
    // all triangles nothing is emitted.
    const hit = triangles.find(({ corners }) => App.MathUtils.isPointInTriangle(x, y, ...corners));
    if (hit) this.emit('pick', hit.position);
  }
}
