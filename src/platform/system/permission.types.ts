export type Permission = { granted: boolean; canAskAgain: boolean };

/** `get` reads a permission without a prompt; `request` may show one. */
export type PermissionAccess = { get: () => Promise<Permission>; request: () => Promise<Permission> };
