import type { JumpLink } from '@/common/jumpTexts';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { ItemGetText } from './ItemGetText';

const UNKNOWN = 11642;

/** Where an item comes from, on the screens that tell all about it: they give way to the place that is tapped. */
export class ItemSources extends ItemGetText {
  override updateView(itemId: Numeric): void {
    super.updateView(itemId);
    const isHidden = platform.enableFunc(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
    this.visible = this.includeInLayout = !isHidden;
  }

  protected override sourcesOf(itemId: Numeric): JumpLink[] {
    const sources = super.sourcesOf(itemId);
    return sources.length ? sources : [{ caption: tr(UNKNOWN), jumpId: 0 }];
  }

  protected override leadsSomewhere(jumpId: number): boolean {
    return jumpId > 0;
  }

  protected override jump(jumpId: number): void {
    App.ViewManager.closeScenceUi();
    super.jump(jumpId);
  }
}
