/** Calls one listener of many. What it throws is logged and costs the others nothing. */
export function guard(call: () => void): void {
  try {
    call();
  } catch (error) {
    console.error(error);
  }
}
