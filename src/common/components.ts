import { PriceLine } from './label/PriceLine';
import '@/engine/ui/components';
import { registerComponents } from '@/engine/ui/registry';
import { ActivityBaseView } from './activity/ActivityBaseView';
import { ActivityTitleItem } from './activity/ActivityTitleItem';
import { EventTab } from './activity/EventTab';
import { HomeActItem } from './activity/HomeActItem';
import { HomeActView } from './activity/HomeActView';
import { WonderfulActIcon } from './activity/WonderfulActIcon';
import { BagGrid } from './bag/BagGrid';
import { PackIconItem } from './bag/PackIconItem';
import { SortButton } from './bag/SortButton';
import { BoxBar } from './boxes/BoxBar';
import { BaseButton } from './button/BaseButton';
import { Button } from './button/Button';
import { NewShopBtnView } from './button/NewShopBtnView';
import { CommRewardItem } from './cell/CommRewardItem';
import { CommShopItem } from './cell/CommShopItem';
import { CommShopItem2 } from './cell/CommShopItem2';
import { HefuRankItem } from './cell/HefuRankItem';
import { HefuTaskItem } from './cell/HefuTaskItem';
import { SectExchangeIconRender } from './cell/SectExchangeIconRender';
import { SectExchangeItem } from './cell/SectExchangeItem';
import { ShenbingIconBase } from './cell/ShenbingIconBase';
import { ShenhunTextItem } from './cell/ShenhunTextItem';
import { AvatarBody } from './figure/AvatarBody';
import { AvatarIcon } from './figure/AvatarIcon';
import { AvatarIconCircle } from './figure/AvatarIconCircle';
import { AvatarIconRect } from './figure/AvatarIconRect';
import { CommMC } from './figure/CommMC';
import { FigureClip } from './figure/FigureClip';
import { Mitsurugi } from './figure/Mitsurugi';
import { Monster } from './figure/Monster';
import { PetFigure } from './figure/PetFigure';
import { SeatedFigure } from './figure/SeatedFigure';
import { WxKeFuIcon } from './figure/WxKeFuIcon';
import { CommonDlg } from './frame/CommonDlg';
import { ComProgressBar } from './frame/ComProgressBar';
import { FullDlg } from './frame/FullDlg';
import { HorizontalSlider } from './frame/HorizontalSlider';
import { ProgressBar } from './frame/ProgressBar';
import { StretchImage } from './frame/StretchImage';
import { GoalItem } from './goal/GoalItem';
import { AnchoredTip } from './growth/AnchoredTip';
import { AttrColumn } from './growth/AttrColumn';
import { AttrColumns } from './growth/AttrColumns';
import { CostItem } from './growth/CostItem';
import { CostRow } from './growth/CostRow';
import { FetterItem } from './growth/FetterItem';
import { GiftShop } from './growth/GiftShop';
import { HeroStage } from './growth/HeroStage';
import { PageTab } from './growth/PageTab';
import { SlotIcon } from './growth/SlotIcon';
import { SlotList } from './growth/SlotList';
import { StepButton } from './growth/StepButton';
import { TalkBubble } from './growth/TalkBubble';
import { UpgradePanel } from './growth/UpgradePanel';
import { CommIconRender } from './item/CommIconRender';
import { ItemIconBase } from './item/ItemIconBase';
import { CommBanTimeRender } from './label/CommBanTimeRender';
import { CommBottomRewardRender } from './label/CommBottomRewardRender';
import { CommGiftItem } from './label/CommGiftItem';
import { CommName } from './label/CommName';
import { CommSmallTitle } from './label/CommSmallTitle';
import { CommTaskItem } from './label/CommTaskItem';
import { CountStepper } from './label/CountStepper';
import { IconText } from './label/IconText';
import { IconTextBtn } from './label/IconTextBtn';
import { PlaceMark } from './label/PlaceMark';
import { SkipBtn } from './label/SkipBtn';
import { StarGrpView } from './label/StarGrpView';
import { Text } from './label/Text';
import { ArrowScroller } from './list/ArrowScroller';
import { LineupDownBox } from './list/LineupDownBox';
import { LogScroller } from './log/LogScroller';
import { DrawLinkItem } from './lottery/DrawLinkItem';
import { DrawPanel } from './lottery/DrawPanel';
import { DragonMapHead } from './map/DragonMapHead';
import { PassingScenery } from './map/PassingScenery';
import { NpcDialog } from './npc/NpcDialog';
import { NpcTalk } from './npc/NpcTalk';
import { OptionButtons } from './npc/OptionButtons';
import { RowsPanel } from './pages/RowsPanel';
import { SignInDayItem } from './pages/SignInDayItem';
import { SignInPanel } from './pages/SignInPanel';
import { UnitPicker } from './picker/UnitPicker';
import { FightLoseJump } from './popup/result/FightLoseJump';
import { ResultTitle } from './popup/result/ResultTitle';
import { RewardRow } from './popup/reward/RewardRow';
import { RewardTray } from './popup/reward/RewardTray';
import { TabList } from './tab/TabList';

/** The shared components, which skins name as `<com:BaseButton/>`. */
registerComponents('com', {
  ActivityBaseView,
  ActivityTitleItem,
  HomeActItem,
  HomeActView,
  WonderfulActIcon,
  ArrowScroller,
  AvatarBody,
  AvatarIcon,
  AvatarIconCircle,
  AvatarIconRect,
  BagGrid,
  BaseButton,
  BoxBar,
  Button,
  ComProgressBar,
  CommBanTimeRender,
  CommBottomRewardRender,
  CommGiftItem,
  CommIconRender,
  CommMC,
  CommName,
  CommRewardItem,
  CommShopItem,
  CommShopItem2,
  CommSmallTitle,
  CommTaskItem,
  CommonDlg,
  CountStepper,
  DrawLinkItem,
  DrawPanel,
  EventTab,
  FightLoseJump,
  DragonMapHead,
  FigureClip,
  SeatedFigure,
  PetFigure,
  FullDlg,
  GoalItem,
  AnchoredTip,
  AttrColumn,
  AttrColumns,
  CostItem,
  CostRow,
  FetterItem,
  GiftShop,
  HeroStage,
  PageTab,
  SlotIcon,
  SlotList,
  StepButton,
  TalkBubble,
  UpgradePanel,
  UnitPicker,
  HefuRankItem,
  HefuTaskItem,
  HorizontalSlider,
  IconText,
  IconTextBtn,
  ItemIconBase,
  LogScroller,
  Mitsurugi,
  Monster,
  NewShopBtnView,
  NpcDialog,
  NpcTalk,
  OptionButtons,
  LineupDownBox,
  PackIconItem,
  PassingScenery,
  PlaceMark,
  PriceLine,
  ProgressBar,
  ResultTitle,
  RewardRow,
  RewardTray,
  RowsPanel,
  SectExchangeIconRender,
  SectExchangeItem,
  ShenbingIconBase,
  ShenhunTextItem,
  SignInDayItem,
  SignInPanel,
  SkipBtn,
  SortButton,
  StarGrpView,
  StretchImage,
  TabList,
  Text,
  WxKeFuIcon,
});
