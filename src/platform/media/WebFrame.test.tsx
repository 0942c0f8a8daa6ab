import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { WebFrame } from '@/platform/media/WebFrame';

const ORIGIN = 'https://front.example';

test('only texts from the frame’s own window and origin are passed on', () => {
  const onMessage = jest.fn();
  render(<WebFrame url={`${ORIGIN}/challenge`} title="Challenge" onMessage={onMessage} />);
  const source = screen.getByTitle<HTMLIFrameElement>('Challenge').contentWindow;

  for (const message of [
    { source: window, origin: ORIGIN, data: 'another window' },
    { source, origin: 'https://elsewhere.example', data: 'another origin' },
    { source, origin: ORIGIN, data: { type: 'not a text' } },
    { source, origin: ORIGIN, data: 'genuine' },
  ]) {
    fireEvent(window, new MessageEvent<unknown>('message', message));
  }

  expect(onMessage.mock.calls).toEqual([['genuine']]);
});

test('a load starts with each new address, and not with each render', () => {
  const onLoadStart = jest.fn();
  const frame = (theme: string) => (
    <WebFrame url={`${ORIGIN}/?theme=${theme}`} title="Challenge" onLoadStart={() => void onLoadStart()} />
  );
  const { rerender } = render(frame('light'));
  rerender(frame('light'));
  rerender(frame('dark'));

  expect(onLoadStart).toHaveBeenCalledTimes(2);
});

describe('a hosted page', () => {
  const HOME = `${ORIGIN}/own/home`;
  const findFrame = () => screen.findByTitle<HTMLIFrameElement>('Guest');

  function host(answer: () => Promise<object> = () => Promise.resolve({}), script = 'window.given = 1') {
    globalThis.fetch = jest.fn(async (url: string) => ({
      ok: true,
      url,
      text: () => Promise.resolve('<!doctype html><script>own()</script>'),
      ...(await answer()),
    })) as never;
    const told = { onMessage: jest.fn(), onError: jest.fn() };
    const hosting = {
      script,
      isOwnPage: (url: string) => url.startsWith(`${ORIGIN}/own/`),
      onNavigate: jest.fn(),
      onLinkOut: jest.fn(),
      onCrash: jest.fn(),
    };
    render(<WebFrame url={HOME} title="Guest" hosting={hosting} {...told} />);
    return told;
  }

  test('is sandboxed, and comes after a script that nothing in it can end early', async () => {
    host(undefined, 'window.given = "<!--<script></ScRiPt><b>"');
    const frame = await findFrame();
    const page = new DOMParser().parseFromString(frame.getAttribute('srcdoc')!, 'text/html');

    expect(frame.getAttribute('sandbox')).toBe('allow-scripts');
    expect(window.eval(page.scripts[0]!.text)).toBe('<!--<script></ScRiPt><b>');
    expect([page.baseURI, [...page.scripts].at(-1)?.text]).toEqual([HOME, 'own()']);
  });

  test('is heard only on the line that it opened first, and no more once it has left', async () => {
    const { onMessage, onError } = host();
    const frame = await findFrame();
    const source = frame.contentWindow;
    function say(text: string, from: MessageEventInit) {
      const line = { onmessage: (_: { data: string }) => {}, close() {} };
      fireEvent(window, new MessageEvent('message', { ...from, data: text, ports: [line as never] }));
      line.onmessage({ data: text });
      return line;
    }

    say('another window', { source: window, origin: 'null' });
    say('another origin', { source, origin: ORIGIN });
    const line = say('genuine', { source, origin: 'null' });
    say('the next page', { source, origin: 'null' });
    fireEvent.load(frame);
    fireEvent.load(frame);
    line.onmessage({ data: 'too late' });

    expect(onMessage.mock.calls).toEqual([['genuine']]);
    expect(onError).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['no answer', () => Promise.reject(new TypeError('Failed to fetch'))],
    ['an error status', () => Promise.resolve({ ok: false, status: 503 })],
    ['a redirect to a foreign page', () => Promise.resolve({ url: `${ORIGIN}/sign-in` })],
  ])('fails at once on %s', async (_, answer) => {
    const { onError } = host(answer);
    await waitFor(() => expect(onError).toHaveBeenCalledTimes(1));
    expect(screen.queryByTitle('Guest')).toBeNull();
  });
});
