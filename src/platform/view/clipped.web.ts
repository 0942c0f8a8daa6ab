/** The style of a view that cuts off what reaches out of it. What is merely hidden, a browser would still scroll to. */
export const CLIPPED: object = { overflow: 'clip' };
