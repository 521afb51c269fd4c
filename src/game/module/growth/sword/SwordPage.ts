import { GrowthPage } from '@/common/growth/GrowthPage';
import type { SwordModel, SwordVo } from './SwordModel';

/** A screen of one sword spirit, opened with its id. */
export class SwordPage extends GrowthPage<SwordModel> {
  /** The sword as it is now. */
  get sword(): SwordVo {
    return this.model.sword(this.chosen);
  }
}
