/** Somebody's browser, as far as the account service can tell: it keeps cookies and names its origin. */
export function testBrowser(origin: string, cookie?: string, send = fetch) {
  const cookies = new Map<string, string>();

  function keep(setCookie: string) {
    const [name = '', value = ''] = setCookie.split(';')[0]?.split('=') ?? [];
    if (value) cookies.set(name, value);
    else cookies.delete(name);
  }
  if (cookie) keep(cookie);

  async function request(url: string, init: { method?: string; body?: string; headers?: object } = {}) {
    const cookie = [...cookies].map((pair) => pair.join('=')).join('; ');
    const headers = { origin, cookie, ...init.headers };
    const answer = await send(new URL(url, origin), { ...init, headers, redirect: 'manual' });
    answer.headers.getSetCookie().forEach(keep);
    return answer;
  }

  /** Calls the account service: a POST with a body, a GET without. */
  async function auth<Body = { code?: string }>(path: string, body?: object, headers?: object) {
    const post = {
      method: 'POST',
      body: JSON.stringify(body),
      headers: { 'content-type': 'application/json', ...headers },
    };
    const answer = await request(`/api/auth/${path}`, body && post);
    return { status: answer.status, body: (await answer.json()) as Body };
  }

  async function solveCaptcha() {
    const { token } = (await (await request('/local/captcha', { method: 'POST' })).json()) as { token: string };
    return { 'x-captcha-response': token };
  }

  /** Where the answer to a request leads. */
  async function follow(url: string, form?: Record<string, string>) {
    const answer = await request(url, form && { method: 'POST', body: new URLSearchParams(form).toString() });
    return new URL(answer.headers.get('location') ?? `/status/${answer.status}`, origin);
  }

  return {
    request,
    auth,
    follow,
    solveCaptcha,
    authWithCaptcha: async (path: string, body: object) => auth(path, body, await solveCaptcha()),
    user: async () =>
      (await auth<{ user: { id: string; name: string; email: string } } | null>('get-session')).body?.user,
  };
}
