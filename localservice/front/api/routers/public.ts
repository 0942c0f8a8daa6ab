import app from '../../../../app.json' with { type: 'json' };
import { anyone, success } from '../procedures.ts';

/** Raise this when the contract changes in a way that older apps can't follow. */
const OLDEST_USABLE_VERSION = '1.0.0';

export const publicRouter = {
  getAppVersion: anyone.public.getAppVersion.handler(() =>
    success({ min_android: OLDEST_USABLE_VERSION, latest_android: app.expo.version }),
  ),
};
