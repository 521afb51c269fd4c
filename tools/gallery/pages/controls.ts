/*
 * Shows the common controls on six pages: buttons, frames, amounts, labels, rows and tips. Each
 * page function builds its controls anew and returns them in sections, while small helpers fill in
 * the data that samples share. Many samples are live: taps raise a counter, a slider moves a bar,
 * and countdowns start again. Frames are the exception to the page layout, as they go straight
 * onto the stage and must remove themselves when closed.
 */
import { BaseButton } from '@/common/button/BaseButton';
import { Button } from '@/common/button/Button';
import { ButtonType } from '@/common/button/ButtonType';
import { CommTap } from '@/common/button/CommTap';
import { CommonDlg } from '@/common/frame/CommonDlg';
import { ComProgressBar } from '@/common/frame/ComProgressBar';
import { FullDlg } from '@/common/frame/FullDlg';
import { HorizontalSlider } from '@/common/frame/HorizontalSlider';
import { ProgressBar } from '@/common/frame/ProgressBar';
import { CommBanTimeRender } from '@/common/label/CommBanTimeRender';
import { CommBottomRewardRender } from '@/common/label/CommBottomRewardRender';
import { CommGiftItem, type CommGiftItemData } from '@/common/label/CommGiftItem';
import { CommName } from '@/common/label/CommName';
import { CommSmallTitle } from '@/common/label/CommSmallTitle';
import { CommTaskItem, type CommTaskItemData } from '@/common/label/CommTaskItem';
import { CountStepper } from '@/common/label/CountStepper';
import { IconText } from '@/common/label/IconText';
import { IconTextBtn } from '@/common/label/IconTextBtn';
import { PlaceMark } from '@/common/label/PlaceMark';
import { SkipBtn } from '@/common/label/SkipBtn';
import { StarGrpView } from '@/common/label/StarGrpView';
import { TextColors, Toast } from '@/common/Toast';
import { UIUtils } from '@/common/UIUtils';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { Rich } from '@/engine/text/Rich';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { Countdown } from '@/framework/module/Countdown';
import { type CountdownOptions, Scope } from '@/framework/view/Scope';
import type { GalleryPage } from '../GalleryPage';
import { make, page, paper, row, section } from '../parts';

/**
 * Six pairs parted by semicolons, shared by the offers, the tasks and the bottom row so that their
 * lists can be compared.
 */
const REWARD = '1002:20;1205:5;1303:50;1106:2;1403:1;1305:3';

function text(value: string, color = Palette.cream): Label {
  return make(Label, { text: value, size: 22, color });
}

/**
 * `set` is spread after the label, so it can override it as well as add size, image or colour.
 */
function button(label: string, tapped: () => void, set: object = {}): BaseButton {
  const button = make(BaseButton, { label, ...set });
  button.on('pointertap', tapped);
  return button;
}

/**
 * One handler and one counter serve most of the buttons here. The grey button has it too, so the
 * count shows whether a tap gets through.
 */
function buttons(): Group {
  const count = text('还没有点击');
  let taps = 0;
  const tapped = () => {
    count.text = `接受了 ${++taps} 次点击`;
  };
  // Follows the entries of `ButtonType`, so a new type appears without a change here; it joins the
  // third row, which takes whatever remains after the first six.
  const looks = Object.entries(ButtonType).map(([name, type]) => {
    const look = button(name, tapped);
    look.setButtonType(type);
    return look;
  });
  const dot = button('有红点', tapped);
  dot.setRedPoint(1);
  const gray = button('灰', tapped);
  UIUtils.setGrayFilterE(gray, true);
  const badge = new Image('hd_btn_xddh_png');
  // Wraps a plain image; the row below shows its `target`.
  const tap = new CommTap(badge);
  const dotted = make(Button, { label: '兑换', width: 190, height: 62 });
  dotted.setRedPoint(1);
  // The two spreads only group the settings of the label and of the icon; they merge into one
  // object.
  const priced = make(Button, {
    ...{ label: '升阶', labelX: -40, text2: '需 5 枚', labelX2: 30, size2: 20, width: 250, height: 62 },
    ...{ isShowIcon: true, resIcon: 'item_1001_png', resScale: 0.4, resScaleDown: 0.36 },
  });
  return page(
    section(
      '主按钮、第二选择',
      row(
        button('修炼', tapped),
        button('取消', tapped, { bgStr: 'com_btn_green_png', colour: Palette.white }),
      ),
      count,
    ),
    section(
      '高、窄、带货币',
      row(
        button('开始挑战', tapped, { width: 298, height: 78, size: 32 }),
        button('领', tapped, { width: 88, height: 48, size: 22 }),
        button('50', tapped, { imgRes: 'item_1001_png' }),
      ),
    ),
    section('红点、灰、按下缩小', row(dot, gray, tap.target)),
    section('八种样式', row(...looks.slice(0, 3)), row(...looks.slice(3, 6)), row(...looks.slice(6))),
    section('另一种按钮', row(dotted, priced)),
  );
}

/**
 * Defaults for a whole offer, which `data` overrides field by field: `{ limitNum: 2 }` keeps the
 * name and the rewards.
 */
function offer(data: Partial<CommGiftItemData>): CommGiftItem {
  const what = { name: '筑基礼包', reward: REWARD, type: 1, dedicate: '1002:68' };
  return make(CommGiftItem, { data: { ...what, ...data } as CommGiftItemData });
}

/** Puts a frame with something in it over the whole page until it is closed. */
function cover(frame: CommonDlg | FullDlg, ...content: Group[]): void {
  const screen = new Group();
  screen.percentWidth = 100;
  screen.percentHeight = 100;
  // The content is added after the frame and is therefore drawn over it.
  screen.addChild(frame, ...content);
  // The stage, not the page, is the parent, so showing another page does not remove the frame.
  stage.addChild(screen);
  // Destroys the frame together with its content, which is why callers must hand over new objects
  // each time.
  frame.setCloseHandler(() => screen.destroy({ children: true }));
}

/**
 * The two buttons only hold functions; a frame and its content are made at the tap, since closing
 * destroys them.
 */
function frames(): Group {
  const popup = () => {
    const stepper = make(CountStepper, { most: 5, value: 2, horizontalCenter: 0, verticalCenter: 0 });
    cover(make(CommonDlg, { title: '购买挑战次数', dlgHeight: 560 }), stepper);
  };
  const full = () => {
    const news = ['青莲剑仙连胜九场，声名大噪', '醉卧长街惜败于月下听松', '一苇渡江登上榜首'];
    const lines = news.map((line) => text(line, Palette.text));
    const body = new Group();
    body.layout = 'column gap=16 align=center';
    body.addChild(
      paper(make(CommSmallTitle, { titleId: 1049, titleSize: 24 }), ...lines),
      offer({ limitNum: 2 }),
    );
    // Does nothing when tapped; it shows how a main button sits in the lower right corner of a
    // full frame.
    const start = button('开始挑战', () => {}, { width: 298, height: 78, size: 32, right: 24, bottom: 152 });
    const frame = make(FullDlg, { titleImgStr: 'com_fonts_gallery_png', helpBtnShow: true });
    cover(frame, Object.assign(body, { horizontalCenter: 0, top: 140 }), start);
  };
  return page(section('框架', row(button('弹窗', popup), button('全屏', full))));
}

/**
 * Puts bars of several sizes and images beside the controls that change a number. Slider and
 * stepper report a change through a callback or an event, and the page copies the new value to the
 * bar or the text.
 */
function values(): Group {
  const bar = make(ProgressBar, { width: 420, height: 24, value: 62, animation: 300 });
  const red = make(ProgressBar, {
    width: 200,
    height: 14,
    value: 30,
    fullImg: 'x_bar_red_png',
    labelVis: false,
  });
  const free = make(ComProgressBar, {
    width: 420,
    height: 30,
    bgSource: 'com_bar_di_png',
    thSource: 'com_bar_yellow_png',
    maximum: 3,
    value: 1,
  });
  // Starts at 62 like the first bar, because the handler below copies the value only when the
  // slider changes.
  const slider = make(HorizontalSlider, { maxiNum: 100, sliderValue: 62 });
  slider.setSliderChangeHandler(() => {
    bar.value = slider.sliderValue;
  });
  const count = text('选了 2 个', Palette.text);
  const stepper = make(CountStepper, { most: 99, value: 2 });
  stepper.on('change', () => {
    count.text = `选了 ${stepper.value} 个`;
  });
  // The last stepper has a `most` of 0, the case of a buyer who can afford nothing, where the
  // count is to stay at one, as its title says.
  return page(
    section('进度，随滑块而动', bar, slider, red, free),
    section('数量', paper(make(CommSmallTitle, { titleId: 1049 }), stepper, count)),
    section('买不起时仍为一', paper(make(CountStepper, { most: 0 }))),
  );
}

/**
 * Makes a label that counts down from nine seconds unless told otherwise. The label and its scope
 * belong together: one scope for each label, ended with it.
 */
function timeLeft(options: CountdownOptions, seconds = 9): Label {
  const label = text('', Palette.text);
  const scope = new Scope();
  const start = () => {
    // Without an end text, the end calls `start` again with a new `Countdown`, so the sample never
    // stands still. With one, the countdown runs once and the text can stay.
    const again = options.endText ? {} : { onEnd: start };
    scope.countdown(label, new Countdown(seconds), { ...options, ...again });
  };
  start();
  // Leaving the page destroys the label; without this the countdown would go on for a label that
  // is gone.
  label.on('destroyed', () => scope.end());
  return label;
}

function labels(): Group {
  // Called below with 0 and 999,999, to show a price of nothing and one of six digits.
  const cost = (need: number) => {
    const line = make(IconText);
    line.setCommCost(1002, need);
    return line;
  };
  const free = make(IconTextBtn, { data: { btnLb: '抽一次', freeStr: '今日免费' } });
  const paid = make(IconTextBtn, { data: { btnLb: '抽十次', itemId: 1002, needNum: 10, btnEff: true } });
  const only = make(IconTextBtn, { data: { btnLb: '购买', itemId: 1002, needNum: 50, onlyCost: true } });
  const skip = make(SkipBtn, { data: { text: '跳过动画', isShow: true } });
  // Reads the flag at the time of the tap and passes its opposite, so the mark can be switched
  // both ways.
  skip.on('pointertap', () => skip.setShow(!skip.data.isShow));
  const stars = make(StarGrpView);
  stars.updateView([
    { str: 'lq_img_star05_png', num: 3 },
    { str: 'lq_img_star06_png', num: 2 },
  ]);
  const tiers = new Group();
  tiers.layout = 'row gap=0';
  // The list has steps at 1, 11 and 21; 13 lies past the second, so the sample goes beyond the
  // first colour.
  UIUtils.addStarDiffColor(tiers, 13, '1,fb_img_staryellow_png;11,x_star_purple_png;21,x_star_red_png');
  const name = make(CommName, { size: 24, textColor: Palette.text, isShowBlue: true });
  name.setMsg('云中客', true, false, true, 5);
  // Covers the first three places, one far down and 0, which is no place in a ranking.
  const places = [1, 2, 3, 27, 0].map((place) => make(PlaceMark, { place }));
  return page(
    section('价格、费用', paper(row(cost(0), cost(999_999)), row(skip, name), row(...places), stars, tiers)),
    section('带费用的按钮', row(free, paid, only)),
    section(
      '倒计时：先显示、先减一，完了重来；到时说明',
      paper(
        row(timeLeft({}), timeLeft({ lowersFirst: true })),
        timeLeft({ textId: 10502, format: 7, endText: '活动已结束' }),
      ),
    ),
  );
}

/**
 * Stacks the wide rows in their different states: a task that is complete at 5 of 5, one at 2 of 5
 * and one already received, then an offer still on sale and one sold out.
 */
function rows(): Group {
  // Each task shares the event text and rewards, and `data` adds only the progress or state to be
  // shown.
  const task = (data: Partial<CommTaskItemData>) =>
    make(CommTaskItem, {
      data: { event: '论剑胜利五场', iconList: strToCommIconRenderData(REWARD), ...data },
    });
  // The banner gets a small object in place of a model, with a fixed 5000 as the time left.
  const banner = make(CommBanTimeRender);
  banner.updateTime({
    banner: 'x_banner_png',
    desc: '论剑夺魁，赢取天阶法宝',
    model: { actData: { getActivityLeftCD: () => 5000 } },
  });
  const bottom = make(CommBottomRewardRender, {
    data: {
      title: '再得二百分可领取',
      rewardList: strToCommIconRenderData(REWARD),
      sBtnLb: '领取',
      bBtnLb: '排行榜',
    },
  });
  return page(
    banner,
    task({ cur: 5, needMax: 5 }),
    task({ cur: 2, needMax: 5, btnState: false }),
    task({ isReceive: true }),
    offer({ limitNum: 2, limit: new Rich('限购 <font color="0x4c773a">2</font> 次') }),
    offer({ limit: '已售罄', limitNum: 0 }),
    bottom,
  );
}

/**
 * Shows tips and the level-up effect at a tap. Tips are called on `Toast` itself and are not
 * children of this page, hence the button that closes them.
 */
function tips(): Group {
  // Sets a flag on the shared `App`, which stays set after the page is left.
  App.readyNotify = true;
  const shown = new Group();
  // The group starts without children, so its size is given by hand to keep a place free for the
  // effect.
  shown.setSize(420, 120);
  const says = ['道具不足', '境界不足，先去修炼吧', '此处禁制森严，需元婴期修为方可破阵而入'];
  // Counts on with each tap; the remainder by three turns it into 0, 1, 2, 0, so texts of growing
  // length take turns.
  let index = 0;
  return page(
    section(
      '提示',
      row(
        button('提示', () => Toast.showTipsDownToUp(says[index++ % says.length])),
        button('金色', () =>
          Toast.showTipsDownToUp('获得机缘', false, { color: TextColors.golden, size: 24 }),
        ),
        button('收起', () => Toast.closeAllTips()),
      ),
    ),
    section('升级', row(button('升级', () => UIUtils.addLvUpEffect(shown))), shown),
  );
}

/**
 * The functions are listed uncalled, so nothing is built before a page is visited.
 */
export const controlPages: GalleryPage[] = [
  { module: 'common', name: '控件', make: buttons },
  { module: 'common', name: '框架', make: frames },
  { module: 'common', name: '数量', make: values },
  { module: 'common', name: '标签', make: labels },
  { module: 'common', name: '条目', make: rows },
  { module: 'common', name: '提示', make: tips },
];
