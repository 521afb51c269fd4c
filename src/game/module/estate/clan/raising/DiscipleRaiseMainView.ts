/*
 * Hosts four pages about one disciple and shows his figure, name, quality mark and score around
 * them. The subject of the host is resolved to a disciple through the model each time it is
 * needed, so the pages' marks and the hero's texts come from the same source. The three pages
 * after the first are blocked for a disciple without `up`, and the same text id serves as the
 * reason on the tab and as the toast on opening.
 */
import { FigureClip } from '@/common/figure/FigureClip';
import type { HeroLook } from '@/common/growth/HeroStage';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import type { ClanModel } from '../ClanModel';
import { showBars } from '../clanScreens';
import type { AnyDisciple, DiscipleVo } from '../DiscipleVo';
import { DISCIPLE_RESOURCES, HERO_PLACE, tabPicturesOf } from '../disciples/discipleLines';
import { DiscipleAwakeView } from './DiscipleAwakeView';
import { DiscipleGatherView } from './DiscipleGatherView';
import { DiscipleMsgView } from './DiscipleMsgView';
import { DisciplePotentialView } from './DisciplePotentialView';

const NOT_PROMOTED = 12225;
const SCORE = 12605;

/** One disciple, with the ways to raise him. All but the first are for the promoted. */
export class DiscipleRaiseMainView extends skinned(TabHost<ClanModel, AnyDisciple>, 'GrowthHostSkin') {
  readonly #figure = this.heroStage.figureGp.addChild(Object.assign(new FigureClip(), HERO_PLACE));

  override open(pageId: number = ViewConst.DiscipleMsgView, disciple: AnyDisciple = {}): void {
    super.open(pageId, this.model.discipleOf(disciple));
    showBars(this.fullDlg, ViewConst.DiscipleRaiseMainView, DISCIPLE_RESOURCES);
    const { up, template } = this.#disciple;
    // This only tells the player; the request has already gone to super.open, and the tab itself
    // is blocked by the row from pages().
    if (!up && pageId !== ViewConst.DiscipleMsgView) toast(NOT_PROMOTED);
    if (template) this.#figure.show(template.model);
    // Registered at each opening, so that the figure shown by it is cleared along with whatever
    // else the view owns.
    this.own(() => this.#figure.clear());
  }

  protected override pages(): PageRow[] {
    const { model } = this;
    const disciple = this.#disciple;
    const look = (name: string) => ({ pictures: tabPicturesOf(name), title: `zm_fonts_title_${name}_png` });
    // Readiness alone gives no red mark: a disciple who is not promoted gets none, even when the
    // cost is affordable, because his page is blocked.
    const way = (name: string, isReady: boolean) => ({
      ...look(name),
      blocked: !disciple.up && NOT_PROMOTED,
      isRed: Boolean(disciple.up) && isReady,
    });
    return [
      { id: ViewConst.DiscipleMsgView, view: DiscipleMsgView, ...look('xx') },
      {
        id: ViewConst.DisciplePotentialView,
        view: DisciplePotentialView,
        ...way('qn', model.affordsTraining() && model.isPotential(disciple)),
      },
      {
        id: ViewConst.DiscipleGatherView,
        view: DiscipleGatherView,
        ...way('jn', model.affordsGathering() && model.isGather(disciple)),
      },
      { id: ViewConst.DiscipleAwakeView, view: DiscipleAwakeView, ...way('jx', model.isAwake(disciple)) },
    ];
  }

  protected override hero(): HeroLook {
    const disciple = this.#disciple;
    return { name: disciple.getName(), mark: disciple.qualityRow?.icon, note: trRich(SCORE, disciple.score) };
  }

  get #disciple(): DiscipleVo {
    // Without a subject an empty object is passed on, so discipleOf is given an object in any
    // case.
    return this.model.discipleOf(this.subject ?? {});
  }
}
