import type { ComponentType, ReactNode } from 'react';

type EventValue = string | number | boolean | null | undefined | readonly EventValue[] | EventProperties;
export type EventProperties = { [name: string]: EventValue };

export type AnalyticsOptions = {
  key: string;
  /** The SDK's own host when absent. */
  host?: string;
  /** Asked before each event leaves the device: the properties to send it with, or nothing to drop it. */
  beforeSend: (event: string, properties: EventProperties) => EventProperties | undefined;
  /** Decides when a browser fetches the SDK. A phone has it already. */
  fetchSdk: <Sdk>(load: () => Promise<Sdk>) => Promise<Sdk>;
};

export type AnalyticsClient = {
  ready(): Promise<void>;
  capture(event: string, properties?: EventProperties): void;
  screen(name: string): void;
  identify(id: string, properties: EventProperties): void;
  reset(): void;
  /** Sets properties that every later event carries, until the next reset. */
  register(properties: EventProperties): void;
  /** Empty until the client is ready. */
  getDistinctId(): string;
  /** Captures the taps on labelled controls beneath it. */
  TapCapture: ComponentType<{ children: ReactNode }>;
};
