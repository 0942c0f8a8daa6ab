import { apiContract } from '@/contract/apiContract';
import { API_BASE_PATH } from '@/contract/constants';
import { createLink } from '@/service/createLink';

/** Only `loadLink` imports this, and on demand. */
export const apiLink = createLink(apiContract, API_BASE_PATH);
