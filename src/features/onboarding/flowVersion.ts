/** Goes with every onboarding event, so that one design of the flow can be told from the next. */
export const ONBOARDING_FLOW_VERSION = 'zub-scenes-3';
