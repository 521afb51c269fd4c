/** The numbers of an item's parameter, however they are joined: "30,1611" or "101:2". */
export function numbersIn(parameter: string | number | undefined): number[] {
  return String(parameter ?? '')
    .split(/[;:,]/)
    .map(Number);
}
