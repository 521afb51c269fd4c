/*
 * Describes the hub's entries as data and shows them together with the configured names and
 * pictures. Each entry joins a view to a check that says whether its button is red. The list is
 * exported, so the same checks can also serve outside the hub. Every refresh shows the entries
 * again, which lets the marks follow the event.
 */
import { skinned } from '@/engine/ui/Component';
import { type HubEntry, JubileeHub } from '@/game/module/festival/shared/jubilee/JubileeHub';
import { isUnseen } from '@/game/module/festival/shared/jubilee/jubilee';
import { isBagRed } from '@/game/module/festival/shared/jubilee/thanks';
import { TwoYearConfig } from './TwoYearConfig';
import type { TwoYearEvent } from './TwoYearEvent';
import { isDrawRed } from './twoYearDraw';
import { isCakeRed, isTaskRed } from './twoYearGoals';
import { signIn } from './twoYearPages';

/**
 * Red only until the page has been seen, and never after the end. Whether a pack can be afforded
 * plays no part.
 */
const isGiftRed = (event: TwoYearEvent) => !event.isEnd() && isUnseen(event, 'isGiftJoin');

/** The shop outlasts the end, and so does its glow. */
const isShopRed = (event: TwoYearEvent) => isUnseen(event, 'isShopJoin');

/**
 * The checks are handed over uncalled, so each is worked out for the event at hand when the entry
 * is shown.
 */
export const ENTRIES: readonly HubEntry<TwoYearEvent>[] = [
  { view: 'TwoYearLoginView', name: '周年签到', icon: 'eznq_btn_rk1_png', isRed: signIn.isRed },
  { view: 'TwoYearDrawView', name: '幸运气球', icon: 'eznq_btn_rk2_png', isRed: isDrawRed },
  { view: 'TwoYearGiftView', name: '周年礼包', icon: 'eznq_btn_rk3_png', isRed: isGiftRed },
  { view: 'TwoYearBagView', name: '感恩福袋', icon: 'eznq_btn_rk4_png', isRed: isBagRed },
  { view: 'TwoYearTaskView', name: '周年任务', icon: 'eznq_btn_rk5_png', isRed: isTaskRed },
  { view: 'TwoYearShopView', name: '周年商店', icon: 'eznq_btn_rk6_png', isRed: isShopRed },
  { view: 'TwoYearCakeView', name: '制作蛋糕', icon: 'eznq_btn_rk7_png', isRed: isCakeRed },
];

/** The hub of the second anniversary. */
export class TwoYearMainView extends skinned(JubileeHub<TwoYearEvent>, 'TwoYearMainViewSkin') {
  override refresh(): void {
    this.frame.show(this.event);
    this.showEntries(ENTRIES, TwoYearConfig.iconList);
  }
}
