import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import type {
  KeyframeSheetQuote,
  KeyframeSheetSetup,
} from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { quoteKey } from '@/frontend/lib/films/keyframe-sheets/sheet-setup'
import type { useKeyframeSheets } from '@/frontend/lib/films/keyframe-sheets/use-keyframe-sheets'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directShotKeys } from '@/frontend/lib/films/shots/direct-shot-keys'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'

interface HeldQuote extends KeyframeSheetQuote {
  key: string
  /** The sheet that is begun with it. Whoever asks twice gets the same one. */
  sheetId: string
}

interface QuoteOptions {
  storyboard: StoryboardAddress
  setup: KeyframeSheetSetup
  shots: readonly Shot[]
  action: ReturnType<typeof useKeyframeSheets>['action']
  saveShots: () => Promise<void>
}

/** The price of the sheet that is set up now. It is gone as soon as anything changes, or when its time is over. */
export function useSheetQuote({ storyboard, setup, shots, action, saveShots }: QuoteOptions) {
  const client = useQueryClient()
  const [held, setHeld] = useState<HeldQuote>()
  const expiry = held?.quote.expires_at
  useEffect(() => {
    if (!expiry) return undefined
    const timer = setTimeout(() => setHeld(undefined), Math.max(0, Date.parse(expiry) - Date.now()))
    return () => clearTimeout(timer)
  }, [expiry])

  const ask = async () => {
    const answer = await action<KeyframeSheetQuote>('preview', setup, saveShots)
    const { universeId, projectId, storyboardId } = storyboard
    const stored = client.getQueryData<Storyboard>(
      directShotKeys.storyboard(universeId, projectId, storyboardId),
    )
    // Saving the Shots has changed their versions.
    const key = quoteKey(setup, stored?.shots ?? shots)
    setHeld({ ...answer, key, sheetId: crypto.randomUUID() })
  }
  return {
    quote: held?.key === quoteKey(setup, shots) ? held : undefined,
    sheetId: held?.sheetId,
    ask,
    clear: () => setHeld(undefined),
  }
}
