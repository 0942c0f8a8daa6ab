import { shareSourceFile } from '@/features/studyset/sources/file/shareRemoteFile';
import { shareFile } from '@/platform/otherApps/sharing';
import { showAlert } from '@/platform/view/alert';

jest.mock('@/platform/otherApps/sharing');
jest.mock('@/platform/view/alert');

function serve(status: number) {
  jest.resetAllMocks();
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('bytes', { status }));
  Object.assign(URL, { createObjectURL: () => 'blob:copy', revokeObjectURL() {} });
}

test.each([
  ['AC/DC: live?', 'a.MP3', 'AC_DC_ live_.mp3'],
  ['../../secret', 'a.pdf', '.._.._secret.pdf'],
  ['..', 'a', 'file'],
  ['', 'a', 'file'],
])('%j from %s is shared as %j', async (name, path, shared) => {
  serve(200);
  await shareSourceFile(`https://files.example/${path}`, name);
  expect(shareFile).toHaveBeenCalledWith({ uri: 'blob:copy', name: shared });
});

test('an error page is not passed off as the file', async () => {
  serve(404);
  jest.spyOn(console, 'error').mockImplementation();
  await shareSourceFile('https://files.example/a.pdf', 'Notes');
  expect(shareFile).not.toHaveBeenCalled();
  expect(showAlert).toHaveBeenCalledWith('Error', 'Something went wrong while downloading.');
});
