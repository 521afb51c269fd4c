/*
 * Lists the open chapters with their stars and leads the player into a run, or says why that can't
 * be. The list and the lit buttons are rebuilt from the model at each refresh. A tap on a chapter
 * goes through a chain of checks, and only a chapter that passes them all costs a request to the
 * server.
 */
import { enter, isOpen } from '@/common/gates';
import { letsIn } from '@/common/hubs/letsIn';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ON_BADGE } from '@/framework/effects/EffectOptions';
import { MCUtils } from '@/framework/effects/MCUtils';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import type { ChapterBanner } from './DragonadvChapter';
import { DragonadvConfig } from './DragonadvConfig';
import type { DragonadvModel } from './DragonadvModel';

/**
 * Text ids of the toasts that turn a tap away. Each is given the name of a chapter.
 */
const CLEAR_FIRST = 813;
const OTHER_RUN = 3214;
const SOUL_IS_OUT = 3308;

/** The chapters of the map adventure, and the ways to its sweep, its sealed bosses and its stores. */
export class DragonadvView extends skinned(BaseView<DragonadvModel>, 'DragonadvViewSkin') {
  override open(): void {
    super.open();
    this.eachConnection(() => void this.applyFunc(ProtoType.DADV_STORE_REQ));
  }

  override refresh(): void {
    const { model } = this;
    // Without a run the id on the right is undefined and matches no chapter, so no banner shows as
    // being fought.
    this.list.items = chapterIds().map((chapterId) => ({
      chapterId,
      star: model.getChapterStar(chapterId),
      isOpen: model.os.includes(chapterId),
      isFighting: chapterId === model.dvo?.id,
    }));
    const herding = App.ControllerManager.getControllerModel(ControllerConst.MuLong);
    // Both the grey button and its effect hang on this: a feature that is still closed is grey and
    // doesn't light up, whatever its own model says.
    const mayHerd = isOpen(ViewConst.MuLongView);
    this.mulongBtn.setGrey(!mayHerd);
    // Unlit buttons go through the call as well, so that an effect set by an earlier refresh
    // doesn't depend on that old state.
    for (const [button, isLit] of [
      [this.sweepBtn, Boolean(model.dtvo)],
      [this.fengYaoBtn, model.isAddFYBtnEff()],
      [this.mulongBtn, mayHerd && herding.isAddMLBtnEff()],
    ] as const)
      MCUtils.getInstance().setBtnEffect(button, lengBtnEff, isLit, ON_BADGE);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<ChapterBanner>) => void this.#enter(item.chapterId));
    this.tap(this.storeBtn, () =>
      App.ViewManager.open(ViewConst.DragonadvStore, toNumber(DragonadvConfig.store.rows[0]?.id)),
    );
    this.tap(this.mulongBtn, () => enter(ViewConst.MuLongView));
  }

  /**
   * The order of the checks matters. The chapter of the present run comes before the checks for
   * another run and for a sweep, so a player can always go back into it. The reset request comes
   * last, because it is what begins a new run, and the map opens only when the answer lets the
   * player in.
   */
  async #enter(chapterId: number): Promise<void> {
    const { os, dvo, dtvo } = this.model;
    const nameOf = (id: number | undefined) => DragonadvConfig.getChapter(id)?.name ?? '';
    // Names the nearest offered chapter with a smaller id: of 1, 2 and 3, a tap on a closed 3
    // names 2. This counts on the config listing its chapters in ascending order. A closed first
    // chapter finds none and leaves the name empty.
    if (!os.includes(chapterId)) toast(CLEAR_FIRST, nameOf(chapterIds().findLast((id) => id < chapterId)));
    else if (dvo?.id === chapterId) App.ViewManager.open(ViewConst.DragonadvMap);
    else if (dvo) toast(OTHER_RUN, nameOf(dvo.id));
    else if (dtvo) toast(SOUL_IS_OUT, nameOf(dtvo.cid));
    else if (await letsIn(this.applyFunc(ProtoType.DADV_RESET_REQ, chapterId)))
      App.ViewManager.open(ViewConst.DragonadvMap);
  }
}

/**
 * Gives the ids in the order of the config rows, as numbers, so that they can be compared strictly
 * with those of the model.
 */
function chapterIds(): number[] {
  return DragonadvConfig.chapter.where('isopen', 1).map(({ id }) => Number(id));
}
