import { TipsConfig } from '@/common/config/TipsConfig';
import { Ease } from '@/engine/motion/Ease';
import { tween } from '@/engine/motion/tween';
import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import type { ReplyRow } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';

const TOP = 200;
const [DROP, STAY, FADE] = [500, 1500, 400];

/** The campaign's own toast: it drops in from above. Several may show at once. */
export class QQSpringTipsPanel extends skinned(Component, 'QQSpringTipsPanelSkin') {
  static showTips(text: Rich): void {
    const panel = new QQSpringTipsPanel();
    panel.tipLb.textFlow = text;
    Object.assign(panel, { eventMode: 'none', horizontalCenter: 0, top: -panel.height });
    LayerManager.UI_Tips.addChild(panel);
    tween(panel)
      .to({ top: TOP }, DROP, Ease.backOut)
      .wait(STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => panel.destroy());
  }
}

/** For the rows of requests whose refusal the campaign's toast tells. */
export const toldByPanel: ReplyRow = {
  silent: true,
  refused(_body, _args, { head: { state } }) {
    QQSpringTipsPanel.showTips(new Rich(TipsConfig.getTipContent(state) || `服务端返回错误状态码[${state}]`));
  },
};
