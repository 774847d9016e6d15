import { readCutEditor } from './cut-editor-store'

const event = 'cut:inspect-clip'

/** Shows the Inspector, which has the selected clip. */
export function inspectClip(): void {
  const { isRightMenuOpen, toggleRightMenu } = readCutEditor()
  if (!isRightMenuOpen) toggleRightMenu()
  window.dispatchEvent(new Event(event))
}

/** Gives the function that ends it. */
export function onInspectClip(listener: () => void): () => void {
  window.addEventListener(event, listener)
  return () => window.removeEventListener(event, listener)
}
