/*
 * Fills the details of one piece of equipment when it opens, taking everything from the piece's
 * id: picture, name, quality, part, attributes, and the power worked out from those attributes.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { EquipPartImg } from '@/game/module/growth/equipment/EquipmentConst';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType } from '../BattlefieldConst';
import { attributeLines, qualityLine } from './showThing';

const POWER = 14091;
const ATTRIBUTE = 14220;

/** What a piece of equipment is worth. */
export class BattlefieldEquipDetailsView extends skinned(BaseView, 'BattlefieldEquipDetailsViewSkin') {
  override open(tid: number): void {
    super.open(tid);
    // An id without a row leaves both undefined. `Number(undefined)` is NaN, which finds no part
    // picture, so that image gets an empty source.
    const { attribute, type } = BattlefieldConfig.equip.get(tid) ?? {};
    this.item.data = { type: BattlefieldItemType.equip, tid };
    this.nameLb.textFlow = BattlefieldConfig.getItemName(BattlefieldItemType.equip, tid);
    this.qualityLb.textFlow = qualityLine(tid);
    this.powerLb.textFlow = trRich(POWER, AvatarConfig.getPowerByAttrs(attribute));
    this.partImg.source = EquipPartImg[Number(type)] ?? '';
    this.attrLb.textFlow = attributeLines(tid, ATTRIBUTE);
  }
}
