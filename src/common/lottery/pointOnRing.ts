/** The point that lies this share of a lap clockwise from the top. */
export function pointOnRing(share: number, radius: number): { x: number; y: number } {
  const angle = share * 2 * Math.PI;
  return { x: Math.round(radius * Math.sin(angle)), y: Math.round(-radius * Math.cos(angle)) };
}
