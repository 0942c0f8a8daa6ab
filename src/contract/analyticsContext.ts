export type AnalyticsProperties = Record<string, string | number | boolean | null | undefined>;
export type AnalyticsContextAttributes = Record<`data-ph-capture-attribute-${string}`, string | number | boolean>;

/** The attributes through which a control's tap is captured with these properties. Spread them beside "ph-label". */
export function analyticsContext(properties: AnalyticsProperties): AnalyticsContextAttributes {
  const attributes: AnalyticsContextAttributes = {};
  for (const [key, value] of Object.entries(properties)) {
    if (value != null) attributes[`data-ph-capture-attribute-${key}`] = value;
  }
  return attributes;
}
