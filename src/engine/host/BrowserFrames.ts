import type { HostFrames } from './host';

/** Messages between this page and the one that shows it in a frame. */
export class BrowserFrames implements HostFrames {
  post(message: unknown, targetOrigin: string): void {
    // Without a parent page the message is dropped.
    parentPage()?.postMessage(message, targetOrigin);
  }

  listen(handler: (message: unknown, origin: string) => void): () => void {
    const parent = parentPage();
    if (!parent) return () => {};
    const hear = (event: MessageEvent): void => {
      // Other windows and frames can post to this one too, and their messages are passed over.
      if (event.source === parent) handler(event.data, event.origin);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }
}

function parentPage(): Window | undefined {
  // A page that isn't in a frame is its own parent.
  return typeof window === 'undefined' || window.parent === window ? undefined : window.parent;
}
