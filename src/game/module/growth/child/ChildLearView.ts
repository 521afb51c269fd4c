/*
 * Shows a list of subjects with the child's mastery, and a panel that raises the chosen subject or
 * all of them. The record in `about` decides the kind of lesson, the pictures, the wording and
 * both requests, so a subclass can turn the page to games by replacing it. Levels, rows and steps
 * come from the model's lessons; the view itself keeps only the chosen id. Both buttons end in the
 * same method, which waits for the answer.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { oneKeyStep } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Answer } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ChildModel } from './ChildModel';
import { TOO_FEW } from './ChildRaisePage';
import { type PLAY, STUDY } from './lessonKinds';

/** The subjects that the child studies, raised singly or all at once. */
export class ChildLearView extends skinned(BaseView<ChildModel>, 'ChildLearSkin') {
  protected readonly about: typeof STUDY | typeof PLAY = STUDY;
  #chosen = 0;

  /** Begins with one that can still be raised. */
  override open(): void {
    super.open();
    const lessons = this.model.lessons(this.about.kind);
    // If all are at the top, the first subject is chosen, and 0 stands in when there are none.
    this.#chosen = lessons.ids.find((id) => !lessons.stepOf(id).top) ?? lessons.ids[0] ?? 0;
    this.lessonList.reveal(lessons.ids.indexOf(this.#chosen));
  }

  override refresh(): void {
    const { kind, picture, light, verb, one, all } = this.about;
    // Asked for again at each refresh: the object reads the record of levels that it was built
    // with, so a kept one could go on showing old levels after an update.
    const lessons = this.model.lessons(kind);
    const chosen = this.#chosen;
    const slots = lessons.ids.map((id) => ({
      id,
      icon: lessons.rowOf(id)?.icon,
      name: lessons.rowOf(id)?.name,
      corner: `Lv.${lessons.levelOf(id)}`,
      onInk: true,
      isSelected: id === chosen,
      glows: lessons.stepOf(id).ready && light,
    }));
    this.lessonList.show(slots, ({ id }) => {
      this.#chosen = id;
      this.refresh();
    });
    this.figure.show(this.model.ch.skId);
    this.powerLb.text = String(AvatarConfig.getPowerByAttrs(lessons.attr));
    this.masteryImg.source = picture;
    this.masteryLb.textFlow = trRich(10851, lessons.masteryLv);
    // "now" is the row at the present level and "next" the row one level on. At the top that row
    // is missing, so "next" is undefined.
    this.panel.show({
      step: lessons.stepOf(chosen),
      heading: lessons.rowOf(chosen)?.name,
      now: lessons.rowOf(chosen)?.attr,
      next: lessons.rowOf(chosen, 1)?.attr,
      zeros: 'fill',
      button: { label: verb, short: TOO_FEW, run: () => void this.#teach(this.applyFunc(one, chosen)) },
      twin: {
        label: `一键${verb}`,
        step: oneKeyStep([chosen, ...lessons.ids].map((id) => lessons.stepOf(id))),
        short: TOO_FEW,
        // This request names no subject, yet its success is celebrated on the one that was chosen
        // when the button was tapped.
        run: () => void this.#teach(this.applyFunc(all)),
      },
      top: { text: 10853 },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.masteryImg, () => App.ViewManager.open(ViewConst.ChildPLayLearTips, this.about.kind));
  }

  /**
   * The choice is noted before the wait, since a tap on the list can change it meanwhile.
   */
  async #teach(lesson: Promise<Answer> | null): Promise<void> {
    const chosen = this.#chosen;
    // The panel may show another subject by then.
    if ((await this.answerTo(lesson)) && chosen === this.#chosen) this.panel.celebrate();
  }
}
