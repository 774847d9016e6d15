/** How far a finger may wander and still mean a tap, in pixels. */
const stillMovement = 10

/**
 * Follows the presses on a menu's trigger. A finger or pen that lands there may turn out to scroll or to
 * drag, so the menu waits for it to lift; a mouse opens it at once.
 */
export function createMenuPress() {
  let start: PointerEvent | undefined
  let moved = false
  let released = false
  let openingWaits = false

  const isTouch = () => start?.pointerType === 'touch' || start?.pointerType === 'pen'
  const markMoved = () => {
    moved = true
  }
  const release = () => {
    released = true
    openingWaits = false
    removeEventListener('scroll', markMoved, true)
  }

  return {
    begin(event: PointerEvent) {
      release()
      start = event
      moved = false
      released = false
      if (isTouch()) addEventListener('scroll', markMoved, true)
    },
    move(event: PointerEvent) {
      if (!start || released) return
      const x = Math.abs(event.clientX - start.clientX)
      const y = Math.abs(event.clientY - start.clientY)
      if (Math.max(x, y) > stillMovement) moved = true
    },
    /** Says whether the menu opens now. */
    end() {
      const opens = isTouch() && openingWaits && !moved
      release()
      return opens
    },
    cancel() {
      moved = true
      release()
    },
    /** A key follows no press: it opens the menu whatever a finger did before. */
    forget() {
      release()
      start = undefined
    },
    /** Answers a request to open. Browsers may send it only after the finger has lifted. */
    allowsOpening() {
      if (!isTouch()) return true
      if (released) return !moved
      openingWaits = true
      return false
    },
  }
}

export type MenuPress = ReturnType<typeof createMenuPress>
