/** What faces are drawn with. */

export const arc = (path: string, colour: string, width: number, opacity = 1) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

export const shape = (path: string, colour: string, opacity = 1) =>
  `<path d="${path}" fill="${colour}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

/**
 * The lower half of a face: how far its cheeks stand out, where the jaw turns to the chin, and how wide and how low the
 * chin is. All heads look to the right, so one sees more of the left cheek.
 */
export const jawLine = (cheek: number, jaw: number, turn: number, chin: number, end: number) =>
  `M-27.3 -3C-${cheek} 8 -${jaw + 3.4} ${turn - 7} -${jaw} ${turn}C-${jaw - 4.6} ${turn + 8} -${chin + 5} ${end} 0 ${end}C${chin} ${end} ${jaw * 0.5} ${turn + 8} ${jaw * 0.72} ${turn}C${jaw * 0.9} ${turn - 7} ${cheek - 0.6} 9 27.3 -3`;
