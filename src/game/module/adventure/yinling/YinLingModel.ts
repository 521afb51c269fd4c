import { AvatarUtil } from '@/common/AvatarUtil';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { YinLingConfig, type YinLingDay } from './YinLingConfig';
import { type YinLingBody, YinLingVo } from './YinLingVo';

/** Where the star of each day stands on the chart. */
const STARS = [
  { x: 393, y: 152 },
  { x: 445, y: 236 },
  { x: 376, y: 254 },
  { x: 317, y: 202 },
  { x: 262, y: 223 },
  { x: 188, y: 257 },
  { x: 94, y: 277 },
];

export class YinLingModel extends BaseModel {
  readonly yinLingData = new YinLingVo();

  override updateData(body: YinLingBody): void {
    this.yinLingData.updataData(body);
  }

  get today(): YinLingDay | undefined {
    return YinLingConfig.getBaseData(this.yinLingData.day);
  }

  /** Whether the player's realm is that of the day, so that he joins without a fight. */
  hasRealm(): boolean {
    return AvatarUtil.getLv() >= toNumber(this.today?.lv);
  }

  getYinLing(day: number): { x: number; y: number } | undefined {
    return STARS[day - 1];
  }
}
