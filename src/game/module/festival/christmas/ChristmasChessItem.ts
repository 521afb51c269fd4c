/*
 * Draws one cell of the board from its config row: a ground picture, a text for some types, and an
 * item with its count for type 2. updateItem sets the ground, text and outline anew each time, so
 * nothing of an earlier row stays on them.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { Component, skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { ChessRow } from './ChristmasConfig';

const PLAIN = 'xysd_img_gzr_png';
const WITH_ITEM = 2;

/** The looks of cells by their types. */
const LOOKS: Readonly<Record<string, { ground: string; textId?: number; outline?: number }>> = {
  [WITH_ITEM]: { ground: 'xysd_img_gzy_png' },
  3: { ground: 'xysd_img_gzg_png', textId: 11675, outline: 0x143967 },
  4: { ground: 'xysd_img_gzb_png', textId: 11676, outline: 0xa71f1f },
};

/** A cell of the board; one without a row is empty. */
export class ChristmasChessItem extends skinned(Component, 'ChristmasChessItemSkin') {
  updateItem(row: ChessRow | undefined): void {
    // A missing row and a type without a look, such as 1, both end in the defaults here.
    const { ground = PLAIN, textId, outline = 0 } = LOOKS[row?.type ?? ''] ?? {};
    this.bgImg.source = ground;
    this.textLb.textFlow = textId ? trRich(textId, row?.param) : '';
    this.textLb.strokeColor = outline;
    this.itemGp.visible = Number(row?.type) === WITH_ITEM;
    if (!this.itemGp.visible) return;
    // For this type param holds an item and its count, not a number for the text.
    const { k, v } = toPair(String(row?.param));
    this.iconImg.source = ItemConfig.getItemIcon(k);
    this.countLb.text = `x${v}`;
  }

  HideItem(): void {
    this.itemGp.visible = false;
  }
}
