const valueOf = (prototype: object) => Object.getOwnPropertyDescriptor(prototype, 'value')

/** Fills a field as typing would: whoever listens to it hears of the change. */
export function setNativeInputValue(input: HTMLInputElement, value: string) {
  // React puts a setter of its own on each field and then takes the event for an echo of its own writing.
  valueOf(HTMLInputElement.prototype)?.set?.call(input, value)
  input.dispatchEvent(new Event('input', { bubbles: true }))
}
