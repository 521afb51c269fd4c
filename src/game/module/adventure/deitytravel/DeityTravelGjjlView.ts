/*
 * Lists the gathered items and collects them, and on some channels offers a reminder through the
 * host. Both the collect button and the option may ask the host; its answer comes back through a
 * callback, which decides by the setting at that moment whether to flip it. Collecting doesn't
 * wait for that answer.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import type { DeityTravelModel } from './DeityTravelModel';

const REMIND_ME = 13328;
/** The key of the host's message in the table of channels. */
const TEMPLATE = 200;
const CELLS_IN_A_ROW = 4;
const ROW_HEIGHT = 100;

/** What the party has gathered. Some hosts offer to send word when there is more. */
export class DeityTravelGjjlView extends skinned(BaseView<DeityTravelModel>, 'DeityTravelGjjlSkin') {
  override refresh(): void {
    const cells = strToCommIconRenderData(this.model.rd);
    this.itemList.items = cells;
    // Four cells fit in one row, 100 high, and five need two, 200. From nine on the height stays
    // at 200.
    this.itemScr.height = ROW_HEIGHT * (cells.length > CELLS_IN_A_ROW ? 2 : 1);
    const channels = AvatarConfig.getInitList('subscribe').filter(Boolean);
    setShown(this.subscribe, channels.includes(String(services.gameCfg.channel)));
    this.subscribe.data = { isShow: isSubscribed(), text: trRich(REMIND_ME) };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.#collect());
    // Flips when the answer differs from the setting: a yes while it is off, or a no while it is
    // on.
    this.tap(this.subscribe, () => this.#askHost((agrees) => agrees !== isSubscribed()));
  }

  #collect(): void {
    // Here a no changes nothing. The setting is looked up again when the answer comes, since it
    // may have been switched on meanwhile, and flipping it then would switch it off.
    if (!isSubscribed()) this.#askHost((agrees) => agrees && !isSubscribed());
    if (GameUtils.isFullBag(this.model.stage?.outreward)) return;
    // Sent only once enough idle time has passed; before that the tap does nothing more.
    if (this.model.getGjReward()) void this.applyFunc(ProtoType.OUTBOARD_DRAW_REQ);
  }

  /** Lets the host ask the player, and flips the option if his answer calls for it. */
  #askHost(flips: (agrees: boolean) => boolean): void {
    const answered = (answer: unknown) => {
      if (!flips(Boolean(answer))) return;
      void this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.guaji);
    };
    void platform.fireEvent(
      FireEventType.WX_SUBSCRIBE_MSG,
      AvatarConfig.getChannelId(TEMPLATE),
      answered,
      this,
    );
  }
}

const isSubscribed = () => Boolean(services.hasSetting(SettingIds.guaji));
