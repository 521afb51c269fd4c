/*
 * Lets the player choose a pool and draw from it once or ten times. The pool list holds the
 * choice, and `Draw` asks `#rules` for price, conditions, request and labels. Refreshing rewrites
 * the log of finds and the glow on the button of the totals; the pools and the draw buttons are
 * set on opening.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { skeletonIn } from '@/common/lottery/drawEffects';
import { openHelp } from '@/common/popup/help/openHelp';
import { canPay, says } from '@/common/shortage';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { Scope } from '@/framework/view/Scope';
import { counted } from '@/game/module/lottery/shared/prizes';
import { type BlindBoxEvent, ljReddot, type Pool } from './BlindBoxEvent';

const TEXTS = {
  time: 12882,
  over: 3377,
  record: 14034,
  one: 14040,
  ten: 14041,
  help: 14042,
  noPool: 14045,
  short: 1628,
};
const GLOW = 'zmqd_db_dltx_1';

/** The boxes to choose from, and what others have found in them. */
export class SurpriseBlindBoxMainView extends skinned(
  ActivityPage<BlindBoxEvent>,
  'SurpriseBlindBoxMainSkin',
) {
  /**
   * A scope apart from the view's own, so that a refresh can drop or renew the glow and touch
   * nothing else.
   */
  readonly #glow = new Scope();
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    buttons: [this.oneBtn.btn, this.tenBtn.btn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    const { id, texts } = this.event;
    this.poolList.items = texts.reward;
    // Chooses the first pool beforehand, as a draw needs one. With no pools there is nothing to
    // select, and a draw ends in the `noPool` toast.
    if (texts.reward.length) this.poolList.selectedIndex = 0;
    this.oneBtn.data = { ...this.#draw.button(1), onlyCost: true };
    this.tenBtn.data = { ...this.#draw.button(10), onlyCost: true };
    this.showTime(this.timeLb, { textId: TEXTS.time, endText: TEXTS.over });
    this.tap(this.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.totalBtn, () => App.ViewManager.open(ViewConst.DuanWuTotalView, id));
    this.own(() => this.#glow.begin());
  }

  override refresh(): void {
    // A record without an item is left out of the log instead of leaving an empty line.
    const lines = this.event.state.rds.flatMap(({ name, poolName, ob }) =>
      ob ? [trRich(TEXTS.record, name, poolName, counted(ob))] : [],
    );
    this.logLb.textFlow = joinRich(lines);
    // Turns on while a tier of the total can be claimed. Otherwise the scope begins anew with
    // nothing in it, which takes the old glow away.
    if (ljReddot(this.event)) skeletonIn(this.#glow, this.totalBtn, GLOW, { x: 45, y: 77, scale: 0.5 });
    else this.#glow.begin();
  }

  #rules(): DrawRules {
    // Read once for a set of rules, so the check and the request speak of the same pool.
    const pool = this.poolList.selectedItem as Pool | undefined;
    return {
      // The first price is for one draw, the second for ten.
      price: (count) => ({ ticket: this.event.texts.cost[count === 1 ? 0 : 1] }),
      // The missing pool is told first, and the price is then not tested, so the player gets one
      // toast rather than two.
      may: ({ cost }) => {
        if (!pool) toast(TEXTS.noPool);
        return pool !== undefined && canPay(cost, says(TEXTS.short));
      },
      send: ({ count }) => this.applyFunc(ProtoType.BLINDBOX_DRAW_REQ, pool?.id, count),
      label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
    };
  }
}
