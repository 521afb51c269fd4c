import { type ItemPair, sumListItem } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { set, setById } from '@/framework/module/rules';

/** What can be recovered of one daily activity: rewards and cost in the normal grade, and in the perfect one. */
export interface RecoveryRecord {
  id: number;
  fr?: ItemPair[] | undefined;
  fc?: ItemPair[] | undefined;
  pr?: ItemPair[] | undefined;
  pc?: ItemPair[] | undefined;
}

export const Grade = { normal: 1, perfect: 2 } as const;

/** The rewards of daily activities that the player has missed. */
export class ResRecoveryModel extends BaseModel {
  static override readonly rules = {
    gs: set,
    /** The records that have changed or are new, each with all that is left of it. */
    ugs: setById().into('gs'),
  };

  gs: RecoveryRecord[] = [];

  /** A load without a list says that there is nothing to recover. */
  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) this.gs = [];
    super.updateData(body, options);
  }

  /** The activities of which there is something to recover. */
  getList(): RecoveryRecord[] {
    return this.gs.filter(({ fr, pr }) => fr?.length || pr?.length);
  }

  getRedNum(): number {
    return Number(this.getList().length > 0);
  }

  /** The rewards and the cost of everything at once in one grade. */
  getRecoveryData(perfect: boolean): { r: ItemPair[]; c: ItemPair[] } {
    const sum = (key: 'fr' | 'fc' | 'pr' | 'pc') =>
      sumListItem(this.gs.flatMap((record) => record[key] ?? []));
    return perfect ? { r: sum('pr'), c: sum('pc') } : { r: sum('fr'), c: sum('fc') };
  }
}
