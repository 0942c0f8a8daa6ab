import { expect, type Page } from '@playwright/test';
import type { SentMail } from '../../localservice/student/accounts/mailbox.ts';
import type { TestUser, TestUserWish } from '../../localservice/testing/testUsers.ts';
import { auditAccessibility } from './accessibility.ts';

/** The context attributes that single one control out of several with the same label. */
type Context = Record<string, string | number | boolean>;

export type App = ReturnType<typeof driveApp>;

/** The app as a journey handles it. With `audits`, axe-core looks at every screen and dialog that is met. */
export function driveApp(page: Page, origin: string, { audits }: { audits: boolean }) {
  const audited = new Set<string>();

  function control(label: string, context: Context = {}) {
    const attributes = Object.entries(context).map(([key, value]) => `[data-ph-capture-attribute-${key}="${value}"]`);
    return page.locator(`[data-ph-label="${label}"]${attributes.join('')}`).filter({ visible: true });
  }

  const audit = () => auditAccessibility(page);

  async function auditIfNew() {
    if (!audits) return;
    const place = await page
      .locator('[data-testid^="screen."], [aria-modal="true"]')
      .filter({ visible: true })
      .evaluateAll((layers) => layers.map((layer) => layer.getAttribute('data-testid') ?? layer.ariaLabel).join());
    if (!place || audited.has(place)) return;
    audited.add(place);
    await audit();
  }

  /** Calls a switch of the service's test mode. */
  async function testSwitch<Answer = unknown>(path: string, data: object = {}) {
    const response = await page.request.post(`/local/test/${path}`, { data });
    await expect(response).toBeOK();
    return (response.status() === 204 ? undefined : await response.json()) as Answer;
  }

  /** Puts values into the device's storage before the app first starts. A reload doesn't bring them back. */
  async function store(values: Record<string, string>) {
    await page.addInitScript(
      ([mark, entries]) => {
        if (window !== window.top || localStorage.getItem(mark)) return;
        localStorage.setItem(mark, 'done');
        for (const [key, value] of entries) localStorage.setItem(key, value);
      },
      [`seeded:${crypto.randomUUID()}`, Object.entries(values)] as const,
    );
  }

  /** Leaves the device as that user's last visit would have. Call it before `open`. */
  async function resumeVisit(user: TestUser) {
    const [name = '', value = ''] = user.cookie.split('=');
    await page.context().addCookies([{ name, value, url: origin, httpOnly: true, sameSite: 'Lax' }]);
    const cached = { id: user.id, email: user.email, name: user.name, photoUrl: null, createdAt: user.createdAt };
    await store({ has_completed_onboarding: 'true', kestova_user: JSON.stringify(cached) });
  }

  return {
    page,
    origin,
    control,
    audit,
    auditIfNew,
    testSwitch,
    store,
    resumeVisit,

    toast: (hasText: string | RegExp) => page.getByTestId('notification-banner').filter({ hasText }),

    createUser: (wish: TestUserWish = {}) => testSwitch<TestUser>('users', wish),

    /** Makes a new user, who is signed in when the app opens. */
    async signIn(wish: TestUserWish = {}) {
      const user = await testSwitch<TestUser>('users', wish);
      await resumeVisit(user);
      return user;
    },

    async open(path = '/') {
      await page.goto(path);
    },

    /** Presses the browser's back button, once the app is listening for it again. */
    async back() {
      await page.waitForFunction(() => (history.state as { backGuard?: boolean } | null)?.backGuard);
      await page.goBack();
    },

    /** Waits until the route of that name shows. */
    async expectScreen(route: string) {
      await expect(page.getByTestId(`screen.${route}`).filter({ visible: true }).last()).toBeVisible();
      await auditIfNew();
    },

    async tap(label: string, context?: Context) {
      await control(label, context).waitFor();
      await auditIfNew();
      await control(label, context).click();
    },

    async mailsTo(address: string) {
      const response = await page.request.get('/local/test/mails', { params: { to: address } });
      return (await response.json()) as SentMail[];
    },
  };
}
