import { AvatarConfig } from '@/common/config/AvatarConfig';
import { attrLines } from '@/common/growth/attrLines';
import { joinRich, type Rich } from '@/engine/text/Rich';
import type { Label } from '@/engine/ui/Label';
import { trRich } from '@/framework/tr';
import { BattlefieldConfig } from '../BattlefieldConfig';
import type { BattlefieldItemItem, ItemSlot } from './BattlefieldItemItem';

const QUALITY = 14140;

interface Parts {
  item: BattlefieldItemItem;
  nameLb: Label;
  descLb: Label;
}

/** Shows a skill or a consumable with its name and what it does. */
export function showThing({ item, nameLb, descLb }: Parts, slot: ItemSlot): void {
  item.data = slot;
  nameLb.textFlow = BattlefieldConfig.getItemName(slot.type, slot.tid);
  descLb.textFlow = BattlefieldConfig.getDescription(slot.type, slot.tid);
}

export function qualityLine(tid: number | undefined): Rich {
  const quality = BattlefieldConfig.equip.get(tid)?.quality;
  return trRich(QUALITY, AvatarConfig.getQualityInfoByQua(quality)?.quaname);
}

/** The attributes of a piece of equipment, each filled into a text with name and value. */
export function attributeLines(tid: number | undefined, textId: number): Rich {
  return joinRich(attrLines(textId, BattlefieldConfig.equip.get(tid)?.attribute));
}
