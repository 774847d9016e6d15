import { humanizeError } from '@/frontend/lib/errors/humanize'
import {
  buyCreditsAddress,
  isInsufficientCreditsError,
  translateCreditsMessage,
} from '@/frontend/lib/generations/insufficient-credits'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface FailureReasonProps {
  error: unknown
  /** Said where the failure tells nothing. */
  otherwise?: string
}

/** Why something that costs credits has failed. Who has too few is led to where they are sold. */
export function FailureReason({ error, otherwise = '' }: FailureReasonProps) {
  const copy = useStudioCopy()
  return (
    <>
      {translateCreditsMessage(humanizeError(error, otherwise), copy)}
      {isInsufficientCreditsError(error) && (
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
