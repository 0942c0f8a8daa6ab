import { renderHook } from '@testing-library/react';
import { firstName } from '@/ui/text/firstName';
import { useTranslatedStatus, useTranslatedSubject } from '@/ui/text/labels';

jest.mock('@/core/localisation/useTranslate', () => ({ useTranslate: () => (key: string) => `«${key}»` }));

test('known statuses and subjects are translated in any case, others stay as they are', () => {
  const status = renderHook(useTranslatedStatus).result.current;
  const subject = renderHook(useTranslatedSubject).result.current;

  expect(['MASTERED', 'constructor'].map(status)).toEqual(['«Mastered»', 'constructor']);
  expect(['math', '', null, 'languages'].map(subject)).toEqual(['«Math»', '«General»', '«General»', 'languages']);
});

test('firstName takes the first word', () => {
  expect(['  Mara \t Lind ', '   ', undefined].map(firstName)).toEqual(['Mara', '', '']);
});
