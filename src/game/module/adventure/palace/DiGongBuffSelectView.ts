import { ProtoType } from '@/framework/ids/ProtoType';
import { BuffChoiceView } from '@/game/module/adventure/shared/BuffChoiceView';
import { DiGongConfig } from './DiGongConfig';

/** The buffs that a palace offers after a stop. */
export class DiGongBuffSelectView extends BuffChoiceView {
  override open(ids: readonly number[]): void {
    super.open(ids);
    this.offer({
      ids,
      buffs: DiGongConfig.buff,
      choose: (id) => this.applyFunc(ProtoType.PALACE_SELBUFF_REQ, id),
    });
  }
}
