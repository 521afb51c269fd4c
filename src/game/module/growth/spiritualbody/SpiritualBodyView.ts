/*
 * Shows the chosen meridian with its bonus, summed attributes, cost and buttons, and animates the
 * track of acupoints as steps succeed. The model holds both the server's progress and the
 * displayed progress `dqIdNum`; a single step lets `#walk` bring the second up to the first, while
 * a one-key step jumps there at once. `#isSliding` is shared by drawing, page turning and sending,
 * which all hold still until the slide has ended.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { colouredCost } from '@/common/growth/costText';
import { step } from '@/common/growth/step';
import { helps } from '@/common/shortage';
import { clock } from '@/engine/clock';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attributeRows } from '@/framework/helpers/attributes';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { nodeImage, SpiritualBodyConfig, titleOf } from './SpiritualBodyConfig';
import type { SpiritualBodyModel } from './SpiritualBodyModel';

const TEXTS = { raised: 16, breaks: 1013, raise: 12713, oneKey: 14366, bonus: 14706, broken: 14741 };
const COST = colouredCost(10149, Palette.enough, Palette.short);
const SHORT = helps(6075);

/** Where the nodes of the track rest, and where the first one leaves to. The fourth shows only while it enters. */
const HOMES = [
  { x: 218, y: 33, scale: 1, alpha: 1 },
  { x: 300, y: 67, scale: 1, alpha: 1 },
  { x: 374, y: 32, scale: 1, alpha: 1 },
  { x: 407, y: 1, scale: 0.7, alpha: 0 },
] as const;
const EXIT = { x: 185, y: 1, scale: 0.8, alpha: 0.4 };
/**
 * Each node moves to the resting place of the one before it, `pos1` from x 300 to x 218 for
 * instance, and the first fades towards `EXIT`. The end of a slide therefore looks like a track
 * drawn one acupoint further on, and putting the nodes back home goes unnoticed.
 */
const SLIDE = [
  ['pos0', HOMES[0], [250, EXIT], 100],
  ['pos1', HOMES[1], [250, HOMES[0]]],
  ['pos2', HOMES[2], [250, HOMES[1]]],
  ['pos3', HOMES[3], [250, HOMES[2]]],
] as const;
const PAUSE = 300;

/** One meridian at a time. After a single step the track walks on until it has caught up with the server. */
export class SpiritualBodyView extends skinned(BaseView<SpiritualBodyModel>, 'SpiritualBodyViewSkin') {
  /**
   * Keeps a second reply from starting another walk. The running one reads `model.lags` anew on
   * each turn and so takes in later news as well.
   */
  #isWalking = false;
  /**
   * Set while the nodes are between places; a redraw then would throw them back to `HOMES`
   * halfway.
   */
  #isSliding = false;

  override open(): void {
    super.open();
    // Both flags are cleared before anything is shown, so a walk that did not finish earlier
    // cannot block this opening.
    this.#isWalking = this.#isSliding = false;
    this.model.upDqIdNum(this.model.id);
  }

  /**
   * `#walk` runs up to its first wait before `super.updateByModel` is reached. If it begins with a
   * slide, `#isSliding` is already set by then, and a refresh from there leaves the moving nodes
   * alone.
   */
  override updateByModel(model: BaseModel, change?: unknown): void {
    if (change === ProtoType.SPIRITS_LVUP_RES) void this.#walk();
    else if (change === ProtoType.SPIRITS_ONE_LVUP_RES) this.model.upDqIdNum(this.model.id);
    // The next cost lies behind what else has opened.
    else if (model === this.model) this.model.catchUp();
    super.updateByModel(model);
  }

  override refresh(): void {
    // The end of the slide draws everything.
    if (this.#isSliding) return;
    const { model } = this;
    const { maxLv, maxEridians } = SpiritualBodyConfig;
    const last = model.rowsOf().at(-1);
    const [bonus = { k: 0, v: 0 }] = attributeRows(last?.attr2);
    // An attribute whose `show` is 0 has its value worded by `getValueStr`; others are printed as
    // the plain number.
    const isShare = AvatarConfig.getAttrInfoById(bonus.k)?.show === 0;
    this.nameLb.text = titleOf(last);
    this.btnLeft.visible = model.jtIndex > 0;
    this.btnRight.visible = model.jtIndex < maxEridians - 1;
    this.upLevelLabel.text = `${model.getDqId3()}/${maxLv}`;
    this.content.textFlow = trRich(
      TEXTS.bonus,
      titleOf(last),
      AvatarConfig.getAttrNameById(bonus.k),
      isShare ? AvatarConfig.getValueStr(bonus.k, bonus.v) : bonus.v,
    );
    this.zwLab.visible = !model.dqIdNum;
    this.attrList.items = SpiritualBodyConfig.percentDisplay(
      SpiritualBodyConfig.getAccumulation(model.dqIdNum),
    ).map(([id, value]) => {
      const attribute = AvatarConfig.getAttrInfoById(id);
      return { name: attribute?.uiname ?? attribute?.name ?? '', value };
    });
    this.#showButtons();
    this.#drawTrack();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_spiritualBody');
    this.tap(this.btnLeft, () => this.#turn(-1));
    this.tap(this.btnRight, () => this.#turn(1));
    this.tap(this.previewBtn, () => {
      if (!this.#isSliding) App.ViewManager.open(ViewConst.SpiritualBodyPreviewView);
    });
  }

  #showButtons(): void {
    const { step: next, jtIndex, hasMore, isAtMeridianEnd, lags } = this.model;
    const displayed = this.model.getYtpSid();
    // Only the meridian in progress has cost and buttons. An earlier one, or any once nothing more
    // is left, shows `dtLab`; a later one shows `sltLab`.
    const isCurrent = jtIndex === displayed && hasMore;
    const { SPIRITS_LVUP_REQ, SPIRITS_ONE_LVUP_REQ } = ProtoType;
    const sends = (label: number, request: RequestTaking<[]>, success: number) => ({
      label,
      short: SHORT,
      run: () => void this.#send(request, success),
    });
    this.castbtn.show(next, sends(TEXTS.raise, SPIRITS_LVUP_REQ, TEXTS.raised));
    this.onebtn.show(next, sends(TEXTS.oneKey, SPIRITS_ONE_LVUP_REQ, TEXTS.raised));
    // The walk stops at the end of a meridian even if the server is further on. The break button
    // then needs no request and has no cost; it only lets the walk continue. When nothing lags, it
    // sends a real step.
    if (lags) this.tpbtn.show(step({}), { label: TEXTS.breaks, run: () => void this.#walk() });
    else this.tpbtn.show(next, sends(TEXTS.breaks, SPIRITS_LVUP_REQ, TEXTS.broken));
    this.costRow.show(next.cost, COST);
    this.xhG.visible = isCurrent;
    // At the end of a meridian these two give way to the break button, so the choices never stand
    // side by side.
    for (const button of [this.castbtn, this.onebtn]) setShown(button, isCurrent && !isAtMeridianEnd);
    setShown(this.tpbtn, isCurrent && isAtMeridianEnd);
    this.dtLab.visible = jtIndex < displayed || !hasMore;
    this.sltLab.visible = jtIndex > displayed;
  }

  /** Three acupoints around the last open one. */
  #drawTrack(): void {
    const rows = this.model.rowsOf();
    const open = this.model.getDqId3();
    // With 10 rows and 5 open, `first` is 3: acupoints 3 and 4 are open and 5 is the next one.
    // With 0 open it is held at 0, and with all 10 open at 7, so that three real rows are shown.
    const first = Math.max(0, Math.min(open - 2, rows.length - 3));
    [this.pos0, this.pos1, this.pos2, this.pos3].forEach((node, index) => {
      const { x, y, scale, alpha } = HOMES[index] ?? EXIT;
      Object.assign(node, {
        x,
        y,
        alpha,
        picture: nodeImage(first + index < open),
        caption: rows[first + index]?.acupoint ?? '',
      });
      node.scale.set(scale);
    });
    // Counts the open nodes among the three visible ones: 5 open from `first` 3 gives 2, so the
    // line ends at the second node.
    this.#join(Math.min(3, open - first));
  }

  /** Draws the line through the first nodes, wherever they are. */
  #join(count: number): void {
    const joined = [this.pos0, this.pos1, this.pos2].slice(0, count);
    this.lineShape.clear();
    if (count > 1) this.lineShape.poly(joined, false).stroke({ width: 4, color: Palette.gold });
  }

  /**
   * There is no range check here: `refresh` hides the left button at index 0 and the right one at
   * the last meridian.
   */
  #turn(by: number): void {
    if (this.#isSliding) return;
    this.model.jtIndex += by;
    this.refresh();
  }

  async #send(request: RequestTaking<[]>, success: number): Promise<void> {
    // What waits may end the meridian: a step after it, or one key after its last step, would go on into the next.
    const goesOn =
      request === ProtoType.SPIRITS_LVUP_REQ || (this.model.id + 1) % SpiritualBodyConfig.maxLv === 0;
    if (this.#isSliding || (this.isAsking && goesOn)) return;
    const answer = await this.applyFunc(request);
    if (answer?.ok && !answer.repeated) toast(success);
  }

  /** Follows the server one acupoint at a time, up to the end of a meridian. */
  async #walk(): Promise<void> {
    // Replies arriving during a walk end here; the loop already under way covers their steps.
    if (this.#isWalking) return;
    this.#isWalking = true;
    const { model } = this;
    // Other news may have told of the step before its reply.
    model.upDqIdNum(model.dqIdNum);
    while (model.lags) {
      model.upDqIdNum(model.dqIdNum + 1);
      // With one or two open, `#drawTrack` still begins at the first acupoint, so nothing has to
      // move. Such a step is simply drawn and followed by a pause.
      if (model.getDqId2() > 2) await this.#slide();
      else {
        this.refresh();
        await this.wait(PAUSE);
      }
      // After a slide this puts the nodes back at `HOMES` with the pictures and captions of the
      // new count. It works only because `#slide` clears `#isSliding` before resolving.
      this.refresh();
      // If the server is three steps ahead and the meridian ends with the second, two are walked
      // here and the third waits for the break button.
      if (model.isAtMeridianEnd) break;
    }
    this.#isWalking = false;
  }

  /**
   * The track still shows the state before the step, so the third node is given its open picture
   * by hand. The line is redrawn on each layout frame because the nodes it joins are moving. The
   * promise resolves only when the animation ends, and until then the walk stands still.
   */
  #slide(): Promise<void> {
    this.#isSliding = true;
    this.pos2.picture = nodeImage(true);
    return new Promise((resolve) => {
      const stopJoining = this.own(clock.onFrame('layout', () => this.#join(3)));
      const onEnd = () => {
        stopJoining();
        this.#isSliding = false;
        resolve();
      };
      this.scope.play(playKeyframes(this, SLIDE, { onEnd }));
    });
  }
}
