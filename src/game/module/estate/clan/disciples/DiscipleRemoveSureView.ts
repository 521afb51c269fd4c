/*
 * Asks for a last confirmation before a disciple is dismissed. `refresh` shows him with the refund
 * that `refundOf` works out, and confirming sends his uid.
 */
import { skinned } from '@/engine/ui/Component';
import { type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ClanConfig } from '../ClanConfig';
import { askAndClose } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import { DiscipleScreen } from './DiscipleScreen';

/** Asks before a disciple is dismissed, and shows what that gives back. */
export class DiscipleRemoveSureView extends skinned(DiscipleScreen, 'DiscipleRemoveSureViewSkin') {
  override refresh(): void {
    this.icon.data = { discipleVo: this.disciple };
    this.refund.show(refundOf(this.disciple).map(({ k, v }) => ({ item: { i: k, c: v }, showNum: true })));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => askAndClose(this, ProtoType.CLAN_DISBAND_REQ, this.disciple.uid));
    this.tap(this.cancelBtn, () => this.closeSelf());
  }
}

function refundOf(disciple: DiscipleVo): ItemPair[] {
  const { qualityRow, auraRow } = disciple;
  const farewell = toPairList(qualityRow?.firereward);
  // One who isn't promoted gives back the reward of his quality and nothing else.
  if (!disciple.up) return farewell;
  const training = ClanConfig.getInitCost('potentialItem1');
  // What went into him: with a training cost of 2 and an `n` of 5, the first pair comes to 10.
  const spent = [
    { k: training.k, v: training.v * disciple.n },
    toPair(auraRow?.back),
    { k: disciple.fragMent, v: disciple.getAwakeCost() + disciple.getTransCost() },
  ];
  // Pairs that come to nothing are dropped, so an `n` of 0 leaves no empty icon.
  return [...farewell, toPair(qualityRow?.promotion), ...spent.filter(({ v }) => v > 0)];
}
