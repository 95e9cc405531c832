import { any, flag, list, map, num, optional, record, rows, str } from './field';

/** What a step does: `action` names it, the others are its arguments. */
interface GuideAction {
  action: string;
  val?: unknown;
  args?: unknown;
}

/** Lists or keyed maps, run in the order of their keys. */
type Collection<T> = T[] | Record<string, T>;

const actions = any<Collection<GuideAction>>();

export const GuideEData = {
  /** Tutorial chapters. */
  chapterEData: rows(
    {
      id: num,
      cons: any<Collection<{ name: string; args: unknown; fun: string }>>(),
      steps: map(
        record({
          pre_events: optional(actions),
          events: actions,
          delay: optional(num),
          /** Milliseconds until the step ends by itself; 0 never. */
          autoFinish: optional(num),
        }),
        [1, 99],
      ),
      /** Keeps the main screen closed while unfinished. */
      gameInit: optional(flag),
      /** 1: finished once ANY step was reported, else once all were. */
      allIds: optional(flag),
      byMainDung: optional(flag),
      breakResult: optional(flag),
      preLoads: optional(any<{ urls?: string[]; dir?: string }>()),
    },
    [1, 327],
  ),
  /** The tutorial dungeons in playing order. */
  MainEData: list(
    record({
      id: str,
      mainId: optional(num),
      dung: optional(record({ id: num, type: num })),
      bg: str,
    }),
  ),
  /** Rules of the battle assistant; lower ids win. */
  NormalEData: rows({
    events: list(record({ name: str, fun: str })),
    args: any<Record<string, unknown>>(),
    steps: any<GuideAction>(),
  }),
  subGuideEData: rows({ steps: map(record({ events: actions })) }),
};
