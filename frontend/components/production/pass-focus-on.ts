/** For a button that goes once it has done its work: whoever pressed it goes on in what held it. */
export const passFocusOn = (holder: string) => (button: HTMLButtonElement | null) => () => {
  if (button && document.activeElement === button) {
    button.closest<HTMLElement>(holder)?.focus({ preventScroll: true })
  }
}
