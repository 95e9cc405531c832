import { Code } from '../../Code';

/** The state of a reward, in the numbers used by the client. */
export const [NOT_YET, CLAIMABLE, CLAIMED] = [0, 1, 2];

/** Takes the code that refuses the claim, or undefined. */
export const statusFor = (fault: Code | undefined): number =>
  fault === Code.REWARD_CLAIMED ? CLAIMED : fault ? NOT_YET : CLAIMABLE;
