/*
 * Keeps a row of tabs made from one template node and shows the panel of the chosen tab under
 * place. A subclass registers its tabs with addTab and then calls switchPanel, which updates the
 * marks and panels and loads a panel that is still missing. Loading may end after another switch,
 * so chosen decides at that moment whether the panel appears.
 */
import { Component, instantiate, Label, type Node } from '../../../../engine';
import { loadSurely } from '../../../core/loadSurely';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { copyCell } from '../../../ui/copyCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { RedPoint } from '../../common/components/RedPoint';
import { ModModel } from '../../common/unlocks/ModModel';

interface TabConfig<Key> {
  readonly key: Key;
  readonly index: CliModIndex;
  readonly desc: ViewKey;
  readonly url: string;
}

interface Tab<Key> {
  readonly config: TabConfig<Key>;
  readonly node: Node;
  readonly mark: Node;
  panel: Node | null;
}

/** Tabs whose panels are loaded when first chosen, and then kept. */
export abstract class FriendTabs<Key extends number> extends Component {
  protected readonly menuNode = this.bind('menuNode');
  protected abstract readonly place: Node;
  private readonly tabs = new Map<Key, Tab<Key>>();
  /**
   * Null until a switch succeeds.
   */
  protected chosen: Key | null = null;

  protected addTab(config: TabConfig<Key>): Node {
    const node = copyCell(this.menuNode);
    node.name = String(config.key);
    const label = node.getComponentInChildren(Label);
    if (label) label.text = gameUtil.getI18nString(config.desc);
    // Taps run a subclass's override of switchPanel too, with its extra steps.
    UITouchListener.get(node).on('end', () => this.switchPanel(config.key));
    RedPoint.createByMod(config.index, node);
    const mark = node.child('mark');
    // A tab without a mark isn't registered, so switchPanel refuses its key.
    if (mark) this.tabs.set(config.key, { config, node, mark, panel: null });
    return node;
  }

  /** Returns false if the panel is already shown, or closed. */
  switchPanel(key: Key): boolean {
    const tab = this.tabs.get(key);
    if (!tab || key === this.chosen || !ModModel.isOpen(tab.config.index)) return false;
    this.chosen = key;
    for (const [other, { mark, panel }] of this.tabs) {
      mark.active = other === key;
      if (panel) panel.active = other === key;
    }
    if (!tab.panel) this.loadPanel(tab);
    return true;
  }

  private loadPanel(tab: Tab<Key>): void {
    loadSurely(tab.config.url, this, (prefab) => {
      // Choosing a tab again before its panel has arrived starts another load, and the later
      // result is dropped here.
      if (tab.panel) return;
      tab.panel = instantiate(prefab);
      // If the player went from A to B while A was loading, A is added hidden.
      tab.panel.active = this.chosen === tab.config.key;
      this.place.addChild(tab.panel);
    });
  }
}
