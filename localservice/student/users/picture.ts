import { failure } from '../../ground/failures.ts';
import type { Service } from '../service.ts';

function uploadedPicture({ db, uploads }: Service, userId: string) {
  const row = db.get<{ key: string | null }>('SELECT picture_key AS key FROM users WHERE id = ?', userId);
  return row?.key ? uploads.findStored(row.key) : undefined;
}

export function pictureUrl(service: Service, userId: string) {
  const picture = uploadedPicture(service, userId);
  return picture && service.uploads.fileUrl(picture);
}

/** Makes one of the user's uploads their picture, and deletes the one before. Answers its address. */
export function replacePicture(service: Service, userId: string, fileUrl: string) {
  const { db, uploads } = service;
  const previous = uploadedPicture(service, userId);

  const picture = db.transaction(() => {
    const upload = uploads.claim(userId, fileUrl);
    // Any other upload may belong to a study set, and would be deleted with the next change of picture.
    if (upload.uploadType !== 'profile-picture' || !upload.contentType.toLowerCase().startsWith('image/')) {
      throw failure(400, 'INVALID_FILE_URL', 'This file was not uploaded as a profile picture');
    }
    db.run('UPDATE users SET picture_key = ? WHERE id = ?', upload.fileKey, userId);
    return upload;
  });

  if (previous && previous.id !== picture.id) uploads.remove(previous);
  return uploads.fileUrl(picture);
}
