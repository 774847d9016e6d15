import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Stands above scenes that went back to their old places. */
export function OrderFailure() {
  const copy = useStudioCopy()
  return (
    <p role="alert" className="mb-4 text-ui-13 text-fault">
      {copy('Couldn’t save the scene order. Try again.')}
    </p>
  )
}
