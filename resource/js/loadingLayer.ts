import { host } from '@/engine/host/host';
import { barAt } from './progressBar';

const one = <Type extends HTMLElement>(selector: string) => document.querySelector<Type>(selector)!;

/** Shows how far the start is, and a text when there is a new one. */
export function runMainProgress(percent: number, text?: string): void {
  const { width, marker } = barAt(percent);
  one('.process1Content').style.width = `${width}rem`;
  const green = one('#startGreen');
  green.style.display = marker === undefined ? 'none' : 'block';
  green.style.left = `${marker ?? 0}rem`;
  if (text) processMessage(text);
}

export function processMessage(text: string): void {
  one('#process1Txt').textContent = text;
}

/** Shows the loading layer with this text alone; the bar has told what it had to tell. */
export function setloadtxt(text: string): void {
  processMessage(text);
  one('.process1').style.display = 'none';
  one('.loading').style.display = 'block';
}

export function removeLoading(): void {
  one('.loading').style.display = 'none';
}

/** The page's picture lies over the client until the client has something to show. */
export function showBackground(shown: boolean): void {
  one('.bgImg').classList.toggle('gone', !shown);
}

export function existLoginScene(): void {
  showBackground(false);
  removeLoading();
}

export function popUiMessage(message: string): void {
  one('#popmessage').textContent = `${message} 请点击任意地方重试!`;
  one('#POP_TIPS').style.display = 'block';
}

/**
 * A tap on the error popup tries whether the network is back, and then loads the page again. Any answer shows that it
 * is, also that the picture lies on another server; only one that has trouble itself would not bring the page either.
 */
export function retryOnTap(failure: string): void {
  let isTrying = false;
  one('#POP_TIPS').addEventListener('click', async () => {
    if (isTrying) return;
    isTrying = true;
    try {
      const url = `resource/assets/login/dl_btn_jryx.png?t=${Math.random()}`;
      const { status } = await host().request({ url, binary: true, timeout: 1000 });
      if (status >= 500) throw new Error(`status ${status}`);
      location.reload();
    } catch {
      alert(failure);
    }
    isTrying = false;
  });
}
