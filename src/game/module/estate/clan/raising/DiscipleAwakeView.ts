/*
 * Works out the price and the gain of a disciple's next star and hands both to the shared panel.
 * The price is in his own fragments, with universal ones for the rest when the model allows it.
 * The same flag that splits the price goes out with the request, so what is shown and what is
 * asked for agree.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { addAttr } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ClanConfig } from '../ClanConfig';
import { ClanDiscipleSkillType } from '../ClanConst';
import { SHORT_OF } from '../clanScreens';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import { attributeColumn } from '../disciples/discipleLines';

/** Awakens a disciple star by star with his fragments; universal ones make up what is missing. */
export class DiscipleAwakeView extends skinned(DiscipleScreen, 'UpgradePageSkin') {
  override refresh(): void {
    const { disciple, model } = this;
    const { uid, fragMent, universal, wlv, ws } = disciple;
    const need = toNumber(disciple.awakeRow?.num);
    const next = need >= 1 ? ClanConfig.wakeup.get(disciple.awakeId + 1) : undefined;
    const missing = Math.max(0, need - ItemUtils.getItemCount(fragMent));
    const standsIn = missing > 0 && model.isAwake(disciple);
    // With 10 needed and 7 owned, 3 are missing: the price is 7 fragments and 3 universal ones. If
    // the model refuses the awakening, it stays at 10 fragments. With none owned the first entry
    // is 0, and the filter below drops it.
    const cost = standsIn
      ? [
          { k: fragMent, v: need - missing },
          { k: universal, v: missing },
        ]
      : [{ k: fragMent, v: need }];
    // Without a next row the list is empty, so no row adds to the attributes he has.
    const gain = ClanConfig.getAwakeAttr(next ? [next] : []);
    this.panel.show({
      step: step({ top: need < 1, cost: cost.filter(({ v }) => v > 0) }),
      now: attributeColumn(disciple.getAwakeAttr()),
      next: attributeColumn(addAttr(gain, disciple.getAwakeAttr())),
      titles: [`${wlv}阶${ws}星`, next ? `${next.lv}阶${next.star}星` : ''],
      note: `${disciple.getSkillName()} ${disciple.getSkillData()?.level ?? 1}级 · 查看技能`,
      onNote: () =>
        App.ViewManager.open(ViewConst.DiscipleAwakeSkillView, disciple, ClanDiscipleSkillType.detail),
      button: {
        label: '觉醒',
        run: () => celebrateStep(this, this.applyFunc(ProtoType.CLAN_WAKEUP_REQ, uid, Number(standsIn))),
        short: helps(SHORT_OF),
      },
      top: { text: '已完全觉醒' },
    });
  }
}
