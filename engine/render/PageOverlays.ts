/*
 * Shows text inputs and web pages as real HTML elements in a frame element over the scene. Opening
 * one creates the element, records it under its component and positions it at once; follow() then
 * repeats the positioning for all recorded elements and copies changed text into the inputs. What
 * the user types or presses goes the other way, from the DOM listeners through clock.between to
 * the EditBox. Closing drops the record before the element, which the blur handling relies on.
 */
import { clock } from '../core/clock';
import { raise } from '../core/errors';
import { touchDispatcher } from '../input/TouchDispatcher';
import { Vec2 } from '../math/Vec2';
import type { Component } from '../scene/Component';
import { screen } from '../screen';
import { cssFont } from '../visual/text/fonts';
import { EditBox } from '../widgets/EditBox';
import type { OverlayHost } from '../widgets/overlays';
import type { WebView } from '../widgets/WebView';

/** Places inputs and web pages over their nodes, and keeps them there. */
export class PageOverlays implements OverlayHost {
  private readonly elements = new Map<Component, HTMLElement>();

  constructor(private readonly frame: HTMLElement) {}

  openInput(box: EditBox): void {
    const input = document.createElement('input');
    input.value = box.text;
    input.placeholder = box.placeholder;
    if (box.maxLength > 0) input.maxLength = box.maxLength;
    input.enterKeyHint = box.submit ? 'send' : 'done';
    const color = box.label?.node.color ?? '#000';
    input.style.cssText = `padding:0;border:0;outline:0;background:none;color:${color}`;
    input.style.textAlign = box.label?.align ?? 'left';
    const end = () => {
      // Ends the edit only while the input is still recorded, so the blur caused by closeInput()
      // doesn't call endEdit() again.
      if (this.elements.has(box)) clock.between(() => box.endEdit());
    };
    input.addEventListener('input', () => {
      clock.between(() => {
        box.text = input.value;
      });
    });
    input.addEventListener('blur', end);
    input.addEventListener('keydown', ({ key, isComposing }) => {
      // Enter also confirms a word in an input method editor, and that must neither send the text
      // nor end the edit.
      if (isComposing) return;
      if (key === 'Enter' && box.submit) clock.between(box.submit);
      else if (key === 'Enter' || key === 'Escape') end();
    });
    this.add(box, input);
    input.focus();
  }

  closeInput(box: EditBox): void {
    this.remove(box);
  }

  showPage(view: WebView): void {
    // Showing a view again replaces its old page, and a refused address leaves it with none.
    this.remove(view);
    // Other schemes would run as code in the game's own page.
    if (!/^https?:\/\//i.test(view.url)) {
      raise(new Error(`'${view.url}' is not the address of a web page`));
      return;
    }
    const page = document.createElement('iframe');
    page.src = view.url;
    page.style.border = '0';
    this.add(view, page);
  }

  hidePage(view: WebView): void {
    this.remove(view);
  }

  /** The nodes may have moved, and the text in an input may have been sent. */
  follow(): void {
    for (const [component, element] of this.elements) {
      this.place(component, element);
      const input = element instanceof HTMLInputElement ? element : null;
      if (input && component instanceof EditBox && input.value !== component.text) {
        input.value = component.text;
      }
    }
  }

  private add(component: Component, element: HTMLElement): void {
    element.style.position = 'absolute';
    element.style.boxSizing = 'border-box';
    this.elements.set(component, element);
    this.place(component, element);
    this.frame.append(element);
  }

  private remove(component: Component): void {
    const element = this.elements.get(component);
    // Forget it first: removing an input fires "blur" synchronously, possibly within a frame.
    this.elements.delete(component);
    element?.remove();
  }

  private place(component: Component, { style }: HTMLElement): void {
    const { visibleSize } = screen;
    const scale = this.frame.clientWidth / visibleSize.width;
    const { x, y, width, height } = component.node.worldBox();
    style.left = `${x * scale}px`;
    // Scene y points up, CSS top points down: with a visible height of 1000, y 100, height 50 and
    // scale 0.5, top is 850 * 0.5 = 425px.
    style.top = `${(visibleSize.height - y - height) * scale}px`;
    style.width = `${width * scale}px`;
    style.height = `${height * scale}px`;
    if (!(component instanceof EditBox)) {
      // Nothing in the scene can be drawn over a page, so the page is hidden while a dialog covers
      // it.
      const middle = new Vec2(x + width / 2, y + height / 2);
      // Only the middle is tested: the page counts as covered as soon as a touch there would
      // belong to another node.
      const covered = touchDispatcher.ownerOf(middle) !== component.node;
      style.visibility = covered ? 'hidden' : 'visible';
      return;
    }
    style.font = fontOf(component, scale);
    const [left, right] = marginsOf(component);
    style.padding = `0 ${right * scale}px 0 ${left * scale}px`;
  }
}

/** Keeps the text exactly where its label shows it. */
function marginsOf({ label, node }: EditBox): [left: number, right: number] {
  if (label?.align !== 'left') return [0, 0];
  const box = node.worldBox();
  const left = Math.max(0, label.node.worldBox().x - box.x);
  // The hypotenuse of a and b is the label's horizontal scale. With maxWidth 200 at scale 1.5, a
  // box 400 wide and left 20, the right margin is 400 - 20 - 300 = 80; with maxWidth 0 it equals
  // the left one.
  const most = label.maxWidth * Math.hypot(label.node.worldMatrix().a, label.node.worldMatrix().b);
  return [left, most > 0 ? Math.max(0, box.width - left - most) : left];
}

function fontOf({ label, node }: EditBox, scale: number): string {
  const { c, d } = node.worldMatrix();
  const size = (label?.fontSize ?? 24) * Math.hypot(c, d) * scale;
  return cssFont(label?.font ?? 'text', size);
}
