import { arrowNavigationLayout, cardWidth } from '@/features/study/kit/layout';

test.each([
  { width: 390, height: 844, inset: 34, footer: { buttonSize: 48, bottomMargin: 34, height: 98 }, card: 358 },
  { width: 767, height: 1024, inset: 10, footer: { buttonSize: 48, bottomMargin: 16, height: 80 }, card: 735 },
  { width: 1024, height: 768, inset: 0, footer: { buttonSize: 44, bottomMargin: 8, height: 64 }, card: 600 },
])('a window of $width by $height with an inset of $inset', ({ inset, footer, card, ...size }) => {
  expect(arrowNavigationLayout(size, inset)).toMatchObject(footer);
  expect(cardWidth(size)).toBe(card);
});
