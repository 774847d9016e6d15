/*
 * Shows a centred message where a page could not be drawn, with a button that hands control back
 * through the caller's `reset`. The failure is logged from an effect that depends on the error
 * object, so drawing again with the same object adds no further line to the console.
 */
import { useEffect } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface RouteErrorViewProps {
  error: Error & { digest?: string }
  reset: () => void
}

export function RouteErrorView({ error, reset }: RouteErrorViewProps) {
  const copy = useStudioCopy()

  useEffect(() => {
    // Only the message and the optional digest are logged, so the stack has to be looked up
    // elsewhere.
    console.error('[studio] segment error', { message: error.message, digest: error.digest })
  }, [error])

  return (
    <section className="mx-auto flex min-h-[60vh] max-w-md flex-col items-center justify-center px-4 py-8 text-center">
      <h1 className="text-ui-18">{copy('Something went wrong here')}</h1>
      <p className="mt-2 text-ui-13 text-balance text-ink-2">
        {copy(
          'This page couldn’t be shown. Your work is safe. Try again, or go somewhere else and come back.',
        )}
      </p>
      <StudioButton variant="primary" size="lg" className="mt-6" onClick={reset}>
        {copy('Try again')}
      </StudioButton>
    </section>
  )
}
