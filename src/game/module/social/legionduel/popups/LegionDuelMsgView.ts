/*
 * Shows news lines in a list, taken from the opening argument or, when the model changes, from its
 * `sn`.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { LegionDuelModel } from '../LegionDuelModel';

const LEAST_ROWS = 10;

/** The contest's news. */
export class LegionDuelMsgView extends skinned(BaseView<LegionDuelModel>, 'LegionDuelMsgViewSkin') {
  override open(messages: readonly string[] = this.model.sn): void {
    super.open(messages);
    this.#show(messages);
  }

  override updateByModel(): void {
    this.#show(this.model.sn);
  }

  #show(messages: readonly string[]): void {
    // Short news is padded with empty rows: 3 messages give 3 filled rows and 7 empty ones, while
    // 14 messages give 14 rows.
    const length = Math.max(LEAST_ROWS, messages.length);
    setList(
      this.list,
      Array.from({ length }, (_, index) => ({ text: messages[index] ?? '' })),
    );
  }
}
