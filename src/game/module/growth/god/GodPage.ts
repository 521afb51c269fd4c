/*
 * Shows all deities as a ranked strip and the name of the chosen one, as the base for the pages of
 * single deities. Opening settles on a deity that the tables know, and each refresh ranks and
 * draws the strip anew from the model. A subclass changes isRed to decide which deities glow,
 * which also changes their order.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { GrowthPage } from '@/common/growth/GrowthPage';
import type { SlotList } from '@/common/growth/SlotList';
import type { Thing } from '@/common/growth/TabHost';
import { Palette } from '@/engine/Palette';
import type { Label } from '@/engine/ui/Label';
import { toHtmlStr } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import type { GodRow } from './GodConfig';
import { GodConfig } from './GodConfig';
import { GodQualityMap } from './GodConst';
import type { GodModel } from './GodModel';

/** A page of the deities' screen: all deities in a strip, of which it shows the chosen one. */
export class GodPage extends GrowthPage<GodModel> {
  declare readonly godList: SlotList;
  declare readonly nameLb: Label;

  /** Opened without a deity that the tables know, it shows the one at war, or else the first. */
  override open(gid = 0): void {
    const slots = this.#slots();
    // Ids without a slot are passed over: if gid is 0 and the deity at war is 99, which the tables
    // lack, the first slot is taken.
    const known = [gid, this.model.w].find((wanted) => slots.some(({ id }) => id === wanted));
    super.open(known ?? slots[0]?.id);
    this.godList.reveal(slots.findIndex(({ id }) => id === gid));
  }

  override refresh(): void {
    // A tap on the deity already chosen does nothing; another one becomes the page's deity through
    // setData.
    this.godList.show(this.#slots(), ({ id }) => id !== this.chosen && this.setData(id));
    this.nameLb.text = GodConfig.base.get(this.chosen)?.name ?? '';
  }

  /** Whether something can be done with a deity on this page. */
  protected isRed(gid: number): boolean {
    return this.model.getGodRed(gid);
  }

  #slots(): Thing[] {
    const { model } = this;
    const ranked = GodConfig.base.rows.map((row) => {
      const { id, quality } = row;
      const marks = [model.isActive(id), id === model.w, this.isRed(id)].map(Number);
      // The keys run from the most to the least important, with true as 1 and false as 0. The id
      // comes last and settles ties.
      return { row, keys: [...marks, quality, model.getPieceStar(id), model.getLv(id), id] };
    });
    // Sorts downwards by the first key that differs. If both deities are active, neither is at war
    // and only a is red, the third key gives 0 - 1 = -1 and a comes first, whatever their
    // qualities.
    ranked.sort((a, b) => a.keys.map((key, index) => (b.keys[index] ?? 0) - key).find(Boolean) ?? 0);
    return ranked.map(({ row }) => this.#slot(row));
  }

  #slot({ id, name, image, quality: own }: GodRow): Thing {
    const { model } = this;
    // The table's own quality is mapped before it picks the colour, while the ranking compares the
    // unmapped one.
    const quality = GodQualityMap[own];
    const colour = AvatarConfig.getQualityInfoByQua(quality)?.colour2;
    return {
      id,
      quality,
      icon: image,
      name: toHtmlStr(name, { color: colour ? `0x${colour}` : Palette.cream }),
      mark: id === model.w ? 'sl_img_war_png' : undefined,
      isGray: !model.isActive(id),
      isSelected: id === this.chosen,
      glows: this.isRed(id),
      ...(model.isActive(id) && { corner: trRich(14766, model.getLv(id)), stars: model.getPieceStar(id) }),
    };
  }
}
