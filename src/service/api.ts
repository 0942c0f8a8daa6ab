import { createORPCClient } from '@orpc/client';
import type { ContractRouterClient } from '@orpc/contract';
import type { ApiContract } from '@/contract/apiContract';
import { loadLink } from '@/service/loadLink';
import type { CallContext } from '@/service/retries';

/** The road to the service: `api.studySets.get({ id })`. A call that is refused fails with an `ApiError`. */
export const api = createORPCClient<ContractRouterClient<ApiContract, CallContext>>({
  call: async (path, input, options) => (await loadLink({ path, ...options })).call(path, input, options),
});
