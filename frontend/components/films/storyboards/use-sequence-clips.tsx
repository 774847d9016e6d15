/*
 * Provides the batch dialog for clips, the button for the next production step and the clips that
 * are being made. The button leads to keyframes, to this dialog or to the film's editor, going by
 * the progress of the storyboard. The dialog is mounted on first opening and then stays mounted
 * while closed, so its selection survives.
 */
import { useState } from 'react'
import { ProductionProgressButton } from '@/frontend/components/films/clip-batches/production-progress-button'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useProductionProgress } from '@/frontend/lib/films/clip-batches/use-production-progress'
import { useSeedComposition } from '@/frontend/lib/films/compositions/use-composition'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { movieEditionPath, type SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { usePathname, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'

/**
 * The dialog's code is loaded on demand, and nothing asks for it until the dialog is first
 * rendered.
 */
const ClipBatchDialog = lazyScreen(
  () => import('@/frontend/components/films/clip-batches/clip-batch-dialog'),
  'ClipBatchDialog',
  '',
)

interface SequenceClipsOptions {
  storyboard: StoryboardAddress
  route: SceneRoute
  shots: readonly Shot[]
  saveShots: () => Promise<void>
  /** Opens a keyframe sheet. */
  onFrames: (sheetId: string) => void
  onSelectShot: (shotId: string) => void
}

/** The clips of many Shots at once, and the way to what the sequence needs next. */
export function useSequenceClips({
  storyboard,
  route,
  shots,
  saveShots,
  onFrames,
  onSelectShot,
}: SequenceClipsOptions) {
  const router = useRouter()
  const path = usePathname()
  const query = useSearchParams()
  const { mutate: compose } = useSeedComposition(storyboard.universeId, storyboard.projectId)
  const { progress, beingMade } = useProductionProgress(storyboard)
  // An address with clips=review opens the dialog on the first render. Later changes of the
  // address neither open nor close it, because they don't alter the initial states.
  const resumeLatest = query.get('clips') === 'review'
  const [isOpen, setIsOpen] = useState(resumeLatest)
  /** What was selected stays for the next time. */
  const [wasOpened, setWasOpened] = useState(resumeLatest)
  const [batchId, setBatchId] = useState<string>()
  // Opening without an id also clears the batch that was chosen before.
  const open = (id?: string) => {
    setBatchId(id)
    setWasOpened(true)
    setIsOpen(true)
  }
  // Takes the whole present address along, including the open Shot, as the way back. It runs once
  // composing has settled, so a failure there still leads to the editor.
  const openEditor = () => router.push(withBackTo(movieEditionPath(route), `${path}?${query}`))
  return {
    open,
    beingMade,
    nextAction: (
      <ProductionProgressButton
        progress={progress}
        shots={shots}
        onFrames={onFrames}
        onClips={open}
        // The film's plan shows its clips there. Where there is one already, it stays as it is.
        onEdit={() => compose({ allowDraft: false }, { onSettled: openEditor })}
      />
    ),
    dialog: wasOpened && (
      <ClipBatchDialog
        {...storyboard}
        sequence={shots}
        open={isOpen}
        onClose={() => setIsOpen(false)}
        initialBatchId={batchId}
        resumeLatest={resumeLatest}
        saveShots={saveShots}
        onOpenShot={(shotId) => {
          setIsOpen(false)
          onSelectShot(shotId)
        }}
      />
    ),
  }
}
