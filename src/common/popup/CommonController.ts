/*
 * Registers the shared dialogs on their layers as soon as it is constructed, and turns the state
 * of a server reply into a toast. The name before each view class is the one it is registered
 * under on that layer. Replies reach the toast by two ways, the function id SHOW_TIPS and the hook
 * in the services, and both end in the same method, which needs no more of a reply than its head.
 */
import { Rich } from '@/engine/text/Rich';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import type { MessageRecord } from '@/framework/net/message';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { TipsConfig } from '../config/TipsConfig';
import { DragonMonsterView } from '../map/DragonMonsterView';
import { DuanWuTotalView } from '../pages/DuanWuTotalView';
import { CommRankView } from '../rank/CommRankView';
import { Toast } from '../Toast';
import { CommonConst } from './CommonConst';
import { CommonTipNewView } from './confirm/CommonTipNewView';
import { CommonTipView } from './confirm/CommonTipView';
import { CommBuyView } from './count/CommBuyView';
import { CommonShopBuyView } from './count/CommonShopBuyView';
import { CommUseNumView } from './count/CommUseNumView';
import { NewyearExchangeBuyView } from './count/NewyearExchangeBuyView';
import { ExchangeView } from './exchange/ExchangeView';
import { CommSkillTipView } from './help/CommSkillTipView';
import { CommTipsView } from './help/CommTipsView';
import { HelpDetailView } from './help/HelpDetailView';
import { RewardShowNewView } from './RewardShowNewView';
import { RewardShowView } from './RewardShowView';
import { CommDrawResultView } from './result/CommDrawResultView';
import { CommGetView } from './result/CommGetView';
import { CommResultView } from './result/CommResultView';
import { FightResLoseView } from './result/FightResLoseView';
import { FightResWinView } from './result/FightResWinView';
import { FightTipLoseView } from './result/FightTipLoseView';
import { ArenaRewardTips } from './reward/ArenaRewardTips';
import { CommRecordView } from './reward/CommRecordView';
import { CommRewardDetailView } from './reward/CommRewardDetailView';
import { CommRewardPreviewView } from './reward/CommRewardPreviewView';
import { CommRewardShowView } from './reward/CommRewardShowView';
import { ProbabilityView } from './reward/ProbabilityView';

/** The popups that every module opens by name, and what the player reads when the server refuses. */
export class CommonController extends BaseController {
  /**
   * All the wiring happens here, so names, function id and hook are there once the controller has
   * been built.
   */
  constructor() {
    super(ControllerConst.Common);
    // The keys are the names, and several differ from the class, such as CommBuy for CommBuyView.
    // Where just the class stands, its name is the key, so renaming the class renames the popup
    // for its openers too.
    this.views(LayerManager.UI_Popup, {
      CommonTipView,
      CommonTipNewView,
      HelpDetailView,
      CommTipsView,
      CommSkillTipView,
      CommBuy: CommBuyView,
      CommUseNumView,
      CommShopBuyView: CommonShopBuyView,
      NewyearExchangeBuyView,
      RewardShow: RewardShowView,
      RewardShowNew: RewardShowNewView,
      ArenaRewardTips,
      CommRewardShowView,
      CommRewardDetailView,
      CommRewardPreview: CommRewardPreviewView,
      Probability: ProbabilityView,
      CommRecord: CommRecordView,
      CommResultView,
      CommDrawResultView,
      CommGet: CommGetView,
      FightResWin: FightResWinView,
      FightResLose: FightResLoseView,
      FightTipLose: FightTipLoseView,
      ExchangeView,
      DragonMonster: DragonMonsterView,
      DuanWuTotalView,
    });
    // The ranking goes on the main layer, apart from the popups above.
    this.views(LayerManager.UI_Main, { CommRankView });
    // The tutorial asks above its own cover.
    this.views(LayerManager.GUIDE, { GuideAskView: CommonTipView });
    this.registerFunc(CommonConst.SHOW_TIPS, this.toast);
    // Lets code that knows the services but not this controller report a refusal.
    services.serverTip = (reply) => this.toast(reply);
  }

  /** Says why the server refused a request. */
  toast({ head }: Pick<MessageRecord, 'head'>): void {
    // The state is the key of the text.
    const text = TipsConfig.getTipContent(head.state);
    // A missing or empty text falls back to the bare number: state 42 without a text shows
    // 服务端返回错误状态码[42].
    Toast.showTipsDownToUp(text ? new Rich(text) : `服务端返回错误状态码[${head.state}]`);
  }
}
