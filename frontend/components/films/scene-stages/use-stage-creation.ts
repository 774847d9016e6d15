import { useEffect, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { PlaceSplatChoice } from '@/frontend/lib/sets/stages/new-stage'
import { loadSplatWorkspaceByUrl } from '@/frontend/lib/sets/stages/splat-work'
import type { SplatWorkspace } from '@/frontend/lib/sets/stages/splat-workspace'

/** Makes one stage at a time. It begins with whatever was arranged in its set. */
export function useStageCreation(add: (choice: PlaceSplatChoice, saved?: SplatWorkspace) => void) {
  const copy = useStudioCopy()
  const underWay = useRef<object>(undefined)
  const [isCreating, setCreating] = useState(false)
  useEffect(() => () => void (underWay.current = undefined), [])

  /** For whoever closes what asked for a stage: none comes up any more. */
  const abandon = () => {
    underWay.current = undefined
    setCreating(false)
  }
  /** False when no stage was made. */
  const create = async (choice: PlaceSplatChoice): Promise<boolean> => {
    if (underWay.current) return false
    const task = {}
    underWay.current = task
    setCreating(true)
    try {
      const saved = await loadSplatWorkspaceByUrl(choice.url)
      if (underWay.current !== task) return false
      add(choice, saved)
      abandon()
      return true
    } catch (failure) {
      if (underWay.current !== task) return false
      toast.error(copy(humanizeError(failure, text('Could not load the saved set. Try opening it again.'))))
      abandon()
      return false
    }
  }
  return { isCreating, create, abandon }
}
