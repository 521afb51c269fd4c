/*
 * Shows one owned treasure and turns each button into a screen or a request. The treasure comes
 * from the page's `chosen` id, and `refresh` redraws everything from its `vo` and the model, so no
 * state is kept here. The arrows walk the model's owned list through `#neighbour`, which also
 * decides whether they are visible. Raising and ascending are left to other screens, while
 * possession is asked for right here.
 */
import { addLvUpEffect } from '@/common/display/motions';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { LingBaoCardType } from './LingBaoConst';
import { LingBaoPage } from './LingBaoPage';
import { getNameBg, showExperience, showStars, styledName } from './lingBaoLooks';

const HELP = 11436;
const STAR = { raise: 714, ascend: 11547 };
const POSSESS = { begin: 11742, end: 216 };
/** The light runs around a button's picture, above its name. */
const BADGE = { y: 42 };

/** A soul treasure that the player owns, and the ways to all that can be done with it. */
export class LingBaoActiveView extends skinned(LingBaoPage, 'LingBaoActiveSkin') {
  override refresh(): void {
    const { model, vo } = this;
    this.zuoBtn.visible = this.#neighbour(-1) !== undefined;
    this.youBtn.visible = this.#neighbour(1) !== undefined;
    this.nameLab.textFlow = styledName(vo, 'ink');
    this.iconItem.playMc(vo);
    this.lvLab.text = vo.lv;
    this.lvBg.source = getNameBg(vo.qua);
    showExperience(this.expBar, vo);
    showStars(this.starGrp, vo);
    this.xianLiBit.text = String(vo.sc);
    this.facts.show(vo);
    this.starUpBtn.textId = model.isTopStar(vo) ? STAR.ascend : STAR.raise;
    const isPossessed = model.isFuShen(vo);
    this.fuShenBtn.label = tr(isPossessed ? POSSESS.end : POSSESS.begin);
    this.fuShenBtn.look = isPossessed ? 'jade' : 'gold';
    App.MCUtils.setBtnEffect(this.lvUpBtn, yuanBtnEff, model.getLvUpRedPoint(vo.tid), BADGE);
    App.MCUtils.setBtnEffect(this.starUpBtn, yuanBtnEff, model.getStarUpRedPoint(vo.tid), BADGE);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const screens = App.ViewManager;
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    // The fallback to `chosen` covers a list that has changed since the arrows were last drawn:
    // the page then stays on its treasure.
    this.tap(this.zuoBtn, () => this.setData(this.#neighbour(-1) ?? this.chosen));
    this.tap(this.youBtn, () => this.setData(this.#neighbour(1) ?? this.chosen));
    this.tap(this.lvUpBtn, () => screens.open(ViewConst.LingBaoLvUpView, this.chosen));
    this.tap(this.starUpBtn, () => {
      // Asked at the tap, by the same test that picks the button's text in `refresh`, so a
      // treasure at its top star leads to ascension and not to another star.
      if (this.model.isTopStar(this.vo)) screens.open(ViewConst.LingBaoFlyUpView, this.chosen);
      else screens.open(ViewConst.LingBaoStarUpView, this.chosen);
    });
    this.tap(this.fuShenBtn, () => void this.#possess());
  }

  async #possess(): Promise<void> {
    const { model, vo } = this;
    if (!model.isStarLvEnough(vo)) return;
    // One request serves both ways: the treasure's own id begins possession, and 0 ends it.
    const request = this.applyFunc(ProtoType.SOULTREASURE_FUSHEN_REQ, model.isFuShen(vo) ? 0 : vo.tid);
    // The model is asked again after the answer, so the effect plays for a beginning and not for
    // an end.
    if ((await this.answerTo(request)) && model.isFuShen(vo))
      addLvUpEffect(this.fushenEffectGrp, 'lb_fonts_fscg_png');
  }

  /**
   * Past either end the index finds nothing. With three owned and the third chosen, offset 1 gives
   * index 3 and so undefined, which hides the arrow.
   */
  #neighbour(offset: number): number | undefined {
    const owned = this.model.getLingBaoVo(LingBaoCardType.owned);
    return owned[owned.findIndex(({ tid }) => tid === this.chosen) + offset]?.tid;
  }
}
