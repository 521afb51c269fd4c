import { GrowthPage } from '@/common/growth/GrowthPage';
import { SWORDS_AND_HOLDINGS } from './SwordConst';
import type { SwordModel, SwordVo } from './SwordModel';

/** A screen of one sword spirit, opened with its id. */
export class SwordPage extends GrowthPage<SwordModel> {
  static override readonly hears = SWORDS_AND_HOLDINGS;

  /** The sword as it is now. */
  get sword(): SwordVo {
    return this.model.sword(this.chosen);
  }

  /** Asks the server for a step of this sword; true once when it is taken, if the sword is still shown. */
  protected async take(request: number, ...args: unknown[]): Promise<boolean> {
    const tid = this.chosen;
    const answer = await this.applyFunc(request, tid, ...args);
    return Boolean(answer?.ok && !answer.repeated) && this.isShow() && tid === this.chosen;
  }
}
