import { event } from '../../../../engine';

export const IntegralEvent = {
  /** The road of the season has come. */
  INTEGRALVIEW_UPDATA: event('INTEGRALVIEW_UPDATA'),
};
