/*
 * Lists the fetters as rows, each with its texts, member pictures and button actions. The model's
 * record decides whether a row gets the active or the inactive texts. The row then carries
 * closures that activate the fetter by request or open the page that raises it.
 */
import { addLvUpEffect } from '@/common/display/motions';
import type { Fetter } from '@/common/growth/Fetter';
import type { FetterItemData } from '@/common/growth/FetterItem';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';
import { weaponSlot } from './weaponLooks';

const ACTIVE = { title: 10446, lineText: 14012, label: 10450 };
const INACTIVE = { title: 14013, lineText: 14028, label: 10445 };
const MISSING = 14025;
/** A name and what parts it from the next. */
const LISTED = 14026;

/** The groups of weapons that give a bonus together. */
export class WeaponFetterView extends skinned(BaseView<WeaponModel>, 'FetterListSkin') {
  override refresh(): void {
    this.list.items = this.model.fetters.map((fetter) => this.#row(fetter));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    Object.assign(this.fullDlg, { titleImgStr: 'sb_fonts_jiban_png', bgImgStr: 'sb_img_bg_jpg' });
  }

  async #activate(gid: number): Promise<void> {
    const answer = this.applyFunc(ProtoType.WEAPON_FET_ACT_REQ, gid);
    // The effect waits for the answer and plays only when that is truthy.
    if (await this.answerTo(answer)) addLvUpEffect(this.effectGp, 'com_fonts_jhcg_png');
  }

  #row(fetter: Fetter): FetterItemData {
    // The title is parted from the other texts because it still needs the fetter's name and level
    // filled in; the rest goes into the row as it is.
    const { title, ...texts } = fetter.isActive ? ACTIVE : INACTIVE;
    // Each name brings its own separator, so the last character of the joined text is cut off
    // below: three names show two separators.
    const missing = fetter.lacking.map((id) => tr(LISTED, WeaponConfig.base.get(id)?.name));
    return {
      ...texts,
      fetter,
      title: trRich(title, fetter.row.name, fetter.row.suitlv),
      refusal: trRich(MISSING, new Rich(missing.join('').slice(0, -1))),
      // Weapons are looked up when the row calls this, not when the row is built.
      member: (id) => ({
        ...weaponSlot(id),
        name: WeaponConfig.base.get(id)?.name,
        mark: WeaponConfig.gradePicture(this.model.weapon(id).rLv),
        isGray: !this.model.isActive(id),
      }),
      activate: () => void this.#activate(fetter.gid),
      raise: () => App.ViewManager.open(ViewConst.WeaponFetterRaiseView, fetter.gid),
    };
  }
}
