import { render, screen } from '@testing-library/react';
import { MobileTurnstile } from '@/features/account/signIn/captcha/MobileTurnstile';
import { captchaFrame, captchaPosts, passCaptcha } from '@/features/account/signIn/testing/renderSignIn';

function renderWidget() {
  const reports: unknown[] = [];
  const report = (value: unknown) => void reports.push(value);
  const widget = (isDark: boolean) => (
    <MobileTurnstile action="signup" isDark={isDark} onTokenChange={report} onInteractionChange={report} />
  );
  const { rerender } = render(widget(false));
  return { reports, turnDark: () => rerender(widget(true)) };
}

test.each<[string, unknown[], boolean]>([
  ['{"type":"success","token":"abc"}', ['abc', false], false],
  ['{"type":"hidden"}', [false], false],
  ['{"type":"interactive"}', [true], true],
  ['{"type":"error"}', [null], true],
  ['{"type":"expired"}', [null], true],
  ['{"type":"timeout"}', [null], true],
  ['{"type":"unsupported"}', [null], true],
  ['{"type":"success","token":""}', [], true],
  ['{"type":"success","token":7}', [], true],
  ['{"type":"other"}', [], true],
  ['["success"]', [], true],
  ['null', [], true],
  ['success', [], true],
])('a shown challenge that posts %s reports %j', (message, expected, staysShown) => {
  const { reports } = renderWidget();
  captchaPosts('{"type":"interactive"}');
  captchaPosts(message);

  expect(reports).toEqual([null, true, ...expected]);
  expect(screen.getByTestId('captcha').hasAttribute('inert')).toBe(!staysShown);
});

test('a change of theme loads the page anew and takes the token back', () => {
  const { reports, turnDark } = renderWidget();
  passCaptcha('abc');
  turnDark();

  expect(captchaFrame().src).toMatch(/\/mobile-turnstile\.html\?action=signup&theme=dark$/);
  expect(reports).toEqual([null, 'abc', false, null]);
});
