import { Hono } from 'hono';
import { apiRoutes } from './front/api/apiRoutes.ts';
import { storageRoutes } from './front/api/storageRoutes.ts';
import { labRoutes } from './front/lab/labRoutes.ts';
import { captchaPage } from './front/pages/captchaPage.ts';
import { consentPages } from './front/pages/consentPage.ts';
import { drivePages } from './front/pages/drivePages.ts';
import { LANGUAGE_PATH, languageRoutes } from './front/pages/languageSection.ts';
import { legalPages } from './front/pages/legalPages.ts';
import { SAMPLES_PATH, samplesRoutes } from './front/pages/samplesSection.ts';
import { SPEECH_PATH, speechRoutes } from './front/pages/speechSection.ts';
import { startPage } from './front/pages/startPage.ts';
import { VIEWER_PATH } from './front/viewer/viewerPages.ts';
import { viewerRoutes } from './front/viewer/viewerRoutes.ts';
import { STORAGE_PATH } from './ground/storage/addresses.ts';
import { CONSENT_PATH } from './student/accounts/socialProviders.ts';
import type { Service } from './student/service.ts';
import { faultsOnTheWay } from './testing/faultsOnTheWay.ts';
import { testSwitches } from './testing/testSwitches.ts';

/** Everything on the one origin. What the service doesn't answer itself belongs to `webApp`. */
export function createRoutes(service: Service, webApp?: Hono) {
  const app = new Hono();
  const { host } = new URL(service.origin);

  // Cookies belong to one host name, and a foreign name that points here must not read the mailbox.
  app.use(async (c, next) => {
    const url = new URL(c.req.url);
    return url.host === host ? next() : c.redirect(service.origin + url.pathname + url.search, 307);
  });

  if (service.testMode) app.route('/', faultsOnTheWay(service));
  app.on(['GET', 'POST'], '/api/auth/*', (c) => service.accounts.handler(c.req.raw));
  app.route('/', apiRoutes(service));
  app.route(STORAGE_PATH, storageRoutes(service));
  app.route(VIEWER_PATH, viewerRoutes(service.uploads));
  app.route('/', captchaPage(service));
  app.route('/', legalPages());
  app.route('/', labRoutes());
  // A foreign page could lay its own buttons over these.
  app.use('/local/*', async (c, next) => {
    await next();
    c.header('Content-Security-Policy', "frame-ancestors 'none'");
  });
  app.route(CONSENT_PATH, consentPages(service));
  app.route('/', drivePages(service));
  app.route('/local', startPage(service));
  app.route(SAMPLES_PATH, samplesRoutes(service));
  app.route(LANGUAGE_PATH, languageRoutes(service));
  app.route(SPEECH_PATH, speechRoutes(service));
  if (service.testMode) app.route('/local/test', testSwitches(service));
  app.all('/local/*', (c) => c.notFound());
  if (webApp) app.route('/', webApp);

  return app;
}
