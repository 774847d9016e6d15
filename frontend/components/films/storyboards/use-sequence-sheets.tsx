/*
 * Opens the keyframe sheets of a sequence and keeps their dialog mounted between openings. With
 * frames=sheets in the address it starts open; otherwise open is called, with or without the id of
 * a sheet. The dialog is handed back as a function, since the ways on to sets and clips are only
 * given when it is rendered.
 */
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'

const KeyframeSheetWorkflow = lazyScreen(
  () => import('@/frontend/components/films/keyframe-sheets/keyframe-sheet-workflow'),
  'KeyframeSheetWorkflow',
  '',
)

interface SequenceSheetsOptions {
  storyboard: StoryboardAddress
  shots: readonly Shot[]
  saveShots: () => Promise<void>
}

interface WaysOn {
  /** Opens the sets of the scene, which have frames, too. */
  onSets: (format: string) => void
  /** Opens the clips that are made from the frames. */
  onClips: () => void
}

/** The frames of many Shots, drawn on one sheet. */
export function useSequenceSheets({ storyboard, shots, saveShots }: SequenceSheetsOptions) {
  const query = useSearchParams()
  const isAskedFor = query.get('frames') === 'sheets'
  // Only the first value comes from the address, so closing needs no change of the address.
  const [isOpen, setIsOpen] = useState(isAskedFor)
  /** What was set up stays for the next time. */
  const [wasOpened, setWasOpened] = useState(isAskedFor)
  const [sheetId, setSheetId] = useState<string>()
  const open = (id?: string) => {
    // Without an id this also clears the one from an earlier opening.
    setSheetId(id)
    setWasOpened(true)
    setIsOpen(true)
  }
  const close = () => setIsOpen(false)
  return {
    open,
    // Without Shots nothing is mounted, but the opening isn't forgotten: the dialog appears once
    // the first Shot is there.
    dialog: ({ onSets, onClips }: WaysOn) =>
      wasOpened &&
      shots.length > 0 && (
        <KeyframeSheetWorkflow
          open={isOpen}
          onClose={close}
          storyboard={storyboard}
          shots={shots}
          initialFormat={query.get('frame_format')}
          initialSheetId={sheetId}
          saveShots={saveShots}
          onOpenAtlas={(format) => {
            close()
            onSets(format)
          }}
          onGenerateClips={
            isAskedFor
              ? undefined
              : () => {
                  // Withheld when the address asked for the sheets, so this runs only for sheets
                  // opened from the sequence itself.
                  close()
                  onClips()
                }
          }
        />
      ),
  }
}
