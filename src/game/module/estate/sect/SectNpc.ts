/*
 * Fills a card from the NpcConfig row of one person and dresses it by his `sectpos`: the plates
 * behind job and name and the colour of the name come together from one of three styles.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { SectJobType } from './SectConst';

const LEADER = { job: 'mp_img_zmbq_png', name: 'mp_img_zmtt_png', colour: 0xa53d2b };
const ELDER = { job: 'mp_img_dzbq_png', name: 'mp_img_ejtt_png', colour: Palette.text };
const PUPIL = { job: 'mp_img_mtbq_png', name: 'mp_img_sjtt_png', colour: Palette.text };

/**
 * Jobs without an entry, the pupils among them, fall back to PUPIL in `setNpcId`.
 */
const STYLES: Readonly<Record<number, typeof LEADER>> = {
  [SectJobType.LEADER]: LEADER,
  [SectJobType.PROTECT]: ELDER,
  [SectJobType.CONSECRATE]: ELDER,
};

/** The card of somebody in the hall, in the style of his place. */
export class SectNpc extends skinned(Component, 'SectNpcSkin') {
  npcJob = 0;

  setNpcId(npcId: number): void {
    const npc = NpcConfig.getBaseData(npcId);
    this.npcJob = toNumber(npc?.sectpos);
    const style = STYLES[this.npcJob] ?? PUPIL;
    this.jobLb.text = npc?.position;
    // A person without an image gets an empty source, so a card that is used again drops the
    // former picture.
    this.roleImg.source = npc?.image ?? '';
    this.nameLb.text = npc?.name;
    this.nameLb.color = style.colour;
    this.jobBgImg.source = style.job;
    this.nameBgImg.source = style.name;
  }
}
