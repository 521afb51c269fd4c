/*
 * Shows a boss in the album, or a blank card for one not met yet. Whether it was met is looked up
 * in the Dragonadv model for each drawing and each tap, so the card keeps no state of its own that
 * could grow old.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { NpcConfig } from '@/common/config/NpcConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import { type CardRow, DragonadvConfig } from './DragonadvConfig';

const MEET_IT_IN = 1105;

/** The card of a chapter's boss. It is blank until the player has met that boss. */
export class FengYaoItem extends skinned(BaseCell<CardRow>, 'FengYaoItemSkin') {
  get #isMet(): boolean {
    return Boolean(
      App.ControllerManager.getControllerModel(ControllerConst.Dragonadv).getFYData(this.data.boss),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The whole card takes the tap. It answers only for a boss not met, with the name of the
    // chapter to which the card belongs.
    this.tap(this, () => {
      if (!this.#isMet) toast(MEET_IT_IN, DragonadvConfig.getChapter(this.data.id)?.name);
    });
  }

  protected override dataChanged(): void {
    // Undefined both for a boss not met and for one without a monster row. In the second case the
    // card still shows the picture, which hangs on the meeting alone, but race, level and name
    // stay blank.
    const monster = this.#isMet ? DragonadvConfig.getMonster(this.data.boss) : undefined;
    this.iconImg.source = this.#isMet ? this.data.bossicon : 'fb_img_-_png';
    this.ZZImg.source = monster ? NpcConfig.getNPCRaceImg(Number(monster.racetye)) : '';
    this.JJImg.visible = this.#isMet;
    this.JJLab.text = monster ? CultivationConfig.getBoundaryName(monster.level) : '';
    this.nameLab.text = monster?.name ?? '';
  }
}
