/*
 * Starts an export of a person's files and reports on it. A successful start stores the id of the
 * export, useMediaExport looks up the archive by that id, and the archive's status then drives
 * isBusy and the notice that it is ready.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { HistoryFilters } from '@/frontend/lib/library/generation-history/history-rows'
import type { MediaExportRequest } from '@/frontend/lib/making/generations/ai-generation'
import { useCreateMediaExport, useMediaExport } from '@/frontend/lib/making/generations/use-media-export'

/** Has a person's files packed, and follows the archive until it can be downloaded. */
export function useAssetArchive(filters: HistoryFilters) {
  const copy = useStudioCopy()
  // Undefined until an export has been started here; a later start replaces it, so only the newest
  // one is followed.
  const [id, setId] = useState<string>()
  const { mutate, isPending: isStarting } = useCreateMediaExport()
  const { data: archive } = useMediaExport(id)
  const isPreparing = archive?.status === 'queued' || archive?.status === 'packing'

  const start = (scope: MediaExportRequest['scope']) =>
    mutate(archiveRequest(scope, filters), {
      onSuccess(started) {
        setId(started.id)
        toast.success(copy('Asset export started.'))
      },
      onError(failure) {
        console.error('Failed to start asset export:', failure)
        toast.error(copy(humanizeError(failure, text('Failed to start asset export'))))
      },
    })

  // An effect event reads the current copy without making it a dependency, so a change of language
  // does not repeat the notice.
  const announce = useEffectEvent(() => toast.success(copy('Asset archive ready.')))
  // Depending on the id and not on the archive object keeps the notice to one, even when a new
  // object arrives for the same ready archive.
  const readyId = archive?.status === 'ready' ? archive.id : undefined
  useEffect(() => {
    if (readyId) announce()
  }, [readyId])

  return { archive, start, isBusy: isStarting || isPreparing }
}

function archiveRequest(
  scope: MediaExportRequest['scope'],
  { timeFilter, typeFilter, statusFilter }: HistoryFilters,
): MediaExportRequest {
  // The scope 'all' ignores the filters. For others an empty type or status is left out: 'week'
  // with both empty sends only time_filter.
  if (scope === 'all') return { scope }
  return {
    scope,
    filters: {
      time_filter: timeFilter,
      ...(typeFilter && { type: typeFilter }),
      ...(statusFilter && { status: statusFilter }),
    },
  }
}
