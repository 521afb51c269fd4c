import { ProtoType } from '@/framework/ids/ProtoType';
import { BuffChoiceView } from '@/game/module/adventure/shared/BuffChoiceView';
import { ShenmoConfig } from './ShenmoConfig';

/** The buffs that the demon realm offers. */
export class ShenmoBuffSelectView extends BuffChoiceView {
  override open(ids: readonly number[], cd?: number): void {
    super.open(ids, cd);
    this.offer({
      ids,
      buffs: ShenmoConfig.buff,
      choose: (id, place) => this.applyFunc(ProtoType.SHENMO_CHOOSE_REQ, place + 1, id),
    });
  }
}
