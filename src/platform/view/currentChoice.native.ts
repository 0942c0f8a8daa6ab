/** The props that mark a button as the current one of its group. */
export function currentChoiceProps(isCurrent: boolean): object {
  return { 'aria-selected': isCurrent };
}
