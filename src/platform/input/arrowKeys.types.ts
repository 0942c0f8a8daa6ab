/** Props that let arrow keys move something about: by 1 to the right and down, by -1 to the left and up. */
export type ArrowKeyProps = (onMove: (by: { x: number; y: number }) => void) => object;
