/*
 * Runs the clan event's draw page: six prizes float in a circle, gather in the middle during a
 * draw and float again afterwards. The Draw object takes its price, checks, request and result
 * from the rules given here, and calls #playMc for the effect. Opening fills the cells and starts
 * the slow loop, while refresh rewrites what depends on the event's state. All movement of the
 * cells goes through #move, which keeps one motion running at a time.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { playOnce } from '@/common/display/playOnce';
import { tellResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { Draw } from '@/common/lottery/Draw';
import { perDraw } from '@/common/lottery/drawPrice';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { gainsToPairs, strArraytoItemVo, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { ClanactivityConfig } from './ClanactivityConfig';
import type { ClanEvent } from './ClanEvent';
import { drawTiers, isAnyWaiting } from './ClanEvent';
import { floating, GATHERING, LIGHTS } from './showcaseMotions';

const TEXTS = {
  time: 11878,
  total: 12185,
  draws: 10800,
  numerals: 10791,
  enough: 11958,
  short: 11959,
  skip: 9237,
};

/** When, from the start of the effect, the prizes gather and the ring of light goes out. */
const GATHER_AT = 480;
/**
 * The last prize waits 600 ms and flies for 320, so it is gone at 480 + 920 = 1400 ms, before the
 * ring starts. At 1650 ms the bz5 images of LIGHTS also reach full alpha, after 1640 + 10.
 */
const RING_AT = 1650;
const RING = { x: 200, y: 200, centred: true, blendMode: 'add' } as const;

/** The draw, inside a circle of its best prizes. */
export class ClanActLuckDrawView extends skinned(ActivityPage<ClanEvent>, 'ClanActLuckDrawSkin') {
  /**
   * The order matters: the motions address a cell by its index here, and that index also picks its
   * resting place in RESTS.
   */
  readonly #cells = [this.item0, this.item1, this.item2, this.item3, this.item4, this.item5];
  /**
   * Stops the motion that the cells are in; undefined until the first #move.
   */
  #stopCells: (() => void) | undefined;
  readonly #draw = new Draw(this, {
    rules: () => ({
      price: perDraw(toPair(ClanactivityConfig.getInitValue('consume'))),
      send: ({ count }) => this.applyFunc(ProtoType.CLANCELEBRATION_DRWA_REQ, count),
      may: () => GameUtils.isBagSpace(),
      skipId: SettingIds.clanAct,
      glows: ({ isEnough }) => isEnough,
      // The count is an index into the numerals text, so that text has to reach index 10 for the
      // button of ten draws.
      label: ({ count }) => tr(TEXTS.draws, tr(TEXTS.numerals)[count]),
      costTexts: [TEXTS.enough, TEXTS.short],
      // A reply without gains opens no result.
      result: ({ ob }) => {
        const rewardList = gainsToPairs(ob);
        if (rewardList.length) tellResult({ rewardList });
      },
    }),
    effect: (_body, scope) => this.#playMc(scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn],
  });

  override open(...args: unknown[]): void {
    super.open(...args);
    const best = strArraytoItemVo(ClanactivityConfig.getInitValue('bestShow'));
    for (const [place, cell] of this.#cells.entries()) cell.update(best[place]);
    this.#move(floating(1), true);
    this.tap(this.jlBtn, () =>
      App.ViewManager.open(ViewConst.CommRewardDetailView, ClanactivityConfig.getRewardStr()),
    );
    this.tap(this.ljBtn, () => App.ViewManager.open(ViewConst.ClanRewardView));
    this.tap(this.drawBtn, () => this.#draw.toggleSkip());
  }

  override refresh(): void {
    const { state, actData } = this.event;
    const glow = { conWidth: 176, conHeight: 68 };
    this.countdown(this.timeLb, actData!.time, { textId: TEXTS.time });
    this.drawBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip) };
    this.oneBtn.data = { ...this.#draw.button(1), ...glow };
    this.tenBtn.data = { ...this.#draw.button(10), ...glow };
    // Draws left until the guarantee, never below 0: with a must of 50, a ts of 48 shows 2 and a
    // ts of 55 shows 0.
    this.mustLb.text = String(Math.max(0, ClanactivityConfig.getInitNumber('must') - state.ts));
    this.countLb.textFlow = trRich(TEXTS.total, state.tl);
    MCUtils.getInstance().setBtnEffect(this.ljBtn, jyan_mc_tx, isAnyWaiting(drawTiers(this.event)), {
      scale: 0.7,
      y: 42,
    });
  }

  /**
   * The returned promise follows the lights alone. Their longest rows take 1640 + 10 + 470 = 2120
   * ms, so both timers below fire before it resolves.
   */
  #playMc(scope: Scope): Promise<unknown> {
    const lights = playKeyframes(this, LIGHTS);
    this.effAllGp.visible = true;
    this.#move(floating(10), true);
    scope.every(GATHER_AT, () => this.#move(GATHERING, false), 1);
    scope.every(RING_AT, () => void playOnce(scope, this.effAllGp, 'clanActGQ', RING), 1);
    // Gathering leaves the cells hidden in the middle. The first step of floating puts back their
    // place, scale and visibility, so this restart is what restores them. It is left out once the
    // view no longer shows.
    scope.own(() => {
      lights.stop();
      this.effAllGp.visible = false;
      if (this.isShow()) this.#move(floating(1), true);
    });
    return lights.finished;
  }

  /**
   * The old motion must stop first, or two motions would set the same cells at once. Owning the
   * new one ties it to the view, so a loop doesn't outlive it.
   */
  #move(keyframes: readonly KeyframeRow[], loop: boolean): void {
    this.#stopCells?.();
    const motion = playKeyframes(this.#cells, keyframes, { loop });
    this.#stopCells = this.own(() => motion.stop());
  }
}
