/*
 * Fills a dialog with a group's boss and the portraits of its members, and leaves the answer to
 * two buttons: one closes the dialog, the other agrees. Opening passes the prompt to the base view
 * before the group is drawn; closing also clears the boss's figure.
 */
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { CultivationConfig } from '../config/CultivationConfig';
import { NpcConfig } from '../config/NpcConfig';
import { setShown } from '../display/setShown';
import type { MapQuestion } from './askOnMap';
import { MapQuestionView } from './MapQuestionView';

const PORTRAIT = 64;
/** The floors of the further towers are numbered from a thousand of their own. */
const FLOORS_A_TOWER = 1000;

interface MonsterPrompt extends MapQuestion {
  groupId: number;
}

/** Shows a group of monsters, and asks whether to fight them. */
export class DragonMonsterView extends skinned(MapQuestionView, 'DragonMonsterViewSkin') {
  override open(prompt: MonsterPrompt, floorId?: number): void {
    super.open(prompt, floorId);
    setShown(this.floorGp, Boolean(floorId));
    // Floor 2015 reads 15, as 2015 % 1000. Without a floor the label gets 0, in a group that isn't
    // shown.
    this.floorLb.text = (floorId ?? 0) % FLOORS_A_TOWER;
    this.#showGroup(prompt.groupId);
  }

  override close(): void {
    super.close();
    this.figure.clear();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leaveBtn, () => this.closeSelf());
    this.tap(this.fightBtn, () => this.agree());
  }

  #showGroup(groupId: number): void {
    const boss = NpcConfig.getBoss(groupId);
    this.commDlg.title = boss?.name ?? '';
    this.realmLb.text = CultivationConfig.getBoundaryName(boss?.level);
    this.raceImg.source = NpcConfig.getNPCRaceImg(Number(boss?.racetye));
    this.groundImg.source = boss ? `fb_img_guaiwudi_${boss.model}_png` : '';
    if (boss) this.figure.show(boss.model);
    // An id without base data becomes an empty array, which `flatMap` drops.
    const members = NpcConfig.getGroupIds(groupId).flatMap((id) => NpcConfig.getBaseData(id) ?? []);
    // `removeChildren` only detaches the portraits of the last group, so each is destroyed too.
    for (const old of this.memberGp.removeChildren()) old.destroy();
    setShown(this.memberGp, members.length > 1);
    for (const { image } of members) {
      this.memberGp.addChild(Object.assign(new Image(image), { width: PORTRAIT, height: PORTRAIT }));
    }
  }
}
