import { AvatarUtil } from '@/common/AvatarUtil';
import { BaseModel } from '@/framework/module/BaseModel';
import { merge } from '@/framework/module/merge';
import { XianmoData, type XianmoPlayer } from './XianmoData';
import type { CampPoints, RankRow, XianmoBody } from './xianmoRecords';

/** The battle between immortals and demons, its rankings, and what the player is about to do on its map. */
export class XianmoModel extends BaseModel {
  readonly data = new XianmoData();
  readonly rankData: { as: RankRow[]; cvo: CampPoints[]; me?: XianmoBody['me'] } = { as: [], cvo: [] };
  /** The player has entered, and has neither quit nor seen the end. */
  isInGame = false;
  /** The roles whose attack panel is open. */
  readonly openAtkPanels = new Set<number>();
  /** What the player does when his walk ends: gather this point, or attack the boss. */
  endMoveCollId: number | undefined;
  endMoveAtkBoss = false;
  /** What the last change of his points has added. */
  addedIntegral = 0;

  get me(): XianmoPlayer | null {
    return this.data.getPlayerInfo(AvatarUtil.getAid());
  }

  override updateData(body: XianmoBody): void {
    this.data.updateData(body);
  }

  updateInGame(isInGame: boolean): void {
    this.isInGame = isInGame;
  }

  /** Says what follows the player's walk; without arguments nothing does. */
  planEndMove(pointId?: number, attacksBoss = false): void {
    this.endMoveCollId = pointId;
    this.endMoveAtkBoss = attacksBoss;
  }

  updateEnterOrQuit(body: XianmoBody): void {
    this.#take(body, 'pcd');
    for (const record of body.en ?? []) this.data.addPlayer(record);
    for (const aid of body.qs ?? []) {
      this.data.interrupt(aid);
      this.data.delPlayer(aid);
    }
  }

  /** The reply to the player's own move needn't name him. */
  updateRoleMove({ i, p }: XianmoBody, isOwn = true): void {
    const player = isOwn ? this.me : this.data.getPlayerInfo(i);
    if (!player || !p) return;
    player.p = p;
    this.data.interrupt(player.aid);
  }

  updateIntegral(body: XianmoBody): void {
    const before = this.data.jf;
    this.#take(body, 'jf', 'r', 'cvo', 'rvo');
    this.addedIntegral = this.data.jf - before;
  }

  updateAtk({ atk, ups }: XianmoBody): void {
    for (const aid of [atk?.i, atk?.t]) if (aid !== undefined) this.data.interrupt(aid);
    for (const record of ups ?? []) this.data.updatePlayerInfo(record);
  }

  updateFollowUp(body: XianmoBody): void {
    const upfs = body.upfs ?? {};
    this.data.upfs = upfs;
    for (const aid of Object.keys(upfs)) this.data.interrupt(Number(aid));
    Object.assign(this.data.fs, upfs);
  }

  updateStartColl(body: XianmoBody): void {
    const upcig = body.upcig ?? [];
    this.data.upcig = upcig;
    for (const record of upcig) this.data.addCollecting(record);
  }

  updateColl({ rl }: XianmoBody): void {
    for (const point of rl ?? []) this.data.delColl(point);
  }

  updateCollRefresh(body: XianmoBody): void {
    this.#take(body, 'lvo');
  }

  updatePointRefresh(body: XianmoBody): void {
    this.#take(body, 'avo');
    this.updateIntegral(body);
  }

  updateDef(body: XianmoBody): void {
    this.#take(body, 'bs', 'buffs');
  }

  updateBossInfo(body: XianmoBody): void {
    this.#take(body, 'bs');
  }

  updateRankData({ as, me }: XianmoBody): void {
    Object.assign(this.rankData, { as: as ?? [], me });
  }

  updateCampData({ cvo }: XianmoBody): void {
    this.rankData.cvo = cvo ?? [];
  }

  /** Forgets what the player had begun on a map that is gone. */
  intoViewClear(): void {
    this.openAtkPanels.clear();
    this.planEndMove();
  }

  override clear(): void {
    this.intoViewClear();
    this.data.clearMap();
  }

  #take(body: XianmoBody, ...only: (keyof XianmoBody & keyof XianmoData)[]): void {
    merge(this.data, body, undefined, { only });
  }
}
