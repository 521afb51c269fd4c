import '../engine/ui/components';
import { registerComponents } from '../engine/ui/registry';
import { BaseButton } from './button/BaseButton';
import { Button } from './button/Button';
import { CommonDlg } from './frame/CommonDlg';
import { ComProgressBar } from './frame/ComProgressBar';
import { FullDlg } from './frame/FullDlg';
import { HorizontalSlider } from './frame/HorizontalSlider';
import { ProgressBar } from './frame/ProgressBar';
import { StretchImage } from './frame/StretchImage';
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
import { TabList } from './tab/TabList';

/** The shared components, which skins name as `<com:BaseButton/>`. */
registerComponents('com', {
  BaseButton,
  Button,
  ComProgressBar,
  CommBanTimeRender,
  CommBottomRewardRender,
  CommGiftItem,
  CommIconRender,
  CommName,
  CommSmallTitle,
  CommTaskItem,
  CommonDlg,
  CountStepper,
  FullDlg,
  HorizontalSlider,
  IconText,
  IconTextBtn,
  ItemIconBase,
  PlaceMark,
  ProgressBar,
  SkipBtn,
  StarGrpView,
  StretchImage,
  TabList,
});
