import { AvatarUtil } from '@/common/AvatarUtil';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { type DiscipleRecord, DiscipleVo } from '../DiscipleVo';
import { ClanEscortConfig } from './ClanEscortConfig';

/** A car as the server tells of it; the other keys are fields of `ClanEscortCarVo`. */
export interface CarRecord {
  aid?: number;
  dm?: Record<number, DiscipleRecord>;
}

/** A car on the road. */
export class ClanEscortCarVo {
  /** Its owner: role id, name, server and clan. */
  aid = 0;
  an = '';
  sn = '';
  cn = '';
  q = 1;
  el = new Countdown(0, 'ms');
  /** How often it was stopped, and how many losses that cost. */
  n = 0;
  c = 0;
  /** It earns double. */
  d = false;
  /** Its team by position. */
  dm: Readonly<Record<number, DiscipleVo>> = {};
  isMy = false;
  /** Its arrival was announced. */
  isPush = false;

  constructor(record: CarRecord = {}) {
    this.updateData(record);
  }

  get key(): string {
    return String(this.aid);
  }

  get score(): number {
    return Object.values(this.dm).reduce((sum, { score }) => sum + score, 0);
  }

  updateData({ dm, ...fields }: CarRecord): void {
    merge(this, fields);
    const team = Object.entries(dm ?? {}).map(([position, one]) => [
      position,
      new DiscipleVo(one.tid ?? 0).updateData(one),
    ]);
    this.dm = { ...this.dm, ...Object.fromEntries(team) };
    this.isMy = AvatarUtil.isMe(fields.aid);
  }

  copy(): ClanEscortCarVo {
    return Object.assign(new ClanEscortCarVo(), this);
  }

  getEscortTime(): number {
    return this.el.left();
  }

  isCanStop(): boolean {
    return this.n < ClanEscortConfig.getInitNumber('interceptLimit');
  }
}
