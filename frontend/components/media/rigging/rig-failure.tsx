/*
 * Shows an error as an alert and renders nothing without one, so callers can hand over a query's
 * error as it is.
 */
import { FailureReason } from '@/frontend/components/ui/failure-reason'

interface RigFailureProps {
  error: Error | null | undefined
  /** Said where the failure tells nothing. */
  otherwise?: string
}

export const RigFailure = ({ error, otherwise }: RigFailureProps) =>
  error ? (
    <p role="alert" className="text-ui-12 text-fault">
      <FailureReason error={error} otherwise={otherwise} />
    </p>
  ) : null
