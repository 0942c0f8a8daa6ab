import { render, screen, waitFor } from '@testing-library/react';
import type { ReactElement } from 'react';
import { darkColours, lightColours } from '@/ui/theme/palette';
import { ThemeContext, type ThemeContextValue } from '@/ui/theme/useTheme';
import type { IconName } from './iconMap';
import { KestovaIcon, ThemedKestovaIcon } from './KestovaIcon';

const draw = (icon: ReactElement) => render(icon).container.querySelector('svg')!;

const inDark = (icon: ReactElement) => (
  <ThemeContext value={{ isDark: true } as ThemeContextValue}>{icon}</ThemeContext>
);

const fills = (svg: Element) => [...svg.querySelectorAll('[fill]')].map((path) => path.getAttribute('fill'));

test('the small drawing serves up to size 24', () => {
  const hasSparkle = (size: number) => fills(draw(<KestovaIcon name="solve" size={size} />)).includes('#FFF4DE');
  expect([16, 24, 25].map(hasSparkle)).toEqual([false, false, true]);
});

test('the on-colour tone repaints an icon, unless it has no such variant', () => {
  expect(fills(draw(<KestovaIcon name="back-arrow-graphite" tone="on-color" />))).toEqual(['#FFF7EF']);
  expect(draw(<KestovaIcon name="close" tone="on-color" />).innerHTML).toBe(
    draw(<KestovaIcon name="close" />).innerHTML,
  );
});

test('two instances clip to ids of their own', () => {
  const ids = [draw(<KestovaIcon name="quiz" />), draw(<KestovaIcon name="quiz" />)].map((svg) => {
    const id = svg.querySelector('clipPath')?.id;
    expect(id).toMatch(/^sti[\w-]+-gloss$/);
    expect(svg.querySelector('[clip-path]')?.getAttribute('clip-path')).toBe(`url(#${id})`);
    return id;
  });
  expect(ids[0]).not.toBe(ids[1]);
});

test('a scene, which comes later, keeps its width meanwhile and is three quarters as high', async () => {
  const { container } = render(<KestovaIcon name="empty-desk" size={80} accessibilityLabel="Desk" />);
  expect((container.firstElementChild as HTMLElement).style.width).toBe('80px');
  const svg = await screen.findByRole('img', { name: 'Desk' });
  expect(['viewBox', 'width', 'height'].map((name) => svg.getAttribute(name))).toEqual(['0 0 160 120', '80', '60']);
});

test('line icons take the text colour of the theme unless given one', () => {
  const icons = [
    <KestovaIcon name="close" />,
    inDark(<KestovaIcon name="close" />),
    <KestovaIcon name="close" color="red" />,
  ];
  expect(icons.map((icon) => draw(icon).getAttribute('color'))).toEqual([lightColours.fg, darkColours.fg, 'red']);
});

test('only a labelled icon is announced', () => {
  expect(draw(<KestovaIcon name="quiz" />).getAttribute('aria-hidden')).toBe('true');
  expect(draw(<KestovaIcon name="quiz" accessibilityLabel="Quiz" />)).toBe(screen.getByRole('img', { name: 'Quiz' }));
});

test('an unknown name draws nothing', async () => {
  const { container } = render(<KestovaIcon name={'constructor' as IconName} />);
  await waitFor(() => expect(container.innerHTML).toBe(''));
});

test('twins follow the theme', () => {
  const twins = <ThemedKestovaIcon light="back-arrow-graphite" dark="back-arrow-silver" />;
  expect([fills(draw(twins)), fills(draw(inDark(twins)))]).toEqual([['#5E585F'], ['#D2CDCF']]);
});
