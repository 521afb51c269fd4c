import type { ICanvas, ICanvasRenderingContext2D } from 'pixi.js';
import type { TextLine, TextPiece } from './layoutText';
import { splitCharacters } from './splitWords';
import type { TextBand } from './TextBand';
import { fontOf, type TextFormat } from './TextFormat';

/** Paints the lines of a band on a canvas that holds them with this much room around. */
export function paintText(canvas: ICanvas, band: TextBand, padding: number, resolution: number): void {
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  context.setTransform(resolution, 0, 0, resolution, padding * resolution, (padding - band.y) * resolution);
  context.textBaseline = 'alphabetic';
  context.lineJoin = 'round';
  for (const line of band.lines) {
    // All outlines first, so that none lies over the letter before it.
    for (const piece of line.pieces) if (piece.run.format.stroke) strokePiece(context, line, piece);
    for (const piece of line.pieces) fillPiece(context, line, piece);
  }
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
