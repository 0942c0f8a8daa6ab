/** The props that mark a button as the current one of its group. On a page, a button may not be "selected". */
export function currentChoiceProps(isCurrent: boolean): object {
  return { 'aria-current': isCurrent };
}
