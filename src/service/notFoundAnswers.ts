import { createListeners } from '@/core/createListeners';

/** Heard whenever the service doesn't find what a call is about, as after a deletion on another device. */
export const notFoundAnswers = createListeners();
