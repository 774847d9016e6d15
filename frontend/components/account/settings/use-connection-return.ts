import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import { connectionOutcomeNames, describeConnectionError } from './connection-outcome'
import { takeFromAddress } from './take-from-address'

/** Tells, once, why an account wasn't connected, when the person comes back from trying. */
export function useConnectionReturn() {
  const client = useQueryClient()
  // The router goes on telling what is taken out of the address here.
  const parameters = useSearchParams()
  const error = parameters.get('social_error') ?? parameters.get('error')
  const isConnected = parameters.has('social_connected')
  const [dismissed, setDismissed] = useState<string | null>(null)

  useEffect(() => {
    if (!error && !isConnected) return
    takeFromAddress(connectionOutcomeNames)
    if (isConnected) void client.invalidateQueries({ queryKey: ['socialAccounts'] })
  }, [client, error, isConnected])

  return {
    notice:
      error && error !== dismissed ? describeConnectionError(error, parameters.get('platform')) : undefined,
    dismiss: () => setDismissed(error),
  }
}
