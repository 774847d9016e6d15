import { useEffect, useRef } from 'react'
import type { AutosaveState } from './use-autosave-state'

interface ExternalLoreOptions<Value extends { description: string }> extends Pick<
  AutosaveState<Value>,
  'isDirty' | 'markSaved'
> {
  entityId?: string
  /** The description as the service has it; none while it loads. */
  serverDescription?: string
  /** The form has been filled from its record. */
  ready: boolean
  value: Value
  onChange: (description: string) => void
}

/** An untouched form takes over a description that was rewritten elsewhere, such as by the assistant. */
export function useExternalLoreText<Value extends { description: string }>(
  options: ExternalLoreOptions<Value>,
) {
  const { entityId, serverDescription, ready, isDirty, value, markSaved, onChange } = options
  const seen = useRef<{ id: string; description: string }>(undefined)

  useEffect(() => {
    if (!entityId || serverDescription === undefined) return
    const isFirst = seen.current?.id !== entityId
    const isNews = seen.current?.description !== serverDescription
    if (!isFirst && (!isNews || !ready || isDirty)) return
    seen.current = { id: entityId, description: serverDescription }
    if (isFirst || value.description === serverDescription) return
    // First, so that taking it over saves nothing.
    markSaved({ ...value, description: serverDescription })
    onChange(serverDescription)
  })
}
