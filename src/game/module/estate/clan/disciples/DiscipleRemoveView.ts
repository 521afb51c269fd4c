import { setShown } from '@/common/display/setShown';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import { byWorth } from './DiscipleFigureView';

const TIP = 12681;
const HELP = [12644, 12643] as const;
const NOBODY_FREE = 1454;

/** The disciples who are free to be sent away. */
export class DiscipleRemoveView extends skinned(BaseView<ClanModel>, 'DiscipleRemoveViewSkin') {
  override open(type?: number): void {
    super.open(type);
    this.figures.init(type, {
      tip: TIP,
      reorders: [ProtoType.CLAN_DISBAND_RES],
      list: (disciples) => byWorth(disciples.filter((one) => !one.getUseState() && !one.isNowProtect())),
      shown: ({ first }) => setShown(this.removeBtn, !!first),
    });
  }

  override refresh(): void {
    this.figures.setList();
  }

  override updateByModel(model: BaseModel, messageId: unknown): void {
    this.figures.hear(messageId);
    super.updateByModel(model);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(...HELP));
    this.tap(this.removeBtn, () => {
      const { first } = this.figures.choice;
      if (first) App.ViewManager.open(ViewConst.DiscipleRemoveSureView, first);
      else toast(NOBODY_FREE);
    });
  }
}
