/*
 * These pages show the engine's own controls: buttons, pictures, text, value bars, layouts, lists
 * and motion. Each builder creates its nodes, wires their events in local closures and returns a
 * page made of titled sections. Nothing is shared between pages, as counters and labels belong to
 * one call of a builder. The list page also declares its own row class, which turns a plain record
 * into skin parts.
 */
import type { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { MovieClip } from '@/engine/motion/MovieClip';
import { tween } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { BitmapLabel } from '@/engine/ui/BitmapLabel';
import { Cell } from '@/engine/ui/Cell';
import { skinned } from '@/engine/ui/Component';
import { GlowFilter } from '@/engine/ui/filters';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { Rect } from '@/engine/ui/Rect';
import { Scroller } from '@/engine/ui/Scroller';
import { Shape } from '@/engine/ui/Shape';
import { TextInput } from '@/engine/ui/TextInput';
import type { GalleryPage } from '../GalleryPage';
import { GalleryButton, GalleryProgress, GallerySlider, make, page, row, section } from '../parts';

/**
 * The caller's settings are spread last, so they can replace even the cream colour or the text
 * given here.
 */
function text(value: string, set: Partial<Label> = {}): Label {
  return make(Label, { text: value, color: Palette.cream, ...set } as Partial<Label>);
}

/**
 * The settings are assigned after construction, so they go through the image's setters one by one
 * in the order written.
 */
function picture(source: string, set: Partial<Image> = {}): Image {
  return Object.assign(new Image(source), set);
}

function buttons(): Group {
  const count = text('还没有点击');
  // Both live buttons add to this one counter: two taps on the first and one on the second give 3.
  let taps = 0;
  const tapped = (button: GalleryButton) => {
    button.on('pointertap', () => {
      count.text = `点击了 ${++taps} 次`;
    });
    return button;
  };
  // Kept out of tapped, so it has no listener that could raise the count.
  const disabled = make(GalleryButton, { label: '不可点', enabled: false });
  return page(
    section(
      '按钮',
      row(
        tapped(make(GalleryButton, { label: '修炼' })),
        tapped(make(GalleryButton, { label: '取消', picture: 'com_btn_green_png', color: Palette.white })),
        disabled,
      ),
      count,
    ),
  );
}

/**
 * The mask is both assigned to the picture and added to the group. Pixi takes a mask's position
 * from the scene tree, so as a sibling it moves together with the picture it cuts.
 */
function masked(mask: Container): Group {
  const shown = picture('com_btn_yellow_png', { width: 120, height: 120, mask });
  const group = new Group();
  group.addChild(shown, mask);
  return group;
}

function pictures(): Group {
  const star = new Shape();
  star.star(60, 60, 5, 56, 26).fill(Palette.gold).stroke({ color: Palette.title, width: 3 });
  const hole = new Shape();
  hole.circle(60, 60, 56).fill(Palette.white);
  // Three kinds of mask take the same path through masked: a drawn circle, an image and a plain
  // rectangle. The rectangle spans x 20 to 100 and y 30 to 90, so it cuts a window out of the 120
  // by 120 picture.
  const masks = [
    hole,
    picture('item_1001_png', { width: 120, height: 120 }),
    Object.assign(new Rect(), { x: 20, y: 30, width: 80, height: 60 }),
  ];
  const additive = picture('com_btn_yellow_png');
  additive.blendMode = 'add';
  const glowing = picture('com_btn_ganlv_png');
  glowing.filters = [new GlowFilter()];
  return page(
    section(
      '原大小、拉伸、镜像',
      row(
        picture('com_btn_yellow_png'),
        picture('com_btn_yellow_png', { width: 120 }),
        picture('com_btn_yellow_png', { scaleX: -1 }),
      ),
    ),
    section(
      '九宫格、平铺',
      row(
        picture('com_btn_yellow_png', { grid: '30,20,30,20', width: 330, height: 80 }),
        picture('com_btn_ganlv_png', { fill: 'repeat', width: 260, height: 80 }),
      ),
    ),
    section('灰、发光、叠加', row(picture('com_btn_yellow_png', { gray: true }), glowing, additive)),
    section('图形、倾斜', row(star, picture('com_btn_yellow_png', { skewX: 0.3 }))),
    section('遮罩：图形、图片、矩形', row(...masks.map(masked))),
    section(
      '矩形',
      row(
        Object.assign(new Rect(), { width: 120, height: 60, fillColor: Palette.jade, radius: 16 }),
        make(
          Rect as never,
          {
            width: 120,
            height: 60,
            fillColor: Palette.paper,
            strokeColor: Palette.bronze,
            strokeWidth: 3,
          } as never,
        ),
      ),
    ),
  );
}

function texts(): Group {
  const link = text('', { size: 24, width: 640 });
  link.textFlow = new Rich(
    '道友<font color="0x8fd0b6">云中客</font>以<b>三招</b>胜了<font color="0xee9a82" size="30">北冥散人</font>，<u>震动四方</u>。<font color="0xfbe9b0" href="event:record" u="1">查看战报</font>',
  );
  const said = text('点一点上面的链接', { size: 20 });
  link.on('link', (name: string) => {
    said.text = `打开了“${name}”`;
  });
  const long =
    '山高水长，云深不知处。修行之人，当知进退、明得失；一朝顿悟，万法归宗。Every journey begins with a single step.';
  const input = Object.assign(new TextInput(), {
    width: 300,
    height: 40,
    prompt: '请输入道号',
    maxChars: 6,
    color: Palette.text,
  });
  const box = new Group();
  // The box needs a size of its own, because the input is placed against it by left and
  // verticalCenter.
  box.setSize(320, 56);
  const back = Object.assign(new Rect(), { width: 320, height: 56, radius: 8, fillColor: Palette.paper });
  Object.assign(input, { left: 10, verticalCenter: 0 });
  // Children draw in the order they are added, so the paper has to come before the input or it
  // would cover the text.
  box.addChild(back, input);
  return page(
    section('富文本与链接', link, said),
    section('换行、行距', text(long, { width: 640, lineSpacing: 8 })),
    section('一行放不下', text(long, { width: 400, maxLines: 1 })),
    section(
      '描边与标题',
      row(
        text('筑基·中期', { stroke: 4, strokeColor: Palette.brown }),
        text('论剑台', { size: 48, fontFamily: '"AR PL UKai CN"' }),
      ),
    ),
    section('输入', box),
    section('数字', new BitmapLabel('0123456789', 'com_num_fnt')),
  );
}

function values(): Group {
  const bar = make(GalleryProgress, { value: 62, animation: 300 });
  const small = make(GalleryProgress, { value: 30, direction: 'left' });
  const slider = make(GallerySlider, { minimum: 0, maximum: 100, value: 62 });
  const shown = text('62');
  // While the knob is dragged only the label follows, reading pendingValue. The bar waits for the
  // change event below: dragging from 62 to 80 moves the label through the values while the bar
  // stays at 62.
  slider.on('changing', () => {
    shown.text = `${slider.pendingValue}`;
  });
  // Reads value, the settled number, where the listener above reads the pending one. Swapping the
  // two would undo the difference this section demonstrates.
  slider.on('change', () => {
    bar.value = slider.value;
  });
  return page(section('进度', bar, small), section('滑块：松手后进度跟上', slider, shown));
}

function layouts(): Group {
  // The layout string doubles as the section title, so the heading cannot drift from the layout
  // shown under it.
  const sample = (layout: string, count: number, size = 60) => {
    const group = new Group();
    group.layout = layout;
    // A fixed width leaves spare room for pack and justify to act on. Five boxes of 60 with four
    // gaps of 8 take 332, which leaves 328 of the 660 to distribute.
    group.width = 660;
    for (let index = 0; index < count; index++) {
      group.addChild(
        Object.assign(new Rect(), { width: size, height: 40, radius: 6, fillColor: Palette.jade }),
      );
    }
    return section(layout, group);
  };
  // Eleven tiles in six columns fill one row and leave five in the second, which shows how an
  // unfinished row is placed. The justified sample uses boxes of 100: four and three gaps take 424
  // of the 660.
  return page(
    sample('row gap=8', 5),
    sample('row gap=8 pack=center', 5),
    sample('row gap=8 pack=end', 5),
    sample('tile columns=6 gap=8', 11),
    sample('tile columns=4 gap=8 justify=true', 8, 100),
    sample('column gap=4 align=center', 3),
  );
}

interface Item {
  name: string;
  value: number;
}

class GalleryRow extends skinned(Cell, 'GalleryRowSkin') {
  protected override dataChanged(): void {
    // The cast checks nothing at run time, so the items given to a list of these rows must have
    // the shape of Item.
    const { name, value } = this.data as Item;
    this.nameLb.text = name;
    this.valueLb.text = `${value}`;
    // The remainder keeps the picture between item_1000_png and item_1039_png for the whole list.
    // The seventh row has value 42, and 42 % 40 = 2 gives item_1002_png.
    this.icon.source = `item_${1000 + (value % 40)}_png`;
  }
}

function lists(): Group {
  const list = new List();
  list.layout = 'column gap=4';
  list.setCell(GalleryRow);
  // Names count from one and values from zero: index 0 is 第1行 with 0, and index 9999 is 第10000行
  // with 69993.
  list.items = Array.from({ length: 10_000 }, (_, index) => ({ name: `第${index + 1}行`, value: index * 7 }));
  const scroller = Object.assign(new Scroller(), { width: 600, height: 420 });
  scroller.viewport = list;
  const across = new Group();
  across.layout = 'row gap=8';
  // Thirty pictures of 86 with 29 gaps of 8 come to 2812, far wider than the 600 of the scroller
  // around them, so there is something to drag.
  for (let index = 0; index < 30; index++)
    across.addChild(picture(`item_${1000 + index}_png`, { width: 86, height: 86 }));
  // With vertical scrolling off, the inner scroller moves only sideways and up-and-down movement
  // belongs to the outer one. The const assertion keeps 'off' a literal type instead of widening
  // it to string.
  const inner = Object.assign(new Scroller(), { width: 600, height: 90, verticalPolicy: 'off' as const });
  inner.viewport = across;
  const column = new Group();
  column.layout = 'column gap=12';
  column.addChild(text('竖着拖动外面，横着拖动里面', { size: 20 }), inner);
  // The eight blocks alone are 480 high, more than the outer scroller's 300, so the column must
  // scroll.
  for (let index = 0; index < 8; index++) {
    column.addChild(
      Object.assign(new Rect(), { width: 600, height: 60, radius: 8, fillColor: Palette.inkLight }),
    );
  }
  const outer = Object.assign(new Scroller(), { width: 600, height: 300 });
  outer.viewport = column;
  const jump = make(GalleryButton, { label: '到第五千行' });
  jump.on('pointertap', () => {
    // placeOf takes a zero-based index, so 4999 is the row named 第5000行, as the button promises.
    scroller.scrollTo(0, list.placeOf(4999).y);
  });
  return page(section('一万行', scroller, jump), section('滚动套滚动', outer));
}

function motion(): Group {
  const moving = picture('com_btn_yellow_png');
  // One round takes 900 + 200 + 900 = 2000 and ends at x 0, where it began, so the loop restarts
  // without a jump.
  tween(moving, { loop: true }).to({ x: 400 }, 900, Ease.quadOut).wait(200).to({ x: 0 }, 900, Ease.quadOut);
  // The picture gets a parent of fixed size, so the section places the track while the tween alone
  // sets the picture's x.
  const track = new Group();
  track.setSize(640, 80);
  track.addChild(moving);
  const clip = new MovieClip('fatxan_mc_txtx');
  clip.play();
  return page(section('缓动', track), section('序列帧', clip));
}

export const enginePages: GalleryPage[] = [
  { module: 'engine', name: '按钮', make: buttons },
  { module: 'engine', name: '图片', make: pictures },
  { module: 'engine', name: '文字', make: texts },
  { module: 'engine', name: '数值', make: values },
  { module: 'engine', name: '布局', make: layouts },
  { module: 'engine', name: '列表', make: lists },
  { module: 'engine', name: '动画', make: motion },
];
