/*
 * Reads and saves a person's guide preferences, and keeps them in step with the dismissals stored
 * on the device. The query fills a cache entry, and each successful save replaces that entry with
 * the service's answer, so screens change without a second read. Once the first read succeeds,
 * dismissals that the service lacks are sent through the same save.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef } from 'react'
import { changeRecord, readRecord } from '@/frontend/lib/api/record-request'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { text } from '@/frontend/lib/language/text'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { listDismissedPageGuides, markPageGuideDismissed } from './page-guide-dismissals'

export interface StudioGuidePrefs {
  /** While it is off no guide opens, not even when asked for. */
  enabled: boolean
  dismissed_guide_ids: string[]
}

const path = '/api/user/studio-guides'
const queryKey = ['user', 'studio-guides']
/**
 * Stands in until the query has data: guides count as on and none as dismissed, so callers need
 * `isReady` to tell this from a real answer.
 */
const startingPrefs: StudioGuidePrefs = { enabled: true, dismissed_guide_ids: [] }

export async function fetchStudioGuidePrefs() {
  return normalised(await readRecord(path, async () => 'Failed to load studio guides'))
}

/** Dismissed guides are added to those that the service knows. */
export async function updateStudioGuidePrefs(change: Partial<StudioGuidePrefs>) {
  const stored = await changeRecord<Partial<StudioGuidePrefs>>(path, {
    method: 'PUT',
    body: change,
    failure: async () => text('Failed to update studio guides'),
  })
  return normalised(stored)
}

export function useStudioGuidePrefs() {
  const { status, data: session } = useDesktopSession()
  // An empty id falls through to the email as well, since `||` is used and not `??`.
  const userKey = session?.user.id || session?.user.email
  const query = useQuery({
    ...defaultQueryOptions,
    queryKey,
    queryFn: fetchStudioGuidePrefs,
    enabled: status === 'authenticated',
    staleTime: 5 * 60_000,
  })
  const { mutateAsync: save, isPending } = useMutation({
    mutationFn: updateStudioGuidePrefs,
    onSuccess: (prefs, _change, _shown, { client }) => {
      client.setQueryData(queryKey, prefs)
    },
  })
  useDismissalUpload(query.isSuccess ? query.data : undefined, userKey, save)

  return {
    prefs: query.data ?? startingPrefs,
    isLoading: query.isLoading,
    isReady: query.isSuccess,
    isUpdating: isPending,
    setEnabled: (enabled: boolean) => save({ enabled }),
    dismissGuide(guideId: string) {
      // The device is marked first, so the dismissal is kept there even when the save fails.
      markPageGuideDismissed(localStorage, userKey, guideId)
      return save({ dismissed_guide_ids: [guideId] })
    },
  }
}

/** Tells the service once of the guides that were dismissed on this device while it couldn't be reached. */
function useDismissalUpload(
  prefs: StudioGuidePrefs | undefined,
  userKey: string | undefined,
  save: (change: Partial<StudioGuidePrefs>) => Promise<unknown>,
) {
  const isDone = useRef(false)

  const upload = useEffectEvent(async (known: readonly string[]) => {
    if (isDone.current) return
    // Set before the wait, because a successful save changes the cached preferences, which runs
    // the effect again while this one may be unfinished.
    isDone.current = true
    // With a and b dismissed here and only a known to the service, just b is sent.
    const missing = listDismissedPageGuides(localStorage, userKey).filter((id) => !known.includes(id))
    if (missing.length === 0) return
    try {
      await save({ dismissed_guide_ids: missing })
    } catch {
      // The next change of the preferences tries again.
      isDone.current = false
    }
  })

  useEffect(() => {
    if (prefs) void upload(prefs.dismissed_guide_ids)
  }, [prefs])
}

function normalised(answer: Partial<StudioGuidePrefs> | undefined): StudioGuidePrefs {
  const ids = answer?.dismissed_guide_ids
  // Only an explicit `false` turns guides off; a missing answer gives guides that are on, with an
  // empty list.
  return { enabled: answer?.enabled !== false, dismissed_guide_ids: Array.isArray(ids) ? ids : [] }
}
