import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { saveEverything } from '@/frontend/lib/autosave/unsaved-work'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { signOut } from '@/frontend/lib/session/desktop-session'

/** Ends the session once all is saved, or the person agrees to leave the rest. */
export function useSigningOut() {
  const copy = useStudioCopy()
  const [isAsking, setAsking] = useState(false)
  const end = () => signOut().catch((error: Error) => void toast.error(copy(error.message)))
  return {
    isAsking,
    begin: async () => {
      if (await saveEverything()) await end()
      else setAsking(true)
    },
    end,
    stay: () => setAsking(false),
  }
}
