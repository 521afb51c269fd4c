import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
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
  #jumped: (() => void) | undefined;

  /** Shows what helps at the player's level. The callback comes after a jump. */
  initData(callBack: () => void): void {
    this.#jumped = callBack;
    for (const button of this.buttonsGp.removeChildren()) button.destroy({ children: true });
    const advice = resultSources.advice(services.role.level());
    advice.forEach(({ jumpId, picture }, index) => {
      const button = this.buttonsGp.addChild(
        Object.assign(new BaseButton(), { bgStr: picture, width: 88, height: 110 }),
      );
      button.on('pointertap', () => this.#jump(jumpId));
      if (index === 0) button.addChild(new CornerMark(BEST, { top: 0, right: 0 }));
    });
    setShown(this, advice.length > 0 && !GameUtils.getIsHideInWexin());
  }

  #jump(jumpId: Numeric): void {
    ViewMapUtils.jumpToDlg(jumpId);
    const jumped = this.#jumped;
    this.#jumped = undefined;
    jumped?.();
    App.ViewManager.close(ViewConst.FieldBossD);
  }
}
