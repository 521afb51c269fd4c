/*
 * Shows one invitation target with a button of two uses: it claims a reached target and otherwise
 * asks the host to share the game.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import type { InviteTier } from './invitations';
import { inviteLabel, reportShare } from './sharing';

const CLAIM = 192;

/** The reward for a count of invitations. Until that is reached its button invites. */
export class YqhlActItem extends skinned(BaseCell<InviteTier>, 'YqhlActItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => {
      // Read at the tap, so the use follows the current data. With 7 invitations the target of 5
      // claims and that of 10 invites.
      const { isInvate, num } = this.data;
      if (isInvate) void applyFunc(ProtoType.ACT_NUMREWARD_REQ, num);
      else void platform.fireEvent(FireEventType.SHAREGAME, reportShare, this);
    });
  }

  protected override dataChanged(): void {
    const { num, rewardList, isReceive, isInvate } = this.data;
    // The image name holds the target, so 5 needs yqyl_fonts_yqcs5_png.
    this.countImg.source = `yqyl_fonts_yqcs${num}_png`;
    this.rewardRow.show(rewardList);
    this.getImg.visible = isReceive;
    this.getBtn.visible = !isReceive;
    this.getBtn.label = isInvate ? tr(CLAIM) : inviteLabel();
    this.getBtn.look = isInvate ? 'gold' : 'jade';
  }
}
