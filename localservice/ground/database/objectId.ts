import { randomBytes } from 'node:crypto';

/** An id of the form that the contract asks for: 24 hexadecimal digits, in lower case. */
export function newObjectId() {
  return randomBytes(12).toString('hex');
}
