// What `jest.mock('@/service/api')` puts in place of the client.
export { fakeApi as api } from '@/service/testing/fakeService';
