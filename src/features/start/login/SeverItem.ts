import { Component, Label, register } from '../../../../engine';

/** A row with a server's name. */
export class SeverItem extends Component {
  private readonly label = this.bind('label', Label);

  setDate({ name }: { name: string }): void {
    this.label.text = name;
  }
}

register({ SeverItem });
