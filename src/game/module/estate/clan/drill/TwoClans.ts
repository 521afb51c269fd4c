import { Component, skinned } from '@/engine/ui/Component';
import { levelBadge } from '../clanScreens';
import type { BattleRecord } from './drillRecords';

/** The attacker and the defender, each with badge and name. */
export class TwoClans extends skinned(Component, 'TwoClansSkin') {
  show({ aclv, acn, dclv, dcn }: Partial<BattleRecord>): void {
    this.leftImg.source = levelBadge(aclv || 1);
    this.leftLb.text = acn ?? '';
    this.rightImg.source = levelBadge(dclv || 1);
    this.rightLb.text = dcn ?? '';
  }
}
