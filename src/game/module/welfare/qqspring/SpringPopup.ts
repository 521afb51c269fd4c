import type { Container } from 'pixi.js';
import { CommTap } from '@/common/button/CommTap';
import { App } from '@/framework/App';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { QQSpringTipsPanel } from './QQSpringTipsPanel';
import type { SpringEvent } from './springState';

const OVER = 3377;

/** Base of the campaign's screens. */
export class SpringPopup extends BaseView<SpringEvent> {
  /** Calls back at every tap on a link, which shrinks while it is pressed. */
  protected link(target: Container, call: () => void, scale = 0.9): void {
    const press = new CommTap(target).setScaleRatio(scale);
    this.own(() => press.clear());
    this.tap(target, call);
  }

  protected closeBy(...targets: Container[]): void {
    for (const target of targets) this.tap(target, () => this.closeSelf());
  }

  /** When the server has taken the campaign away: says so, and closes this screen and those others. */
  protected closeIfGone(...others: number[]): boolean {
    if (this.model.isExist) return false;
    QQSpringTipsPanel.showTips(trRich(OVER));
    for (const viewId of others) App.ViewManager.close(viewId);
    this.closeSelf();
    return true;
  }
}
