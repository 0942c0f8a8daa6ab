import { createORPCClient } from '@orpc/client';
import type { ContractRouterClient } from '@orpc/contract';
import type { ApiContract } from '@/contract/apiContract';
import type { CallContext } from '@/service/createLink';

/** The road to the service: `api.studySets.get({ id })`. A call that is refused fails with an `ApiError`. */
export const api = createORPCClient<ContractRouterClient<ApiContract, CallContext>>({
  // Building the contract's schemas would hold up the first screen, so they come with the first call.
  call: async (...call) => (await import('@/service/apiLink')).apiLink.call(...call),
});
