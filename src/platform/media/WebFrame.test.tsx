import { fireEvent, render, screen } from '@testing-library/react';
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
