import { createContext, type ReactNode } from 'react';

/** What the header's profile button shows. The shell provides the signed-in user's avatar. */
export const HeaderAvatarContext = createContext<ReactNode>(null);
