/*
 * Shows whom one kind of draw can bring. `open` picks the pool, turns its rows of the base table
 * into preview disciples and fills the grid with them, sorted by `tid`.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toHtmlStr } from '@/framework/helpers/format';
import { sortList } from '@/framework/helpers/sortList';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import { ClanDiscipleNameColor } from '../ClanConst';
import type { ClanModel } from '../ClanModel';

const NORMAL = { pool: 1, description: 11733, tip: 11731 };
const SPECIAL = { pool: 2, description: 11736, tip: 11734 };

/** Everybody whom a kind of draw can bring. */
export class DiscipleGetDetailView extends skinned(BaseView<ClanModel>, 'DiscipleGetDetailViewSkin') {
  /**
   * Without an argument the special pool is shown.
   */
  override open(isNormal = false): void {
    super.open(isNormal);
    const { pool, description, tip } = isNormal ? NORMAL : SPECIAL;
    const previews = ClanConfig.baseStore
      .where('type', pool)
      .map(({ pupil }) => this.model.createDisciple(pupil));
    this.descLb.textFlow = trRich(description);
    this.tipLb.textFlow = trRich(tip);
    // Qualities count from 1 and the colours from 0, so quality 3 takes entry 2; a quality without
    // an entry gets the plain text colour.
    this.grid.show(
      sortList(previews, ['tid']).map((discipleVo) => ({
        discipleVo,
        nameStr: toHtmlStr(discipleVo.getName(), {
          color: ClanDiscipleNameColor[discipleVo.quality - 1] ?? Palette.text,
        }),
        // The `true` opens him as a preview, which can be closed but not decided on.
        callBack: () => App.ViewManager.open(ViewConst.DiscipleGetSureView, discipleVo, true),
      })),
    );
  }
}
