/*
 * Answers a request for the preview of one file in a Cut. The file is looked up in the saved Cut
 * first and then among the stored assets, and a known result is returned at once. Otherwise a job
 * is started, unless one is running for the same file and user, and the answer is “pending”; a
 * later request finds what the job has kept on the asset.
 */
import { ownFile } from '@/cloud/media/own-files'
import { findAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { inProject } from '@/cloud/requests/in-project'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import type { PreviewMediaResult } from '@/frontend/lib/films/cut-document/preview-media'
import { previewJob, previewOf } from './preview-job'

export const previewMedia: RouteGroup = {
  routes: [{ method: 'POST', path: inProject('cuts/:cut/preview-media'), runAsync: preparePreview }],
}

/** Whoever asks again while the work goes on waits for the same work. */
async function preparePreview(call: Call): Promise<PreviewMediaResult> {
  const { store, jobs, record: cut, body } = call
  const id = sentText(body.mediaId)
  const { media = [] } = cut.fields.data as Partial<CutData>
  // What has just been laid into a Cut may not be saved there yet.
  const url = media.find((entry) => entry.id === id)?.url ?? findAsset(store, id)?.url
  if (!url) throw notFound('file')
  const clip = await ownFile(call, url)
  const asset = findAssetByUrl(store, clip)
  if (!asset || asset.summary.type === 'image') throw new Refusal(422, 'This file needs no preview.')
  // A failure is also a known result for an hour. After that previewOf returns nothing, and the
  // next request starts a new job.
  const known = previewOf(asset)
  if (known) return known
  const isUnderWay = store.database
    .sql(
      `SELECT 1 FROM jobs
       WHERE ended_at IS NULL AND kind = 'preview_media' AND user_id = ? AND task ->> '$.clip' = ?`,
    )
    .get(store.userId, clip)
  if (!isUnderWay) jobs.start(store, previewJob, { clip, universeId: asset.universeId ?? undefined })
  return { status: 'pending' }
}
