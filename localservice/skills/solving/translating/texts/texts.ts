/** English sentences, each with what it is in the other languages. "{}" stands for a formula, a number or a list of them. */
export type Texts = Record<string, [german: string, spanish: string, french: string]>;
