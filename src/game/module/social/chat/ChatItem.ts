import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ChatRow } from './chatRows';
import { followLink } from './followLink';

/** A message: others' on the left, the player's own on the right, the system's in the middle. */
export class ChatItem extends skinned(BaseCell<ChatRow>, 'ChatItemLSkin') {
  constructor() {
    super();
    // A new line may take the row's message away while the finger is down.
    this.tap(this, () => this.data && followLink(this.data.itemData));
  }

  protected override dataChanged(): void {
    const { itemData, text, look, height } = this.data;
    const avo = itemData.sAct?.avo;
    const skin = look.skin ?? (AvatarUtil.isMe(avo?.id) ? 'ChatItemRSkin' : 'ChatItemLSkin');
    if (skin !== this.skinName) this.skinName = skin;
    this.height = height;
    this.descLab.maxWidth = look.width;
    this.descLab.show(text);
    if (look.skin || !avo) return;
    this.headIcon.update({ avo });
    this.commName.setMsg(avo.n, avo.isb, avo.iss, avo.isy, avo.blv);
    this.boundaryLab.text = `[${CultivationConfig.getBoundaryName(avo.l)}]`;
  }
}
