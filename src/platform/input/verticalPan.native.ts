/** A phone shares touches between scroll views and gestures by itself. */
export const VERTICAL_PAN_PROPS: object = {};
