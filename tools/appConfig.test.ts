import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import type { ConfigContext } from 'expo/config';
import appConfig from '../app.config.ts';

function configWith(t: TestContext, variables: Record<string, string>) {
  t.mock.property(process, 'env', variables as NodeJS.ProcessEnv);
  return appConfig({ config: {} } as ConfigContext);
}

test('a production build that forgets its addresses gets none', (t) => {
  const config = configWith(t, { KESTOVA_APP_VARIANT: 'production', KESTOVA_API_URL: '' });
  assert.deepEqual(JSON.parse(JSON.stringify(config.extra)), { appVariant: 'production' });
  assert.deepEqual(config.android.intentFilters, []);
});

test('an empty setting counts as absent', (t) => {
  const { extra } = configWith(t, { KESTOVA_APP_VARIANT: '', KESTOVA_API_URL: '', KESTOVA_ANALYTICS_KEY: ' ' });
  assert.deepEqual(
    [extra.appVariant, extra.apiUrl, extra.analyticsKey],
    ['development', 'http://localhost:3000', undefined],
  );
});
