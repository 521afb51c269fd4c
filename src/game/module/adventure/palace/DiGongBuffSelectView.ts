import { ProtoType } from '@/framework/ids/ProtoType';
import { BuffChoiceView } from '@/game/module/adventure/shared/BuffChoiceView';
import { DiGongConfig } from './DiGongConfig';

/** The buffs that a palace offers after a stop. */
export class DiGongBuffSelectView extends BuffChoiceView {
  override open(ids: readonly number[]): void {
    super.open(ids);
    this.offer({ ids, buffs: DiGongConfig.buff, choose: (id) => void this.#choose(id) });
  }

  /** A choice that didn't reach the server is still due; the run then tells the map so. */
  async #choose(id: number): Promise<void> {
    const answer = await this.applyFunc(ProtoType.PALACE_SELBUFF_REQ, id);
    if (!answer?.ok) void this.applyFunc(ProtoType.PALACE_LOADDATA_REQ);
  }
}
