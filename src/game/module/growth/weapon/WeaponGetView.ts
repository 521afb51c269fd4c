/*
 * Shows the picture, name and first attributes of the weapon whose id it is opened with, and
 * closes itself when the triumph calls back.
 */
import { attrLines } from '@/common/growth/attrLines';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { WeaponConfig } from './WeaponConfig';

const ATTRIBUTE = 10284;

/** Greets a weapon that has just been activated. */
export class WeaponGetView extends skinned(BaseView, 'WeaponGetViewSkin') {
  override open(id: number): void {
    super.open(id);
    const { name = '', resource = '' } = WeaponConfig.base.get(id) ?? {};
    this.weaponImg.source = resource;
    this.nameLb.text = name;
    // The row of stage 0 is asked for, whatever stage the model holds.
    this.attrLb.textFlow = joinRich(attrLines(ATTRIBUTE, WeaponConfig.stageRow(id, 0)?.baseattr));
    this.triumph.play('com_fonts_jhcg_png', this.contentGp, () => this.closeSelf());
  }
}
