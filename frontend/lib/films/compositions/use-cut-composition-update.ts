/*
 * Reads how a Cut stands to its composition, asks for a preview of an update and applies that
 * preview. The query key and the request paths are built from the same three ids. Applying needs
 * the answer of an earlier preview, since its versions, record ids and hash go back with the
 * request.
 */
import { useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { readIfAllowed } from '@/frontend/lib/api/record-request'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { Cut } from '../cut-document/cut-types'
import { compositionUpdatePost } from './composition-request'
import type {
  CompositionUpdatePreview,
  ConflictResolutions,
  CutCompositionCompatibility,
} from './composition-update'

export interface CutAddress {
  universeId: string
  projectId: string
  cutId: string
}

/**
 * The query and `refreshCompositionLink` both take their key from here. If either built its own, a
 * refresh could miss the stored answer.
 */
export function cutCompositionCompatibilityKey({ universeId, projectId, cutId }: CutAddress): string[] {
  return ['cut-composition-compatibility', universeId, projectId, cutId]
}

/** For a Cut that was saved: its edits may meet the composition’s changes, or no longer. */
export const refreshCompositionLink = (cut: CutAddress) =>
  queryClient.invalidateQueries({ queryKey: cutCompositionCompatibilityKey(cut) })

const cutPath = ({ universeId, projectId, cutId }: CutAddress) =>
  entityDetailApiPath('movie', universeId, projectId) + apiPath`/cuts/${cutId}`

/** A Cut whose state can't be read shows none. */
export function useCutCompositionCompatibility(universeId = '', projectId = '', cutId = '', enabled = true) {
  // The ids may be empty while the caller doesn't know them yet. The query then stays off, as it
  // does for a person who isn't signed in.
  const { isSignedIn } = useSessionGate()
  const cut = { universeId, projectId, cutId }
  return useQuery({
    queryKey: cutCompositionCompatibilityKey(cut),
    queryFn: () => readIfAllowed<CutCompositionCompatibility>(`${cutPath(cut)}/composition-compatibility`),
    staleTime: 10_000,
    refetchOnWindowFocus: true,
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '' && cutId !== '',
  })
}

export function previewCompositionUpdate(
  cut: CutAddress,
  resolutions: ConflictResolutions = {},
): Promise<CompositionUpdatePreview> {
  return compositionUpdatePost(`${cutPath(cut)}/composition-update/preview`, { resolutions })
}

/**
 * An intersection can't make a required field optional, so `data` is taken out of `Cut` before it
 * is added again.
 */
export type UpdatedCut = Omit<Cut, 'data'> & {
  base_compile_record_id?: string
  /** The document stands in the answer itself or in its `cut`. */
  data?: Cut['data']
  cut?: Partial<Cut>
}

/** Applies what the person saw: a Cut or composition that changed since refuses it. */
export function applyCompositionUpdate(
  cut: CutAddress,
  preview: CompositionUpdatePreview,
  { resolutions, acceptUnresolved }: { resolutions: ConflictResolutions; acceptUnresolved: boolean },
): Promise<UpdatedCut> {
  // The expected versions are copied from the preview and not read anew, because fresh ones would
  // hide a change made since the person saw it.
  return compositionUpdatePost(`${cutPath(cut)}/composition-update/apply`, {
    expected_cut_version: preview.cut_version,
    expected_base_compile_record_id: preview.base_compile_record_id,
    target_compile_record_id: preview.target_compile_record_id,
    preview_hash: preview.preview_hash,
    resolutions,
    accept_unresolved: acceptUnresolved,
  })
}
