/*
 * Declares the routes and defaults of finished films, which belong to a movie. Creating one that
 * names a Cut of the same movie also records its lineage, which a route of its own reads back
 * later. Sharing only adds an entry to the film's record.
 */
import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import { type Family, shownRecord } from '@/cloud/requests/family'
import { inProject } from '@/cloud/requests/in-project'
import type { FinalCut, SocialShare } from '@/frontend/lib/films/cuts/use-final-cuts'
import { lineageOf, recordLineage } from './final-cut-lineage'

/** Finished films: exported from a Cut, or uploaded. */
export const finalCuts: Family<FinalCut> = {
  kind: 'finalCut',
  path: inProject('final-cuts'),
  offers: ['list', 'create', 'read', 'remove'],
  answer: 'text errors',
  required: { file_url: 'A final cut needs its file.' },
  defaults: {
    name: '',
    original_cut_id: '',
    file_url: '',
    file_path: '',
    file_size: 0,
    duration: 0,
    thumbnail: '',
    export_settings: {},
    is_public: false,
    social_shares: [],
  },
  after: {
    /** Whoever names a Cut has just exported it. */
    create(finalCut, { store, record: project }) {
      // An uploaded film names no Cut, so nothing is found and no lineage is recorded. The same
      // goes for a Cut of another movie, whose parent is not this project.
      const cut = store.find('cut', finalCut.fields.original_cut_id as string)
      if (cut?.parentId === project.id) recordLineage(finalCut, cut, store)
    },
  },
  routes: [
    {
      method: 'GET',
      path: '/universes/:universe/movies/:movie/final-cut-lineage/:finalCut',
      run: ({ store, record }) => lineageOf(record, store),
    },
    {
      method: 'POST',
      path: inProject('final-cuts/:finalCut/share'),
      run({ store, record, body }) {
        const platform = sentText(body.platform)
        if (!platform) throw new Refusal(400, 'A share needs its platform.')
        const share: SocialShare = {
          platform,
          status: 'published',
          shared_at: new Date().toISOString(),
          share_id: sentText(body.share_id),
          post_url: sentText(body.share_url),
        }
        // The newest share goes in front and earlier ones stay, even for the same platform. Only
        // the platform is required.
        const shares = record.fields.social_shares as SocialShare[]
        return shownRecord(store.change(record, { social_shares: [share, ...shares] }))
      },
    },
  ],
}
