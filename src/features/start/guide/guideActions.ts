/*
 * Carries out the actions that the tutorial's data lists for a step. `runAction` finds the handler
 * by the action's name and hands it the whole action together with the running steps. Handlers
 * cast `val` or `args` unchecked, so the data must have the shape that each one expects.
 */
import { event, instantiate, log, type Node } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { resLoader } from '../../../core/resLoader';
import { type ClientSocketType, protoLib } from '../../../proto/ProtoLib';
import { messageClasses } from '../../../proto/ProtoMessages';
import type { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { type ArrowArgs, GuideArrowAnim } from './GuideArrowAnim';
import { GUIDE_ACTION_TYPE as Type } from './GuideEnum';
import type { GuideSteps } from './GuideSteps';
import { type BubbleArgs, GuideTmpNode } from './GuideTmpNode';
import type { GuideWait } from './GuideWaits';
import { changeCompose, doBattle } from './guideBattle';
import { type Collection, valuesOf, viewName2Id } from './guideData';

export interface GuideAction {
  readonly action: string;
  readonly val?: unknown;
  readonly args?: unknown;
}

/** A request, by the name of its class. */
interface Sending {
  readonly ctr: string;
  readonly args?: object;
  readonly type?: ClientSocketType;
}

type Act = (action: GuideAction, steps: GuideSteps) => void;

/** Adds a node to the battle's map until the chapter is over. */
function putOnMap(name: string, steps: GuideSteps, begin: (node: Node) => void): void {
  // Loading may outlast the chapter. The chapter is remembered first, so that a late prefab is
  // dropped instead of appearing in the next one.
  const { chapter } = steps;
  resLoader.loadRes(`ui/prefabs/guide/${name}`, 'prefab', (_error, prefab) => {
    if (!prefab || steps.chapter !== chapter) return;
    const node = instantiate(prefab);
    // Listed before `begin`, which may return without giving the node a parent, as `GuideTmpNode`
    // does when there is no map.
    steps.onMap.push(node);
    begin(node);
  });
}

const acts: Readonly<Record<string, Act>> = {
  // Numbers pass through `viewName2Id` unchanged, while an unknown name becomes 0.
  [Type.OPEN_UI]: ({ val, args }, steps) => steps.openView(viewName2Id(val), args as object),
  [Type.CLOSE_UI]: ({ val }) => uiManager.close(viewName2Id(val)),
  [Type.CLOSE_LAYER]: ({ val }) => uiManager.closeLayer(viewName2Id(val) as UILayer),

  [Type.PLAY_ARROW_ANIM]: ({ args }, steps) =>
    putOnMap('GuideAnimNode', steps, (node) =>
      node.getComponent(GuideArrowAnim)?.collectNodes(args as ArrowArgs),
    ),
  [Type.TMP]: ({ args }, steps) =>
    putOnMap('GuideTmpNode', steps, (node) =>
      node.getComponent(GuideTmpNode)?.setArgs(args as BubbleArgs),
    ),

  [Type.ADD_EVENTS]({ val }, steps) {
    // A wait with `emit` that already holds runs its callback inside this loop, before the later
    // waits are added.
    for (const wait of valuesOf(val as Collection<GuideWait>)) steps.waits.addGuideEvents(wait);
  },

  [Type.SEND]({ val }) {
    const { ctr, args = {}, type } = val as Sending;
    const request = messageClasses.get(ctr)?.of(args);
    if (request) protoLib.send(request, type);
    else log.error(`The tutorial wants to send ${ctr}, which doesn't exist`);
  },

  [Type.EMIT_EVENTS]({ val }) {
    const events = valuesOf(val as Collection<{ name: string; args?: unknown }>);
    // Listeners get `args` as a single argument, even if it is a list.
    for (const { name, args } of events) EventMgr.emit(event<[unknown]>(name), args);
  },

  [Type.DO_BATTLE]({ args }) {
    // Without an `id`, `doBattle` falls back to 0, which picks the next level for an adventure.
    const { type, id } = args as { type: number; id?: number };
    doBattle(type, id);
  },

  [Type.CHANGE_COMPOSE]({ val }) {
    // 1 stops moving and merging; 0 or a missing `val` allows them again.
    changeCompose(!!val);
  },

  [Type.SKIP_GUIDE_TIP]: (_action, steps) => steps.offerSkip(),
};

/** Unknown names are ignored. */
export function runAction(action: GuideAction, steps: GuideSteps): void {
  acts[action.action]?.(action, steps);
}
