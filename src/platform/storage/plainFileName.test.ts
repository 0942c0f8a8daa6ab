import { plainFileName } from '@/platform/storage/plainFileName';

test.each([
  ['Week 3 – notes.pdf', 'Week 3 – notes.pdf'],
  ['../../databases/app.db', 'app.db'],
  ['..\\secret\u0000.txt', 'secret.txt'],
  ['folder/..', 'file'],
  ['', 'file'],
])('%j is saved as %j', (name, plain) => {
  expect(plainFileName(name)).toBe(plain);
});
