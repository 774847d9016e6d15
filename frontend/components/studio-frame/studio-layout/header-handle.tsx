/*
 * Draws a small button at the top centre of the window that calls `onHide` or `onShow`, depending
 * on what the parent says about the header. A hook follows the pointer across the whole document,
 * and the button fades in while the pointer is near. Keyboard focus makes it visible as well.
 */
import { useEffect, useState } from 'react'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface HeaderHandleProps {
  isHeaderShown: boolean
  onHide: () => void
  onShow: () => void
}

/** Hides and shows the header by hand. It appears when the pointer comes near the window's top centre. */
export function HeaderHandle({ isHeaderShown, onHide, onShow }: HeaderHandleProps) {
  const { language, messages } = useLanguage()
  const isNear = useIsPointerNearTop()
  const label = isHeaderShown ? messages.nav.hideHeader : messages.nav.showHeader
  return (
    <button
      type="button"
      lang={language}
      aria-label={label}
      title={label}
      onClick={isHeaderShown ? onHide : onShow}
      className={cn(
        'fixed top-0 left-1/2 z-40 hidden h-4 w-10 -translate-x-1/2 place-items-center rounded-b-[8px] text-ink-2 -outline-offset-2 md:grid',
        'transition-opacity duration-150 hover:text-ink focus-visible:opacity-100 motion-reduce:transition-none',
        !isNear && 'pointer-events-none opacity-0',
      )}
    >
      <span className="h-1 w-6 rounded-full bg-current" />
    </button>
  )
}

const nearness = 64

function useIsPointerNearTop() {
  const [isNear, setNear] = useState(false)
  useEffect(() => {
    const follow = ({ clientX, clientY, pointerType }: PointerEvent) => {
      // In a window 1200 px wide the centre is at x = 600: a pointer at (640, 40) is about 57 px
      // away and near, one at (660, 40) is about 72 px away and not. Touch changes nothing here.
      if (pointerType !== 'touch') setNear(Math.hypot(clientX - innerWidth / 2, clientY) <= nearness)
    }
    // Once the pointer has left the window no more moves arrive, so without this the button would
    // stay visible.
    const leave = () => setNear(false)
    document.addEventListener('pointermove', follow, { passive: true })
    document.documentElement.addEventListener('pointerleave', leave)
    window.addEventListener('blur', leave)
    return () => {
      document.removeEventListener('pointermove', follow)
      document.documentElement.removeEventListener('pointerleave', leave)
      window.removeEventListener('blur', leave)
    }
  }, [])
  return isNear
}
