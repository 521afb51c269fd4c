/*
 * Shows one worn piece with its stars, its power and its attributes now and at one star more, and
 * asks the server for that star. The base page calls showPiece whenever the chosen slot holds a
 * piece. The raise works across a wait, so it compares the suit's star total and the chosen slot
 * from before the request with those after it. Both the drawn row and the effect take their
 * picture and count from starRow.
 */
import { showStarEffect } from '@/common/display/motions';
import { addStarImage } from '@/common/display/stars';
import { helps } from '@/common/shortage';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { PetEquipConfig } from './PetEquipConfig';
import type { Worn } from './PetEquipModel';
import { PiecePage } from './PiecePage';
import { AT_TOP, attrCells, FULL, POWER, pieceName } from './pieceLooks';

const RAISE = 10833;
const SHORT = 1636;
const STARS = 10;
const STAR_SIZE = 38;

/** Gives a slot one star after another. */
export class PetEquipStarView extends skinned(PiecePage, 'PetEquipStarSkin') {
  protected override showPiece(worn: Worn): void {
    const { tid, star, brLv, pos } = worn;
    // The break level is held still, so the two columns differ by one star alone. Values are
    // rounded up to whole numbers.
    const lines = (stars: number) =>
      attrCells(PetEquipConfig.getStarBrAttrList(stars, brLv, pos, tid), Math.ceil);
    this.imgEq.source = PetEquipConfig.getEquip(tid)?.icon2 ?? '';
    this.powLb.textFlow = trRich(POWER, this.model.getUpEquipPower(worn));
    const { lit, picture, below } = starRow(star);
    addStarImage(this.starGp, STARS, lit, picture, below);
    this.panel.show({
      step: this.model.starStep(worn),
      heading: pieceName(tid),
      now: lines(star),
      next: lines(star + 1),
      button: { label: RAISE, short: helps(SHORT), run: () => this.#raise() },
      top: { next: trRich(FULL), button: AT_TOP },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.masterBtn, () => App.ViewManager.open(ViewConst.PetEquipMasterStarView, this.suit));
  }

  async #raise(): Promise<void> {
    // Kept from before the request, because the player may have turned to another slot by the time
    // the answer comes.
    const pos = this.chosen;
    const before = this.model.starTotal(this.suit);
    const answer = await this.applyFunc(ProtoType.PETEQUIP_UPSTAR_REQ, this.suit, pos);
    if (!answer?.ok || answer.repeated || !this.isShow()) return;
    // The stars of all pieces count together, whichever the page shows by now.
    const total = this.model.starTotal(this.suit);
    // The comparison keeps a total that did not move from opening the master screen again.
    if (total !== before && PetEquipConfig.isStarUp(total))
      App.ViewManager.open(ViewConst.PetEquipMasterStarView, this.suit);
    if (pos !== this.chosen) return;
    // Read again after the answer, so lit is the place of the star just won. The effect stands at
    // that star's left edge: for the third star in a group 380 wide, 2 * 380 / 10 = 76.
    const { lit, picture } = starRow(this.model.worn(this.suit, pos)?.star ?? 0);
    this.starEffectImg.source = picture;
    this.own(() => removeTweens(this.starEffectImg));
    showStarEffect(
      this.starEffectGp,
      this.starEffectImg,
      ((lit - 1) * this.starEffectGp.width) / STARS,
      0,
      STAR_SIZE,
      STAR_SIZE,
    );
  }
}

/** Each ten stars have a picture of their own: how many show it, and what the others show above the first ten. */
function starRow(star: number): { lit: number; picture: string; below: string | undefined } {
  const pictures = PetEquipConfig.getInitList('starImg', ';');
  // Star 10 still belongs to the first picture: ceil(10 / 10) - 1 = 0, with ten lit. Star 11 gives
  // 1, with one lit and the first picture below. Zero stars would give -1, hence the floor at 0.
  const reached = Math.max(0, Math.ceil(star / STARS) - 1);
  // Past the last picture the last one is used again, while lit goes on counting within its own
  // ten.
  const tier = Math.min(reached, pictures.length - 1);
  return { lit: star - STARS * reached, picture: pictures[tier] ?? '', below: pictures[tier - 1] };
}
