// As much as the book reader's types name of it.
declare const JSZip: unknown;
type JSZip = object;
export = JSZip;
