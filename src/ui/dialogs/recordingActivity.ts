import { createContext } from 'react';

/** Whether a lecture is being recorded. The recording feature provides it; dialogs then minimise instead of closing. */
export const RecordingActiveContext = createContext(false);
