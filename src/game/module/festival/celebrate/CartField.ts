/*
 * Runs the playing field of the cart game: it puts targets, socks and birds into a shared `Field`,
 * lets gifts fall and settles what they hit. `CartRound` keeps the score and the free slots, while
 * this class turns its answers into pieces on the layer. A dropped gift carries `#testHit` along
 * its way; a hit is credited to the round, reported through `scored`, shown as a bonus and, for a
 * target, followed by a refill. Things tied to a piece, such as its slot, label and tweens, belong
 * to its scope.
 */
import { Palette } from '@/engine/Palette';
import type { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import type { Point } from '@/framework/helpers/MathUtils';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { trRich } from '@/framework/tr';
import { below } from '@/game/module/festival/shared/game/chance';
import { Field } from '@/game/module/festival/shared/game/Field';
import { boxAround, touches } from '@/game/module/festival/shared/game/hits';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import { CAR_MARGIN, type CartRound } from './CartRound';
import type { CartSettings } from './CelebrateConfig';
import { CelebrateGameGroupType, type GroupKind } from './CelebrateConst';

const TARGETS: readonly GroupKind[] = ['bigHouse', 'smallHouse', 'bigYeti', 'smallYeti'];
const VALUE = 14705;
const BONUS = 14691;

/** Gifts and birds come and go so far outside the field. */
const DROP_MARGIN = 100;

/** The picture of each kind, and the side of the square in which it is hit. */
const LOOKS: Record<GroupKind, readonly [picture: string, size: number]> = {
  bigHouse: ['hlsd_img_fz1_png', 104],
  smallHouse: ['hlsd_img_fz2_png', 76],
  bigYeti: ['hlsd_img_xg1_png', 92],
  smallYeti: ['hlsd_img_xg2_png', 64],
  sock: ['hlsd_img_wz_png', 60],
  bird: ['hlsd_img_niao_png', 68],
  gift: ['hlsd_img_lw_png', 40],
  bonus: ['', 0],
};

type Piece = Thing<{ kind: GroupKind; value: number }>;

/** All that comes and goes below the cart, and what happens when a gift meets it. */
export class CartField {
  readonly #field: Field<Piece['data']>;

  /** `scored` hears of every change of the score. */
  constructor(
    private readonly layer: Group,
    readonly round: CartRound,
    private readonly scored: () => void,
  ) {
    this.#field = new Field(layer);
  }

  get pieces(): Piece[] {
    return this.#field.things;
  }

  /** Adds the targets that the score asks for and that are missing. */
  fillTargets(): void {
    const { round } = this;
    const standing = this.pieces.filter(({ data }) => TARGETS.includes(data.kind)).length;
    // Only ever adds: with 3 standing and 5 asked for, two are placed, and with more standing than
    // asked for, nothing happens.
    for (let count = standing; count < round.targetCount; count++) {
      const kind = TARGETS[below(TARGETS.length)]!;
      // When no slot is free, `x` comes out as -1000, so the target stands outside the field and
      // has no slot to give back.
      const { slot, x } = round.place(LOOKS[kind][1]);
      const value = round.settings.targetNum[CelebrateGameGroupType[kind]] ?? 0;
      const target = this.#add(kind, { x, y: this.#heightOf('target') }, value);
      // Gives the slot back when the target goes, however it goes. Without this the round would
      // run out of places.
      if (slot) target.scope.own(() => round.release(slot));
    }
  }

  addSock(): void {
    const { sockNum } = this.round.settings;
    // Keeps the sock clear of both sides: a layer 640 wide gives 50 to 589.
    const x = CAR_MARGIN + below(this.layer.width - 2 * CAR_MARGIN);
    const sock = this.#add('sock', { x, y: this.#heightOf('sock') }, sockNum[below(sockNum.length)]);
    // The sock lasts 8000 + 6 × 300 + 200 = 10000 ms unless a gift takes it earlier. The tween
    // runs in the sock's own scope, so it is tied to that sock's life.
    const blinking = sock.scope.tween(sock).wait(8000);
    for (const alpha of [0.6, 1, 0.4, 1, 0.2, 1]) blinking.to({ alpha }, 300);
    blinking.to({ alpha: 0 }, 200).call(() => this.#field.remove(sock));
  }

  addBird(): void {
    const bird = this.#add('bird', { x: this.layer.width + DROP_MARGIN, y: this.#heightOf('bird') });
    const to = { x: -DROP_MARGIN, y: this.#heightOf('bird') };
    // Speeds are points a millisecond, so distance by speed gives the duration: 840 points at 0.2
    // take 4200 ms.
    this.#field.move(bird, to, Math.floor(distanceBetween(bird, to) / this.round.settings.birdSpeed));
  }

  drop(from: Point): void {
    const y = this.layer.height + DROP_MARGIN;
    // Measured from where the gift starts, so gifts fall equally fast from any height.
    const time = Math.floor((y - from.y) / this.round.settings.giftSpeed);
    this.#field.move(this.#add('gift', from), { y }, time, (gift) => this.#testHit(gift));
  }

  clear(): void {
    this.#field.clear();
  }

  /** The oldest thing that a gift touches decides. */
  #testHit(gift: Piece): void {
    // A gift that an earlier hit has used up must not score again.
    if (!this.#field.has(gift)) return;
    // Gifts are left out, or the falling gift could find itself; bonuses are mere display.
    const hit = this.pieces.find(
      (piece) => !['gift', 'bonus'].includes(piece.data.kind) && touches(boxOf(gift), boxOf(piece)),
    );
    if (!hit) return;
    const { kind, value } = hit.data;
    // A sock lets the gift fall on, so one gift can collect a sock and still hit a target. A bird
    // uses up the gift, stays itself and brings nothing.
    if (kind !== 'sock') this.#field.remove(gift);
    if (kind === 'bird') return;
    // May be less than `value`: at 95 of at most 100, a hit worth 10 brings 5. At the cap it is 0;
    // then no bonus appears, but the piece still goes.
    const credited = this.round.credit(kind, value);
    if (credited) {
      this.scored();
      this.#showBonus(hit, credited);
    }
    // Must come before the refill, so that the hit target is no longer counted and its slot is
    // free again. The credit comes earlier still, so the refill goes by the new score.
    this.#field.remove(hit);
    if (kind !== 'sock') this.fillTargets();
  }

  #showBonus({ x, y }: Point, value: number): void {
    const bonus = this.#add('bonus', { x, y }, value);
    bonus.scope
      .tween(bonus)
      .set({ scale: 0, alpha: 0 })
      .to({ scale: 1, alpha: 1 }, 250)
      .wait(330)
      .to({ y: y - 40, alpha: 0 }, 250)
      .call(() => this.#field.remove(bonus));
  }

  /**
   * The value is kept in the piece's data, where `#testHit` reads it. A value of 0, as for birds
   * and gifts, gets no label.
   */
  #add(kind: GroupKind, at: Point, value = 0): Piece {
    const [source, size] = LOOKS[kind];
    const piece = this.#field.add({ kind, value }, at, true);
    if (source) piece.picture(source);
    if (!value) return piece;
    const isBonus = kind === 'bonus';
    const label = Object.assign(new Label(), {
      textFlow: trRich(isBonus ? BONUS : VALUE, value),
      size: isBonus ? 40 : 22,
      bold: true,
      color: isBonus ? Palette.title : Palette.white,
      stroke: 3,
      strokeColor: Palette.ink,
      textAlign: 'center',
      width: 140,
      x: -70,
      y: isBonus ? -24 : size / 2 - 4,
      includeInLayout: false,
    });
    piece.addChild(label);
    piece.scope.own(() => label.destroy());
    return piece;
  }

  /**
   * `v` is the extent of the band, not its lower end: `k` 300 and `v` 100 give 300 to 399.
   */
  #heightOf(band: keyof CartSettings['ranges']): number {
    const { k, v } = this.round.settings.ranges[band];
    return k + below(v);
  }
}

/**
 * The hit box comes from the size in `LOOKS`, so changing a picture does not change how easily it
 * is hit.
 */
function boxOf(piece: Piece) {
  const [, size] = LOOKS[piece.data.kind];
  return boxAround(piece, size, size);
}
