/*
 * Builds the soar tab around one chosen type: its level in the model selects the config rows, the
 * skill and the step that the panel shows. Choosing another type goes through the list that
 * showTypes fills. The button sends the request for the chosen type and hands the pending answer
 * to celebrateStep.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { CircleConfig } from './CircleConfig';
import { CirclePage, PANEL } from './CirclePage';

/** Lets a type soar once it is awakened far enough. */
export class CircleSoarView extends CirclePage {
  override refresh(): void {
    const { model, chosen: type } = this;
    const lv = model.getSoarLv(type);
    const rows = CircleConfig.soarMap[type];
    const skill = CircleConfig.getSoarSkillCfg(type, lv);
    const next = model.soarStep(type);
    const detail = {
      icon: `fz_img_fs${lv + 1}_png`,
      name: 14447,
      // The arguments must keep the order type, level, as CircleSoarDetailView takes them by
      // position.
      open: () => App.ViewManager.open(ViewConst.CircleSoarDetailView, type, lv),
    };
    // Each type is judged by its own step, so a type that isn't chosen can glow too.
    this.showTypes((each) => model.soarStep(each).ready);
    this.showEntries([
      {
        icon: skill?.icon,
        name: skill?.skillname,
        isGray: !toNumber(skill?.skilllv),
        open: (disObj) => App.ViewManager.open(ViewConst.CircleSoarSkillView, { disObj, lv, type }),
      },
      ...(next.top ? [] : [detail]),
    ]);
    // PANEL has to be spread first: the `costText` further down replaces the shared one, and a
    // later spread would bring the shared one back.
    this.panel.show({
      ...PANEL,
      step: next,
      titles: [rows?.[lv]?.name ?? '', rows?.[lv + 1]?.name],
      now: CircleConfig.getSoarAttr(type, lv),
      next: CircleConfig.getSoarAttr(type, lv + 1),
      note: trRich(next.blocked ? 14444 : 14443, rows?.[lv + 1]?.grade),
      costText: [14453, 14454],
      button: {
        label: '飞升',
        run: () => celebrateStep(this, this.applyFunc(ProtoType.CIRCLE_IMMORTAL_REQ, type)),
      },
    });
  }
}
