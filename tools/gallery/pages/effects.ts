/*
 * Two gallery pages exercise the effect helpers. The first lights buttons, small icons and a grid
 * of cells through MCUtils, each with its own on/off state that a tap flips. The second starts
 * clips that play once inside one shared area, counts how many have ended, and drives the sound
 * manager. The array at the end holds the builder functions themselves, so nodes and manager
 * instances are fetched only when a page is made.
 */
import type { Container } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { DBUtils } from '@/framework/effects/DBUtils';
import * as descriptors from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';
import type { GalleryPage } from '../GalleryPage';
import { GalleryButton, make, page, row, section } from '../parts';

const { fatxan_mc_txtx, buttonEff, jyan_mc_tx, lengBtnEff } = descriptors;

/** A button or cell with its highlight, which a tap switches. */
function lit(target: Container, descriptor: descriptors.EffectDescriptor, scale = 1): Container {
  // The state lives in this closure, so each target flips on its own.
  let on = false;
  const toggle = () => {
    on = !on;
    MCUtils.getInstance().setBtnEffect(target, descriptor, on, scale);
  };
  target.eventMode = 'static';
  target.on('pointertap', toggle);
  // Runs once while building, so the target starts lit and the first tap turns it off.
  toggle();
  return target;
}

function icon(source: string): Image {
  return Object.assign(new Image(source), { width: 84, height: 84 });
}

function cell(descriptor: descriptors.EffectDescriptor, index: number): Group {
  const group = new Group();
  group.setSize(160, 170);
  const item = new Group();
  item.setSize(86, 86);
  // The picture follows the position in the list: index 0 shows item_1001_png, index 4 shows
  // item_1005_png.
  item.addChild(Object.assign(new Image(`item_${1001 + index}_png`), { width: 86, height: 86 }));
  Object.assign(item, { horizontalCenter: 0, top: 30 });
  const name = make(Label, { text: descriptor.mc, size: 16, color: Palette.cream });
  group.addChild(lit(item, descriptor), Object.assign(name, { horizontalCenter: 0, bottom: 0 }));
  return group;
}

function highlights(): Group {
  const cells = new Group();
  cells.layout = 'tile columns=4 gap=8';
  // Takes every runtime export of the descriptors module, so one added there gets a cell without a
  // change here. Each must be an effect descriptor, because cell reads its mc for the caption.
  cells.addChild(...Object.values(descriptors).map(cell));
  return page(
    section(
      '按钮：点一下，光亮或熄',
      row(
        lit(make(GalleryButton, { label: '领取' }), fatxan_mc_txtx),
        lit(make(GalleryButton, { label: '突破', width: 150 }), buttonEff),
        lit(make(GalleryButton, { label: '炼化', width: 150 }), jyan_mc_tx),
      ),
    ),
    section(
      '小按钮',
      row(
        lit(icon('zjm_btn_fl_png'), jyan_mc_tx, 0.8),
        lit(icon('zjm_btn_hd_png'), lengBtnEff, 0.9),
        lit(icon('zjm_btn_sc_png'), fatxan_mc_txtx),
      ),
    ),
    section('格子', cells),
  );
}

function plays(): Group {
  const place = new Group();
  place.setSize(640, 300);
  const count = make(Label, { text: '还没有放完的', size: 20, color: Palette.cream });
  let ended = 0;
  // All three clip buttons pass this same callback, so the number is a total over them. It rises
  // when a clip reports its end, not on the tap, and so lags behind while clips overlap.
  const over = () => {
    count.text = `放完了 ${++ended} 次`;
  };
  const button = (label: string, tapped: () => void) => {
    const result = make(GalleryButton, { label, width: 150 });
    result.on('pointertap', tapped);
    return result;
  };
  const clips = MCUtils.getInstance();
  const sounds = SoundManager.getInstance();
  return page(
    section(
      '放一次，可以叠着放',
      row(
        button('胜利', () => clips.addUIEffect(place, 'succeed_title', 140, 80, 1, over)),
        button('落花', () => clips.addUIEffect(place, 'succeed_flower', Math.random() * 400, 30, 1, over)),
        button('觉醒', () =>
          DBUtils.getInstance().addUIEffect(place, 'yi_db_sxcg001', {
            x: 320,
            y: 150,
            playNum: 1,
            callBack: over,
          }),
        ),
      ),
      place,
      count,
    ),
    section(
      '声音',
      row(
        button('音效', () => sounds.playEffect(SoundConst.success1)),
        button('音乐', () => sounds.playBg(SoundConst.base)),
        button('静音', () => sounds.stopBg()),
      ),
    ),
  );
}

export const effectPages: GalleryPage[] = [
  { module: 'effects', name: '光效', make: highlights },
  { module: 'effects', name: '播放', make: plays },
];
