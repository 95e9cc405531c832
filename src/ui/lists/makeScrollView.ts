import { Mask, Node, ScrollView } from '../../../engine';

/** A scroll view as large as its parent, with its content starting at the left or at the top. */
export function makeScrollView(parent: Node, horizontal: boolean): ScrollView {
  const { width, height } = parent;
  const make = (name: string, parent: Node) => {
    const node = new Node(name);
    node.setSize(width, height);
    parent.addChild(node);
    return node;
  };
  const node = make('scrollView', parent);
  const view = make('view', node);
  view.addComponent(Mask);
  const content = make('content', view);
  content.setAnchor(horizontal ? 0 : 0.5, horizontal ? 0.5 : 1);
  const scrollView = node.addComponent(ScrollView);
  scrollView.content = content;
  return scrollView;
}
