/*
 * Plays a timed scene with the player and one NPC. `open` fills in pictures, names and the two
 * spoken lines, then starts all the timing: parts fade in one after another, flowers appear, and
 * rings of light repeat. Nothing here changes the model or sends a request.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Rect } from '@/engine/ui/Rect';
import { formatTextFlow } from '@/framework/helpers/format';
import { BaseView } from '@/framework/view/BaseView';
import { LoversConfig } from './LoversConfig';

/** Milliseconds after which the flowers fall. */
const FLOWERS_AT = 2200;
const FLOWERS = [1, 2, 3, 4];
/** The lights begin after half a second, one every second. */
const LIGHTS_AT = 500;
/**
 * Serves as the gap between rings and as the length of each half of a ring's life. A ring lasts
 * 2000 ms, so two overlap.
 */
const LIGHT = 1000;
const RIM = { radius: 6, strokeColor: Palette.title, strokeWidth: 10 };
/** By how much the companion's figure is enlarged to stand as high as the player's. */
const COMPANION = 1.75;

/** The scene of a dual cultivation. */
export class LoversMakeLoveView extends skinned(BaseView, 'LoversMakeLoveViewSkin') {
  readonly #companion = this.roleGp.addChild(Object.assign(new FigureClip(), { scale: COMPANION }));

  override open(npcId: number): void {
    super.open(npcId);
    const npc = NpcConfig.getBaseData(npcId);
    // The two lines depend on whether the player's `ge` equals the NPC's `sex`: different values
    // pick row 1, equal ones row 2 for 1 and row 3 otherwise.
    const [chat, chat2] = LoversConfig.getLoversChat(AvatarUtil.getMyInfo()?.ge, npc?.sex);
    this.roleImg.source = npc?.image ?? '';
    this.nameLb.text = npc?.name;
    if (npc) this.#companion.show(npc.model);
    this.myIcon.update();
    this.myBody.update({ avatarInfo: AvatarUtil.getMyInfo() });
    this.myNameLb.text = AvatarUtil.getName();
    this.chatLb.textFlow = formatTextFlow(chat);
    this.chatLb2.textFlow = formatTextFlow(chat2);

    // Each entry is a part, its delay and its fade time: the first line fades in from 500 to 1300
    // ms, the second from 1200 to 2100, so they overlap slightly.
    const fades = [
      [this.bgImg, 0, 500],
      [this.chatLb, 500, 800],
      [this.chatLb2, 1200, 900],
      [this.okBtn, FLOWERS_AT, 600],
    ] as const;
    for (const [part, delay, time] of fades) {
      // Hidden at once, so that the part doesn't show during its delay.
      part.alpha = 0;
      this.tween<{ alpha: number }>(part).wait(delay).to({ alpha: 1 }, time);
    }
    for (const group of [this.leftGp, this.rightGp]) {
      group.visible = false;
      // The child's index picks the action, `flower1` for the first, so a group should hold no
      // more places than `FLOWERS` has entries.
      for (const [index, place] of group.children.entries()) {
        this.clip(place, 'sx_mc_gbpl', { actionName: `flower${FLOWERS[index]}` });
      }
      this.after(FLOWERS_AT, () => Object.assign(group, { visible: true }));
    }
    this.after(LIGHTS_AT, () => this.every(LIGHT, () => this.#shine()));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_makelove');
    for (const part of [this.coverRect, this.okBtn]) this.tap(part, () => this.closeSelf());
  }

  /** A ring of light leaves the frame of the picture and fades. */
  #shine(): void {
    const { width, height } = this.bgImg;
    // Without a fill only the stroke is visible, and index 0 puts the ring behind the scene's
    // other children.
    const light = this.sceneGp.addChildAt(
      Object.assign(new Rect(), { width, height, alpha: 0, fillAlpha: 0, ...RIM }),
      0,
    );
    light.includeInLayout = false;
    // Scaling about the centre makes the ring grow evenly on all sides.
    light.origin.set(width / 2, height / 2);
    // The ring is destroyed through the handle from `own`, which the tween calls after the fade.
    const remove = this.own(() => light.destroy());
    this.tween(light)
      .to({ alpha: 0.35, scale: 1.05 }, LIGHT)
      .to({ alpha: 0, scale: 1.1 }, LIGHT)
      .call(remove);
  }
}
