export function authErrorCode(error: unknown) {
  const { code } = (error ?? {}) as { code?: unknown };
  return typeof code === 'string' && code ? code.toLowerCase() : 'unknown';
}
