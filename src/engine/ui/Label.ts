import { Container, type DestroyOptions, type FederatedPointerEvent } from 'pixi.js';
import { alignOffset, type TextAlign, type VerticalAlign } from '../text/alignment';
import { isCount } from '../text/breakLines';
import { fonts } from '../text/fonts';
import { findLink, layoutText, type TextLayout, type TextLine } from '../text/layoutText';
import { parseColor } from '../text/parseColor';
import { parseMarkup, type TextRun } from '../text/parseMarkup';
import { type Rich, rich, type Words } from '../text/Rich';
import { rest, wake } from '../text/restingTexts';
import { splitWords } from '../text/splitWords';
import { splitBands } from '../text/TextBand';
import { defaultFormat, type TextFormat } from '../text/TextFormat';
import { TextSprite } from '../text/TextSprite';
import { boxed, type Size } from './Box';

/** The sizes that a text tries where it doesn't fit, as shares of its own. */
const SMALLER = [0.9, 0.8];
/** How much of a line may stand over the edge of its box: lines are higher than their letters. */
const OVERHANG = 0.25;

/**
 * Text, plain or rich. It takes the room of its lines unless it is given a width, and then breaks at it. Where it has
 * more lines than `maxLines`, or than its height holds, it first gets smaller, then breaks as often as the height
 * allows. If that isn't enough either it ends in "…", at its own size unless that costs a line: rows are to look alike.
 * Without a width it does so where it would leave its parent, but a lone number stays in one piece. A tap on a link emits
 * `link` with the text after "event:". The size is right as soon as the text is set.
 */
export class Label extends boxed(Container) {
  #text = '';
  #rich: Rich | undefined;
  #format: TextFormat = defaultFormat;
  #textAlign: TextAlign = 'left';
  #verticalAlign: VerticalAlign = 'top';
  #lineSpacing = 0;
  #wordWrap = true;
  #maxLines = 0;
  #runs: TextRun[] | undefined;
  #layout: TextLayout | undefined;
  /** The width at which `#layout` was broken, and the height that it had to fit. */
  #limit = Number.POSITIVE_INFINITY;
  #room = Number.POSITIVE_INFINITY;
  /** The room that the parent has for a label of free width, when that is less than the text needs. */
  #tight: (Size & { needed: number }) | undefined;
  #shown: TextLayout | undefined;
  #hasLinks = false;
  readonly #sprites: TextSprite[] = [];

  constructor(text: string | number = '') {
    super();
    this.interactiveChildren = false;
    if (text !== '') this.text = text;
  }

  /** Shown as it stands. Of a rich text it is what can be read. */
  get text(): string {
    return this.#rich ? this.#textRuns().reduce((text, run) => text + run.text, '') : this.#text;
  }
  set text(value: string | number | null | undefined) {
    const text = String(value ?? '');
    if (!this.#rich && text === this.#text) return;
    this.#text = text;
    this.#rich = undefined;
    this.#changed();
  }

  /** Text with markup; see `Rich`. Other words are shown as they stand. */
  get textFlow(): Rich {
    return this.#rich ?? rich(this.#text);
  }
  set textFlow(value: Words | undefined) {
    const flow = rich(value);
    if (flow.markup === this.#rich?.markup) return;
    this.#rich = flow;
    this.#changed();
  }

  get size(): number {
    return this.#format.size;
  }
  set size(value: number) {
    this.#restyle('size', value);
  }
  get color(): number {
    return this.#format.color;
  }
  /** A number, or a text as tables hold it: "0xff0000". */
  set color(value: number | string) {
    this.#restyle('color', parseColor(value) ?? this.color);
  }
  get bold(): boolean {
    return this.#format.bold;
  }
  set bold(value: boolean) {
    this.#restyle('bold', value);
  }
  get italic(): boolean {
    return this.#format.italic;
  }
  set italic(value: boolean) {
    this.#restyle('italic', value);
  }
  get underline(): boolean {
    return this.#format.underline;
  }
  set underline(value: boolean) {
    this.#restyle('underline', value);
  }
  /** Width of the outline around the letters. */
  get stroke(): number {
    return this.#format.stroke;
  }
  set stroke(value: number) {
    this.#restyle('stroke', value);
  }
  get strokeColor(): number {
    return this.#format.strokeColor;
  }
  set strokeColor(value: number | string) {
    this.#restyle('strokeColor', parseColor(value) ?? this.strokeColor);
  }
  get letterSpacing(): number {
    return this.#format.letterSpacing;
  }
  set letterSpacing(value: number) {
    this.#restyle('letterSpacing', value);
  }
  /** "text", "title", or font names as in a style sheet. */
  get fontFamily(): string {
    return this.#format.fontFamily;
  }
  set fontFamily(value: string) {
    this.#restyle('fontFamily', fonts[value] ?? value);
  }

  get textAlign(): TextAlign {
    return this.#textAlign;
  }
  set textAlign(value: TextAlign) {
    if (value === this.#textAlign) return;
    this.#textAlign = value;
    this.#changed();
  }
  get verticalAlign(): VerticalAlign {
    return this.#verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    this.#verticalAlign = value;
    this.invalidateLayout();
  }
  /** Extra space between lines. */
  get lineSpacing(): number {
    return this.#lineSpacing;
  }
  set lineSpacing(value: number) {
    if (value === this.#lineSpacing) return;
    this.#lineSpacing = value;
    this.#changed();
  }
  /** Whether lines break at the label's width; without it only where the text says so. */
  get wordWrap(): boolean {
    return this.#wordWrap;
  }
  set wordWrap(value: boolean) {
    if (value === this.#wordWrap) return;
    this.#wordWrap = value;
    this.#changed();
  }
  /** A text that needs more lines gets smaller or ends in "…", unless its height has room; 0 shows all. */
  get maxLines(): number {
    return this.#maxLines;
  }
  set maxLines(value: number) {
    if (value === this.#maxLines) return;
    this.#maxLines = value;
    this.#changed();
  }

  /** The lines as they are broken now, with the place of every piece. */
  get lines(): readonly TextLine[] {
    return this.#layoutFor(this.width, this.#ownRoom).lines;
  }

  /** Whether the text is longer than what is seen of it. */
  get isCut(): boolean {
    return this.#layoutFor(this.width, this.#ownRoom).isCut;
  }

  override destroy(options?: DestroyOptions): void {
    for (const sprite of this.#sprites) sprite.destroy();
    super.destroy(options);
  }

  override fitInto(width: number, height: number): boolean {
    if (!this.hasFreeWidth) return false;
    const old = this.#tight;
    const needed = old?.needed ?? this.content(Number.NaN).width;
    const isEnough = needed <= width + 1;
    if (isEnough ? !old : old?.width === width && old.height === height) return false;
    this.#tight = isEnough ? undefined : { width, height, needed };
    this.#layout = undefined;
    this.forgetContent();
    return true;
  }

  protected override measure(knownWidth: number): Size {
    const limit = Number.isNaN(knownWidth) ? this.maxWidth : knownWidth;
    const { width, height } = this.#layoutFor(limit, this.#ownRoom);
    return { width, height };
  }

  protected override arrange(width: number, height: number): void {
    const layout = this.#layoutFor(width, this.#ownRoom);
    if (layout !== this.#shown) this.#show(layout);
    const { x, y } = this.#offset(layout, width, height);
    for (const sprite of this.#sprites) sprite.place(x, y + (sprite.band?.y ?? 0));
  }

  protected override enterStage(): void {
    for (const sprite of this.#sprites) wake(sprite);
  }

  protected override leaveStage(): void {
    for (const sprite of this.#sprites) rest(sprite);
  }

  #restyle<Key extends keyof TextFormat>(key: Key, value: TextFormat[Key]): void {
    if (value === this.#format[key]) return;
    this.#format = { ...this.#format, [key]: value };
    this.#changed();
  }

  #changed(): void {
    this.#tight = undefined;
    this.#runs = undefined;
    this.#layout = undefined;
    if (this.hasOwnWidth && this.hasOwnHeight) this.invalidateLayout();
    else this.invalidateSize();
  }

  #textRuns(): TextRun[] {
    this.#runs ??= this.#rich
      ? parseMarkup(this.#rich.markup, this.#format)
      : [{ text: this.#text, format: this.#format }];
    return this.#runs;
  }

  /** The height that was set; a free one grows with the text. */
  get #ownRoom(): number {
    return this.hasOwnHeight ? this.height : this.maxHeight;
  }

  #layoutFor(width: number, room: number): TextLayout {
    const breaks = width > 0 && (this.#wordWrap || this.#maxLines);
    const limit = breaks ? width : Number.POSITIVE_INFINITY;
    if (this.#tight && this.hasFreeWidth) return (this.#layout ??= this.#fitTight(this.#tight));
    // It was given a width since.
    if (this.#tight) this.#tight = this.#layout = undefined;
    const known = this.#layout;
    // Lines that fit into a narrower limit break the same way there.
    const isSame = limit === this.#limit || (limit < this.#limit && known && known.width <= limit);
    if (known && isSame && room === this.#room) return known;
    this.#limit = limit;
    this.#room = room;
    this.#layout = this.#fit(limit, room);
    return this.#layout;
  }

  /** Nothing but a number, which must not go on in the next line. */
  get #isNumber(): boolean {
    return isCount(this.text) && splitWords(this.text).length === 1;
  }

  #isWhole({ lines }: TextLayout): boolean {
    return lines.length === 1 || !this.#isNumber;
  }

  /** At last a number leaves its box. */
  #unbroken(): TextLayout {
    return this.#layOut(Number.POSITIVE_INFINITY, 1, SMALLER.at(-1));
  }

  #fit(width: number, height: number): TextLayout {
    const room = height + this.size * OVERHANG;
    const fits = (layout: TextLayout) => !layout.isCut && layout.height <= room && this.#isWhole(layout);
    let layout = this.#layOut(width, this.#maxLines);
    const whole = layout;
    for (const share of SMALLER) {
      if (fits(layout)) return layout;
      layout = this.#layOut(width, this.#maxLines, share);
    }
    if (fits(layout)) return layout;
    if (!this.#isWhole(layout)) return this.#unbroken();
    // Counts are never cut, so they stay small.
    const isUncut = isCount(this.text);
    if (room === Number.POSITIVE_INFINITY) return isUncut ? layout : whole;
    const breakOften = ({ lines: [first] }: TextLayout, share?: number) => {
      const lines = Math.floor((room + this.#lineSpacing) / (first!.height + this.#lineSpacing));
      return this.#layOut(width, Math.max(1, lines), share);
    };
    const small = breakOften(layout, SMALLER.at(-1));
    if (!small.isCut || isUncut) return small;
    const large = breakOften(whole);
    return large.lines.length < small.lines.length ? small : large;
  }

  #fitTight({ width, height }: Size): TextLayout {
    let layout: TextLayout | undefined;
    for (const share of SMALLER) {
      layout = this.#layOut(this.maxWidth, this.#maxLines, share);
      if (layout.width <= width + 1 && this.#isWhole(layout)) return layout;
    }
    if (this.#isNumber) return this.#unbroken();
    const broken = this.#layOut(width, this.#maxLines, SMALLER.at(-1));
    if (broken.isCut && !isCount(this.text)) return this.#layOut(width, this.#maxLines);
    return this.#maxLines || broken.height <= height + this.size * OVERHANG ? broken : layout!;
  }

  #layOut(width: number, maxLines: number, share = 1): TextLayout {
    const runs = this.#textRuns();
    const smaller = ({ format, ...run }: TextRun): TextRun => ({
      ...run,
      format: { ...format, size: Math.round(format.size * share) },
    });
    return layoutText(share === 1 ? runs : runs.map(smaller), {
      width,
      lineSpacing: this.#lineSpacing,
      align: this.#textAlign,
      maxLines,
    });
  }

  #offset(layout: TextLayout, width: number, height: number): { x: number; y: number } {
    return {
      x: alignOffset(this.#textAlign, width - layout.width),
      y: alignOffset(this.#verticalAlign, height - layout.height),
    };
  }

  #show(layout: TextLayout): void {
    this.#shown = layout;
    const bands = splitBands(layout);
    while (this.#sprites.length < bands.length) this.#sprites.push(this.addChild(new TextSprite()));
    this.#sprites.forEach((sprite, index) => {
      sprite.band = bands[index];
    });
    this.#listenForLinks();
  }

  #listenForLinks(): void {
    const hasLinks = this.#textRuns().some((run) => run.href !== undefined);
    if (hasLinks === this.#hasLinks) return;
    this.#hasLinks = hasLinks;
    if (hasLinks) {
      this.eventMode = 'static';
      this.on('pointertap', this.#tapped, this);
    } else {
      this.off('pointertap', this.#tapped, this);
    }
  }

  #tapped(event: FederatedPointerEvent): void {
    const layout = this.#shown;
    if (!layout) return;
    const point = event.getLocalPosition(this);
    const { x, y } = this.#offset(layout, this.width, this.height);
    const href = findLink(layout, point.x - x, point.y - y);
    if (href !== undefined) this.emit('link', href);
  }
}
