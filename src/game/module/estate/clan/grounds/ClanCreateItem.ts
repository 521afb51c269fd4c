/*
 * Shows one founding style as a card. setData() fills it for a style counted from 1 and leaves it
 * unlit; setLight() then marks the chosen one.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { ClanConfig } from '../ClanConfig';

const BACKGROUNDS = ['zm_img_yqcj_png', 'zm_img_dxtm_png'];

/** A way to found the clan, with its cost. */
export class ClanCreateItem extends skinned(Component, 'ClanCreateItemSkin') {
  setData(style: number): void {
    const cost = ClanConfig.getClanCreateCost(style);
    this.bgImg.source = BACKGROUNDS[style - 1] ?? '';
    if (cost) this.cost.setPrice(cost, true);
    this.setLight(false);
  }

  setLight(isOn: boolean): void {
    this.lightImg.visible = isOn;
  }
}
