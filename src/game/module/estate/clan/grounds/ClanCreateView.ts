/*
 * Lets the player pick one of two founding styles, enter a name and confirm, then sends the create
 * request. currSel carries the choice from the cards to #submit(), and ClanMainView reads it again
 * to pick the opening story. The panel does not remove itself after the request; ClanMainView does
 * that once the model has a clan.
 */
import { confirm } from '@/common/confirm';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { ResourceUtils } from '@/framework/ResourceUtils';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { ClanConfig } from '../ClanConfig';
import type { ClanCreateItem } from './ClanCreateItem';
import { prepareNameInput, withName } from './clanName';

const GROUP = 'release_clancreate';
const NO_NAME = 1205;
const QUESTION = 1206;

/** The panel over the grounds on which a player founds his clan. */
export class ClanCreateView extends skinned(BasePart, 'ClanCreateViewSkin') {
  /** The chosen style, 1 or 2. */
  currSel = 1;

  protected override childrenCreated(): void {
    super.childrenCreated();
    prepareNameInput(this.nameInput);
    this.#cards.forEach((card, index) => {
      card.setData(index + 1);
      this.tap(card, () => this.#choose(index + 1));
    });
    this.tap(this.submitBtn, () => this.#submit());
    this.tap(this.closeBtn, () => App.ViewManager.close(ViewConst.ClanMainView));
    this.#choose(1);
  }

  protected override enterStage(): void {
    super.enterStage();
    ResourceUtils.getInstance().recodeGroup(GROUP);
    // The release is registered along with the recording, so the two stay a pair.
    this.own(() => ResourceUtils.getInstance().destroyGroup(GROUP));
  }

  get #cards(): ClanCreateItem[] {
    return [this.item1, this.item2];
  }

  #choose(style: number): void {
    this.currSel = style;
    for (const [index, card] of this.#cards.entries()) card.setLight(index + 1 === style);
    // Both lists are split at semicolons and count from 0, so style 2 reads entry 1.
    this.desLb.textFlow = formatTextFlow(ClanConfig.getInitList('foundDes', ';')[style - 1]);
    this.desLb2.textFlow = formatTextFlow(ClanConfig.getInitList('foundDes2', ';')[style - 1]);
  }

  #submit(): void {
    // Read once, before the dialog, so that the cost checked and the style sent agree even if
    // currSel changes during the wait.
    const style = this.currSel;
    withName(this.nameInput, ClanConfig.getClanCreateCost(style), NO_NAME, async (name) => {
      // withName() gets here after the cost and the length of the name have passed; declining
      // sends nothing. The request takes the style as a boolean: true for 1, false for 2.
      if (await confirm({ contStr: trRich(QUESTION) }))
        void applyFunc(ProtoType.CLAN_CREATE_REQ, name, style === 1);
    });
  }
}
