import { GrowthPage } from '@/common/growth/GrowthPage';
import type { Answer } from '@/framework/module/rows';
import type { LingBaoModel } from './LingBaoModel';
import type { LingBaoVo } from './LingBaoVo';

/** A screen of one soul treasure, opened with its id. */
export class LingBaoPage extends GrowthPage<LingBaoModel> {
  /** The treasure as it is now. */
  get vo(): LingBaoVo {
    return this.model.getLingBaoVoById(this.chosen);
  }

  /** Waits for a step of this treasure; true once when it is taken, if the treasure is still shown. */
  protected async take(step: Promise<Answer> | null): Promise<boolean> {
    const { chosen } = this;
    const answer = await step;
    return Boolean(answer?.ok && !answer.repeated) && this.isShow() && chosen === this.chosen;
  }
}
