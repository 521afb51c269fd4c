/*
 * Hosts five pages about disciples under tabs. `pages` gives the base class a row for each, with
 * its view, pictures and title, and `open` adds the resource bars once the base class has opened
 * the page asked for.
 */
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ClanModel } from '../ClanModel';
import { showBars } from '../clanScreens';
import { DiscipleHealingView } from '../healing/DiscipleHealingView';
import { DiscipleAssistantView } from './DiscipleAssistantView';
import { DiscipleGetView } from './DiscipleGetView';
import { DiscipleRemoveView } from './DiscipleRemoveView';
import { DiscipleView } from './DiscipleView';
import { DISCIPLE_RESOURCES, tabPicturesOf } from './discipleLines';

/** Where the disciples live: their list, recruitment, dismissal, healing and the assistants. */
export class DiscipleMainView extends skinned(TabHost<ClanModel>, 'TabHostSkin') {
  override open(pageId?: number): void {
    super.open(pageId);
    showBars(this.fullDlg, ViewConst.DiscipleMainView, DISCIPLE_RESOURCES);
  }

  protected override pages(): PageRow[] {
    // The name `dz` gives the pictures `zm_fonts_dz_png` and `zm_fonts_dz1_png` and the title
    // `zm_fonts_title_dz_png`.
    const look = (name: string) => ({ pictures: tabPicturesOf(name), title: `zm_fonts_title_${name}_png` });
    // Only the first tab has a red mark, with the value the model gives when the rows are built.
    return [
      { id: ViewConst.DiscipleView, view: DiscipleView, ...look('dz'), isRed: this.model.getDiscipleRP() },
      { id: ViewConst.DiscipleGetView, view: DiscipleGetView, ...look('st') },
      { id: ViewConst.DiscipleRemoveView, view: DiscipleRemoveView, ...look('qz') },
      { id: ViewConst.DiscipleHealingView, view: DiscipleHealingView, ...look('ls') },
      { id: ViewConst.DiscipleAssistantView, view: DiscipleAssistantView, ...look('zz') },
    ];
  }
}
