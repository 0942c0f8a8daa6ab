import { foldedZub, keyboardRoom, sceneLayout, titleScale } from '@/features/onboarding/scene/sceneLayout';

const phone = (size: number) => size;

test.each([
  ['peek', 800, 100, { panelHeight: 304, zub: { size: 138, x: 248, y: 152 } }],
  ['peek', 400, 90, { panelHeight: 152, zub: { size: 98, x: 288, y: 40 } }],
  ['corner', 800, 300, { panelHeight: 320, zub: { size: 112, x: 276, y: 204 } }],
  [undefined, 800, 200, { panelHeight: 228 }],
  ['hero', 1000, 150, { panelHeight: 580, zub: { size: 160, x: 120, y: 291.2 } }],
  ['hero', 700, 150, { panelHeight: 294, zub: { size: 120, x: 140, y: 158 } }],
  // The full panel would end at 464, inside the footer.
  ['hero', 800, 150, { panelHeight: 304, zub: { size: 120, x: 140, y: 158 } }],
  // Large text leaves no room for a mascot.
  ['hero', 800, 320, { panelHeight: 348 }],
] as const)('a mascot placed %s, %d high, under a title that ends at %d', (placement, height, titleBottom, layout) => {
  expect(sceneLayout(placement, { contentWidth: 400, height, titleBottom, footerHeight: 350 }, phone)).toEqual(layout);
});

test.each([
  [400, 450, { collapse: 0, rise: 0, scroll: 0 }],
  [500, 450, { collapse: 50, rise: 0, scroll: 0 }],
  [600, 450, { collapse: 80, rise: 0, scroll: 70 }],
  [600, 280, { collapse: 80, rise: 36, scroll: 204 }],
])('a field that ends at %d is lifted over a footer at %d', (fieldBottom, footerTop, room) => {
  expect(keyboardRoom({ fieldBottom, footerTop, fieldRoom: 96, panelHeight: 300, collapsiblePanel: 80 })).toEqual(room);
});

test('the mascot rises to the title, then shrinks towards its end', () => {
  const box = { size: 138, x: 200, y: 150 };
  expect(foldedZub(box, 60, 60)).toEqual({ size: 138, x: 200, y: 90 });
  expect(foldedZub(box, 120, 60)).toEqual({ size: 108, x: 230, y: 60 });
});

test.each([
  ['What best describes you?', false],
  ['以下哪一项最符合你的情况和身份呢？', false],
  ['Что вас характеризует?', true],
  ['மைட்டோகாண்ட்ரியாவின் பணி என்ன?', true],
])('beside the mascot "%s" is set smaller: %p', (title, isSmaller) => {
  expect(titleScale(title, 29, 180) < 1).toBe(isSmaller);
});
