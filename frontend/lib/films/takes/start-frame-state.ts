/*
 * Sorts a Shot by its start Frame, which is approved, attached without approval or absent, and has
 * a label for each state.
 */
import { text } from '@/frontend/lib/language/text'
import type { Shot, ShotMedia } from '../shots/shot'

export interface StartFrameState {
  state: 'approved' | 'candidate' | 'none'
  media?: ShotMedia
}

export function startFrameState({ media = [] }: Pick<Shot, 'media'>): StartFrameState {
  const frames = media.filter(({ role }) => role === 'start_frame')
  // An approved Frame wins wherever it stands in the list; without one, the first start Frame is
  // taken, not the last.
  const approved = frames.find(({ status }) => status === 'approved')
  if (approved) return { state: 'approved', media: approved }
  return frames[0] ? { state: 'candidate', media: frames[0] } : { state: 'none' }
}

const labels: Record<StartFrameState['state'], string> = {
  approved: text('Approved start Frame attached'),
  candidate: text('Start Frame attached, not approved yet'),
  none: text('No start Frame. Continuity may supply one.'),
}

export const startFrameStateLabel = (state: StartFrameState['state']) => labels[state]
