import { RequestError } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  buyCreditsAddress,
  isInsufficientCreditsError,
  translateCreditsMessage,
} from '@/frontend/lib/making/generations/insufficient-credits'
import { Link } from '@/frontend/lib/navigation/navigation'

interface FailureReasonProps {
  error: unknown
  /** Said where the failure tells nothing. */
  otherwise?: string
}

/** Why something that costs credits has failed. Who has too few is led to where they are sold. */
export function FailureReason({ error, otherwise = '' }: FailureReasonProps) {
  const copy = useStudioCopy()
  const lacksCredits = isInsufficientCreditsError(error)
  // The service also tells how much is missing.
  const amounts = lacksCredits && error instanceof RequestError ? error.details?.details : undefined
  return (
    <>
      {translateCreditsMessage(typeof amounts === 'string' ? amounts : humanizeError(error, otherwise), copy)}
      {lacksCredits && (
        <>
          {' · '}
          <Link href={buyCreditsAddress} className="font-medium text-ink underline">
            {copy('Purchase credits')}
          </Link>
        </>
      )}
    </>
  )
}
