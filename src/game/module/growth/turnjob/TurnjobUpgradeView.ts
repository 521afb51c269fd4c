/*
 * Shows the current path with its score, ratios and texts, and raises its level. Refresh rebuilds
 * all of this from the model. One flag, whether a breakthrough is due, decides the second title,
 * the attributes shown as next, the button's label and the request it sends.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from './TurnjobConfig';
import type { TurnjobModel } from './TurnjobModel';

const TOP = 745;
/** The card of a path is higher than wide. */
const CARD = { width: 204, height: 272 };
const { TURNJOB_UPGRADE_REQ, TURNJOB_BREAK_REQ } = ProtoType;

/** The role's path and its level. Some levels must be broken through before the next. */
export class TurnjobUpgradeView extends skinned(BaseView<TurnjobModel>, 'TurnjobUpgradeSkin') {
  override refresh(): void {
    const { model } = this;
    const { level, isBreakDue } = model;
    const job = model.getJob();
    const row = TurnjobConfig.base.get(level);
    this.heroStage.show({
      name: TurnjobConfig.getJobByType(job),
      picture: TurnjobConfig.cardOf(job),
      note: `道心评分 ${model.score}`,
    });
    this.ratioLb.text = TurnjobConfig.ratiosOf(job)
      .map((ratio) => TurnjobConfig.getAttrData(ratio))
      .join('\n');
    say(this.counterLb, TurnjobConfig.getTextByType(job));
    say(this.reduceLb, TurnjobConfig.getReduceTextByType(job, TurnjobConfig.getInitNumber('restraint')));
    // A breakthrough previews attr2 of the present row, an upgrade attr1 of the row above. At
    // level 10 that is attr2 of row 10 or attr1 of row 11.
    this.panel.show({
      step: model.levelStep,
      titles: [`${level}级`, isBreakDue ? '突破后' : `${level + 1}级`],
      now: model.getTurnjobAttr(row) ?? {},
      next: isBreakDue ? row?.attr2 : TurnjobConfig.base.get(level + 1)?.attr1,
      zeros: 'fill',
      button: {
        label: isBreakDue ? '突破' : '升级',
        // The flag is the one read by this refresh, so the request fits the label on the button.
        run: () => celebrateStep(this, this.applyFunc(isBreakDue ? TURNJOB_BREAK_REQ : TURNJOB_UPGRADE_REQ)),
      },
      top: { text: TOP },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_turnjob');
    Object.assign(this.heroStage.heroImg, CARD);
  }
}
