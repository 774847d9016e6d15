/*
 * Builds the chat in which Ravo is asked about the film: three requests, each followed by an
 * answer that carries one action. The pacing is measured directly on the stored sequence, while
 * the Shot proposal and the edit plan come from requests to the service. The messages have no
 * role; `addRavoTalk` gives it by position, so requests and answers have to alternate.
 */
import type { AgentAction, AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { analysePacing } from '../ravo/directing/analyse-pacing'
import { sentRecord, sentText } from '../records/sent-values'
import type { Store } from '../records/store'
import type { SampleWorld } from './sample-world'

const prepared = (entity: string, message: string, data: unknown): AgentAction[] => [
  { type: 'create', entity, success: true, message, data },
]

/** What Ravo would change of the film. The proposals are real: they can be applied. */
export async function proposalsForFilm(
  { send, path, ids }: SampleWorld,
  store: Store,
): Promise<Omit<AgentMessage, 'role'>[]> {
  const film = `${path}/movies/${ids.movie}`
  const [scene] = store.children('scene', { id: ids.movie ?? '' })
  const [sequence] = scene ? store.children('storyboard', scene) : []
  // The second Shot of the first sequence. A sequence with a single Shot leaves this undefined,
  // and the check below throws.
  const [, shot] = sequence ? store.children('shot', sequence) : []
  const [cut] = store.all('cut')
  if (!sequence || !shot || !cut) throw new Error('The sample has no film yet.')
  const [push, entrance] = ['Make it a close-up with a slow push', 'Let the title rise']
  const { data } = await send('POST', `${film}/shots/${shot.id}/ravo-proposals`, { instruction: push })
  const edit = await send('POST', `${film}/cuts/${cut.id}/edit-plans`, { instruction: entrance })
  // Whoever looks around first comes here later than an edit usually holds.
  const { expires_at: _end, ...plan } = sentRecord(sentRecord(edit).plan)
  // The stored record gets the same plan as the message further down, so both go without
  // `expires_at`. If no record is found, only the message is affected.
  const stored = store.find('cutEditPlan', sentText(plan.id))
  if (stored) store.change(stored, { plan })
  return [
    { content: 'Where is the pacing off?' },
    {
      content: 'I measured the first sequence. Nothing was changed.',
      actions: prepared('ravo_sequence_analysis', 'Measured the sequence', analysePacing(sequence, store)),
    },
    { content: push },
    {
      content: 'This is what would change. Takes that you have stay as they are.',
      actions: prepared('ravo_directing_proposal', 'Prepared a proposal for the Shot', data),
    },
    { content: entrance },
    {
      content: 'Here is the edit.',
      actions: prepared('cut_edit_plan', 'Prepared an edit of the Cut', { ...edit, plan }),
    },
  ]
}
