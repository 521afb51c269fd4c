import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { LadderEntry } from './ArenaPlusConst';

export const ladder = () => App.ControllerManager.getControllerModel(ControllerConst.ArenaPlus);

export function isOwn({ aid }: LadderEntry): boolean {
  return AvatarUtil.isMe(aid);
}

/** The player's place. Who has none yet stands below everybody. */
export function ownPlace(): number {
  return ladder().r || Number.POSITIVE_INFINITY;
}

/** His realm, with a dot between that and its stage. */
export function realmOf({ fvo }: LadderEntry): string {
  const name = CultivationConfig.getBoundaryName(fvo.l ?? 0);
  return `${name.slice(0, 2)}・${name.slice(2)}`;
}

/** Challenges somebody, or sweeps him, which isn't replayed. */
export function attack({ r, aid }: LadderEntry, isFight: boolean): void {
  void applyFunc(ProtoType.ARENA_FIGHT_REQ, r, aid, isFight);
}
