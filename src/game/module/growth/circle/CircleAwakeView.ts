import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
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
        run: () => this.applyFunc(ProtoType.CIRCLE_AWAKE_REQ, type),
      },
    });
  }

  override updateByModel(_model: BaseModel, messageId?: number, type?: number): void {
    if (messageId === ProtoType.CIRCLE_AWAKE_RES && type === this.chosen)
      this.panel.celebrate('lc_fonts_jxcg_png');
    this.refreshSoon();
  }
}
