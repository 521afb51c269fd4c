/*
 * Sends at most one request for each of seven kinds of due work on a call, so a second building,
 * task or travel that is also due has to wait for a later call. The clan is only read here: first
 * the candidates are picked, then `ask` is called for those found.
 */
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { applyFunc } from '@/framework/module/applyFunc';
import { ClanConfig } from './ClanConfig';
import type { ClanVo } from './ClanVo';

/** Asks the server to settle what is due now: of each kind of timer, the first that has run out. */
export function settleDue(clan: ClanVo, power: number, ask: typeof applyFunc): void {
  // Integer keys come in ascending order, so the lowest type that is due wins.
  const building = Object.keys(clan.tis)
    .map(Number)
    .find((type) => !clan.getBuildTime(type));
  // An unknown disciple gives undefined, which is not 0, so his room is passed over.
  const room = clan.ss.find(({ uid }) => clan.getDiscipleVo(uid)?.getProtectTime() === 0);
  const lacksPower = power < toNumber(clan.levelRow?.powerlimit);
  const lacksTasks = !clan.ts.size || clan.ts.size < ClanConfig.autoTask;
  const task = clan.tasks.find((one) => one.isStart() && !one.h && !one.getRemTime());
  const travel = clan.travels.find((one) => !one.h && !one.getRemTime());
  // Compared with undefined because a type of 0 would be falsy.
  if (building !== undefined) ask(ProtoType.CLAN_BUILDEND_REQ, building);
  if (room) ask(ProtoType.CLAN_EXERCISEREWARD_REQ, room.id);
  if (lacksPower && clan.rcd.hasRunOut()) ask(ProtoType.CLAN_RECOVER_REQ);
  if (lacksTasks && clan.tcd.hasRunOut()) ask(ProtoType.CLAN_ADDTASK_REQ);
  if (task) ask(ProtoType.CLAN_TASKHURT_REQ, task.uid);
  if (travel) ask(ProtoType.CLAN_TRAVELHURT_REQ, travel.id);
  if (clan.disciples.some(({ ccd }) => ccd.hasRunOut())) ask(ProtoType.CLAN_UPDATEHP_REQ);
}
