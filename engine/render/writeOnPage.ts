/** Shows a plain message instead of the game when it can't run. */
export function writeOnPage(container: HTMLElement, texts: readonly string[]): void {
  const lines = texts.map((text) => {
    const line = document.createElement('p');
    line.textContent = text;
    line.style.cssText = 'margin:2em;font:20px sans-serif;text-align:center;color:#fff';
    return line;
  });
  container.replaceChildren(...lines);
}
