import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import type { CommIconData } from '@/common/item/CommIconRender';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toItemVo, toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { QMRecallConfig } from './QMRecallConfig';
import { QMRecallDrawPanel } from './QMRecallDrawPanel';
import {
  costOf,
  emptyPlots,
  hasFreeDraw,
  priceOfAll,
  QMRecallDrawMaxfield,
  type QMRecallEvent,
  type WillowBody,
} from './willows';

const TEXTS = {
  one: 14072,
  all: 14073,
  skip: 14074,
  short: 14075,
  enough: 14076,
  taken: 14081,
  oneFree: 14083,
  allFree: 14084,
};
const RARE = { isShowJiaoBiao: true, jiaoBiaoSource: 'xfzp_img_jip_png', jiaoBiaoPos: { x: 70, y: -10 } };

/** The two draws: the chosen plot, and all that are empty. */
const ONE = 1;
const ALL = QMRecallDrawMaxfield;

/** The prizes in the first row. */
const FIRST_ROW = 5;

/** The board on which willows are planted, and what the round has to give. */
export class QMRecallDrawView extends skinned(ActivityPage<QMRecallEvent>, 'QMRecallDrawViewSkin') {
  readonly plots = Array.from({ length: QMRecallDrawMaxfield }, () =>
    this.boardGp.addChild(new QMRecallDrawPanel()),
  );
  /** The chosen plot; 0 while none is empty. */
  #index = 0;
  /** The plots of the draw that is under way. */
  #drawn: readonly number[] = [];

  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: ({ wids }, scope) => this.#reveal(scope, wids),
    buttons: [this.oneBtn.btn, this.allBtn.btn],
  });

  override refresh(): void {
    const draw = this.#draw;
    for (const [button, count, freeText] of [
      [this.oneBtn, ONE, TEXTS.oneFree],
      [this.allBtn, ALL, TEXTS.allFree],
    ] as const) {
      const data = draw.button(count);
      button.data = { ...data, freeStr: data.itemId ? undefined : trRich(freeText) };
    }
    this.skipSB.data = { isShow: draw.isSkipped, text: trRich(TEXTS.skip) };
    // The reply of a draw has told what the plots are yet to reveal.
    if (draw.isBusy) return;
    const empty = emptyPlots(this.event.state);
    if (!empty.includes(this.#index)) this.#index = empty[0] ?? 0;
    this.#showPlots();
    this.#showPool();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const [place, plot] of this.plots.entries()) this.tap(plot.mainGp, () => this.#choose(place + 1));
    this.tap(this.skipSB, () => this.#draw.isBusy || this.#draw.toggleSkip());
  }

  #rules(): DrawRules<WillowBody> {
    const { event } = this;
    return {
      event,
      price: (count) =>
        count === ALL
          ? priceOfAll(event.state)
          : { isFree: hasFreeDraw(event), ticket: costOf(1, event.state) },
      may: ({ cost }) => canPay(cost, says(SHORT_OF_ITEM)),
      send: ({ count }) => this.#plant(count),
      skipId: SettingIds.QMRecallAct,
      label: ({ count }) => tr(count === ALL ? TEXTS.all : TEXTS.one),
      glows: ({ kind }) => kind === 'free',
      costTexts: [TEXTS.enough, TEXTS.short],
    };
  }

  #plant(count: number) {
    const { event } = this;
    this.#drawn = count === ALL ? emptyPlots(event.state) : [this.#index];
    const request =
      count === ALL
        ? this.applyFunc(ProtoType.QINGM_ONEDRAW_REQ)
        : this.applyFunc(ProtoType.QINGM_DRAW_REQ, this.#index, hasFreeDraw(event));
    // The first empty plot is next, also where a new round has emptied the chosen one again.
    void request?.then(({ ok }) => {
      if (ok) this.#index = 0;
    });
    return request;
  }

  #choose(plot: number): void {
    if (this.#draw.isBusy || plot === this.#index) return;
    if (this.event.state.wids[plot]) toast(TEXTS.taken);
    else {
      this.#index = plot;
      this.#showPlots();
    }
  }

  #showPlots(): void {
    for (const [place, plot] of this.plots.entries())
      plot.update(place + 1 === this.#index, yieldOf(this.event.state.wids, place + 1));
  }

  #showPool(): void {
    const cells = [...QMRecallConfig.willow.where('turn', this.event.state.turn)]
      .sort((one, other) => toNumber(other.israre) - toNumber(one.israre))
      .map(
        ({ reward, israre }): CommIconData => ({ item: toItemVo(reward), ...(toNumber(israre) > 0 && RARE) }),
      );
    this.firstRow.show(cells.slice(0, FIRST_ROW));
    this.secondRow.show(cells.slice(FIRST_ROW));
    setShown(this.secondRow, cells.length > FIRST_ROW);
  }

  /** Goes by the reply's own board: a new round may have cleared the model's already. */
  #reveal(scope: Scope, told: unknown): Promise<unknown> {
    const wids = { ...this.event.state.wids, ...(typeof told === 'object' && told) };
    return Promise.all(
      this.#drawn.map((plot) => this.plots[plot - 1]?.playEffect(scope, yieldOf(wids, plot))),
    );
  }
}

/** The item that a plot has yielded. */
function yieldOf(wids: QMRecallEvent['state']['wids'], plot: number): number | undefined {
  const row = QMRecallConfig.willow.get(wids[plot]);
  return row && toPair(row.reward).k;
}
