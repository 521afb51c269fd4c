import { confirm } from '@/common/confirm';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';

const GIVE_UP = 12574;

/** Who leaves the popup of a cell gives its event up, or keeps it on the grid for later. */
export async function askToGiveUp(popup: BaseView, cellId: number): Promise<void> {
  if (await confirm({ contStr: trRich(GIVE_UP) }))
    void popup.applyFunc(ProtoType.SWORDVALLEY_CLOSE_EVENT_REQ, cellId);
  else popup.closeSelf();
}
