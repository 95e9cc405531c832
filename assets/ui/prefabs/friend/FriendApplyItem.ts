/*
 * Builds a row of 632 by 120 for one applicant, taking its contents from the shared applicant
 * parts.
 */
import { FriendApplyItem } from '../../../../src/features/people/friend/FriendApplyItem';
import { applicant } from '../../applicant';
import { row } from '../../kit';

export default row({ size: [632, 120], with: FriendApplyItem }, applicant());
