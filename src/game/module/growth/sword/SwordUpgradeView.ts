/*
 * Shows a sword's level, its attributes now and one level on, and its experience against the need.
 * Both buttons send the same request and differ only in the flag.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import { SwordPage } from './SwordPage';
import { LEVEL } from './swordLooks';

/** The flag of the request: one feed, or all that there is, through as many levels as it reaches. */
const Feed = { once: 0, all: 1 };

/** Feeds a sword with experience. */
export class SwordUpgradeView extends skinned(SwordPage, 'UpgradePageSkin') {
  override refresh(): void {
    const { sword, model, chosen } = this;
    // The request is handed to celebrateStep still pending. The chosen sword is the one of this
    // refresh, not of the later tap.
    const feed = (flag: number) =>
      celebrateStep(this, this.applyFunc(ProtoType.SWORD_LEVELUP_REQ, chosen, flag));
    const step = model.levelStep(sword.tid);
    // A sword without an upgrade row gets a need of 0.
    const need = SwordConfig.getUpgradeData(sword)?.exp ?? 0;
    this.panel.show({
      step,
      level: sword.lv,
      titles: [trRich(LEVEL, sword.lv), trRich(LEVEL, sword.lv + 1)],
      now: model.getLvStarAttr(sword),
      next: model.getLvStarAttr(sword, true),
      bar: { value: sword.exp, maximum: need, text: step.top ? undefined : `${sword.exp}/${need}` },
      button: { label: '升级', run: () => feed(Feed.once) },
      twin: { label: '一键升级', run: () => feed(Feed.all) },
      top: { text: '已满级' },
    });
  }
}
