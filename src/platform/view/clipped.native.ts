/** The style of a view that cuts off what reaches out of it. */
export const CLIPPED: object = { overflow: 'hidden' };
