/*
 * Builds the POST requests that ask for a proposal for a Shot or an edit plan for a Cut, from an
 * instruction in plain words. The ids go into the path, the instruction into the body. Run through
 * `prepare`, a refusal with status 422 becomes an `AskBack` instead of a recorded step.
 */
import { sentRecord } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import { apiPath } from '@/frontend/lib/api/api-client'
import type { Tool } from './tool'

/**
 * Only a cast, which checks nothing. The empty defaults below step in for ids that are undefined,
 * not for null.
 */
const idsOf = (fields: Fields) => fields as Record<string, string>

/** What Ravo prepares and the person applies. */
export const proposalTools = {
  propose_direction: {
    description:
      'Prepares a change of how a Shot is directed: its framing, angle, lens, movement or light. Nothing changes before it is applied.',
    safety: 'read',
    required: ['universe_id', 'project_id', 'shot_id', 'instruction'],
    type: 'create',
    entity: 'ravo_directing_proposal',
    request({ instruction, ...fields }) {
      const { universe_id = '', project_id = '', shot_id = '' } = idsOf(fields)
      const path = apiPath`/universes/${universe_id}/movies/${project_id}/shots/${shot_id}/ravo-proposals`
      return { method: 'POST', path, body: { instruction } }
    },
    done: () => 'Prepared a proposal for the Shot',
    result: ({ data }) => sentRecord(data),
  },
  plan_cut_edit: {
    description:
      'Prepares an edit of a Cut: the entrance of a title, tighter clips, or its state before the last edit. Nothing changes before it is applied.',
    safety: 'read',
    required: ['universe_id', 'project_id', 'cut_id', 'instruction'],
    type: 'create',
    entity: 'cut_edit_plan',
    // `clip_ids` is not among the required fields, so it may be undefined here.
    request({ instruction, clip_ids, ...fields }) {
      const { universe_id = '', project_id = '', cut_id = '' } = idsOf(fields)
      const path = apiPath`/universes/${universe_id}/movies/${project_id}/cuts/${cut_id}/edit-plans`
      return { method: 'POST', path, body: { instruction, clip_ids } }
    },
    // Without a `result`, the whole answer is kept, whereas the proposal above is taken out of
    // `data`.
    done: () => 'Prepared an edit of the Cut',
  },
} satisfies Record<string, Tool>
