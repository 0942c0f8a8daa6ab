import { analyticsContext } from './analyticsContext.ts';

test('every value but null and undefined becomes an attribute', () => {
  expect(analyticsContext({ list_position: 0, selected: false, folder_id: undefined, topic: null })).toStrictEqual({
    'data-ph-capture-attribute-list_position': 0,
    'data-ph-capture-attribute-selected': false,
  });
});
