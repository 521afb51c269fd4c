import { canPay, helps } from '@/common/shortage';
import type { Cost } from '@/framework/helpers/rewards';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { BaseView } from '@/framework/view/BaseView';
import type { MiracleChapterRecord } from './MiracleConst';
import type { MiracleModel } from './MiracleModel';

/** Base of the popups that are about one chapter. */
export class MiracleChapterView extends BaseView<MiracleModel> {
  protected chapterId = 0;

  override open(chapterId: number): void {
    super.open(chapterId);
    this.chapterId = chapterId;
  }

  protected get record(): MiracleChapterRecord {
    return this.model.getRecord(this.chapterId);
  }

  protected get isPassed(): boolean {
    return this.model.pid >= this.chapterId;
  }

  /** Sends a request that is about this chapter if its cost can be paid, else shows what is missing. */
  protected async pay(cost: Cost, request: RequestTaking<[chapterId: number]>): Promise<void> {
    if (canPay(cost, helps())) await this.applyFunc(request, this.chapterId);
  }
}
