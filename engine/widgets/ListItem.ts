import { register } from '../core/registry';
import { Component } from '../scene/Component';

/** A row of a `VirtualList`. */
export class ListItem extends Component {
  /** What the row shows now, from 0; -1 before the first time. */
  index = -1;
}

register({ ListItem });
