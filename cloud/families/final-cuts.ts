import type { FinalCut } from '@/frontend/lib/cuts/use-final-cuts'
import type { Family } from '../records/family'
import { inProject } from './in-project'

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
}
