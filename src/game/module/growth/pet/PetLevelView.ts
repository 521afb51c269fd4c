import { celebrateStep } from '@/common/growth/celebrateStep';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';

/** A pet's level. It trains by itself and with items, and rises when it has trained enough. */
export class PetLevelView extends skinned(GrowthPage<PetModel>, 'UpgradePageSkin') {
  override refresh(): void {
    const pet = this.model.pet(this.chosen);
    const { tid, lv, exp } = pet;
    const need = PetConfig.level.get(lv + 1)?.exp;
    const pills = toPairList(PetConfig.getInitValue('xwItem'));
    const held = pills.find(({ k }) => ItemUtils.getItemCount(k));
    const rise = this.model.levelStep(pet);
    // Who has none of a pill is told where to get it.
    const feed = (k: number) => {
      if (canPay([{ k, v: 1 }], helps())) {
        App.ViewManager.open(ViewConst.PetTrainUse, tid, k);
      }
    };
    this.panel.show({
      step: rise,
      titles: [`${lv}级`, `${lv + 1}级`],
      now: pet.attributesAt(lv),
      next: pet.attributesAt(lv + 1),
      bar: { value: exp, maximum: need ?? 0, text: need === undefined ? undefined : `修为 ${exp}/${need}` },
      items: pills.map(({ k, v }) => ({
        item: { i: k, c: ItemUtils.getItemCount(k) },
        caption: `修为+${v}`,
        callBack: () => feed(k),
      })),
      // Who can feed his pet does that with the button until it has trained enough.
      button:
        held && !rise.affordable
          ? { label: '喂养', needs: step({}), run: () => feed(held.k) }
          : {
              label: '升级',
              run: () => celebrateStep(this, this.applyFunc(ProtoType.PET_UP_REQ, tid)),
              short: () => pills[0] && feed(pills[0].k),
            },
      top: { text: '已满级' },
    });
  }
}
