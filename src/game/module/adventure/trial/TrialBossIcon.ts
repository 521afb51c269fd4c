import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { TrialConfig, type TrialStage } from './TrialConfig';
import { trialModel } from './trialAccess';

const STAGE = 1683;

export interface TrialBossData {
  conf: TrialStage;
  isSelect: boolean;
  /** It keeps its colour while its stage is locked. */
  noSet?: boolean;
}

/** The head of a stage's boss: marked once it is beaten, grey beyond the next one. */
export class TrialBossIcon extends skinned(BaseCell<TrialBossData>, 'TrialBossIconSkin') {
  protected override dataChanged(): void {
    const { conf, isSelect, noSet } = this.data;
    const { now } = trialModel();
    const isCleared = conf.id <= now;
    const isNext = now ? conf.id === TrialConfig.getNext(now)?.id : conf.point === 1;
    this.iconImg.source = conf.icon;
    setGray(this.iconImg, !noSet && !isCleared && !isNext);
    this.tgImg.visible = isCleared;
    this.selectImg.visible = isSelect;
    this.nameLb.textFlow = trRich(STAGE, NumberToChinese(conf.point));
  }
}
