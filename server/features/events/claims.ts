import { Code } from '../../Code';

/** How far a reward is, as clients know it. */
export const [NOT_YET, CLAIMABLE, CLAIMED] = [0, 1, 2];

/** By the code that refuses the claim, or nothing. */
export const statusFor = (fault: Code | undefined): number =>
  fault === Code.REWARD_CLAIMED ? CLAIMED : fault ? NOT_YET : CLAIMABLE;
