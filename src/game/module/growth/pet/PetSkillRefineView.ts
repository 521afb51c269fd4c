/*
 * Shows a pet's own skills on the left and the refined ones that wait on the right, and sends the
 * requests to lock, refine and save. Only the pet's id is held, and the pet is looked up again for
 * each use. Refining and saving both pass through one question, which is asked when a good skill
 * could be lost.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { SettingIds } from '@/common/config/SettingIds';
import { step } from '@/common/growth/step';
import { openHelp } from '@/common/popup/help/openHelp';
import { helps } from '@/common/shortage';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';
import type { SkillCell } from './PetSkillRefineItem';
import type { PetVo } from './PetVo';

const LOCKS = 1658;
const REFINED = 1659;
const REFINE_LABELS = [1660, 1661] as const;
const HELP = 1663;
const SHORT_OF = 1664;
const GOOD_RESULT = 1665;
const WORSE_RESULT = 1666;
const LAST_UNLOCKED = 1667;

/** Looks for other skills for a pet. What is found waits beside its own until it is saved. */
export class PetSkillRefineView extends skinned(BaseView<PetModel>, 'PetSkillRefineViewSkin') {
  #tid = 0;

  override open(pet: { tid: number }): void {
    this.setResGp('release_skillrefine');
    super.open(pet);
    this.#tid = pet.tid;
  }

  override refresh(): void {
    const pet = this.#pet;
    const { ts, ps, tn } = pet;
    // Slots count from 1, as in the pet's list of locks, while ts and ps are indexed from 0: slot
    // 3 reads ts[2].
    this.leftList.items = slots().map(
      (slot): SkillCell => ({ tid: ts[slot - 1], isUnOpen: !ts[slot - 1], isLock: pet.getSkillIsLock(slot) }),
    );
    // Whether the slot is open is judged by the pet's own skill here too, so an open slot without
    // a result is told apart from one that isn't open.
    this.rightList.items = slots().map((slot): SkillCell => ({ tid: ps[slot - 1], isUnOpen: !ts[slot - 1] }));
    this.refineNumLb.textFlow = trRich(REFINED, tn);
    // It keeps its place, so that the buttons beside it stay under the finger.
    this.saveBtn.visible = ps.length > 0;

    const lockCost = PetConfig.lockCost(pet.getSkillLockNum());
    this.lockCostGp.visible = lockCost !== undefined;
    this.lockCostLb.textFlow = trRich(LOCKS, pet.getSkillLockNum());
    if (lockCost) this.lockCostUi.setNamedCost(lockCost);
    const ways = [
      [this.costUi1, this.doBtn1],
      [this.costUi2, this.doBtn2],
    ] as const;
    ways.forEach(([costUi, button], index) => {
      const cost = PetConfig.skillCost(index + 1);
      costUi.setNamedCost(cost);
      // With locks both costs have to be met; without a lock cost the refining cost stands alone.
      button.show(step({ cost: lockCost ? [lockCost, cost] : cost }), {
        label: REFINE_LABELS[index] ?? '',
        short: helps(SHORT_OF),
        run: () => this.#refine(index + 1),
      });
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.saveBtn, () => this.#save());
    this.listen(this.leftList, 'itemtap', ({ index }: ItemTap) => this.#toggleLock(index + 1));
  }

  get #pet(): PetVo {
    return this.model.pet(this.#tid);
  }

  #toggleLock(slot: number): void {
    const pet = this.#pet;
    if (!pet.ts[slot - 1]) return;
    // One skill has to stay free. With three skills and two locks, 2 >= 3 - 1 refuses the third
    // lock, while a tap on a locked slot passes and can unlock it.
    if (!pet.getSkillIsLock(slot) && pet.getSkillLockNum() >= pet.getSkillNum() - 1) toast(LAST_UNLOCKED);
    else void this.applyFunc(ProtoType.PET_TRAINLOCK_REQ, pet.tid, slot);
  }

  #refine(kind: number): void {
    const { tid, ps } = this.#pet;
    // The skills that wait are looked at, as the next refining would replace them. Empty slots are
    // passed over.
    const good = ps.find((id) => id && PetConfig.skillGrade(id) >= PetConfig.petGoodSkillLv);
    const warning = good ? trRich(GOOD_RESULT, PetConfig.getSkillBase(good)?.skillname) : undefined;
    this.#ask(warning, () => this.applyFunc(ProtoType.PET_TRAIN_REQ, tid, kind));
  }

  #save(): void {
    const pet = this.#pet;
    // Locked slots don't count, nor do slots where either skill is missing. If good began at grade
    // 4, an own skill of 5 against a found 4 would ask, but an own 3 against a found 1 wouldn't.
    const losesGood = slots().some((slot) => {
      const [own, found] = [pet.ts[slot - 1], pet.ps[slot - 1]];
      if (!own || !found || pet.getSkillIsLock(slot)) return false;
      const grade = PetConfig.skillGrade(own);
      return grade >= PetConfig.petGoodSkillLv && PetConfig.skillGrade(found) < grade;
    });
    this.#ask(losesGood ? trRich(WORSE_RESULT) : undefined, () =>
      this.applyFunc(ProtoType.PET_TRAINREPLACE_REQ, pet.tid),
    );
  }

  /** One option silences both warnings. Each holds only for the result that it was about. */
  async #ask(warning: Rich | undefined, send: () => unknown): Promise<void> {
    // The count is compared again after the answer: had another refining come meanwhile, tn would
    // differ and nothing would be sent. Without a warning there is no wait.
    const { tn } = this.#pet;
    if (warning && !(await agreesOnce(SettingIds.PSkillRefine, warning))) return;
    if (tn === this.#pet.tn) send();
  }
}

function slots(): number[] {
  return Array.from({ length: PetConfig.petSkillNum }, (_, index) => index + 1);
}
