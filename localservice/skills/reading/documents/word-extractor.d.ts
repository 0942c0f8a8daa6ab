/**
 * Types for `word-extractor`, whose `extract` resolves to a document with `getBody`.
 */
declare module 'word-extractor' {
  export default class WordExtractor {
    extract(file: Buffer): Promise<{ getBody(options: { filterUnicode: boolean }): string }>;
  }
}
