/*
 * Owns a drawing and marks the node's content as changed whenever the drawing reports a change or
 * the component is enabled or disabled.
 */
import { register } from '../core/registry';
import { Component } from '../scene/Component';
import { Change } from '../scene/changes';
import { Drawing } from './Drawing';

/** Shows shapes drawn by code. */
export class Graphics extends Component {
  readonly drawing = new Drawing(() => this.node.mark(Change.CONTENT));

  override onEnable(): void {
    this.node.mark(Change.CONTENT);
  }

  override onDisable(): void {
    this.node.mark(Change.CONTENT);
  }
}

register({ Graphics });
