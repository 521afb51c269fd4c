import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { clanModel } from '../clanScreens';
import type { DiscipleIconData } from '../picker/DiscipleIcon';
import { type CarRecord, ClanEscortCarVo } from './ClanEscortCarVo';
import { ClanEscortConfig } from './ClanEscortConfig';
import { ClanEscortTransPos } from './ClanEscortConst';

/** When it was; the car's quality, in a record of an interception after the other's name; the items. */
export interface EscortRecord {
  t: number;
  n: Numeric[];
  r: ItemPair[];
}

export interface EscortBody {
  dl?: number;
  /** The whole road, and changes to it. */
  carvos?: CarRecord[];
  ucarvos?: CarRecord[];
  mycarvo?: CarRecord;
  /** A new record for either list. */
  usr?: EscortRecord;
  urr?: EscortRecord;
  /** An interception succeeded, and what it won. */
  s?: boolean;
  ob?: ItemPair[];
}

/** Uids by position. */
type Team = Readonly<Record<number, string>>;

/** The player's car and teams, and the cars of others on the road. */
export class ClanEscortModel extends BaseModel {
  /** The quality of the car that he sends next. */
  q = 1;
  /** Today's escorts and interceptions. */
  sdn = 0;
  rbn = 0;
  /** The escort team and the rob team. */
  duids: Team = {};
  auids: Team = {};
  /** Until the current or next window of double rewards closes. */
  dl = new Countdown(0, 'ms');
  isDouble = false;
  /** The cars of others by key. */
  readonly carvos = new Map<string, ClanEscortCarVo>();
  mycarvo: ClanEscortCarVo | undefined = undefined;
  /** The records of escorts and of interceptions, oldest first. */
  sr: EscortRecord[] = [];
  rr: EscortRecord[] = [];

  override updateData(
    { carvos, ucarvos, mycarvo, usr, urr, ...fields }: EscortBody,
    options?: MergeOptions,
  ): void {
    super.updateData(fields, options);
    if (fields.dl !== undefined) this.isDouble = this.getDoubleTime() > 0;
    if (carvos) this.carvos.clear();
    // A load tells everything: a car that it doesn't name was claimed meanwhile.
    if (mycarvo || options?.replace) this.mycarvo = mycarvo ? new ClanEscortCarVo(mycarvo) : undefined;
    this.updateCarData([...(carvos ?? []), ...(ucarvos ?? [])]);
    if (usr) this.sr = [...this.sr, usr].slice(-ClanEscortConfig.noteLimit);
    if (urr) this.rr = [...this.rr, urr].slice(-ClanEscortConfig.noteLimit);
  }

  updateCarData(records: readonly CarRecord[]): void {
    for (const record of records) {
      const held = this.carvos.get(String(record.aid));
      held?.updateData(record);
      const car = held ?? new ClanEscortCarVo(record);
      if (!car.isMy) this.carvos.set(car.key, car);
    }
  }

  clearCarData(car: ClanEscortCarVo): void {
    if (car.isMy || car === this.mycarvo) this.mycarvo = undefined;
    this.carvos.delete(car.key);
  }

  /** The uids of a team in the order of its positions, without those who have left the clan. */
  getUids(rob: boolean): string[] {
    return this.getDisList(rob).flatMap(({ discipleVo }) => discipleVo?.uid ?? []);
  }

  /** A head for each position of a team. */
  getDisList(rob: boolean): DiscipleIconData[] {
    const team = rob ? this.auids : this.duids;
    return ClanEscortTransPos.map((position) => ({
      discipleVo: clanModel().clan.getDiscipleVo(team[position]),
      isHideName: true,
    }));
  }

  getDisScore(rob = false): number {
    return this.getDisList(rob).reduce((sum, { discipleVo }) => sum + (discipleVo?.score ?? 0), 0);
  }

  /** The player's car has arrived. */
  getEscortRP(): boolean {
    return this.mycarvo?.getEscortTime() === 0;
  }

  /** What is left of the window of double rewards; 0 outside of it. */
  getDoubleTime(): number {
    const time = this.dl.left();
    return time > ClanEscortConfig.doubleTime ? 0 : time;
  }
}
