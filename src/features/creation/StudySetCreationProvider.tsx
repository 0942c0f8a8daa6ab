import { createContext, use, useState, type ReactNode } from 'react';

export type TextInputMethod = 'pasteText' | 'pasteLink' | 'pasteYoutube';
export type StudySetInputMethod = 'record' | 'camera' | 'photos' | 'file' | 'googleDrive' | TextInputMethod;

/** A `folderId` holds for one creation: "all" means no folder, and without one it is the folder the library shows. */
export type StudySetCreationHandlers = {
  /** Does what the create menu's entry does, over whatever screen is showing. */
  startMethod: (method: StudySetInputMethod, folderId?: string) => void;
  /** Opens the dialog for pasted text with this text in it. */
  startFromText: (text: string) => void;
  /** Creates a set from the topic at once, and opens it. */
  submitTopic: (topic: string, folderId?: string) => void;
};

function createRegistry() {
  let held: StudySetCreationHandlers | null = null;
  const forwarders: StudySetCreationHandlers = {
    startMethod: (method, folderId) => held?.startMethod(method, folderId),
    startFromText: (text) => held?.startFromText(text),
    submitTopic: (topic, folderId) => held?.submitTopic(topic, folderId),
  };
  return {
    ...forwarders,
    registerHandlers: (handlers: StudySetCreationHandlers | null) => void (held = handlers),
    isAvailable: () => held !== null,
  };
}

const StudySetCreationContext = createContext<ReturnType<typeof createRegistry> | null>(null);

/** Lets any screen start a creation, which the home runs. While no home is mounted, calls are dropped. */
export function StudySetCreationProvider({ children }: { children: ReactNode }) {
  const [registry] = useState(createRegistry);
  return <StudySetCreationContext value={registry}>{children}</StudySetCreationContext>;
}

export function useStudySetCreation() {
  const registry = use(StudySetCreationContext);
  if (!registry) throw new Error('useStudySetCreation must be used within a StudySetCreationProvider');
  return registry;
}
