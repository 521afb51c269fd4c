/** How far from the bar's left end the stages stand: about evenly, the early ones a little closer. */
export function stageOffsets(count: number, width: number): number[] {
  return Array.from(
    { length: count },
    (_, stage) => Math.floor(((stage + 1) / count) * width) - (10 + 5 * stage) * (count - 1 - stage),
  );
}

/** How far the bar is filled: up to each stage exactly at its target, and evenly in between. */
export function stageFill(targets: readonly number[], offsets: readonly number[], reached: number): number {
  const next = targets.findIndex((target) => target > reached);
  if (next < 0) return offsets.at(-1) ?? 0;
  const [from, start] = [targets[next - 1] ?? 0, offsets[next - 1] ?? 0];
  return start + ((offsets[next]! - start) * (reached - from)) / (targets[next]! - from);
}

/** Reads stages, and puts the lowest target first. */
export function rising<Stage extends { t: number }>(read: (text: string) => Stage[]) {
  return (text: string): Stage[] => read(text).sort((one, other) => one.t - other.t);
}
