/** The whole sequence, played Shot by Shot. */
export interface SequencePlayback {
  active: boolean
  /** Of the Shot that plays. */
  index: number
  /** Grows with every Shot that begins to play, so that the same clip can play twice in a row. */
  step: number
}

/** Which Shot somebody sees, before the address of the page says so. */
export interface SequenceView {
  chosenId?: string
  playback: SequencePlayback
}

type SequenceAction =
  | { type: 'choose'; shotId: string }
  | { type: 'play' }
  | { type: 'advance' | 'stop'; shotIds: readonly string[] }
  /** The address names the chosen Shot. */
  | { type: 'arrive' }

export const firstView: SequenceView = { playback: { active: false, index: 0, step: 0 } }

export function sequenceView(view: SequenceView, action: SequenceAction): SequenceView {
  const { index, step, active } = view.playback
  const atRest = { active: false, index: 0, step }
  switch (action.type) {
    case 'choose':
      return { chosenId: action.shotId, playback: atRest }
    case 'play':
      return { ...view, playback: { active: true, index: 0, step: step + 1 } }
    case 'arrive':
      return { ...view, chosenId: undefined }
    case 'advance':
      if (active && index + 1 < action.shotIds.length) {
        return { ...view, playback: { active, index: index + 1, step: step + 1 } }
      }
      return sequenceView(view, { ...action, type: 'stop' })
    default:
      // Where it stops, somebody wants to go on.
      return active ? { chosenId: action.shotIds[index] ?? view.chosenId, playback: atRest } : view
  }
}

interface ShownShot {
  view: SequenceView
  shotIds: readonly string[]
  /** What the address names. */
  requestedId: string | null | undefined
}

export function shownShotId({ view, shotIds, requestedId }: ShownShot): string | undefined {
  if (view.playback.active) return shotIds[view.playback.index]
  return [view.chosenId, requestedId].find((id) => id && shotIds.includes(id)) ?? shotIds[0]
}
