/*
 * Lets the player page through the difficulties and enter the one shown, either by resuming the
 * running crawl or by opening its chapter list. `curDiff` is the shared state: `#showDifficulty`
 * sets it and redraws what depends on it, while `refresh` handles the entries left and the glow on
 * the box button. Paging goes through `#turnTo`, which guards against difficulties that aren't
 * open yet.
 */
import type { MovieClip } from '@/engine/motion/MovieClip';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { resumeCrawl } from './crawl';
import { EmpyreanConfig } from './EmpyreanConfig';
import type { EmpyreanModel } from './EmpyreanModel';

const ENTRIES = 13987;
const NOT_OPEN = 13988;
const GLOW = { scale: 0.8, x: 47, y: 40 };

/** One difficulty at a time, with the portal that leads into it. */
export class EmpyreanMainView extends skinned(BaseView<EmpyreanModel>, 'EmpyreanMainViewSkin') {
  /** The difficulty that is shown. */
  curDiff = 0;
  #portal: MovieClip | undefined;

  override open(): void {
    this.setResGp('release_empyrean');
    super.open();
    // A difficulty that was already shown is kept. At first, when `curDiff` is 0, the running
    // chapter decides, and without one the furthest open chapter.
    this.#showDifficulty(
      this.curDiff || EmpyreanConfig.getDifficulty(this.model.cid || this.model.getNextId()),
    );
  }

  override refresh(): void {
    const { freeLeft, paidLeft } = this.model;
    const [free, paid] = ['freeTimes', 'extraTimes'].map((key) => EmpyreanConfig.getInitNumber(key));
    this.lb.textFlow = trRich(ENTRIES, freeLeft, free, paidLeft, paid, this.#nextName);
    MCUtils.getInstance().setBtnEffect(this.starRewBtn, jyan_mc_tx, this.model.hasBoxToClaim(), GLOW);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.layMap(this.mapAnim);
    this.tap(this.leftBtn, () => this.#turnTo(this.curDiff - 1));
    this.tap(this.rightBtn, () => this.#turnTo(this.curDiff + 1));
    this.tap(this.portalGp, () => this.#enter());
  }

  get #nextName(): string {
    return EmpyreanConfig.chapter.get(this.model.getNextId())?.name ?? '';
  }

  /**
   * Everything up to the difficulty of the furthest open chapter may be shown. Otherwise the toast
   * names the part of that chapter's name before the "·".
   */
  #turnTo(difficulty: number): void {
    if (EmpyreanConfig.getDifficulty(this.model.getNextId()) >= difficulty) this.#showDifficulty(difficulty);
    else toast(NOT_OPEN, this.#nextName.split('·')[0]);
  }

  #showDifficulty(difficulty: number): void {
    this.curDiff = difficulty;
    this.img.source = EmpyreanConfig.getDiffIcon(difficulty) ?? '';
    // An arrow shows only if the neighbouring difficulty has a picture, so the settings decide
    // where paging ends.
    this.leftBtn.visible = Boolean(EmpyreanConfig.getDiffIcon(difficulty - 1));
    this.rightBtn.visible = Boolean(EmpyreanConfig.getDiffIcon(difficulty + 1));
    this.mapAnim.setAnim(difficulty);
    // The old portal has to go first, or each turn would leave another clip in the group.
    MCUtils.getInstance().removeMc(this.#portal);
    this.#portal = this.clip(this.effGrp, EmpyreanConfig.getEndPointEffStr(difficulty), {
      centred: true,
      x: 50,
      y: 55,
    });
  }

  #enter(): void {
    const { cid } = this.model;
    if (cid > 0) resumeCrawl(EmpyreanConfig.getDifficulty(cid) === this.curDiff);
    else App.ViewManager.open(ViewConst.EmpyreanListView, this.curDiff);
  }
}
