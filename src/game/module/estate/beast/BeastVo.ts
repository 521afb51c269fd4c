import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import { BeastConfig } from './BeastConfig';
import { playModes } from './beastModels';

/** A beast as the server tells of it. */
export interface BeastRecord {
  uid: Numeric;
  tid: number;
  exp?: number;
  lv?: number;
  score?: number;
}

/** A beast of the player; made of a template alone, one that is only shown. */
export class BeastVo {
  readonly name: string;
  readonly quality: number;
  readonly talent: number;
  readonly sort: number;
  readonly icon: string;
  readonly iconBig: string;
  readonly attr: string;
  readonly itemNum1: string | undefined;
  readonly itemNum2: string | undefined;
  uid: Numeric | undefined = undefined;
  /** 0 for one that was never upgraded, none for one that is only shown. */
  lv: number | undefined = undefined;
  exp = 0;
  score = 0;

  constructor(readonly tid: number) {
    const row = BeastConfig.base.get(tid);
    this.name = row?.name ?? '';
    this.quality = toNumber(row?.quality);
    this.talent = toNumber(row?.talent);
    this.sort = toNumber(row?.sort);
    this.icon = row?.icon ?? '';
    this.iconBig = row?.iconbig ?? '';
    this.attr = row?.attr ?? '';
    this.itemNum1 = row?.itemnum1;
    this.itemNum2 = row?.itemnum2;
  }

  get level(): number {
    return this.lv ?? 0;
  }

  /** It stands in the trial's or the duel's line-up, or in a team. */
  get isUp(): boolean {
    return this.uid !== undefined && playModes().getIsUp(this.uid);
  }

  updateData(record: Partial<BeastRecord>): this {
    return merge(this, record, {}, { only: ['uid', 'exp', 'lv', 'score'] });
  }
}
