// The places of recording, the now-playing card and the live conversation in the provider tree. They hold nothing yet.
import type { PropsWithChildren } from 'react';

export const RecordingProvider = ({ children }: PropsWithChildren) => children;
export const LivePodcastProvider = ({ children }: PropsWithChildren) => children;
export const FloatingAudioIndicator = () => null;
