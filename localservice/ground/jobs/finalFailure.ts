/** Another try would end the same. Its message tells the reason in plain words. */
export class FinalFailure extends Error {}

/** It took more time or memory than there is for it. Less of it may do. */
export class TooMuch extends Error {}
