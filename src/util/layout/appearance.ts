import {
  Alignment,
  type Color,
  type Component,
  type ComponentClass,
  Label,
  Layout,
  type Node,
  RichText,
  Sprite,
} from '../../../engine';
import { nodeOf } from '../nodeOf';

type Target = Node | Component;

/** The component itself, or the one on the node. */
function pick<T extends Component>(target: Target, type: ComponentClass<T>) {
  return target instanceof type ? target : nodeOf(target).getComponent(type);
}

function write(label: Label | null | undefined, text: string | number, color?: Color | string) {
  if (!label) return;
  label.text = text;
  if (color) label.node.color = color;
}

/** How nodes look. Changes take effect within the same frame. */
export const appearance = {
  /** Affects the sprite and the label of a single node. */
  setGrey(target: Target, grey: boolean): void {
    const sprite = pick(target, Sprite);
    const label = nodeOf(target).getComponent(Label);
    if (sprite) sprite.grey = grey;
    if (label) label.grey = grey;
  },

  /** Affects a node and everything below it. */
  setGreys(node: Node, grey: boolean): void {
    for (const sprite of node.getComponentsInChildren(Sprite)) sprite.grey = grey;
    for (const label of node.getComponentsInChildren(Label)) label.grey = grey;
  },

  doLayout: (target: Target) => pick(target, Layout)?.updateNow(),
  /** Innermost layouts first, since the outer ones need their sizes. */
  doLayouts(node: Node): void {
    for (const layout of node.getComponentsInChildren(Layout).reverse()) layout.updateNow();
  },

  /** Aligns once. Unless it aligns every frame, the component is then disabled. */
  updateAlignment(target: Target): void {
    const alignment = pick(target, Alignment);
    if (!alignment) return;
    alignment.alignNow();
    if (alignment.enabled && alignment.mode !== 'always') alignment.enabled = false;
  },
  updateAlignments(node: Node): void {
    for (const alignment of node.getComponentsInChildren(Alignment)) {
      appearance.updateAlignment(alignment);
    }
  },

  updateLabel: (target: Target) => pick(target, Label)?.updateNow(),
  updateRichText: (target: Target) => pick(target, RichText)?.updateNow(),

  /** Sets the text of the first label on the node or below it, if any. */
  setText(node: Node | null | undefined, text: string | number, color?: Color | string): void {
    write(node?.getComponentInChildren(Label), text, color);
  },
  /** Sets the label of a button, toggle or panel. */
  setChildText(node: Node, text: string | number, color?: Color | string): void {
    const labels = node.getComponentsInChildren(Label);
    write(labels.find((label) => label.node !== node) ?? labels[0], text, color);
  },
};
