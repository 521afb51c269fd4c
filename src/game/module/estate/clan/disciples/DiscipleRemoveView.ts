/*
 * Lists the disciples who can be dismissed and opens the confirmation for the chosen one. The list
 * and the choice live in `figures`; this page sets its mode in `open` and reads the choice back on
 * a tap.
 */
import { setShown } from '@/common/display/setShown';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { byWorth } from './DiscipleFigureView';
import { DiscipleListPage } from './DiscipleListPage';

const TIP = 12681;
const HELP = [12644, 12643] as const;

/** The disciples who are free to be sent away. */
export class DiscipleRemoveView extends skinned(DiscipleListPage, 'DiscipleRemoveViewSkin') {
  override open(type?: number): void {
    super.open(type);
    this.figures.init(type, {
      tip: TIP,
      reorders: [ProtoType.CLAN_DISBAND_RES],
      // Leaves out those in use or under protection, and puts the finest first.
      list: (disciples) => byWorth(disciples.filter((one) => !one.getUseState() && !one.isNowProtect())),
      // Runs after every drawing, so the button disappears as soon as nobody is chosen.
      shown: ({ first }) => setShown(this.removeBtn, !!first),
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(...HELP));
    this.tap(this.removeBtn, () => {
      const { first } = this.figures.choice;
      if (first) App.ViewManager.open(ViewConst.DiscipleRemoveSureView, first);
    });
  }
}
