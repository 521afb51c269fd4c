import { GrowthPage } from '@/common/growth/GrowthPage';
import type { LingBaoModel } from './LingBaoModel';
import type { LingBaoVo } from './LingBaoVo';

/** A screen of one soul treasure, opened with its id. */
export class LingBaoPage extends GrowthPage<LingBaoModel> {
  /** The treasure as it is now. */
  get vo(): LingBaoVo {
    return this.model.getLingBaoVoById(this.chosen);
  }
}
