/*
 * Popup that sets out the unique skills by round, with the innate skill apart from the six slots.
 * The slots and the list are redrawn from mArr at each refresh, whereas the innate skill comes
 * from the config and is drawn on opening. A tap on it opens the common skill tip.
 */
import { setList } from '@/common/list/setList';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { secondEffectOf, uniqueSkills } from './arts';
import type { GongModel } from './GongModel';
import { MethodConfig } from './MethodConfig';

/** The two kinds of unique skill, as its tip names them. */
const PLAIN_KIND = 12748;
const OTHER_KIND = 12745;

/** Which unique skill is used in which round. */
export class GongJueXueConfView extends skinned(BaseView<GongModel>, 'GongJueXueConfSkin') {
  override open(): void {
    super.open();
    this.innateImg.source = innateSkill()?.icon ?? '';
  }

  override refresh(): void {
    for (const slot of [this.comp1, this.comp2, this.comp3, this.comp4, this.comp5, this.comp6])
      slot.update();
    // Integer keys come out in ascending order, so the list runs by round however the map was
    // filled. They come as strings, hence the Number below.
    const arranged = Object.entries(this.model.mArr);
    setList(
      this.list,
      arranged.map(([round, id]) => ({ kind: uniqueSkills, id, round: Number(round) })),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.comp7, explainInnateSkill);
  }
}

/**
 * A function, so that the config is read when the skill is needed and not while the module loads.
 */
const innateSkill = () => MethodConfig.getSkillDataById(MethodConfig.getInitValue('attrSkill'));

function explainInnateSkill(): void {
  const skill = innateSkill();
  if (!skill) return;
  App.ViewManager.open(ViewConst.CommSkillTipView, {
    icon: skill.icon,
    name: skill.name,
    desc1: new Rich(skill.desc),
    desc2: secondEffectOf(skill),
    desc3: trRich(Number(skill.type) === 0 ? PLAIN_KIND : OTHER_KIND),
  });
}
