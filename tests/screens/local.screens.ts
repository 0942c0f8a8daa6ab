import { uploadTestFile } from '../../localservice/testing/testClient.ts';
import { bookFile } from '../../localservice/testing/testFiles.ts';
import { whenSettled } from '../../localservice/testing/testLibrary.ts';
import { elsewhere } from '../support/library.ts';
import { screen } from '../support/screen.ts';

screen('local-start-page', (app) => app.open('/local'));

screen('local-start-page-signed-in', async (app) => {
  const api = elsewhere(app, await app.signIn());
  const sourceContent = await uploadTestFile(api, bookFile(1).subarray(0, 100), 'Chapter 4.pdf');
  await whenSettled(api, (await api.content.createStudySet({ sourceContent })).data._id);
  await app.open('/local');
});
