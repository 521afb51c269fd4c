import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { type MergeOptions, merge } from '@/framework/module/merge';
import { DuelDataVo } from './duel/DuelDataVo';
import type { TeamRecord } from './explore/BattleArrayVo';
import { type ExploreBody, ExploreDataVo } from './explore/ExploreDataVo';
import type { PointPlace } from './explore/Outing';
import type { PointRecord } from './explore/ResPointVo';
import type { BeastReport } from './fight/BeastReport';
import { standsIn } from './lineUp';
import { TowerDataVo } from './trial/TowerDataVo';

/** What a message of the play modes may bring. Of a record it brings only what has changed. */
export interface PlayBody {
  rst?: BeastReport;
  slgVo?: object;
  jdcVo?: { rcd?: number };
  sjyVo?: ExploreBody;
  /** Points that are held anew, and those that are free again as point by area. */
  points?: readonly PointRecord[];
  freed?: Readonly<Record<number, number>>;
  /** The blood of single beasts by uid. */
  bloods?: Readonly<Record<string, number>>;
  /** Time and harvest of a team that is out. */
  gathered?: TeamRecord;
  /** How many points are held, by area. */
  rs?: Readonly<Record<number, number>>;
}

/** What the server has said of trial, duel and exploration. A record that hasn't arrived is empty. */
export class BeastActModel extends BaseModel {
  /** The last battle. */
  rst: BeastReport | undefined;
  readonly slgVo = new TowerDataVo();
  readonly jdcVo = new DuelDataVo();
  readonly sjyVo = new ExploreDataVo();
  /** The area at which the player left the carousel. */
  centredArea = 1;

  /** Takes in a body, and tells which points of the exploration that has touched. */
  override updateData(body: PlayBody, { replace }: MergeOptions = {}): PointPlace[] {
    const { sjyVo } = this;
    this.rst = body.rst ?? this.rst;
    merge(this.slgVo, body.slgVo);
    merge(this.jdcVo, body.jdcVo);
    if (body.sjyVo) sjyVo.updateData(body.sjyVo, replace);
    if (body.gathered) sjyVo.updateTeamRes(body.gathered);
    sjyVo.updateBloods(body.bloods);
    sjyVo.updateRs(body.rs);
    return sjyVo.updateResVos(body.points, body.freed);
  }

  getIsUp(uid: Numeric): boolean {
    return standsIn(this.slgVo.sm, uid) || standsIn(this.jdcVo.sm, uid) || this.sjyVo.getIsUp(uid);
  }
}
