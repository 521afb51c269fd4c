/*
 * Shows one side of a comparison of equipment; its owner calls `init` with the piece's id.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType } from '../BattlefieldConst';
import { attributeLines, qualityLine } from './showThing';

const ATTRIBUTE = 14142;

/** One of two pieces of equipment that are compared. */
export class BattlefieldEquipPanel extends skinned(Component, 'BattlefieldEquipPanelSkin') {
  /**
   * The id may be undefined: the name is then empty instead of keeping that of an earlier piece.
   */
  init(tid: number | undefined): void {
    this.item.data = { type: BattlefieldItemType.equip, tid };
    this.nameLb.text = BattlefieldConfig.equip.get(tid)?.name ?? '';
    this.qualityLb.textFlow = qualityLine(tid);
    this.attrLb.textFlow = attributeLines(tid, ATTRIBUTE);
  }
}
