import type { VirtualList } from '../../../../engine';
import { InteAwardStatus } from './IntegralEnum';

const SCROLL_SECONDS = 0.5;

interface Row {
  readonly gain: readonly { readonly status: number }[];
}

const isClaimable = ({ gain }: Row) => gain.some(({ status }) => status === InteAwardStatus.Gain);

/** Scrolls a season's track: once a waiting reward is claimed, the next one takes its place. */
export class NextClaim {
  private first = -1;

  /** `before`: how many rows in front of it stay in view. */
  constructor(
    private readonly list: VirtualList,
    private readonly before = 0,
  ) {}

  update(rows: readonly Row[]): void {
    const last = this.first;
    this.first = rows.findIndex(isClaimable);
    if (last >= 0 && this.first > last)
      this.list.scrollTo(this.first - this.before, SCROLL_SECONDS);
  }
}
