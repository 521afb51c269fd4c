/*
 * Lists the skins under a heading that folds, and shows the chosen one with its figure, power and
 * growth panel. A tap on the list changes only the private choice or the fold and then calls
 * refresh, which rebuilds the list and the details from the config and the model. Wearing,
 * activating and raising go out as requests, and what is drawn comes from the model.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SwordConfig, type SwordSkinRow } from './SwordConfig';
import type { SwordModel } from './SwordModel';
import type { SkinEntry } from './SwordUnrealItem';
import { colouredNamedCost, SHORT_OF, showSkinStars } from './swordLooks';

const HEADING = { id: -1, text: 74 };
const WEAR = { on: 3128, off: 3487 };
const ACTIVATE = 705;
const RAISE = 12713;
const OWNED = 12710;
const NOT_ENOUGH = 409;

/** The skins of the flying sword: each is activated once, worn or not, and raised by stars. */
export class SwordUnrealView extends skinned(BaseView<SwordModel>, 'SwordUnrealViewSkin') {
  /**
   * The chosen skin, which need not be the worn one; that is the model's skinId.
   */
  #skinId = 0;
  #isUnfolded = true;

  override open(): void {
    super.open();
    this.#isUnfolded = true;
  }

  override refresh(): void {
    // Folding only empties the list. The choice stays, so the details are still drawn.
    const skins = this.#isUnfolded ? SwordConfig.unreal.rows : [];
    this.list.items = [
      { isSub: false, id: HEADING.id, name: tr(HEADING.text), isSelect: this.#isUnfolded },
      ...skins.map(({ id, name }): SkinEntry => ({ isSub: true, id, name, isSelect: id === this.#skinId })),
    ];
    const skin = SwordConfig.unreal.get(this.#skinId);
    // With no row for the choice, as with an empty table and id 0, the details are left as they
    // were.
    if (skin) this.#showSkin(skin);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.#skinId = SwordConfig.unreal.rows[0]?.id ?? 0;
    // Sends the opposite of the present state, so one button puts the skin on and takes it off.
    // The choice is read at the tap, not when the handler is bound.
    this.tap(
      this.wearBtn,
      () => void this.applyFunc(ProtoType.SWORD_PUTHUAN_REQ, this.#skinId, !this.#isWorn),
    );
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<SkinEntry>) => {
      if (item.isSub) this.#skinId = item.id;
      else this.#isUnfolded = !this.#isUnfolded;
      this.refresh();
    });
  }

  get #isWorn(): boolean {
    // Both ids are turned into numbers first, since the strict comparison would tell 5 from '5'.
    return toNumber(this.model.skinId) === toNumber(this.#skinId);
  }

  #showSkin({ id, name, model, attr, param }: SwordSkinRow): void {
    const isOwned = this.model.hasSkin(id);
    const star = this.model.getUnrealStar(id);
    // The power label uses the first of the pair even for a skin not yet owned, while the panel of
    // such a skin shows the attr of its row.
    const [now, next] = SwordConfig.getUnrealStarAttr(id, star);
    const step = this.model.skinStep(id);
    const common = { step, costText: colouredNamedCost };
    this.nameLb.text = name;
    this.powerLb.text = String(AvatarConfig.getPowerByAttrs(now));
    this.figure.fly(model);
    this.wearBtn.visible = isOwned;
    this.wearBtn.label = tr(this.#isWorn ? WEAR.off : WEAR.on);
    setShown(this.ownedGp, isOwned);
    setShown(this.acquireGp, !isOwned);
    if (isOwned) {
      showSkinStars(this.starGp, star);
      // The id is bound when the panel is drawn, so the button acts on the skin it was drawn for.
      const run = () => this.applyFunc(ProtoType.SWORD_HUANSTAR_REQ, id);
      this.panel.show({
        ...common,
        heading: OWNED,
        now,
        next,
        button: { label: RAISE, glows: step.ready, short: helps(SHORT_OF), run },
        top: { image: 'yj_fonts_ymx_png' },
      });
    } else {
      // Only the key of the param pair is needed to list where the skin comes from.
      this.sources.updateView(toPair(param).k);
      const run = () => this.applyFunc(ProtoType.SWORD_ACTHUANHUA_REQ, id);
      this.panel.show({
        ...common,
        now: attr,
        button: { label: ACTIVATE, glows: step.ready, short: helps(NOT_ENOUGH), run },
      });
    }
  }
}
