/*
 * Holds the typed notes and writes them to the asset after a pause or on unmount. Each edit puts
 * the text into unsent and restarts the timer; send takes it out, shows it in the cached asset
 * first and then saves it. Text found in unsent after the request is newer than what was sent, so
 * the result of the older request then leaves the status alone.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { saveMediaNotes } from '@/frontend/lib/media/media-notes'
import { showChangedAsset } from '@/frontend/lib/media/show-changed-asset'

export const NOTES_AUTOSAVE_DELAY_MS = 600

export type NotesSaveStatus = 'idle' | 'pending' | 'saving' | 'saved' | 'error'

/**
 * The notes on one asset: saved when the typing pauses, and at once when the person turns to something else. The
 * component is mounted anew for another asset.
 */
export function useMediaNotes(asset: MediaAsset | undefined) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const [typed, setTyped] = useState<string>()
  const [status, setStatus] = useState<NotesSaveStatus>('idle')
  const [error, setError] = useState('')
  // Text that still has to be sent; undefined means there is none.
  const unsent = useRef<string>(undefined)
  const isShown = useRef(true)

  const send = useEffectEvent(async () => {
    const notes = unsent.current
    if (!asset || notes === undefined) return
    // Cleared before the request, so that typing during it can be told apart.
    unsent.current = undefined
    setStatus('saving')
    showChangedAsset(client, { id: asset.id, metadata: { ...asset.metadata, notes } })
    try {
      await saveMediaNotes(asset.id, notes)
      if (unsent.current === undefined) setStatus('saved')
    } catch (failure) {
      // Takes back the early change to the cached asset; the field goes on showing what was typed.
      showChangedAsset(client, { id: asset.id, metadata: asset.metadata })
      const reason = copy(humanizeError(failure, 'Failed to save notes'))
      if (!isShown.current) toast.error(copy('The notes weren’t saved. {0}', reason))
      // Otherwise a newer text is on its way already.
      else if (unsent.current === undefined) {
        // Put back so that leaving the component tries once more.
        unsent.current = notes
        setStatus('error')
        setError(reason)
      }
    }
  })
  useEffect(() => {
    if (typed === undefined) return undefined
    const pause = setTimeout(send, NOTES_AUTOSAVE_DELAY_MS)
    return () => clearTimeout(pause)
  }, [typed])
  useEffect(() => {
    isShown.current = true
    return () => {
      // From here on a failure is told in a toast, as the field is gone.
      isShown.current = false
      void send()
    }
  }, [])

  const stored = asset?.metadata?.notes
  return {
    notes: typed ?? (typeof stored === 'string' ? stored : ''),
    status,
    error: status === 'error' ? error : '',
    edit: (notes: string) => {
      unsent.current = notes
      setTyped(notes)
      setStatus('pending')
    },
  }
}
