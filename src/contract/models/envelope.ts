/** The answer of a change that has nothing to report but that it was made. */
export type Acknowledgement = { status: 'success' };

/** Some answers wrap their payload; callers read through `data`. */
export type Envelope<Payload> = Acknowledgement & { data: Payload };
