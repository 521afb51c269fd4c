/*
 * Shows the awakening level of the chosen type, its skill at that level and the attributes before
 * and after the next one. A tap sends the type itself, and the panel celebrates once the answer
 * reports success.
 */
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { CircleConfig } from './CircleConfig';
import { CirclePage, PANEL } from './CirclePage';

/** Awakens a type, which raises its skill. */
export class CircleAwakeView extends CirclePage {
  override refresh(): void {
    const { model, chosen: type } = this;
    const lv = model.getAwakeLv(type);
    const skill = CircleConfig.getAwakeSkillCfg(type, lv);
    this.showTypes((each) => model.getAwakeRedByType(each));
    // The skill row is the last whose grade is not above the level: with rows at 3 and 6, level 5
    // shows that of 3.
    this.showEntries([
      {
        icon: skill?.icon,
        name: skill?.skillname,
        corner: String(skill?.skilllv ?? ''),
        mark: type === model.t ? 'fz_fonts_dq_png' : 'fz_fonts_jue_png',
        open: (disObj) => App.ViewManager.open(ViewConst.CircleAwakeSkillView, { disObj, lv, type }),
      },
    ]);
    this.panel.show({
      ...PANEL,
      step: model.awakeStep(type),
      heading: trRich(13319 + type, lv),
      now: CircleConfig.getAwakeAttr(type, lv),
      next: CircleConfig.getAwakeAttr(type, lv + 1),
      button: {
        label: 13326,
        glows: model.getAwakeRedByType(type),
        // Sends the type that was chosen when the panel was drawn.
        run: () => void this.#awaken(type),
      },
    });
  }

  async #awaken(type: number): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.CIRCLE_AWAKE_REQ, type));
    if (isDone) this.panel.celebrate('lc_fonts_jxcg_png');
  }
}
