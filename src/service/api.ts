import { apiContract } from '@/service/contract/apiContract';
import { API_BASE_PATH } from '@/service/contract/constants';
import { createClient } from '@/service/createClient';

/** The road to the service: `api.studySets.get({ id })`. A call that is refused fails with an `ApiError`. */
export const api = createClient(apiContract, API_BASE_PATH);
