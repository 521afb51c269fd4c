import { DOMAdapter, type ICanvas, type ICanvasRenderingContext2D } from 'pixi.js';
import type { TextLine, TextPiece } from './layoutText';
import { splitCharacters } from './splitWords';
import type { TextBand } from './TextBand';
import { fontOf, type TextFormat } from './TextFormat';

/** One canvas for all texts: making one costs several times what painting does. */
let scratch: ICanvas | undefined;
/** Pixels up to which it is kept; the rare long text gets its own. */
const KEPT = 2_000_000;

/** Paints the lines of a band with this much room around them. */
export function paintText(band: TextBand, padding: number, resolution: number): ImageData {
  const width = Math.ceil((band.width + padding * 2) * resolution);
  const height = Math.ceil((band.height + padding * 2) * resolution);
  scratch ??= DOMAdapter.get().createCanvas(1, 1);
  const context = scratch.getContext('2d', { willReadFrequently: true })!;
  if (scratch.width < width) scratch.width = width;
  if (scratch.height < height) scratch.height = height;
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.clearRect(0, 0, width, height);
  context.setTransform(resolution, 0, 0, resolution, padding * resolution, (padding - band.y) * resolution);
  context.textBaseline = 'alphabetic';
  context.lineJoin = 'round';
  for (const line of band.lines) {
    // All outlines first, so that none lies over the letter before it.
    for (const piece of line.pieces) if (piece.run.format.stroke) strokePiece(context, line, piece);
    for (const piece of line.pieces) fillPiece(context, line, piece);
  }
  const pixels = context.getImageData(0, 0, width, height);
  if (scratch.width * scratch.height > KEPT) scratch = undefined;
  return pixels;
}

function strokePiece(context: ICanvasRenderingContext2D, line: TextLine, piece: TextPiece): void {
  const { format } = piece.run;
  context.font = fontOf(format);
  context.strokeStyle = cssColor(format.strokeColor);
  context.lineWidth = format.stroke * 2;
  eachText(piece, format, context, (text, x) => context.strokeText(text, line.x + x, line.baseline));
}

function fillPiece(context: ICanvasRenderingContext2D, line: TextLine, piece: TextPiece): void {
  const { format } = piece.run;
  context.font = fontOf(format);
  context.fillStyle = cssColor(format.color);
  eachText(piece, format, context, (text, x) => context.fillText(text, line.x + x, line.baseline));
  if (!format.underline) return;
  const thickness = Math.max(1, Math.round(format.size / 16));
  context.fillRect(line.x + piece.x, line.baseline + Math.round(format.size * 0.1), piece.width, thickness);
}

/** Spaced letters are drawn one by one, since not every browser's canvas can space them. */
function eachText(
  piece: TextPiece,
  { letterSpacing }: TextFormat,
  context: ICanvasRenderingContext2D,
  draw: (text: string, x: number) => void,
): void {
  if (!letterSpacing) {
    draw(piece.text, piece.x);
    return;
  }
  let { x } = piece;
  for (const character of splitCharacters(piece.text)) {
    draw(character, x);
    x += context.measureText(character).width + letterSpacing;
  }
}

export function cssColor(color: number): string {
  return `#${color.toString(16).padStart(6, '0')}`;
}
