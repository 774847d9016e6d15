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
    console.error('[studio] segment error', { message: error.message, digest: error.digest })
  }, [error])

  return (
    <section className="mx-auto flex max-w-md flex-col items-center px-6 py-[16vh] text-center">
      <h1 className="text-ui-24">{copy('Something went wrong here')}</h1>
      <p className="mt-2 text-ui-15 text-pretty text-ink-2">
        {copy(
          'This page couldn’t be shown. Your work is safe. Try again, or go somewhere else and come back.',
        )}
      </p>
      <StudioButton variant="primary" className="mt-6" onClick={reset}>
        {copy('Try again')}
      </StudioButton>
    </section>
  )
}
