/*
 * Draws pictures into a grid of equal cells, row by row, each under a strip with its label, and
 * writes the result as one PNG.
 */
import { writeFileSync } from 'node:fs';
import { createCanvas, loadImage } from '@napi-rs/canvas';

const COLUMNS = 6;
const WIDTH = 270;
const HEIGHT = 480;
const LABEL = 28;

export interface SheetPicture {
  label: string;
  path: string;
}

/** Puts many pictures of screens on one, each under its name. */
export async function writeContactSheet(path: string, pictures: SheetPicture[]): Promise<void> {
  // Eight pictures make six columns and two rows. The list must not be empty, or rows would be 0 /
  // 0.
  const columns = Math.min(COLUMNS, pictures.length);
  const rows = Math.ceil(pictures.length / columns);
  const canvas = createCanvas(columns * WIDTH, rows * (HEIGHT + LABEL));
  const context = canvas.getContext('2d');
  context.fillStyle = '#222222';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.font = '16px sans-serif';
  context.fillStyle = '#ffffff';

  for (const [index, { label, path: picture }] of pictures.entries()) {
    const x = (index % columns) * WIDTH;
    const y = Math.floor(index / columns) * (HEIGHT + LABEL);
    context.fillText(label, x + 6, y + 20, WIDTH - 12);
    const image = await loadImage(picture);
    // The smaller ratio keeps the whole picture in its cell: 720 by 1280 is scaled by 266 / 720 to
    // about 266 by 473.
    const scale = Math.min((WIDTH - 4) / image.width, (HEIGHT - 4) / image.height);
    context.drawImage(image, x + 2, y + LABEL, image.width * scale, image.height * scale);
  }
  writeFileSync(path, canvas.toBuffer('image/png'));
}
