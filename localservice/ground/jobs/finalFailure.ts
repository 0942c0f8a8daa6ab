/** Another try would end the same. Its message tells the reason in plain words. */
export class FinalFailure extends Error {}
