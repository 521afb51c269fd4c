import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { BaseView } from '@/framework/view/BaseView';
import { CultivationConfig } from '../config/CultivationConfig';
import { NpcConfig } from '../config/NpcConfig';
import { setShown } from '../display/setShown';

const PORTRAIT = 64;
/** The floors of the further towers are numbered from a thousand of their own. */
const FLOORS_A_TOWER = 1000;

/** Exactly one of the two is called, however the prompt closes. */
export interface MonsterPrompt {
  groupId: number;
  submitCB?: () => void;
  cancelCB?: (() => void) | null;
}

/** Shows a group of monsters, and asks whether to fight them. */
export class DragonMonsterView extends skinned(BaseView, 'DragonMonsterViewSkin') {
  #prompt: MonsterPrompt | undefined;

  override open(prompt: MonsterPrompt, floorId?: number): void {
    this.#takePrompt()?.cancelCB?.();
    super.open(prompt, floorId);
    this.#prompt = prompt;
    setShown(this.floorGp, Boolean(floorId));
    this.floorLb.text = (floorId ?? 0) % FLOORS_A_TOWER;
    this.#showGroup(prompt.groupId);
  }

  override close(): void {
    super.close();
    this.figure.clear();
    this.#takePrompt()?.cancelCB?.();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leaveBtn, () => this.closeSelf());
    this.tap(this.fightBtn, () => {
      const prompt = this.#takePrompt();
      this.closeSelf();
      prompt?.submitCB?.();
    });
  }

  #takePrompt(): MonsterPrompt | undefined {
    const prompt = this.#prompt;
    this.#prompt = undefined;
    return prompt;
  }

  #showGroup(groupId: number): void {
    const boss = NpcConfig.getBoss(groupId);
    this.commDlg.title = boss?.name ?? '';
    this.realmLb.text = CultivationConfig.getBoundaryName(boss?.level);
    this.raceImg.source = NpcConfig.getNPCRaceImg(Number(boss?.racetye));
    if (boss) this.figure.show(boss.model);
    const members = NpcConfig.getGroupIds(groupId).flatMap((id) => NpcConfig.getBaseData(id) ?? []);
    for (const old of this.memberGp.removeChildren()) old.destroy();
    for (const { image } of members) {
      this.memberGp.addChild(Object.assign(new Image(image), { width: PORTRAIT, height: PORTRAIT }));
    }
  }
}
