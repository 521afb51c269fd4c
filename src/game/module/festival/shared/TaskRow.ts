import type { Numeric } from '@/framework/helpers/rewards';

/** A task as the tables of events write it. */
export interface TaskRow {
  mode: Numeric;
  count: Numeric;
  /** Its text, with a place for the count. */
  txt2: string;
  /** Its reward, and the jump to where it is done. */
  point: string;
  connect?: Numeric;
}
