import { createContext, use, useState, type ReactNode } from 'react';

type LibraryFolder = {
  /** Null for all study sets. */
  selectedFolderId: string | null;
  selectFolder: (folderId: string | null) => void;
};

const LibraryFolderContext = createContext<LibraryFolder | null>(null);

/** Holds which folder the library shows, until the app is closed. */
export function LibraryFolderProvider({ children }: { children: ReactNode }) {
  const [selectedFolderId, selectFolder] = useState<string | null>(null);
  return <LibraryFolderContext value={{ selectedFolderId, selectFolder }}>{children}</LibraryFolderContext>;
}

export function useLibraryFolder(): LibraryFolder {
  const libraryFolder = use(LibraryFolderContext);
  if (!libraryFolder) throw new Error('useLibraryFolder must be used within a LibraryFolderProvider');
  return libraryFolder;
}
