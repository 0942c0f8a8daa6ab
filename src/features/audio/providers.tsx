// The places of recording and the now-playing card in the provider tree. They hold nothing yet.
import type { PropsWithChildren } from 'react';

export const RecordingProvider = ({ children }: PropsWithChildren) => children;
export const FloatingAudioIndicator = () => null;
