import { BaseModel } from '@/framework/module/BaseModel';

/** The levels of the acupoints, and those of the regions, which the server raises with them. */
export class AcupointModel extends BaseModel {
  als: Readonly<Record<number, number>> = {};
  rls: Readonly<Record<number, number>> = {};

  getAlsLvById(id: number): number {
    return this.als[id] ?? 0;
  }

  getRlsLvById(id: number): number {
    return this.rls[id] ?? 0;
  }
}
