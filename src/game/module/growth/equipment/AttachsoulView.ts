/*
 * Lists the souls of the chosen position and sends the request that raises one of them. On each
 * refresh EntryPage settles which soul is chosen, and the panel's step and button follow from it.
 * A position without souls gives no entry: the panel then shows a step at its top, and the button
 * sends nothing.
 */
import { step } from '@/common/growth/step';
import { ProtoType } from '@/framework/ids/ProtoType';
import { AttachsoulItemView } from './AttachsoulItemView';
import { EntryPage } from './EntryPage';
import { EquipmentConfig } from './EquipmentConfig';

/** Raises one soul of the chosen position. */
export class AttachsoulView extends EntryPage {
  override refresh(): void {
    const { model, chosen } = this;
    const entry = this.showEntries(EquipmentConfig.getSoulProList(chosen), (soul) => model.soulStep(soul));
    // A row holds the cost of reaching its level, so a soul at level 9 looks at row 10 to learn
    // whether a star comes next.
    const isStarNext = entry && EquipmentConfig.getSoulproData(model.soulLevel(entry.id) + 1)?.upstarneed;
    this.panel.show({
      step: entry ? model.soulStep(entry) : step({ top: true }),
      note: `附魂战力 ${Math.floor(model.getOneSoulPower(chosen))}`,
      button: {
        label: isStarNext ? '升星' : '附魂',
        run: () => entry && this.applyFunc(ProtoType.EQUIP_SOUL_REQ, entry.id),
      },
      top: { text: '此魂已圆满' },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.setCell(AttachsoulItemView);
  }
}
