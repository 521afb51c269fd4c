/*
 * Sets a piece from the ground beside the worn one and hands the exchange to `offer`, with the
 * request and the conditions it depends on.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BattlefieldConfig } from '../BattlefieldConfig';
import type { MapObject } from '../battlefieldRecords';
import { ReplaceView } from './ReplaceView';

const GONE = 14145;

/** A piece on the ground beside the one that is worn. */
export class BattlefieldEquipView extends skinned(ReplaceView, 'BattlefieldEquipViewSkin') {
  override open(object: MapObject, worn: number): void {
    super.open();
    this.leftPanel.init(object.tid);
    this.rightPanel.init(worn);
    // Both functions look things up at each call: once another piece sits in the slot of `worn`,
    // `isCurrent` turns false.
    const slot = () => Number(BattlefieldConfig.equip.get(worn)?.type);
    const isCurrent = () => this.model.e[slot()] === worn;
    const request = ProtoType.WAN_XIAN_PICK_EQUIP_REQ;
    this.offer(this.replaceBtn, { object, request, slot, goneText: GONE, isCurrent });
  }
}
