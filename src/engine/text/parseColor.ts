/** Reads a colour as tables and markup write it: a number, "0xrrggbb", "#rrggbb" or a decimal number. */
export function parseColor(value: string | number): number | undefined {
  if (typeof value === 'number') return value;
  const text = value.trim();
  const hexadecimal = /^(?:0x|#)([0-9a-f]{1,6})$/i.exec(text);
  if (hexadecimal) return Number.parseInt(hexadecimal[1]!, 16);
  return /^\d{1,8}$/.test(text) ? Number(text) & 0xffffff : undefined;
}
