import { useEffect, useState } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { PickKind } from './pick-kinds'

export interface StagedPick {
  /** As the picker lists it. */
  url: string
  kind: PickKind
  /** Says where it comes from. */
  label?: string
  /** Handed back with the pick. */
  meta?: unknown
}

/**
 * A pick in two steps: the first click on an item stages it, a second one or the bar in the sheet's footer
 * uses it. Without `enabled` every click uses its item at once.
 */
export function useStagedPick({
  enabled,
  isOpen,
  onUse,
}: {
  enabled: boolean
  isOpen: boolean
  onUse: (pick: StagedPick) => void
}) {
  const [staged, stage] = useState<StagedPick>()
  if (!isOpen && staged) stage(undefined)

  const confirm = (pick: StagedPick) => {
    stage(undefined)
    onUse(pick)
  }
  const actions = useSteadyFunctions({
    choose: (pick: StagedPick) => {
      if (enabled && staged?.url !== pick.url) stage(pick)
      else confirm(pick)
    },
    use: () => {
      if (staged) confirm(staged)
    },
    clear: () => stage(undefined),
  })

  const isStaging = staged !== undefined
  useEffect(() => {
    if (!isStaging) return undefined
    const giveUp = (event: KeyboardEvent) => {
      // While Japanese text is composed, Escape belongs to the composition.
      if (event.key !== 'Escape' || event.isComposing) return
      event.preventDefault()
      event.stopImmediatePropagation()
      stage(undefined)
    }
    addEventListener('keydown', giveUp, { capture: true })
    return () => removeEventListener('keydown', giveUp, { capture: true })
  }, [isStaging])

  return { staged, ...actions, isStaged: (url: string) => staged?.url === url }
}
