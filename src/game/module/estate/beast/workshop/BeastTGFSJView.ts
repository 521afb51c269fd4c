/*
 * Shows the selected beast's level, the bonus now and after the next level, and a button that
 * sends the upgrade. BeastStripView supplies the beast and refreshes after a change, so refresh
 * only reads it and the level config. The row of the next level gives both the cost and the exp
 * needed.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { step } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BeastConfig } from '../BeastConfig';
import { levelText, percentOf } from '../parts/beastTexts';
import { BeastStripView } from './BeastStripView';

const UPGRADE = 14;

/** Upgrades a beast, one portion of materials at a time. */
export class BeastTGFSJView extends skinned(BeastStripView, 'BeastTGFSJViewSkin') {
  override refresh(): void {
    const { beast } = this;
    this.emptyLab.visible = !beast;
    this.panel.visible = Boolean(beast);
    // Called before the return, so that without a beast the stage gets no name and no picture
    // instead of keeping the last ones.
    this.heroStage.show({ name: beast?.name, picture: beast?.iconBig });
    if (!beast) return;
    const { level, exp, uid } = beast;
    // No row for level + 1 means the top level: cost and bar text are then undefined, and step is
    // told so by top.
    const next = BeastConfig.level.get(level + 1);
    // A share of 0.125 is shown as 12.5%.
    const bonus = (lv: number) => [{ name: '属性加成', value: `${percentOf(BeastConfig.getLevelAdd(lv))}%` }];
    this.panel.show({
      step: step({ top: !next, cost: next?.reqnum }),
      titles: [levelText(level), levelText(level + 1)],
      now: bonus(level),
      next: bonus(level + 1),
      bar: { value: exp, maximum: toNumber(next?.exp), text: next && `${exp}/${next.exp}` },
      level,
      button: {
        label: UPGRADE,
        // The uid is that of the beast drawn by this refresh.
        run: () => celebrateStep(this, this.applyFunc(ProtoType.MACHINE_UPGRADE_MAC_REQ, uid)),
      },
      top: { text: '已升至最高等级' },
    });
  }
}
