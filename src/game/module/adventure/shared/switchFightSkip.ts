import type { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { enter } from '@/common/gates';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { PriviledgeType } from '@/game/module/welfare/cards/WelfareConst';

const NEEDS_CARD = 224;

/** Switches a map's option to do without replays. A player whose card doesn't allow it is offered the cards. */
export async function switchFightSkip(option: keyof typeof SettingIds): Promise<void> {
  if (WelfareConfig.getBuffAddByType(PriviledgeType.NO_BETTLE)) {
    await applyFunc(ProtoType.SETTING_SELECT_REQ, option);
  } else if (await confirm({ contStr: trRich(NEEDS_CARD) })) enter(ViewConst.OfficialAct);
}
