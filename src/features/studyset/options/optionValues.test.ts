import { generateRequest } from '@/features/studyset/addMethod/generateRequest';
import { buildOptionsPayload, withSpeaker } from '@/features/studyset/options/optionValues';

test.each<[...Parameters<typeof buildOptionsPayload>, object]>([
  ['quiz', { customInstructions: '  ' }, {}],
  ['quiz', { amount: 'few', difficulty: undefined }, { quiz: { questionCount: 'few' } }],
  [
    'personalTutor',
    { length: 'detailed', customInstructions: ' Cells ' },
    { personalTutor: { length: 'detailed', customInstructions: 'Cells' } },
  ],
  ['podcast', { speakers: ['jubo'], length: 'auto' }, { podcast: { speaker1: 'jubo', length: 'auto' } }],
])('%s with %j sends %j', (method, values, options) => {
  expect(buildOptionsPayload(method, values)).toStrictEqual(options);
});

test('the add tab sends its methods in a fixed order, only their options, and speakers only as a pair', () => {
  const values = { podcast: { speakers: ['jubo'] }, quiz: { amount: 'many' } } as const;
  expect(generateRequest(['personalTutor', 'podcast', 'notes'], values)).toStrictEqual({
    methods: ['notes', 'podcast', 'personalTutor'],
    options: {},
  });

  const speakers = ['jubo', 'zorra', 'zorra', 'tovik'].reduce<readonly string[]>(withSpeaker, []);
  expect(generateRequest(['podcast'], { podcast: { speakers } }).options).toEqual({
    podcast: { speaker1: 'zorra', speaker2: 'tovik' },
  });
});
