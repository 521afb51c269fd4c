/*
 * Draws a knockout bracket numbered like a heap, where 2n and 2n + 1 play for n and node 1 is the
 * winner. `build` has to run before `show`: it makes the slots, lines and buttons and keeps them
 * by node, and `show` only fills and colours them. `show` also keeps the tree and `stateOf`,
 * because a tap asks them again what the match offers at that moment.
 */
import { BaseButton } from '@/common/button/BaseButton';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Rect } from '@/engine/ui/Rect';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BasePart } from '@/framework/view/BasePart';
import { showFighting } from '@/game/module/contest/shared/fightingClip';
import { depthOf } from './positions';
import type { Tree } from './WjbzBracket';
import { BothSrc, BothType, FrontSeatState } from './WjbzConst';
import { WjbzSlotItem } from './WjbzSlotItem';

const WIDTH = 672;
const SLOT = { width: 120, height: 88 };
const BUTTON = 52;
const LINE = 4;
/** The clip of a fight has to fit between two rounds. */
const EFFECT_SCALE = 0.4;

interface Place {
  slot: WjbzSlotItem;
  /** What leads from it to the next round; lit when its player went that way. */
  lines: Rect[];
  /** The match for it. */
  match?: { button: BaseButton; effectGp: Group };
}

/** A bracket from left to right, with a button for each match. */
export class WjbzTree extends BasePart {
  /** By node. */
  readonly #places = new Map<number, Place>();
  #tree: Tree = [];
  /**
   * Until `show` has run, a tap finds nothing to offer.
   */
  #stateOf: (node: number) => number = () => BothType.Hide;

  /** Lays out so many rounds, with rows of this height for the first. */
  build(rounds: number, rowHeight: number): void {
    this.width = WIDTH;
    this.height = rowHeight * 2 ** rounds;
    // With 3 rounds a step is 184, which leaves a gap of 64 between columns.
    const step = (WIDTH - SLOT.width) / rounds;
    const gap = step - SLOT.width;
    const xOf = (node: number) => (rounds - depthOf(node)) * step;
    // The middle of the node's share of the height. At 768, node 1 lies at 384, and nodes 2 and 3
    // at 192 and 576.
    const yOf = (node: number) => ((node + 0.5) / 2 ** depthOf(node) - 1) * this.height;
    for (let node = 2 ** (rounds + 1) - 1; node > 0; node--) {
      const [x, y] = [xOf(node), yOf(node)];
      const lines: Rect[] = [];
      if (node > 1) {
        // `node >> 1` is the place played for, so 6 and 7 both lead to 3. One line crosses half
        // the gap, the other runs up or down to that place's height.
        const [from, toY] = [x + SLOT.width, yOf(node >> 1)];
        lines.push(
          this.#line(from, y, gap / 2, 0),
          this.#line(from + gap / 2, Math.min(y, toY), 0, Math.abs(toY - y)),
        );
      }
      const hasMatch = depthOf(node) < rounds;
      // Completes the way into the slot. It is not kept in `lines`, so it stays grey whoever wins.
      if (hasMatch) this.#line(x - gap / 2, y, gap / 2, 0);
      const slot = this.addChild(Object.assign(new WjbzSlotItem(), { x, y: y - SLOT.height / 2 }));
      this.#places.set(node, {
        slot,
        lines,
        match: hasMatch ? this.#match(node, x - gap / 2, y) : undefined,
      });
    }
  }

  /** `stateOf` tells what the match for a node offers at the moment, as one of `BothType`. */
  show(tree: Tree, stateOf: (node: number) => number): void {
    this.#tree = tree;
    this.#stateOf = stateOf;
    for (const [node, { slot, lines, match }] of this.#places) {
      const seat = tree[node];
      if (seat) slot.data = seat;
      for (const line of lines)
        line.fillColor = seat?.fightResult === FrontSeatState.Suce ? Palette.gold : Palette.grey;
      if (!match) continue;
      const state = stateOf(node);
      match.button.bgStr = BothSrc[state] ?? '';
      // A fight under way shows its clip and no button.
      match.button.enabled = match.button.visible = state === BothType.ZuWei || state === BothType.Replay;
      match.effectGp.visible = state === BothType.Fighting;
      showFighting(this, match.effectGp);
    }
  }

  /** The button of the match for a node. */
  buttonOf(node: number): BaseButton | undefined {
    return this.#places.get(node)?.match?.button;
  }

  /**
   * Adds half of `LINE` on each side, so that a length of 32 with no height becomes 36 by 4 and
   * corners close.
   */
  #line(x: number, y: number, width: number, height: number): Rect {
    const shape = { x: x - LINE / 2, y: y - LINE / 2, width: width + LINE, height: height + LINE };
    return this.addChild(Object.assign(new Rect(), shape, { fillColor: Palette.grey }));
  }

  #match(node: number, x: number, y: number): Place['match'] {
    const button = Object.assign(new BaseButton(), {
      x: x - BUTTON / 2,
      y: y - BUTTON / 2,
      width: BUTTON,
      height: BUTTON,
    });
    // Lies over the button, being added after it, and so must let taps through.
    const effectGp = Object.assign(new Group(), { x, y, width: 0, height: 0, eventMode: 'none' });
    effectGp.scale.set(EFFECT_SCALE);
    this.addChild(button, effectGp);
    this.tap(button, () => this.#tapped(node));
    return { button, effectGp };
  }

  #tapped(node: number): void {
    const state = this.#stateOf(node);
    const players = [this.#tree[2 * node], this.#tree[2 * node + 1]] as const;
    // The fight's id stands with the place that was won, while the players stand one round before.
    // Cheering opens only when both are known.
    if (state === BothType.Replay) applyFunc(ProtoType.OVERLORD_VIEW_RPT_REQ, this.#tree[node]?.afterVo?.fid);
    else if (state === BothType.ZuWei && players.every((player) => player?.afterVo?.avo))
      App.ViewManager.open(ViewConst.WjbzCheerView, ...players);
  }
}
