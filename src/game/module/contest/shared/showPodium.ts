/** Shows rows by their place, and hides the slots that are left over. */
export function showPodium<Row extends { r: number }>(
  slots: readonly { data: Row; visible: boolean }[],
  rows: readonly Row[] = [],
): void {
  const sorted = [...rows].sort((one, other) => one.r - other.r);
  slots.forEach((slot, index) => {
    const row = sorted[index];
    slot.visible = Boolean(row);
    if (row) slot.data = row;
  });
}
