import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';

const TOO_LITTLE = 6075;

/** A ladder that experience leads up. */
export interface Ladder {
  /** Where the player stands on it, its highest step, and the realm level from which it is open. */
  level: number;
  top: number;
  opensAt: number;
  /** The name of the step and the experience that the next one takes. */
  name: string;
  cost: number;
  /** What the player reads at the top, and before it opens. */
  texts: { top: number; early: number };
}

/** The tempering of the body. */
export function bodyLadder(): Ladder {
  const level = App.ControllerManager.getControllerModel(ControllerConst.Cultivation).blv;
  return {
    level,
    top: CultivationConfig.body.size,
    opensAt: CultivationConfig.getInitNumber('bodyOpen'),
    name: CultivationConfig.getBodyName(level),
    cost: toNumber(CultivationConfig.getBodyByLv(level)?.reqexp),
    texts: { top: 6086, early: 6019 },
  };
}

/** The realms, from where a tribulation stands between one and the next. */
export function realmLadder(): Ladder {
  const level = AvatarUtil.getLv();
  return {
    level,
    top: CultivationConfig.boundary.size,
    opensAt: CultivationConfig.getInitNumber('boundaryOpen'),
    name: CultivationConfig.getBoundaryName(level),
    cost: toNumber(CultivationConfig.getBoundaryByLv(level)?.reqexp),
    texts: { top: 6085, early: 6020 },
  };
}

/** Why the player can't take the next step now; undefined when he can. */
export function refusal({ level, top, opensAt, cost, texts }: Ladder): Rich | undefined {
  const { l = 0, exp = 0 } = AvatarUtil.getMyInfo();
  if (level >= top) return trRich(texts.top);
  if (l < opensAt) return trRich(texts.early, CultivationConfig.getBoundaryName(opensAt));
  return toNumber(exp) < cost ? trRich(TOO_LITTLE, ItemConfig.getItemName(ItemIds.exp)) : undefined;
}
