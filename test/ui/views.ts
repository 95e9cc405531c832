/*
 * Supplies the views, prefabs and settings with which the view manager is tested. useViews turns a
 * small table into prefabs and manager entries, and each view opened from them is a TestView that
 * logs its hooks. The log, the list of views made and the reaction to hooks are static, so they
 * are shared by all views until useViews resets them.
 */
import { type Frame, type NodeSpec, register, Sprite, use } from '../../engine';
import {
  type FakeAssets,
  type ManualTime,
  useFakeAssets,
  useManualTime,
} from '../../engine/testing';
import { BaseView, UIShowTypes } from '../../src/ui/BaseView';
import { uiManager } from '../../src/ui/uiManager';
import type { ViewEntry } from '../../src/ui/ViewEntry';
import { ViewRoot } from '../../src/ui/ViewRoot';

/** Records its hooks in `calls`, then does what `act` says. */
export class TestView extends BaseView {
  static calls: string[] = [];
  static made: TestView[] = [];
  static act: (hook: string, view: TestView) => void = () => {};

  /**
   * The view is listed before anything can throw, so that one whose init fails can still be
   * checked for having been destroyed.
   */
  override init(args: unknown): void {
    TestView.made.push(this);
    this.note('init', args);
  }
  override onUpdate(): void {
    this.note('update');
  }
  override onOpen(previous: number, args: unknown): void {
    this.note('open', previous, args);
  }
  override onOpenAniOver(): void {
    this.note('grow');
  }
  override onClose(): void {
    this.note('close');
  }

  /**
   * Undefined and null are left out, but 0 stays: opening view 1 first, without arguments, gives
   * "1 open 0". The entry is written before act runs, so a hook that throws has been recorded too.
   */
  private note(hook: string, ...values: unknown[]): void {
    const given = values.filter((value) => value !== undefined && value !== null);
    TestView.calls.push([this.node.name, hook, ...given.map(String)].join(' '));
    TestView.act(hook, this);
  }
}

register({ TestView });

const { UIFullScreen, UIAddition, UISingle } = UIShowTypes;
const showTypes = { full: UIFullScreen, added: UIAddition, single: UISingle };

/**
 * The prefab is missing from the type because useViews derives its path from the id. The added
 * fields shape the prefab or the component on it.
 */
export interface Settings extends Omit<ViewEntry, 'prefab'> {
  show?: keyof typeof showTypes;
  cache?: boolean;
  quickClose?: boolean;
  picture?: Frame;
}

export const FRAME = 'test/frame';

const frame: NodeSpec = {
  size: [720, 1280],
  with: ViewRoot,
  children: {
    mask: {},
    lightBG: {},
    win: { children: { title: { with: 'Label' }, closeNode: {}, content: { with: 'Alignment' } } },
  },
};

export interface Views {
  time: ManualTime;
  assets: FakeAssets;
  /** Makes the next opening load the prefab again. */
  unload(id: number): void;
}

/** A table of test views, by id. Their prefabs are named "test/<id>", and so are their nodes. */
export function useViews(table: Record<number, Settings>): Views {
  const time = useManualTime();
  const assets = useFakeAssets();
  // Adds the prefab under the same path again, built from the table. An id that isn't in the table
  // gets the default settings.
  const unload = (id: number) => {
    const { show = 'added', cache = false, quickClose = false, picture } = table[id] ?? {};
    const view = use(TestView, { showType: showTypes[show], cache, quickClose });
    const children = picture && { picture: { with: use(Sprite, { _frame: picture }) } };
    assets.add('prefab', `test/${id}`, {
      size: [400, 300],
      with: view,
      ...(children && { children }),
    });
  };
  assets.add('prefab', FRAME, frame);
  const conf: Record<number, ViewEntry> = {};
  for (const id of Object.keys(table).map(Number)) {
    unload(id);
    conf[id] = { ...table[id], prefab: `test/${id}` };
  }
  // Closing comes before the lists are emptied, because the close hooks of leftover views still
  // write into them.
  uiManager.closeAll();
  uiManager.initUIConf(conf);
  TestView.calls = [];
  TestView.made = [];
  TestView.act = () => {};
  return { time, assets, unload };
}
