import type { FederatedPointerEvent } from 'pixi.js';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import { HiElevenSpellItemType } from './FourConst';
import type { FourModel } from './FourModel';
import { type Piece, SLIDE_TIME, SLIDES } from './TreasureMapItem1';

/** The pieces of a side. */
const SIDE = 3;
/** Milliseconds for which the whole picture shows. */
const WHOLE = 900;

/** The treasure map: its pieces slide into the one gap until each is in its place. */
export class TreasureMapView extends skinned(BaseView<FourModel>, 'TreasureMapViewSkin') {
  /** Whether it was solved. */
  declare outcome?: boolean;
  #xy = '';
  #isBusy = false;

  override open(xy: string): void {
    this.setResGp('release_four');
    super.open(xy);
    void goWithScreen(this);
    this.#xy = xy;
    this.commDlg.setRectBgClick(false);
  }

  /** A slide shows its own reply; one that comes too late has moved the piece as well. */
  override refresh(): void {
    if (this.#isBusy) return;
    this.mainList.items = this.#pieces();
    this.#goOn();
  }

  /** Slides the piece of a place into the gap, if that is beside it. */
  async slide(place: number): Promise<void> {
    const gap = this.#order.indexOf(0);
    const [across, down] = [(gap % SIDE) - (place % SIDE), Math.floor(gap / SIDE) - Math.floor(place / SIDE)];
    const [way] = [...SLIDES].find(([, [x, y]]) => x === across && y === down) ?? [];
    if (this.#isBusy || gap < 0 || way === undefined) return;
    this.#isBusy = true;
    const answer = await this.applyFunc(ProtoType.FOUR_MAP_MOVE_REQ, place);
    if (!this.isShow()) return;
    if (answer?.ok) {
      this.mainList.items = this.#pieces({ [place]: way, [gap]: HiElevenSpellItemType.wait });
      await this.wait(SLIDE_TIME);
    }
    this.#goOn();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.giveUpBtn, () => this.closeSelf());
    this.tap(this.lookBtn, () => App.ViewManager.open(ViewConst.TreasureMapOdView, this.#whole()));
    this.listen(this.boardGp, 'pointertap', ({ global }: FederatedPointerEvent) => {
      const { x, y } = this.boardGp.toLocal(global);
      const lineOf = (point: number) => Math.min(SIDE - 1, Math.floor((point * SIDE) / this.boardGp.width));
      void this.slide(lineOf(y) * SIDE + lineOf(x));
    });
  }

  get #order(): readonly number[] {
    return this.model.getMapPoint(this.#xy)?.o ?? [];
  }

  /** Takes the next slide, or shows the whole picture and closes. */
  #goOn(): void {
    const order = this.#order;
    const isSolved = order.length > 0 && order.every((piece, place) => !piece || piece === place + 1);
    this.#isBusy = isSolved;
    if (!isSolved) return;
    this.outcome = true;
    this.mainList.items = this.#whole(HiElevenSpellItemType.wait);
    this.after(WHOLE, () => this.closeSelf());
  }

  #pieces(motions: Readonly<Record<number, number>> = {}): Piece[] {
    const pictures = FourConfig.getPieces(this.model.id);
    return this.#order.map((piece, place) => ({
      type: motions[place] ?? HiElevenSpellItemType.none,
      source: pictures.get(piece) ?? '',
    }));
  }

  #whole(type: number = HiElevenSpellItemType.none): Piece[] {
    return [...FourConfig.getPieces(this.model.id).values()].map((source) => ({ type, source }));
  }
}
