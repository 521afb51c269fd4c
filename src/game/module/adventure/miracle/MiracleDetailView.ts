/*
 * Shows the boss team of one chapter and lets the player attack it. Each refresh rebuilds the view
 * from the chapter's record and the model's progress, so nothing is kept here between calls. The
 * attack sends the chapter's id, after the model has said that somebody in the team can still
 * fight.
 */
import { setShown } from '@/common/display/setShown';
import { setScrollerBest } from '@/common/list/setScrollerBest';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { MiracleChapterView } from './MiracleChapterView';
import { MiracleConfig } from './MiracleConfig';

const PLAYER_NAME = 10023;
const POWER = 10024;
const ALL_FALLEN = 14859;

/** The boss team of a chapter. */
export class MiracleDetailView extends skinned(MiracleChapterView, 'MiracleDetailViewSkin') {
  override refresh(): void {
    const { army, fvo } = this.record;
    // The undefined id overwrites whatever id the avatar's own record has, and `fvo` supplies the
    // look and name of the leader.
    const units = this.model.getUnitRows(army, { id: undefined, fvo });
    this.commDlg.title = MiracleConfig.chapter.get(this.chapterId)?.name ?? '';
    this.unitList.items = units;
    setScrollerBest(this.unitScr, units, 3, 183, 15);
    setShown(this.leaderGp, fvo !== undefined);
    if (fvo) {
      this.headIcon.update({ fvo });
      this.nameLb.textFlow = trRich(PLAYER_NAME, fvo.alias, fvo.n);
      this.powerLb.textFlow = trRich(POWER, fvo.sc);
    }
    setShown(this.passImg, this.isPassed);
    setShown(this.challengeBtn, !this.isPassed);
    // Chapters fall strictly in order: with `pid` 4 only chapter 5 can be attacked.
    this.challengeBtn.setUsable(this.model.pid === this.chapterId - 1);
  }

  onChallenge(): void {
    if (this.model.getCanChallenge()) void this.applyFunc(ProtoType.MIRACLE_ATK_BOSS_REQ, this.chapterId);
    else toast(ALL_FALLEN);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.challengeBtn, () => this.onChallenge());
  }
}
