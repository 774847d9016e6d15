/*
 * Holds the preview of applying a plan, the removals included in it and the confirmation given for
 * them. Showing asks for a preview under a new turn number; toggling a removal asks again for the
 * changed list while a preview is wanted. Closing and resetting raise the number too, so answers
 * still on their way are dropped.
 */
import { useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import type { SequencePlanPreview } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toggled } from '@/frontend/lib/values/toggled'

interface PreviewInput {
  load: (removals: readonly string[]) => Promise<{ preview: SequencePlanPreview }>
  tellFailure: (error: unknown, fallback: string) => void
}

/** What applying a plan would do with the removals that are included. Only the answer for the present list counts. */
export function usePlanPreview({ load, tellFailure }: PreviewInput) {
  const copy = useStudioCopy()
  const [preview, setPreview] = useState<SequencePlanPreview>()
  const [removals, setRemovals] = useState<readonly string[]>([])
  const [isConfirmed, setIsConfirmed] = useState(false)
  const [isOutdated, setIsOutdated] = useState(false)
  const asked = useRef(0)
  const isWanted = useRef(false)

  const show = async (included = removals) => {
    // If turn 1 is answered after turn 2 was asked, 1 no longer equals the counter, and its answer
    // or failure is ignored.
    const turn = ++asked.current
    isWanted.current = true
    setIsOutdated(true)
    try {
      const answer = await load(included)
      if (turn !== asked.current) return
      setPreview(answer.preview)
      setIsOutdated(false)
      if (answer.preview.conflicts.length > 0) {
        toast.error(copy('The Sequence changed. Review a fresh proposal before applying.'))
      }
    } catch (error) {
      // The comparison below is by identity: a plain show asks with this render's own list,
      // toggleRemoval with its new one.
      if (turn !== asked.current) return
      tellFailure(error, text('Review unavailable.'))
      // The former preview still holds, unless it was of other removals.
      if (included === removals) setIsOutdated(false)
      else close()
    }
  }

  const close = () => {
    asked.current += 1
    isWanted.current = false
    setPreview(undefined)
  }

  return {
    preview,
    /** A newer one is on its way, or couldn’t be read. */
    isOutdated,
    removals,
    isConfirmed,
    setIsConfirmed,
    show: () => show(),
    close,
    toggleRemoval: (shotId: string) => {
      const next = toggled(removals, shotId)
      setRemovals(next)
      // A confirmation given for the former list must not cover a changed one.
      setIsConfirmed(false)
      // The new list is passed on because removals still holds the old one in this render. The ref
      // is also true while the first preview is loading, so a toggle made then asks again.
      if (isWanted.current) void show(next)
    },
    reset: () => {
      close()
      setRemovals([])
      setIsConfirmed(false)
    },
  }
}
