import type { ShellWindow } from '@/shell/browser-window'

/** A window of which there is one at most, open or not. */
export interface SoleWindow {
  /** The window while it is open. */
  readonly opened: ShellWindow | null
  /** Opens the window or brings it to the front, on this page if one is given. */
  show(address?: string): Promise<void>
  close(): Promise<void>
}

export function soleWindow(open: (address?: string) => Promise<ShellWindow>, closed: () => void): SoleWindow {
  let opened: ShellWindow | null = null
  let opening: Promise<ShellWindow> | null = null

  function forget() {
    opened = null
    opening = null
  }

  async function forgetWhenClosed(window: ShellWindow) {
    await window.closed
    forget()
    closed()
  }

  async function openOn(address?: string) {
    const window = await open(address)
    opened = window
    void forgetWhenClosed(window)
    return window
  }

  return {
    get opened() {
      return opened
    },
    async show(address) {
      if (!opening) {
        opening = openOn(address)
        // One that failed to open may be opened again.
        opening.catch(forget)
        await opening
        return
      }
      const window = await opening
      // A page with unsaved work asks before it is left, where the person must see it.
      await Promise.all([address && window.load(address), window.focus()])
    },
    async close() {
      await (await opening)?.close()
    },
  }
}
