// A phone keeps track of focus, keyboard and back button by itself.
export {};
