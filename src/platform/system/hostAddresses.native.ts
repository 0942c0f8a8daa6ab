/** A phone uses the addresses of its build as they are. */
export const hostAddresses: Record<string, string> = {};
