/*
 * Fills the hall with disciples who greet the player and sets up the buttons for the daily duties.
 * Opening places the figures and starts the welcome bubbles, while a refresh derives the refusals
 * and glows from the model. A lecture is asked of the server right here, whereas gifts and
 * offerings open screens of their own. Both kinds of bubble go through one method that swaps them.
 */
import { openHelp } from '@/common/popup/help/openHelp';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import type { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import { showGlow } from '../showGlow';

const PLACES = [0, 1, 2, 3, 4, 5];
/** How the figures stand, in turn. */
const STANCES = [
  { offsetX: 300, offsetY: 200 },
  { offsetX: 460, offsetY: 195, scaleX: -1 },
];
const HELP = [12431, 12430] as const;
/** Around the picture of a button, whose name stands below it. */
const GLOW = { scale: 0.7, y: 42 };
const ALL_GIFTED = 1470;
const LECTURED = 1276;
const NO_DISCIPLES = 1291;
const CONSECRATED = 1292;

/** Where the player meets his disciples each day: lecture, gifts, offerings and offices. */
export class ClanHallView extends skinned(BaseView<ClanModel>, 'ClanHallViewSkin') {
  override open(): void {
    super.open();
    const figures = ClanConfig.getInitList('hallShow', '|');
    for (const place of PLACES) {
      // Even places take the first configured figure and stance, odd ones the second, which is
      // mirrored: places 1, 3 and 5 stand at 460, 195. With a single figure configured, the odd
      // places stay empty.
      const figure = figures[place % 2];
      if (figure) this.clip(this.part<Group>(`discipleGp${place}`)!, figure, STANCES[place % 2]);
    }
    this.#speak('welcomeImg', 'obeyImg');
  }

  override refresh(): void {
    this.nameLb.text = this.model.clan.name;
    // Read anew at each call, because the refusals below are functions and may run after the clan
    // has changed.
    const clan = () => this.model.clan;
    this.giftBtn.setRefusal(() => (this.model.isDiscipleNeedGift() ? undefined : ALL_GIFTED));
    // A lecture already given is named first; the lack of disciples counts only while today's is
    // still open.
    this.lectureBtn.setRefusal(() => (clan().dt ? LECTURED : clan().d.size ? undefined : NO_DISCIPLES));
    this.consecrateBtn.setRefusal(() => (clan().dr ? CONSECRATED : undefined));
    const daily = [
      [this.lectureBtn, this.model.getLecturedRP()],
      [this.consecrateBtn, this.model.getConsecrateRP()],
    ] as const;
    for (const [button, isDue] of daily) showGlow(this, button, jyan_mc_tx, isDue, GLOW);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(...HELP));
    this.tap(this.giftBtn, () => App.ViewManager.open(ViewConst.ClanGiftView));
    this.tap(this.lectureBtn, () => void this.#lecture());
    this.tap(this.consecrateBtn, () => App.ViewManager.open(ViewConst.ClanConsecrateView));
  }

  async #lecture(): Promise<void> {
    // The bubbles change only on a truthy answer, so a lecture that fails leaves the welcome as it
    // is.
    if (await this.answerTo(this.applyFunc(ProtoType.CLAN_DAILY_TALK_REQ)))
      this.#speak('obeyImg', 'welcomeImg');
  }

  /** Shows one kind of bubble for a while, in place of the other. */
  #speak(shown: string, hidden: string): void {
    for (const place of PLACES) {
      const [bubble, other] = [this.part<Image>(shown + place)!, this.part<Image>(hidden + place)!];
      // Both are stopped first, or the later steps of an earlier run would fade or hide a bubble
      // that has just been shown.
      removeTweens(bubble, other);
      other.visible = false;
      // One run lasts 370 + 5000 + 1000 = 6370 milliseconds, then the bubble is hidden again.
      this.tween(bubble)
        .set({ visible: true, alpha: 1, scale: 0 })
        .to({ scale: 1 }, 370)
        .wait(5000)
        .to({ alpha: 0 }, 1000)
        .set({ visible: false });
    }
  }
}
