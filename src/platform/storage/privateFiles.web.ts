// The browser's private file system. Unlike a "blob:" address, the address of a file in it outlasts the page.
const SCHEME = 'private:';

export const privateUri = (folder: string, name: string) => `${SCHEME}${folder}/${name}`;
export const isPrivateUri = (uri: string) => uri.startsWith(SCHEME);

export async function privateFolder(name: string) {
  return (await navigator.storage.getDirectory()).getDirectoryHandle(name, { create: true });
}

async function locate(uri: string) {
  const [folder = '', name = ''] = uri.slice(SCHEME.length).split('/');
  return { folder: await privateFolder(folder), name };
}

export async function readPrivateFile(uri: string) {
  const { folder, name } = await locate(uri);
  return (await folder.getFileHandle(name)).getFile();
}

export async function deletePrivateFile(uri: string) {
  const { folder, name } = await locate(uri);
  await folder.removeEntry(name);
}
