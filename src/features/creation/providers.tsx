// The places of shared-in content and of the creation handlers in the provider tree. They hold nothing yet.
import type { PropsWithChildren } from 'react';

export const ShareIntentProvider = ({ children }: PropsWithChildren) => children;
export const StudySetCreationProvider = ({ children }: PropsWithChildren) => children;
