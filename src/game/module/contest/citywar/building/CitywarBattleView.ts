/*
 * Shows one building and lets the player march to it or leave a puppet in it. Opening keeps the
 * building in the view and the model and asks for the food that the way costs; refresh takes the
 * state afresh from the model and redraws the building, a page of occupants and the action button.
 * The cost arrives on its own and redraws only the button. A march needs that cost, enough food
 * and a confirmation before its request goes out.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { setList } from '@/common/list/setList';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { toHtmlStr } from '@/framework/helpers/format';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarTime, CitywarType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';
import { legionModel } from '../citywarAccess';
import type { Dot, Occupant } from '../citywarRecords';
import { costText, showCost } from '../supplies';
import { isComrade } from './CitywarAvatarItem';
import { hourlyOutput } from './hourlyOutput';

const NOBODY = 1717;
const HOLDER = 11984;
const PER_HOUR = 11986;
const GUILD_BONUS = 11987;
const ALONE_BONUS = 11988;
const CROWDED = 11989;
const HIDE_OWN = 11990;
const MARCH = 11994;
const GO = 12000;
const PUPPET = 12216;
const PUPPET_TROOPS = 12220;

const PAGE = 9;
const NO_BONUS = 0x877f7f;

/** One building: its holder, its production and who is in it. From here the player moves in, or leaves a puppet. */
export class CitywarBattleView extends skinned(BaseView<CitywarModel>, 'CitywarBattleViewSkin') {
  #dot!: Dot;
  /** The food for the way here, once the server has said it. */
  #cost: number | undefined;
  #page = 1;

  override open(dot: Dot): void {
    super.open(dot);
    this.model.dotVo = this.#dot = dot;
    // Cost and page belong to the building shown before, so both start anew with each opening.
    this.#cost = undefined;
    this.#page = 1;
    void this.#askCost();
  }

  override close(): void {
    super.close();
    this.model.dotVo = undefined;
  }

  override refresh(): void {
    // The model may put a new object in place of a building when it is told of it again, so the
    // held one could be stale. Where the model no longer has the building, the last one known
    // stays on show.
    this.model.dotVo = this.#dot = this.model.getDotVo(this.#dot.tid) ?? this.#dot;
    const occupants = this.model.getOccList(this.#dot.tid);
    setShown(this.descLb, this.model.s === CitywarTime.jz);
    this.#showBuilding(occupants);
    this.#showOccupants(occupants);
    this.#showAction();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.leftBtn, () => this.#turn(-1));
    this.tap(this.rightBtn, () => this.#turn(1));
    this.tap(this.skipBtn, () =>
      this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.Citywar),
    );
    this.tap(this.actionBtn, () => {
      // The button itself refuses the tap of a player without a puppet.
      if (this.model.isInBuild(this.#dot.mid)) App.ViewManager.open(ViewConst.CitywarStandInUseTips);
      else void this.#march();
    });
  }

  get #isRevivePoint(): boolean {
    return CitywarConfig.isRevivePoint(this.#dot.tid);
  }

  #showBuilding(occupants: readonly Occupant[]): void {
    const { tid, lvo, ratio } = this.#dot;
    const { name = '', resource = '', reward } = CitywarConfig.getConfVo(tid) ?? {};
    this.commDlg.title = name;
    this.buildImg.source = resource;
    setShown(this.legionLb, !this.#isRevivePoint);
    this.legionLb.textFlow = trRich(HOLDER, lvo?.n ?? trRich(NOBODY));
    // Takes the last step whose threshold is below the number of occupants. With steps of 5,0.1
    // and 10,0.2, seven occupants give a max of 5 and a crowding of 10 per cent; exactly five give
    // 0, which hides the line.
    const { max, value: crowding } = CitywarConfig.getValue(occupants.length);
    this.crowdLb.textFlow = trRich(CROWDED, crowding, occupants.length, max);
    setShown(this.crowdLb, crowding > 0);

    const isMine = legionModel().getIsMyLegion(lvo?.id);
    // Occupants without a guild do not break the bonus, but one of another guild does. The length
    // is checked because `every` is true for an empty list, and an empty building does not count
    // as held alone.
    const isAlone = occupants.length > 0 && occupants.every((one) => !one.legionVo || isComrade(one));
    this.aloneImg.visible = isAlone && !this.#isRevivePoint;
    const { k, v } = toPair(reward);
    const output = hourlyOutput(v, { isMine, isAlone, crowding, ratio });
    this.outputIT.initData(ItemConfig.getItemIcon(k), trRich(PER_HOUR, output));
    this.doubleImg.source = CitywarConfig.getDoubelRes(ratio);
    // The per cent is shown whether or not the bonus applies, and only the colour tells which; a
    // setting of 0.2 reads as 20.
    const bonus = (textId: number, key: string, holds: boolean) =>
      toHtmlStr(trRich(textId, accMul(100, CitywarConfig.getInitNumber(key))), {
        color: holds ? Palette.enough : NO_BONUS,
      });
    this.legionAddLb.textFlow = bonus(GUILD_BONUS, 'legionAdd', isMine);
    this.aloneAddLb.textFlow = bonus(ALONE_BONUS, 'legionAdd2', isAlone);
  }

  /** The pages are those of all occupants, also while the player's own guild is hidden. */
  #showOccupants(occupants: readonly Occupant[]): void {
    const hidesOwn = Boolean(services.hasSetting(SettingIds.Citywar));
    this.skipBtn.data = { text: trRich(HIDE_OWN), isShow: hidesOwn };
    this.skipBtn.visible = !this.#isRevivePoint;
    const pages = Math.max(1, Math.ceil(occupants.length / PAGE));
    // Keeps the page within range, since #turn adds without a check and occupants may have left
    // meanwhile: on page 3 with 12 occupants left, there are 2 pages and page 2 is shown.
    const page = Math.max(1, Math.min(pages, this.#page));
    this.#page = page;
    this.pageLb.text = `${page}/${pages}`;
    this.leftBtn.setUsable(page > 1);
    this.rightBtn.setUsable(page < pages);
    const listed = hidesOwn && !this.#isRevivePoint ? occupants.filter((one) => !isComrade(one)) : occupants;
    // Always yields PAGE places, with undefined for the free ones. Page 2 starts at index 9 of the
    // filtered list, so hidden comrades leave no gaps between the others, though the last pages
    // can be empty.
    const places = Array.from({ length: PAGE }, (_, index) => listed[(page - 1) * PAGE + index]);
    setList(
      this.list,
      places.map((occupant) => ({ occupant, dot: this.#dot })),
    );
  }

  #showAction(): void {
    const { puppetBlood } = this.model;
    const { actionBtn, costIT } = this;
    // The button has two roles: inside the building, unless it is the revive point, it offers a
    // puppet; otherwise it starts a march. A player still marching here is not inside yet, so he
    // sees the march button, disabled.
    const offersPuppet = this.model.isInBuild(this.#dot.mid) && !this.#isRevivePoint;
    // There is no way to where he is, nor to where he is marching already.
    const isElsewhere = this.#dot.mid !== this.model.mid;
    const hasPuppet = offersPuppet && puppetBlood > 0;
    const puppetItem = CitywarConfig.getInitNumber('puppetItem');
    actionBtn.label = tr(offersPuppet ? PUPPET : GO);
    actionBtn.setUsable(offersPuppet ? !hasPuppet : isElsewhere);
    actionBtn.costData = offersPuppet ? `${puppetItem}:1` : undefined;
    this.troopLb.textFlow = trRich(PUPPET_TROOPS, puppetBlood);
    this.troopLb.visible = hasPuppet;
    // The price of a march stays hidden until the server has told it, so the 0 that stands in for
    // it below is not seen.
    costIT.visible = offersPuppet ? !hasPuppet : isElsewhere && this.#cost !== undefined;
    if (offersPuppet)
      costIT.initData(ItemConfig.getItemIcon(puppetItem), costText(ItemUtils.getItemCount(puppetItem), 1));
    else showCost(costIT, CitywarType.food, this.#cost ?? 0);
  }

  #turn(pages: number): void {
    this.#page += pages;
    this.refresh();
  }

  async #askCost(): Promise<void> {
    // No way is asked for while the player's building is unknown or is this one; the cost then
    // stays undefined.
    const from = this.model.getMyDotVo()?.mid;
    const { mid } = this.#dot;
    if (from === undefined || from === mid) return;
    const answer = await this.applyFunc(ProtoType.CITYWAR_PATH_REQ, from, mid);
    // While the answer was under way the window may have closed or moved on to another building,
    // whose cost this would not be.
    if (!answer?.ok || answer.body.cost === undefined || !this.isShow() || this.#dot.mid !== mid) return;
    this.#cost = Number(answer.body.cost);
    this.#showAction();
  }

  async #march(): Promise<void> {
    // Building and cost are read before the question, so the move goes to the building that was
    // asked about even if the view changes meanwhile.
    const { mid, tid } = this.#dot;
    const cost = this.#cost;
    // An unknown cost leads to the food window too, so no march is confirmed without a price. Food
    // equal to the cost is enough.
    if (cost === undefined || this.model.food < cost) {
      App.ViewManager.open(ViewConst.CitywarBuyView, CitywarType.food);
      return;
    }
    const marches = await confirm({ contStr: trRich(MARCH, cost, CitywarConfig.getConfVo(tid)?.name) });
    if (!marches) return;
    // The answer is not awaited; the window closes at once.
    this.applyFunc(ProtoType.CITYWAR_MOVE_REQ, mid);
    this.closeSelf();
  }
}
