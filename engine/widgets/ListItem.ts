import { register } from '../core/registry';
import { Component } from '../scene/Component';

/** A row of a `VirtualList`. */
export class ListItem extends Component {
  /** Index of the entry shown, from 0; -1 before the first one. */
  index = -1;
}

register({ ListItem });
