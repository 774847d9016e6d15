/*
 * Shows an error as an alert line, or nothing while there is none. Where credits ran out, a link
 * to buy more follows the sentence.
 */
import { errorText } from '@/frontend/lib/errors/humanize'
import {
  buyCreditsAddress,
  isInsufficientCreditsError,
} from '@/frontend/lib/generations/insufficient-credits'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface RigFailureProps {
  error: Error | null | undefined
  /** Said where the failure tells nothing. */
  otherwise?: string
}

export function RigFailure({ error, otherwise = '' }: RigFailureProps) {
  const copy = useStudioCopy()
  if (!error) return null
  // `||` rather than `??` lets an empty error text, too, give way to `otherwise`.
  return (
    <p role="alert" className="text-ui-12 text-fault">
      {copy(errorText(error) || otherwise)}
      {isInsufficientCreditsError(error) && (
        <>
          {' · '}
          <Link href={buyCreditsAddress} className="font-medium text-ink underline">
            {copy('Purchase credits')}
          </Link>
        </>
      )}
    </p>
  )
}
