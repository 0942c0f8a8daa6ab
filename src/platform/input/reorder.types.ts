type Options = {
  /** Where the control stands in a grid, row by row. */
  position: number;
  count: number;
  columns: number;
  /** Names a place that the control can be moved to. */
  labelOf: (position: number) => string;
  onMove: (position: number) => void;
};

/** The props of a control that can be moved among its like, also by somebody who can't drag it. */
export type ReorderProps = (options: Options) => object;
