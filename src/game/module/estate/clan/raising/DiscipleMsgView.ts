/*
 * Sums up a disciple: level, health, experience, his own attributes beside those he passes on, and
 * his talents. Refresh draws all of it from the disciple at hand, and the buttons lead to the
 * screens that change him or tell more.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { ClanDiscipleSkillType } from '../ClanConst';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import { attributeColumn, talentLines } from '../disciples/discipleLines';
import { showBar } from '../showBar';

const NO_TALENTS = 1419;
/** The names of the states of health follow this id. */
const HEALTH = 12465;

/** What a disciple is and what he gives, with the ways to promote him and to raise his grade. */
export class DiscipleMsgView extends skinned(DiscipleScreen, 'DiscipleMsgViewSkin') {
  override refresh(): void {
    const { disciple } = this;
    const { lvName, exp, lvExp } = disciple;
    const passed = ClanConfig.transList.map(({ target }) => ({
      name: AvatarConfig.getAttrNameById(target),
      value: `+${disciple.getTrans(target)?.v ?? 0}`,
    }));
    const own = Object.fromEntries(ClanConfig.attrList.map((id) => [id, disciple.getAttrById(id)]));
    this.lvLb.text = lvName;
    this.healthLb.textFlow = trRich(HEALTH + disciple.getHealthState());
    // A level that asks for no experience is the last: the bar gets 1 of 1 and stands full, with
    // words in place of numbers. Otherwise 30 of 120 reads 30/120.
    showBar(this.expBar, lvExp > 0 ? exp : 1, Math.max(1, lvExp), lvExp > 0 ? `${exp}/${lvExp}` : '已至圆满');
    this.columns.show({ now: attributeColumn(own), next: passed, titles: ['弟子属性', '反哺师尊'] });
    say(this.talentLb, talentLines(disciple) ?? NO_TALENTS);
    setShown(this.upBtn, !disciple.up);
    // The two buttons exclude each other, since the first needs him not promoted and this one
    // promoted. While he is promoted but below the top of his grade, neither shows.
    setShown(this.transBtn, Boolean(disciple.up) && disciple.isAtGradeTop());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const screens = App.ViewManager;
    // The disciple is read at the tap, so the handlers, set once, follow whoever is shown then.
    this.tap(this.upBtn, () => screens.open(ViewConst.DiscipleUpSureView, this.disciple));
    this.tap(this.transBtn, () => screens.open(ViewConst.DiscipleTransView, this.disciple));
    this.tap(this.skillBtn, () =>
      screens.open(ViewConst.DiscipleAwakeSkillView, this.disciple, ClanDiscipleSkillType.detail),
    );
    this.tap(this.logBtn, () => screens.open(ViewConst.DiscipleStateLogView, undefined, this.disciple));
  }
}
