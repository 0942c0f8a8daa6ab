import { Fragment, type ReactNode } from 'react';
import { analyticsClient } from '@/core/analytics/client';

const TapCapture = analyticsClient?.TapCapture ?? Fragment;

export function AnalyticsProvider({ children }: { children: ReactNode }) {
  return <TapCapture>{children}</TapCapture>;
}
