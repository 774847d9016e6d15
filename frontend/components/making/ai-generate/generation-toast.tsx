/*
 * Shows a short message in a portal over the page and closes it after a set time. The parent holds
 * the visibility: the timer, the dismiss button and the purchase link all call onClose, and the
 * toast goes once isVisible turns false. InsufficientCreditsToast is the same toast with a fixed
 * tone and a link to buy credits.
 */
import { Coins } from 'lucide-react'
import * as m from 'motion/react-m'
import { type ReactNode, useEffect } from 'react'
import { Portal } from '@/frontend/components/ui/portal'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { ToastItem, type ToastTone } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { buyCreditsAddress } from '@/frontend/lib/making/generations/insufficient-credits'
import { Link } from '@/frontend/lib/navigation/navigation'

interface GenerationToastProps {
  tone: ToastTone
  message: string
  isVisible: boolean
  /**
   * Should keep its identity between renders, because a new function restarts the countdown below.
   */
  onClose: () => void
  /** Milliseconds. */
  duration: number
  action?: ReactNode
}

/** Says something above every dialog, and goes by itself. */
export function GenerationToast({
  tone,
  message,
  isVisible,
  onClose,
  duration,
  action,
}: GenerationToastProps) {
  useEffect(() => {
    if (!isVisible) return undefined
    const timer = setTimeout(onClose, duration)
    // Runs when the toast is hidden, unmounted or given new values, so an old timer can't close a
    // toast that was shown later.
    return () => clearTimeout(timer)
  }, [isVisible, onClose, duration])

  if (!isVisible) return null
  return (
    <Portal>
      <div className="pointer-events-none fixed inset-x-0 top-8 z-700 flex justify-center">
        <m.div
          initial={{ opacity: 0, y: -12 }}
          animate={{ opacity: 1, y: 0 }}
          transition={{ duration: 0.22 }}
          className="pointer-events-auto"
        >
          <ToastItem tone={tone} action={action} onDismiss={onClose}>
            {message}
          </ToastItem>
        </m.div>
      </div>
    </Portal>
  )
}

/** Tells that credits are missing, and leads to where they are bought. */
export function InsufficientCreditsToast({
  duration = 10_000,
  onPurchase,
  ...toast
}: Omit<GenerationToastProps, 'tone' | 'action' | 'duration'> & {
  /**
   * Ten seconds unless the caller says otherwise.
   */
  duration?: number
  /** Called before the page is left. */
  onPurchase?: () => void
}) {
  const copy = useStudioCopy()
  return (
    <GenerationToast
      {...toast}
      tone="warning"
      duration={duration}
      action={
        <Link
          href={buyCreditsAddress}
          onClick={() => {
            // Comes before closing, so the caller can still put its work aside while the toast's
            // state stands.
            onPurchase?.()
            toast.onClose()
          }}
          className={studioButtonVariants({ variant: 'primary', size: 'sm' })}
        >
          <Coins aria-hidden />
          {copy('Purchase credits')}
        </Link>
      }
    />
  )
}
