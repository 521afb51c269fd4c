/*
 * Shows the festival's hub: buttons to its pages with their red dots, and looping decoration
 * behind them. Opening starts the clips and the confetti, which belong to the screen and stop with
 * it. A refresh only renews the frame and the entries, so the motion runs on undisturbed when the
 * event changes.
 */
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { type HubEntry, JubileeHub } from '@/game/module/festival/shared/jubilee/JubileeHub';
import { isUnseen } from '@/game/module/festival/shared/jubilee/jubilee';
import { isBagRed } from '@/game/module/festival/shared/jubilee/thanks';
import { ThreeYearConfig } from './ThreeYearConfig';
import { isGameRed, type ThreeYearEvent } from './ThreeYearEvent';
import { isDrawRed } from './threeYearDraw';
import { isShopRed, isTaskRed, signIn } from './threeYearPages';

const isRatioRed = (event: ThreeYearEvent) => isUnseen(event, 'isRatioJoin');

/**
 * Each entry hands over its test as a function of the event, so this list holds no state of its
 * own.
 */
export const ENTRIES: readonly HubEntry<ThreeYearEvent>[] = [
  { view: 'ThreeYearLoginView', name: '庆典签到', icon: 'sznqd_btn_rk1_png', isRed: signIn.isRed },
  { view: 'ThreeYearDrawView', name: '祈愿灵树', icon: 'sznqd_btn_rk2_png', isRed: isDrawRed },
  { view: 'ThreeYearShopView', name: '庆典商店', icon: 'sznqd_btn_rk3_png', isRed: isShopRed },
  { view: 'ThreeYearTaskView', name: '庆典任务', icon: 'sznqd_btn_rk4_png', isRed: isTaskRed },
  { view: 'ThreeYearRatioView', name: '鸿运加持', icon: 'sznqd_btn_rk5_png', isRed: isRatioRed },
  { view: 'ThreeYearBagView', name: '感恩福袋', icon: 'sznqd_btn_rk6_png', isRed: isBagRed },
  { view: 'ThreeYearGameView', name: '巧打地鼠', icon: 'sznqd_btn_rk7_png', isRed: isGameRed },
];

/** The milliseconds of a fall. */
const LOOP = 3750;

/** A scale below 0 mirrors the picture. */
const at = (alpha: number, angle: number, scaleX: number, x: number, y: number) => ({
  alpha,
  angle,
  scaleX,
  scaleY: Math.abs(scaleX),
  x,
  y,
});

/** Confetti falls in two pairs; the second of each goes on where the first ends. */
const FALLS = [
  [
    'fallImg1',
    at(0, 0, 0.8, 344, 0),
    [3000, at(1, 16.1, 0.907, 340, 249)],
    [750, at(0.71, 20.1, 0.934, 340, 315)],
  ],
  ['fallImg2', at(0.71, 20.1, 0.934, 340, 315), [1850, at(0, 30, 1, 338, 470)], 1900],
  ['fallImg3', at(0, 0, -0.8, 344, 0), 1300, [2450, at(0.88, -13.1, -0.888, 341, 201)]],
  [
    'fallImg4',
    at(0.88, -13.1, -0.888, 341, 201),
    [350, at(1, -15, -0.9, 341, 238)],
    [2800, at(0, -30, -1, 338, 468)],
    600,
  ],
] as const satisfies KeyframeRow[];

/** The hub of the third anniversary, under fireworks, balloons and confetti. */
export class ThreeYearMainView extends skinned(JubileeHub<ThreeYearEvent>, 'ThreeYearMainViewSkin') {
  override open(): void {
    super.open();
    showClip(this.scope, this.effectGp1, 'znqd_mc_3zn_yh');
    for (const number of [2, 3, 4, 5, 6, 7] as const) {
      showClip(this.scope, this[`effectGp${number}`], 'znqd_mc_3zn_rq');
    }
    // Every row of `FALLS` adds up to `LOOP`, waits included: 3000 + 750 for the first, 350 + 2800
    // + 600 for the last. A row of another length would break the handover within its pair.
    const falls = playKeyframes(this, FALLS, { loop: true });
    this.own(() => falls.stop());
    // In the first pass no confetti has yet fallen as far as the second pictures start. `fallImg2`
    // would appear in mid-air at 315, so it stays hidden until `fallImg1` has come down to that
    // point.
    this.#showFollowers(false);
    this.after(LOOP, () => this.#showFollowers(true));
  }

  override refresh(): void {
    this.frame.show(this.event);
    // Without the `Icon` setting the list is empty and the log names the key.
    this.showEntries(ENTRIES, ThreeYearConfig.iconList);
  }

  /**
   * Only visibility changes. The hidden pictures keep moving, so they are in step when they
   * appear.
   */
  #showFollowers(isShown: boolean): void {
    this.fallImg2.visible = this.fallImg4.visible = isShown;
  }
}
