/*
 * Brings the figures and things on the map into line with the model after a push. The body mostly
 * says who is concerned, while the state itself is read from the model. Because the model drops a
 * role's gathering once he does something else, several handlers also compare the running bars
 * with it.
 */
import { services } from '@/framework/services';
import { RoleState } from '../XianmoConst';
import { xianmoModel } from '../xianmoAccess';
import type { XianmoBody } from '../xianmoRecords';
import type { XianmoMainView } from './XianmoMainView';
import { world } from './XianmoWorld';

/** Applies what the server pushes to the figures and things on the map. The model has taken it in already. */
export class XianmoHandlePush {
  constructor(private readonly view: XianmoMainView) {}

  /** The boss comes out, or his blood has changed. */
  bossPush(): void {
    const { mapLayer, stronghold } = this.view;
    const { bs } = xianmoModel().data;
    if (!bs?.id) return;
    // `bossPush` serves both cases: the first record with an id creates him, later ones only
    // change his blood.
    if (mapLayer.bossItem) {
      mapLayer.bossItem.updateBossHp();
      return;
    }
    mapLayer.createBoss();
    stronghold.isCreateBoss = true;
  }

  pushMove({ i, p }: XianmoBody): void {
    const figure = world().getRoleEntity(i);
    if (!figure || !p) return;
    this.#stopGatherings();
    // Only the player's own walk has a sequel, planned when its reply was merged; others just
    // stand at the end.
    figure.walkTo(p, figure.isMine ? afterOwnWalk() : RoleState.standing);
  }

  followPush(): void {
    this.#stopGatherings();
    // `upfs` holds just the pursuits of this push, so those already under way aren't started
    // again.
    for (const [aid, pursuit] of Object.entries(xianmoModel().data.upfs))
      world().getRoleEntity(Number(aid))?.updateTrack(pursuit);
  }

  collStartPush(): void {
    const { data } = xianmoModel();
    this.#stopGatherings();
    for (const { i } of data.upcig) {
      // Looked up again because the record in `upcig` has a plain number for `cd`, not a
      // countdown. A gathering that ended in the same push is no longer found and gets no bar.
      const gathering = data.getCollectingByPlayer(i);
      if (gathering) this.view.mapLayer.startGathering(gathering);
    }
  }

  collSuccessPush({ rl = [] }: XianmoBody): void {
    for (const { i } of rl) world().removeCollEntity(i);
  }

  atkPush({ atk, ups = [], rst, res }: XianmoBody): void {
    this.#stopGatherings();
    for (const aid of [atk?.i, atk?.t]) world().getRoleEntity(aid)?.showFight();
    for (const { aid } of ups) {
      const player = xianmoModel().data.getPlayerInfo(aid);
      if (player) world().getRoleEntity(aid)?.updateCondition(player);
    }
    // The blood is already up to date here; the outcome waits until the replay is over.
    if (atk && rst) services.playFight(rst, () => this.view.doAfterFightRst(atk, res ?? {}));
  }

  enterOrquitPush({ en = [], qs = [] }: XianmoBody): void {
    const { data, me } = xianmoModel();
    for (const { aid } of en) {
      const player = data.getPlayerInfo(aid);
      if (!player || player === me) continue;
      // Removed first, so that someone who is announced twice has one figure.
      world().removeRoleEntity(aid);
      this.view.mapLayer.addRole(player);
    }
    for (const aid of qs) world().removeRoleEntity(aid);
    // Those who left have lost their gatherings in the model, so their bars stop here.
    this.#stopGatherings();
  }

  hideAtkPanel(): void {
    const { openAtkPanels } = xianmoModel();
    for (const aid of openAtkPanels) world().getRoleEntity(aid)?.setAtkGrpVis(false);
    openAtkPanels.clear();
    this.view.mapLayer.hideAtkGrpVis();
  }

  /** Stops the bars of those who have turned to something else. */
  #stopGatherings(): void {
    const { data } = xianmoModel();
    for (const point of world().collEntity.values())
      if (point.isStart && !data.getCollecting(point.pointId)) point.updateCollState(false);
  }
}

function afterOwnWalk(): RoleState {
  const { endMoveCollId, endMoveAtkBoss } = xianmoModel();
  // Compared with `undefined`, so an id of 0 would count too. A planned point goes before the
  // boss.
  if (endMoveCollId !== undefined) return RoleState.startingToGather;
  return endMoveAtkBoss ? RoleState.attackingBoss : RoleState.standing;
}
