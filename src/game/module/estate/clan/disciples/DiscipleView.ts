/*
 * Lists every disciple of the clan, the finest first, and opens the screen for raising the one who
 * is tapped. The listing itself is done by `figures`, which `open` gives its mode.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { byWorth } from './DiscipleFigureView';
import { DiscipleListPage } from './DiscipleListPage';

const TIP = 12680;

/** All disciples; a tap leads to raising one. */
export class DiscipleView extends skinned(DiscipleListPage, 'DiscipleViewSkin') {
  override open(type?: number): void {
    super.open(type);
    this.figures.init(type, {
      tip: TIP,
      reorders: [
        ProtoType.CLAN_UP_RES,
        ProtoType.CLAN_TRAIN_RES,
        ProtoType.CLAN_SAVETRAIN_RES,
        ProtoType.CLAN_JULING_RES,
        ProtoType.CLAN_WAKEUP_RES,
      ],
      list: (disciples) => byWorth(disciples),
      look: (disciple) => ({ isTag: true, isEffect: this.model.isDisciple(disciple) }),
      // Since this takes the place of choosing, no card here is ever drawn as selected.
      tapped: (disciple) =>
        App.ViewManager.open(ViewConst.DiscipleRaiseMainView, ViewConst.DiscipleMsgView, disciple),
    });
  }
}
