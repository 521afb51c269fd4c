/*
 * Fills one card from three sources: an NPC's row, the player's own model or the record of a
 * sect's leader. Each path first switches between picture and head, then sets job and name, so a
 * card can be used again for another person without traces of the last.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig } from '@/common/config/NpcConfig';
import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { SectJobType, SectNpcType } from '@/game/module/estate/sect/SectConst';
import type { SectsComVo } from '@/game/module/estate/sect/SectModel';
import { SectsConfig } from '@/game/module/estate/sect/SectsConfig';

/** The card of a person, with job and name: an NPC's picture or a player's head. */
export class SectRole extends skinned(Component, 'SectRoleSkin') {
  setNpcId(npcId: Numeric | null | undefined): void {
    const npc = NpcConfig.getBaseData(npcId ?? undefined);
    this.setNpcIcon();
    // Without a row the job is undefined, which hides its label, and the picture is emptied.
    this.setSectJob(npc?.position);
    this.roleImg.source = npc?.image ?? '';
    this.nameLb.text = npc?.name;
  }

  /** The leader of a sect: the player who holds the post, or else its own. */
  setBoss(sectId: number, scv: SectsComVo | undefined): void {
    // A record may exist while no player holds the post, so `boss` decides and not the record
    // alone.
    if (scv?.boss) this.setSectsComVo(scv);
    else this.setNpcId(SectsConfig.getSectNpc(sectId, SectNpcType.leader));
  }

  /** The player himself. */
  setAvatar(): void {
    this.setAvatarIcon();
    this.circleIcon.update();
    this.setSectJob(
      SectsConfig.getJobName(App.ControllerManager.getControllerModel(ControllerConst.Sect).pos),
    );
    this.nameLb.text = AvatarUtil.getName();
  }

  setSectsComVo({ ge, bcs, job, bn }: SectsComVo): void {
    this.setAvatarIcon();
    this.circleIcon.update({ cvo: { ge, ics: bcs, job } });
    // The record's own `job` goes to the head only; the label names the leader's post.
    this.setSectJob(SectsConfig.getJobName(SectJobType.LEADER));
    this.nameLb.text = bn;
  }

  setBgImg(shown = true): void {
    this.bgImg.visible = shown;
  }

  setAvatarIcon(): void {
    this.circleIcon.visible = true;
    this.roleImg.visible = this.roleBgImg.visible = false;
  }

  setNpcIcon(): void {
    this.circleIcon.visible = false;
    this.roleImg.visible = this.roleBgImg.visible = true;
  }

  setSectJob(job: string | undefined): void {
    this.jobLb.text = job;
    // An unknown job has the name '', so the label and its backing vanish together.
    this.jobLb.visible = this.jobImg.visible = Boolean(job);
  }
}
