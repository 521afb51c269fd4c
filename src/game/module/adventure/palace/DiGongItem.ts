/*
 * Draws one palace of the list and decides what a tap on it does. `dataChanged` works out the look
 * from the table row and the player's progress: hidden, shut, outgrown, cleared or playable. A tap
 * checks the same progress again, then explains in a toast why the palace can't be entered,
 * resumes a run that is under way, or opens the palace's tip view.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { letsIn } from '@/common/hubs/letsIn';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PalaceRow } from './DiGongConfig';
import type { DiGongModel } from './DiGongModel';
import { enterMaze } from './enterMaze';

const LEVEL_TOO_LOW = 6163;
const NOT_OPEN = 9216;
const LEVEL = 9224;
const TIMES_A_WEEK = 10016;
const NO_TIMES = 10017;
const OUTGROWN = 10020;
const SWEEPING = 10185;

const OPEN_COLOUR = '0x2ba532';
const SHUT_COLOUR = '0xbf4949';
const WAVE = { color: 0x32e006, size: 20, pitch: 25, rise: 10, time: 200 };

/**
 * Looked up at each call: the controller's module imports this one, so no controller exists yet
 * when this line runs.
 */
const palaces = (): DiGongModel => App.ControllerManager.getControllerModel(ControllerConst.DiGong);

/** The entry of a palace. */
export class DiGongItem extends skinned(BaseCell<PalaceRow>, 'DiGongItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => this.#onSelectDG());
  }

  protected override dataChanged(): void {
    const { type, name, icom, lv, shut, weeknum } = this.data;
    const isShown = Boolean(shut);
    const isOpened = isShown && palaces().digongVo.getIsOpen(type, lv);
    const mark = isOpened ? this.#markOfOpen() : 'dg_img_wjs_png';
    // An entry that isn't shown takes no taps either.
    this.eventMode = isShown ? 'static' : 'none';
    this.bgImg.source = icom;
    this.bgImg.gray = !isOpened;
    this.titleGp.visible = this.stateImg.visible = isShown;
    this.stateImg.source = mark;
    this.countGp.visible = !mark;
    this.nameLb.text = name;
    this.lvLb.textFlow = trRich(
      LEVEL,
      isOpened ? OPEN_COLOUR : SHUT_COLOUR,
      CultivationConfig.getBoundaryName2(lv),
    );
    this.descLb.textFlow = toNumber(weeknum) > 0 ? trRich(TIMES_A_WEEK, weeknum) : trRich(NO_TIMES);
    this.textGp.visible = palaces().isSwept(type);
    if (this.textGp.visible) this.#showText();
  }

  #markOfOpen(): string {
    const { digongVo } = palaces();
    // Asked before clearance, so an outgrown palace gets this mark even if it is cleared. With
    // palaces 1, 2 and 3 open and a level that reaches only 2, palace 2 is playable and 1 is
    // marked here; 3 doesn't count as open and never gets this far.
    if (digongVo.isLockDiGong(this.data.type)) return 'dg_img_ysd_png';
    return digongVo.getClearance(this.data.type) ? 'dg_img_ttg_png' : '';
  }

  /** The letters hop one after another. */
  #showText(): void {
    const { color, size, pitch, rise, time } = WAVE;
    const letters = [...tr(SWEEPING)];
    letters.forEach((text, place) => {
      const label = this.textGp.addChild(Object.assign(new Label(), { text, size, color, x: pitch * place }));
      // The waits before and after a hop add up to the same loop for every letter, which keeps the
      // wave in step. With four letters, the second waits 400, hops for 400 and waits 800: 1600,
      // as for the others.
      this.tween(label, { loop: true })
        .wait(place * 2 * time)
        .to({ y: -rise }, time)
        .to({ y: 0 }, time)
        .wait((letters.length - 1 - place) * 2 * time);
      this.own(() => label.removeFromParent());
    });
  }

  #onSelectDG(): void {
    const { type, name, lv } = this.data;
    const { digongVo } = palaces();
    // The level comes first because `getIsOpen` also fails on a low level, and would then give the
    // less exact message.
    if (AvatarUtil.getLv() < toNumber(lv)) toast(LEVEL_TOO_LOW, name);
    else if (!digongVo.getIsOpen(type, lv)) toast(NOT_OPEN);
    else if (digongVo.isLockDiGong(type)) toast(OUTGROWN);
    else if (digongVo.index || digongVo.dvo) void this.#goOn();
    else App.ViewManager.open(ViewConst.DiGongTipView, Number(type));
  }

  /** Back into the run, unless that has ended unseen. */
  async #goOn(): Promise<void> {
    // Waits for the reply before looking at `dvo`, as the controller clears that when the server
    // reports index 0. If the request isn't let through, nothing opens.
    if (!(await letsIn(applyFunc(ProtoType.PALACE_LOADDATA_REQ)))) return;
    if (palaces().digongVo.dvo) enterMaze();
    else App.ViewManager.open(ViewConst.DiGongTipView, Number(this.data.type));
  }
}
