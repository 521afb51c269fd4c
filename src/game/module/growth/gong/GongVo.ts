import { MethodConfig, type MethodRow } from './MethodConfig';

/** A method as the server tells it: its level and the value of the attribute that it gives. */
export interface MethodRecord {
  id: number;
  lv?: number;
  attr?: number;
}

/** A method with its row. One that isn't learned has level 0 and gives nothing. */
export class GongVo {
  readonly id: number;
  readonly lv: number;
  readonly attr: number;
  readonly conf: MethodRow | undefined;

  constructor({ id, lv, attr }: MethodRecord) {
    this.id = Number(id);
    this.lv = lv ?? 0;
    this.attr = attr ?? 0;
    this.conf = MethodConfig.getBaseGongDataById(id);
  }
}
