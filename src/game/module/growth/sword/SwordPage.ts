import { GrowthPage } from '@/common/growth/GrowthPage';
import type { Answer } from '@/framework/module/rows';
import type { SwordModel, SwordVo } from './SwordModel';

/** A screen of one sword spirit, opened with its id. */
export class SwordPage extends GrowthPage<SwordModel> {
  /** The sword as it is now. */
  get sword(): SwordVo {
    return this.model.sword(this.chosen);
  }

  /** Waits for a step of this sword; true once when it is taken, if the sword is still shown. */
  protected async take(step: Promise<Answer> | null): Promise<boolean> {
    const tid = this.chosen;
    const answer = await step;
    return Boolean(answer?.ok && !answer.repeated) && this.isShow() && tid === this.chosen;
  }
}
