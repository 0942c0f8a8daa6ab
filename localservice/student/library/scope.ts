/** A list of study sets with a custom order of its own: a user's whole library, or one folder. */
export type Scope = { column: 'user_id' | 'folder_id'; id: string; position: 'library_position' | 'folder_position' };

export const libraryScope = (userId: string): Scope => ({
  column: 'user_id',
  id: userId,
  position: 'library_position',
});

/** The caller has checked whose folder it is. */
export const folderScope = (folderId: string): Scope => ({
  column: 'folder_id',
  id: folderId,
  position: 'folder_position',
});
