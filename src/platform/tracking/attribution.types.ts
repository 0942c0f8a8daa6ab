type AttributionEvent = 'Registration' | 'Login';

export type AttributionSdk = {
  start(options: {
    storeAppId: string;
    tikTokAppId: string;
    accessToken: string;
    debug: boolean;
    disablePaymentTracking: boolean;
  }): Promise<unknown>;
  identify(user: { externalId: string; name?: string; email?: string }): Promise<unknown>;
  logout(): Promise<unknown>;
  track(event: AttributionEvent): Promise<unknown>;
  flush(): Promise<unknown>;
};
