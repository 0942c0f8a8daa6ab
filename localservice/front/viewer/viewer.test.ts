/*
 * Asks the viewer for uploaded files and for addresses that it must refuse. Both tests share one
 * server, and the view requests carry no session: only the uploads go through the signed-in
 * client.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { signInTestUser, uploadTestFile } from '../../testing/testClient.ts';
import { docxFile } from '../../testing/testFiles.ts';
import { startTestServer } from '../../testing/testServer.ts';

const server = await startTestServer();
const { api } = await signInTestUser(server);

const view = (url: string) => fetch(`${server.origin}/viewerng/viewer?embedded=true&url=${encodeURIComponent(url)}`);

test('an office file shows as its text, without a session, and nothing in it becomes markup', async () => {
  const docx = docxFile('<w:p><w:r><w:t>Use &lt;script&gt; for **code**.</w:t></w:r></w:p>');
  const page = await (await view(await uploadTestFile(api, docx, '<i>.docx'))).text();
  // The s flag lets the dot run across lines, from the title to the text.
  assert.match(page, /<title>&lt;i&gt;\.docx<.*Use &lt;script&gt; for <b>code<\/b>\./s);

  assert.match(await (await view(await uploadTestFile(api, 'cut', 'cut.pptx'))).text(), /be shown\. It is damaged/);
});

test('nothing else is shown or served', async () => {
  // The encoded slashes keep fetch from resolving the dots itself, so the path reaches the server
  // as written and the route has to turn it down.
  const answers = [
    ...['', 'https://example.org/a.pdf', `${server.origin}/local`, `${server.origin}/storage/files/0/a.pdf`].map(view),
    fetch(`${server.origin}/viewerng/scripts/..%2F..%2Ffflate%2Fesm%2Findex.mjs`),
  ];
  for (const answer of answers) assert.equal((await answer).status, 404);
});
