import { useCallback, useState } from 'react'
import type { FormKind, FormParams, ParamsState } from './entity-form'
import { paramsFromRecord } from './entity-params-state'

/** What a form describes beside name and lore. It is read from the record once; `reset` reads another. */
export function useEntityParamsState<Kind extends FormKind>(
  kind: Kind,
  record?: Partial<FormParams[Kind]> | null,
) {
  const [state, setState] = useState(() => paramsFromRecord(kind, record))
  const patch = useCallback(
    (changes: ParamsState<Kind>) => setState((current) => ({ ...current, ...changes })),
    [],
  )
  const reset = useCallback(
    (next: Partial<FormParams[Kind]> | null | undefined) => setState(paramsFromRecord(kind, next)),
    [kind],
  )
  return { state, patch, reset, setState }
}
