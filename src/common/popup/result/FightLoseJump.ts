import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { BaseButton } from '../../button/BaseButton';
import { CornerMark } from '../../display/CornerMark';
import { setShown } from '../../display/setShown';
import { GameUtils } from '../../GameUtils';
import { ViewMapUtils } from '../../ViewMapUtils';
import { resultSources } from './resultSources';

const BEST = 'com_fonts_jian_png';

/** Buttons that lead a player who has lost to where there is something to improve. */
export class FightLoseJump extends skinned(Component, 'FightLoseJumpSkin') {
  /** Shows what helps at the player's level. The callback comes after a jump. */
  initData(callBack: () => void): void {
    for (const button of this.buttonsGp.removeChildren()) button.destroy({ children: true });
    const advice = resultSources.advice(services.role.level());
    advice.forEach(({ jumpId, picture }, index) => {
      const button = this.buttonsGp.addChild(
        Object.assign(new BaseButton(), { bgStr: picture, width: 88, height: 110 }),
      );
      button.on('pointertap', () => {
        ViewMapUtils.jumpToDlg(jumpId);
        callBack();
        App.ViewManager.close(ViewConst.FieldBossD);
      });
      if (index === 0) button.addChild(new CornerMark(BEST, { top: 0, right: 0 }));
    });
    setShown(this, advice.length > 0 && !GameUtils.getIsHideInWexin());
  }
}
