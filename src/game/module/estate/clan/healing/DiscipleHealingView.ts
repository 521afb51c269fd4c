/*
 * Lists the hurt disciples and offers the chosen one what his state allows. The inherited figures
 * do the listing and choosing: they get the order from `patients` and hand each choice back to
 * `#showButtons`. A tap reads the current choice again before it acts. Herbs and revival have
 * their own screens, while a cure is requested directly.
 */
import type { BaseButton } from '@/common/button/BaseButton';
import { setShown } from '@/common/display/setShown';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { ClanDiscipleHealthType } from '../ClanConst';
import type { DiscipleVo } from '../DiscipleVo';
import { DiscipleListPage } from '../disciples/DiscipleListPage';

const TIP = 12682;
const HELP = 1467;
const CURE = 1442;
const CURING = 1444;
const NOBODY_HURT = 1441;
const NOT_CURING = 1439;

const isDead = (disciple: DiscipleVo) => disciple.getHealthState() === ClanDiscipleHealthType.death;
const isCuring = (disciple: DiscipleVo) => disciple.ccd.value !== 0;

/** The hurt and the dead: cures, herbs and revival. */
export class DiscipleHealingView extends skinned(DiscipleListPage, 'DiscipleHealingViewSkin') {
  /** The one chosen last. His buttons stay when nobody is listed any more, and say so. */
  #patient: DiscipleVo | undefined;

  override open(type?: number): void {
    super.open(type);
    this.figures.init(type, {
      tip: TIP,
      reorders: [
        ProtoType.CLAN_CURE_RES,
        ProtoType.CLAN_REBORN_RES,
        ProtoType.CLAN_EAT_RES,
        ProtoType.CLAN_UPDATEHP_RES,
      ],
      list: patients,
      // The same look is given for everyone listed, whatever his state.
      look: () => ({ isLs: true }),
      shown: ({ first }) => this.#showButtons(first),
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.#treat(this.cureBtn, (patient) => applyFunc(ProtoType.CLAN_CURE_REQ, patient.uid));
    this.#treat(this.rebornBtn, (patient) =>
      App.ViewManager.open(ViewConst.DiscipleHealingRebornView, patient),
    );
    this.#treat(this.eatBtn, (patient) => App.ViewManager.open(ViewConst.DiscipleHealingEatView, patient));
  }

  #treat(button: BaseButton, treat: (patient: DiscipleVo) => void): void {
    // The choice is read at the tap, since it may have changed since the buttons were wired.
    // Without one, the tap ends in a message.
    this.tap(button, () => {
      const { first } = this.figures.choice;
      if (first) treat(first);
      else toast(NOBODY_HURT);
    });
  }

  #showButtons(chosen: DiscipleVo | undefined): void {
    // Falls back on the last patient, so that the buttons keep their look when the list runs
    // empty. Before there has been a first patient, all three are hidden.
    const patient = chosen ?? this.#patient;
    this.#patient = patient;
    // Revival excludes the other two: a dead patient has this button alone, a living one has cure
    // and herbs.
    setShown(this.rebornBtn, !!patient && isDead(patient));
    for (const button of [this.cureBtn, this.eatBtn]) setShown(button, !!patient && !isDead(patient));
    if (!patient) return;
    this.cureBtn.textId = isCuring(patient) ? CURING : CURE;
    this.cureBtn.setUsable(!isCuring(patient));
    // Asks about `chosen`, not `patient`: with nobody chosen there is no refusal, and the tap
    // reaches the message that nobody is hurt. Herbs are refused to a chosen one who isn't in a
    // cure, as they only shorten one.
    this.eatBtn.setRefusal(() => (chosen && !isCuring(chosen) ? NOT_CURING : undefined));
  }
}

/** Those who wait for a cure, the weakest first; then those in one, the longest first. */
function patients(disciples: DiscipleVo[]): DiscipleVo[] {
  // The two groups are split by whether a cure runs. Among those in one, 90 minutes left comes
  // before 30, as 90 - 30 is positive. `filter` makes a new array, so the sort leaves the given
  // list as it was.
  const hurt = disciples.filter((disciple) => disciple.getIsHurt());
  return [
    ...sortList(
      hurt.filter((one) => !isCuring(one)),
      ['hp', 'tid'],
    ),
    ...hurt.filter(isCuring).sort((one, other) => other.getHealingTime() - one.getHealingTime()),
  ];
}
