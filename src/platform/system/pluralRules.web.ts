// Every browser has plural rules of its own.
export {};
