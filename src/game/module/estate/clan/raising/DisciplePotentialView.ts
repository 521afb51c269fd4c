/*
 * Shows a disciple's trained attributes in one of two states, chosen at each refresh by
 * hasPending. While a result is pending, it stands beside the current values, and two buttons send
 * CLAN_SAVETRAIN_REQ with true to keep it or false to drop it. Otherwise a single button asks for
 * a new training through CLAN_TRAIN_REQ.
 */
import { step } from '@/common/growth/step';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ClanConfig } from '../ClanConfig';
import { SHORT_OF } from '../clanScreens';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import { attributeColumn } from '../disciples/discipleLines';

/** Spends a disciple's potential on training, whose results the player keeps or drops. */
export class DisciplePotentialView extends skinned(DiscipleScreen, 'UpgradePageSkin') {
  override refresh(): void {
    const { uid, w, h, m, uw, uh, um, hasPending } = this.disciple;
    const potential = this.disciple.getRemPotential();
    // Values are matched to ClanConfig.attrList by position, so each array must follow the order
    // of that list; a missing value counts as 0.
    const column = (values: (number | undefined)[]) =>
      attributeColumn(Object.fromEntries(ClanConfig.attrList.map((id, place) => [id, values[place] ?? 0])));
    const settle = (isKept: boolean) => () => this.applyFunc(ProtoType.CLAN_SAVETRAIN_REQ, uid, isKept);
    const shared = { heading: `剩余潜能 ${potential}`, now: column([w, h, m]) };
    if (hasPending) {
      this.panel.show({
        ...shared,
        step: step({}),
        next: column([uw, uh, um]),
        titles: ['已激发', '本次所得'],
        button: { label: '保留', run: settle(true) },
        twin: { label: '放弃', run: settle(false) },
      });
      return;
    }
    // Potential equal to potentialNum is still enough, since only a lower amount yields the
    // blocking text; otherwise blocked is false.
    this.panel.show({
      ...shared,
      step: step({
        cost: ClanConfig.getInitValue('potentialItem1'),
        blocked: potential < ClanConfig.potentialNum && '潜能不足',
      }),
      titles: ['已激发'],
      button: {
        label: '激发',
        run: () => this.applyFunc(ProtoType.CLAN_TRAIN_REQ, uid),
        short: helps(SHORT_OF),
      },
    });
  }
}
