import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { confirm } from '@/common/confirm';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { PriviledgeType } from '@/game/module/welfare/cards/WelfareConst';

const NOT_OPEN = 3336;

/**
 * Whether the automatic raising of methods or of spirit roots may be switched over. To switch it on is a privilege of the
 * cards, which are offered to who has none; off it goes also after they have run out. Both draw on one store, so the player
 * is asked while the other one `competes`.
 */
export async function mayToggleAuto(
  isOn: boolean,
  competes: boolean,
  texts: { needsCard: number; competes: number },
): Promise<boolean> {
  if (isOn) return true;
  if (WelfareConfig.getBuffAddByType(PriviledgeType.SPIRITROOT_UPG))
    return !competes || confirm({ contStr: trRich(texts.competes) });
  if (await confirm({ contStr: trRich(texts.needsCard) })) offerCards();
  return false;
}

function offerCards(): void {
  if (ActivityUtil.getActivityModelById(ActivityIds.OFFICIAL)?.isExist)
    App.ViewManager.open(ViewConst.OfficialAct);
  else toast(NOT_OPEN);
}
