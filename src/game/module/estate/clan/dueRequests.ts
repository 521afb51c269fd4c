import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { Countdown } from '@/framework/module/Countdown';
import { ClanConfig } from './ClanConfig';
import type { ClanVo } from './ClanVo';

/** A request with its arguments. */
export type DueRequest = readonly [messageId: number, ...args: unknown[]];

/** A time that was set and has run out. */
export const hasRunOut = (time: Countdown) => time.value > 0 && !time.left();

/** What the server is to be asked to settle now: of each kind of timer, the first that has run out. */
export function dueRequests(clan: ClanVo, power: number): DueRequest[] {
  const building = Object.keys(clan.tis)
    .map(Number)
    .find((type) => !clan.getBuildTime(type));
  const room = clan.ss.find(({ uid }) => clan.getDiscipleVo(uid)?.getProtectTime() === 0);
  const lacksPower = power < toNumber(clan.levelRow?.powerlimit);
  const lacksTasks = !clan.ts.size || clan.ts.size < ClanConfig.autoTask;
  const task = clan.tasks.find((one) => one.isStart() && !one.h && !one.getRemTime());
  const travel = clan.travels.find((one) => !one.h && !one.getRemTime());
  const due: (DueRequest | false | undefined)[] = [
    building !== undefined && [ProtoType.CLAN_BUILDEND_REQ, building],
    room && [ProtoType.CLAN_EXERCISEREWARD_REQ, room.id],
    lacksPower && hasRunOut(clan.rcd) && [ProtoType.CLAN_RECOVER_REQ],
    lacksTasks && hasRunOut(clan.tcd) && [ProtoType.CLAN_ADDTASK_REQ],
    task && [ProtoType.CLAN_TASKHURT_REQ, task.uid],
    travel && [ProtoType.CLAN_TRAVELHURT_REQ, travel.id],
    clan.disciples.some(({ ccd }) => hasRunOut(ccd)) && [ProtoType.CLAN_UPDATEHP_REQ],
  ];
  return due.filter((request) => !!request);
}
