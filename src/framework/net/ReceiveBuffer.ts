/** Bytes that have arrived and are not read yet. Reading gives views, nothing is copied. */
export class ReceiveBuffer {
  #unread: Uint8Array = new Uint8Array();

  get length(): number {
    return this.#unread.length;
  }

  append(data: Uint8Array): void {
    if (!this.length) {
      this.#unread = data;
      return;
    }
    const joined = new Uint8Array(this.length + data.length);
    joined.set(this.#unread);
    joined.set(data, this.length);
    this.#unread = joined;
  }

  /** The next bytes, which stay unread. */
  peek(count: number): Uint8Array {
    return this.#unread.subarray(0, count);
  }

  /** The next bytes, which count as read. */
  take(count: number): Uint8Array {
    const bytes = this.peek(count);
    this.#unread = this.#unread.subarray(count);
    return bytes;
  }

  clear(): void {
    this.#unread = new Uint8Array();
  }
}
